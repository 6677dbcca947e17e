namespace Teka.ActionSystem;

/// <summary>Copies cards, each as often as the action is strong. They stay where they are.</summary>
class CopyCard(int copies, BaseTarget? destination) : MoveCardAction(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), destination, copies, false, false), ICrossCombatAction
{
    protected override IEnumerator<Wait> Move(Card card)
    {
        for (int i = 0; i < Intensity; i++)
        {
            var copy = new Card(card.Model);
            copy.SetUser(card.GetUser());
            yield return Wait.For(base.Move(copy));
            if (!GameState.IsOngoing(EGameState.Battling))
                yield return Wait.For(PickupWindows.ShowCopied(copy));
        }
    }
}
