namespace Teka.ActionSystem;

/// <summary>Plays a card or a potion. It waits for everything that the one before it has brought about.</summary>
class PlayAction(IPlayable playable) : BasePlayerAction, ICombatAction, IInteruption
{
    public IPlayable Playable { get; } = playable;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Plays cards once more, through throw-away copies.</summary>
class PlayCard(BaseTarget? target, int times) : BaseCardAction(Player.Hero, target, times, 1), ICombatAction
{
    public PlayCard(int times = 1) : this(new Target(EZone.Hand, ETargetSelection.Random), times) { }
    public PlayCard(BaseTarget? target) : this(target, 1) { }

    public static IEnumerator<Wait> Play(Card card) { yield break; }
    public override void PrepareFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
