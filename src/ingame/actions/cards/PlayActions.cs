namespace Teka.ActionSystem;

/// <summary>Plays a card or a potion. It waits for everything that the one before it has brought about.</summary>
class PlayAction(IPlayable playable) : BasePlayerAction, ICombatAction, IInteruption
{
    public IPlayable Playable { get; } = playable;

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return default;
        if (Playable != null)
            yield return Wait.For(Playable.ResolvePlay());
    }
}

/// <summary>Plays cards once more, through throw-away copies.</summary>
class PlayCard(BaseTarget? target, int times) : BaseCardAction(Player.Hero, target, times, 1), ICombatAction
{
    public PlayCard(int times = 1) : this(new Target(EZone.Hand, ETargetSelection.Random), times) { }
    public PlayCard(BaseTarget? target) : this(target, 1) { }

    public static IEnumerator<Wait> Play(Card? card)
    {
        if (card == null || Battle.IsEmpty())
            yield break;
        if (!card.HasLegalTargets())
        {
            GameTick.RunCoroutine(card.MoveTo(EZone.DiscardPile, ETargetSelection.Top));
            yield break;
        }
        Card copy = card.MakeTemporaryCopy();
        if (Window.IsAnyOpen())
        {
            copy.State = EPlayableState.Playing;
            foreach (IBaseWindow window in Window.OpenWindows)
                (window as PickupSelectWindow<Card>)?.RemoveItem(card);
            while (Window.IsAnyOpen())
                yield return default;
        }
        while (Hand.InPreview is { } shown)
        {
            // A locked hand would only take half of it back.
            Hand.LockPreview = false;
            shown.CancelPlay();
            yield return default;
        }
        Hand.LockPreview = true;
        copy.State = EPlayableState.Playing;
        copy.ShowView(Hand.InstanceView?.CardPreview);
        copy.RefreshEnergyUsage();
        yield return Wait.For(CardVFX.Materialize(copy));
        foreach (BaseAbility ability in copy.GetAbilities().ToArray())
        {
            // What is picked here stays in the ability's own target, from which the play takes it.
            if (ability.Target is ChoiceTarget target && target.IsAnyAvailable() && ability.Action is { } action)
                yield return Wait.For(action.Preview(ability));
        }
        Hand.LockPreview = false;
        copy.EnqueuePlay();
        yield return GameTick.wait150ms;
    }

    /// <summary>Until it has resolved no other card can be shown. It may never come to that, so the end of the chain sets the hand free as well.</summary>
    public override void PrepareFor(BaseAbility ability)
    {
        Hand.LockPreview = true;
        GameEvents.AddEventListener<ActionChainRelease>(OnChainRelease);
    }

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For(RessolveAsynchronously(Play));
        Hand.LockPreview = false;
    }

    static void OnChainRelease(ActionChainRelease release)
    {
        GameEvents.RemoveEventListener<ActionChainRelease>(OnChainRelease);
        Hand.LockPreview = false;
    }
}
