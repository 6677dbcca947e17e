/*
 * Runs the heroine's side of the round cycle, allies included. Round.Start calls OnStart, which
 * resets guard, energy and view, and then EnqueueActors, which fills the static rows in Turn. The
 * round count is kept apart from that of the enemies, so both sides number their rounds from 0.
 */
namespace Teka.GameCycle;

class PlayerRound : Round
{
    static PlayerRound() => RunScope.OnReset(ResetCount);

    public PlayerRound() : base(CurrentCount) => Inc();

    /// <summary>
    /// Sets the count one past the restored index, so that the next new round does not reuse it.
    /// </summary>
    public PlayerRound(RoundSaveData roundData) : base(roundData.Index, new LogBook(roundData.RoundLog), roundData.IsReady) => CurrentCount = roundData.Index + 1;

    /// <summary>How many there have been in this battle.</summary>
    public static int CurrentCount { get; private set; }

    public static void ResetCount() => CurrentCount = 0;

    public static void Inc() => CurrentCount++;

    public override IEnumerator<Wait> ResetView()
    {
        foreach (AiCharacter enemy in GetFighters(EZone.EnemyZone).ToList())
            enemy.ShowIntent();
        // Started without waiting, so the damage preview does not wait for the zoom to finish.
        GameTick.RunCoroutine(Battle.AdjustZoom(Player.Hero?.GetCharacterSize() ?? ECharacterSize.Medium));
        yield return default;
        DamagePreview.PreviewHero();
    }

    public override IEnumerator<Wait> Repeat()
    {
        // base.Repeat clears the row without ending the heroine's turn, so the cancelling and the
        // emptying of the hand are done here.
        GameEvents.RaiseEvent(new CancelPlayEvent());
        yield return default;
        BaseAction.Post(new EmptyHand());
        yield return Wait.For(base.Repeat());
    }

    protected override void EnqueueActors(GameSave? saveData)
    {
        if (GetSavedTurns(saveData) is { } saved)
        {
            // The current turn is left out, as are saved entries that could not be restored.
            Turn.Pending.AddRange(saved.Pending.Where(turn => turn != null && !Turn.IsCurrent(turn)));
            Turn.Concluded.AddRange(saved.Concluded.Where(turn => turn != null));
            return;
        }
        // The heroine goes first, then her allies in the order of their zone.
        Turn.Enqueue(new HeroTurn());
        foreach (AiCharacter ally in GetFighters(EZone.HeroZone))
            Turn.Enqueue(new AiTurn(ally));
    }

    protected override IEnumerator<Wait> ResetCharacters()
    {
        // Waited for, while the energy reset below is only posted to the action chain.
        yield return Wait.For(Player.Hero?.ResetGuard());
        BaseAction.Post(new ResetEnergy());
        yield return default;
    }

    protected override IEnumerator<Wait> OnStart()
    {
        yield return Wait.For(ResetCharacters());
        yield return Wait.For(ResetView());
        DamagePreview.EndPlayablePreview();
    }

    protected override IEnumerator<Wait> OnEnd()
    {
        DamagePreview.EndPlayablePreview();
        yield return default;
    }

    public override void RaiseStart() => GameEvents.RaiseEvent(new StartEvent<PlayerRound>(this));

    public override void RaiseEnd() => GameEvents.RaiseEvent(new EndEvent<PlayerRound>(this));
}
