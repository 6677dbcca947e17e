/*
 * Describes actions that create cards or shift their upgrade level, all built on BaseCardAction.
 * The count of copies or levels travels as Intensity, and the target is the destination or the
 * card to change. Short constructors fill in the heroine and her hand; SetSourceAbility later
 * replaces that target with a clone of the ability's own, or with null if it has none.
 */
namespace Teka.ActionSystem;

/// <summary>Makes new cards in a zone.</summary>
class AddCard : BaseCardAction, ICombatAction
{
    public AddCard(string id, int copies) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), id, copies, 1) { }
    /// <summary>
    /// Names the card by id and leaves CardMatching null; the constructor with a match leaves
    /// CardID empty instead.
    /// </summary>
    public AddCard(IActionUser? actionUser, BaseTarget? destination, string id, int copies, int repeats) : base(actionUser, destination, copies, repeats) => CardID = id;
    /// <summary>
    /// Category comes before type here, while DisableCards takes type first.
    /// </summary>
    public AddCard(int copies, ERarity rarity, EHero category, ECardType type, EUpgradeType upgrade) : this(new CardMatch(rarity, category, type, upgrade), copies) { }
    public AddCard(BaseMatch? cardMatching, int copies) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), cardMatching, copies, 1) { }
    public AddCard(IActionUser? actionUser, BaseTarget? destination, BaseMatch? cardMatching, int copies, int repeats) : base(actionUser, destination, copies, repeats) => CardMatching = cardMatching;

    protected string CardID { get; } = "";
    protected BaseMatch? CardMatching { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Fixed at one copy and one repeat into the hand; the card is given by id or by match, as in
/// AddCard.
/// </summary>
class AddCardAndModifyCost : BaseCardAction, ICombatAction, IOngoingAction
{
    public AddCardAndModifyCost(string id, EModifierType changeType) : base(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), 1, 1)
    {
        CardID = id;
        ChangeType = changeType;
    }

    public AddCardAndModifyCost(BaseMatch? cardMatching, EModifierType changeType) : base(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), 1, 1)
    {
        CardMatching = cardMatching;
        ChangeType = changeType;
    }

    public BaseDuration? Duration { get; set; }
    protected string CardID { get; } = "";
    protected BaseMatch? CardMatching { get; }
    protected EModifierType ChangeType { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// The level is passed as Intensity, with a single repeat.
/// </summary>
class UpgradeCard(IActionUser? actionUser, BaseTarget? target, int upgradeLevel) : BaseCardAction(actionUser, target, upgradeLevel, 1), ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// Without arguments it means one level on a random card in the hand, not the top of the draw
    /// pile as in BaseCardAction.
    /// </summary>
    public UpgradeCard(int upgradeLevel = 1) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), upgradeLevel) { }

    public BaseDuration? Duration { get; set; }

    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class DowngradeCard(IActionUser? actionUser, BaseTarget? target, int downgradeLevel) : BaseCardAction(actionUser, target, downgradeLevel, 1), ICrossCombatAction, IOngoingAction
{
    public DowngradeCard(int downgradeLevel = 1) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), downgradeLevel) { }

    public BaseDuration? Duration { get; set; }

    /// <summary>
    /// Visible only through IOngoingAction; Duration itself stays null until set.
    /// </summary>
    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
