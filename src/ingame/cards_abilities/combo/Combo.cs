/*
 * Tracks the running combo in static state while it is enabled. Each EnqueueCardPlayEvent reaches
 * OnCardPlay, which ends the combo if the type has changed, then raises the counters, updates the
 * views and raises a ComboUpEvent. Other code can read the overall count or, through
 * GetComboCounter, the count of one type.
 */
namespace Teka.ComboSystem;

/// <summary>Counts cards of one type that are played in a row.</summary>
static class Combo
{
    public const int UltraCombo = 5, MegaCombo = 10;

    /// <summary>
    /// Attacks share the entry for Attack. Types without an entry, such as Nuisance, still form a
    /// combo, but only ComboCounter counts it.
    /// </summary>
    static readonly Dictionary<ECardType, VariableStat> typeCounters = new()
    {
        [ECardType.Attack] = NewCounter(EStat.AttackCombo),
        [ECardType.Skill] = NewCounter(EStat.SkillCombo),
        [ECardType.Power] = NewCounter(EStat.AssistCombo),
    };

    /// <summary>
    /// Answers for a stat that has no counter, so that callers of GetComboCounter need not check
    /// for null.
    /// </summary>
    static readonly VariableStat emptyCombo = new("EmptyCombo", EStat.None, overflow: false);

    /// <summary>
    /// Runs after the field initialisers, so the counters exist before a reset can ask for them.
    /// </summary>
    static Combo() => RunScope.OnReset(ResetCombo);

    /// <summary>The type of the running combo; any attack counts as <see cref="ECardType.Attack"/>.</summary>
    public static ECardType ComboType { get; private set; } = ECardType.None;
    public static VariableStat ComboCounter { get; } = NewCounter(EStat.Combo);
    public static int ComboCount => ComboCounter.CurrentValue;

    public static void Enable()
    {
        // Clears what is left before listening, and raises EndComboEvent even if no combo was
        // running.
        EndCombo();
        GameEvents.AddEventListener<EnqueueCardPlayEvent>(OnCardPlay);
    }

    public static void Disable()
    {
        // Stops listening first, so that a card played in answer to EndComboEvent is no longer
        // counted.
        GameEvents.RemoveEventListener<EnqueueCardPlayEvent>(OnCardPlay);
        EndCombo();
    }

    public static void EndCombo()
    {
        // Resets before the event is raised, so its listeners already find ComboType at None.
        ResetCombo();
        GameEvents.RaiseEvent(new EndComboEvent());
    }

    public static void ResetCombo()
    {
        // Must come before ComboType is cleared, since that names the counter to empty. Done
        // later, the old count would remain and the next combo of this type would go on from it.
        typeCounters.GetValueOrDefault(ComboType)?.CurrentValue = 0;
        ComboType = ECardType.None;
        ComboCounter.CurrentValue = 0;
        ShowCount(ECardType.None);
    }

    /// <summary>
    /// Counts up to 4 are level 1, 5 to 9 level 2, and from 10 on level 3.
    /// </summary>
    public static int GetComboLevel() => ComboCount switch { < UltraCombo => 1, < MegaCombo => 2, _ => 3 };

    public static VariableStat GetComboCounter(EStat comboType) => typeCounters.Values.FirstOrDefault(counter => counter.StatType == comboType) ?? emptyCombo;

    static VariableStat NewCounter(EStat kind) => new(UtilEnum.NameOf(kind), kind);

    static void OnCardPlay(EnqueueCardPlayEvent play)
    {
        // Slash, then Magic, makes a combo of 2, as both become Attack; a Skill after them ends it
        // and starts anew at 1.
        ECardType played = play.Card.GetCardType(), type = CardUtils.IsAttackCard(played) ? ECardType.Attack : played;
        if (ComboType != ECardType.None && ComboType != type)
            EndCombo();
        ComboType = type;
        typeCounters.GetValueOrDefault(type)?.IncreaseBy(1);
        ComboCounter.IncreaseBy(1);
        GameView.Fetch<ComboView>()?.Show(ComboCount, GameView.CanvasTransform);
        // Passes the type as played, not the merged one, so the battle view can tell a slash from
        // a blunt attack.
        ShowCount(played);
        GameEvents.RaiseEvent(new ComboUpEvent(ComboCount));
    }

    static void ShowCount(ECardType type) => (Battle.GetCurrent()?.GetRawView() as BattleView)?.SetComboCount(type, ComboCount);
}

/// <summary>The colours of the battle screen's combo counter.</summary>
class ComboColors : Sheet
{
    [Authored] public Colour AttackLv1Color { get; set; } = new(0.7568f, 0.2f, 0.1176f);
    [Authored] public Colour AttackLv2Color { get; set; } = new(0.8117f, 0.2862f, 0.1529f);
    [Authored] public Colour AttackLv3Color { get; set; } = new(0.7765f, 0.5215f, 0.3568f);
    [Authored] public Colour AttackTextColor { get; set; } = new(1, 0.9647f, 0.8824f);
    [Authored] public Colour TechColor { get; set; } = new(0.3882f, 0.3764f, 0.1333f);
    [Authored] public Colour TechTextColor { get; set; } = new(1, 0.9882f, 0.6941f);
    [Authored] public Colour AssistColor { get; set; } = new(0.098f, 0.2588f, 0.8196f);
    [Authored] public Colour AssistTextColor { get; set; } = new(0.9137f, 1, 0.996f);
}
