namespace Teka.ActionSystem;

/// <summary>Moves cards. The target is where they come from.</summary>
/// <param name="destination">Zone, place in it and offset.</param>
/// <param name="synchronously">All moves start together; otherwise one card follows the other.</param>
/// <param name="intensityIsAmount">As many cards as the action is strong.</param>
class MoveCardAction(IActionUser? actionUser, BaseTarget? source, BaseTarget? destination, int cardAmount, bool synchronously, bool intensityIsAmount)
    : BaseCardAction(actionUser, source, cardAmount, 1), ICombatAction
{
    public MoveCardAction(BaseTarget? destination, int cardAmount, bool synchronously, bool intensityIsAmount)
        : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), destination, cardAmount, synchronously, intensityIsAmount) { }

    public bool IntensityIsAmount { get; } = intensityIsAmount;
    public EZone DestinationZone => Destination?.Zone ?? EZone.None;
    public ETargetSelection DestinationAnchor => Destination?.Selection ?? ETargetSelection.Random;
    public int DestinationOffset => Destination?.Offset ?? 0;
    protected BaseTarget? Destination { get; } = destination;
    protected bool Synchronously { get; } = synchronously;
    /// <summary>Cards that are still to move.</summary>
    protected int LeftoverCards { get; set; }

    protected override IEnumerator<Wait> TryResolve()
    {
        LockHand(Target);
        yield return Wait.For(base.TryResolve());
        Hand.Instance?.EnablePlayability();
    }

    protected override IEnumerator<Wait> DoResolve() => ResolveCardMove();

    protected IEnumerator<Wait> ResolveCardMove()
    {
        if (Target is not { } source)
            yield break;
        if (IntensityIsAmount)
            source.Amount = ModifyAmount(Intensity);
        yield return Wait.For(MoveCards(source));
    }

    public override void PrepareFor(BaseAbility ability) => LockHand(ability.Target);

    protected virtual int ModifyAmount(int baseAmount) => baseAmount;

    /// <summary>A card that finds no space stays where it is.</summary>
    protected virtual IEnumerator<Wait> Move(Card card)
    {
        if (HasSpace())
        {
            yield return Wait.For(card.MoveTo(DestinationZone, DestinationAnchor, DestinationOffset));
            LeftoverCards--;
        }
        yield return default;
    }

    /// <summary>Moves one pass after another as long as that is asked for and something still moves.</summary>
    protected IEnumerator<Wait> MoveWhile(Func<bool> isWanted)
    {
        int before;
        do
        {
            if (!isWanted())
                yield break;
            before = Hand.CardCount;
            yield return Wait.For(ResolveCardMove());
        }
        while (Hand.CardCount != before);
    }

    protected bool HasSpace() => ZoneManager.GetZone(DestinationZone)?.HasSpace() == true;

    /// <summary>What the heroine has learnt about actions of this kind.</summary>
    protected static int ModifyBy(EStat stat, int amount)
    {
        foreach (BaseModifier modifier in Player.Hero?.GetStat<ModifiableStat>(stat)?.GetModifiers() ?? [])
            amount = modifier.Apply(amount);
        return amount;
    }

    /// <summary>Nobody may play a card that is about to be taken away. One that only puts itself away holds up no other.</summary>
    void LockHand(BaseTarget? source)
    {
        if (Destination != null && DestinationZone is not (EZone.Hand or EZone.PlayStack) && source is { Zone: EZone.Hand } and not SelfTarget)
            Hand.Instance?.DisablePlayability();
    }

    /// <summary>Moves as many cards as there is room for. When the draw pile runs out, the discard pile is shuffled back and the rest follows.</summary>
    IEnumerator<Wait> MoveCards(BaseTarget source)
    {
        if (ZoneManager.GetZone<CardZone>(DestinationZone) is { Group: { } group } zone && group.IsLimited())
            source.Amount = Math.Min(source.Amount, zone.GetRemainingSpace());
        LeftoverCards = source.Amount;
        if (LeftoverCards > 0)
            yield return Wait.For(Synchronously ? RessolveSynchronously(Move) : RessolveAsynchronously(Move));

        if (source.Zone == EZone.CombatDeck && HasSpace() && IsEmpty(EZone.CombatDeck) && !IsEmpty(EZone.DiscardPile))
        {
            yield return Wait.For(new RecycleCards(ActionUser).ResolveWithin());
            if (LeftoverCards > 0)
            {
                var rest = new Target(source.Zone, source.Selection, source.TargetCondition, source.Offset, LeftoverCards);
                Target = rest;
                yield return Wait.For(MoveCards(rest));
            }
        }
        source.Clear();
    }

    static bool IsEmpty(EZone zone) => ZoneManager.GetZone(zone)?.GetSize() is null or 0;
}
