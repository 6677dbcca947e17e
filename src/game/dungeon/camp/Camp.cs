/*
 * Keeps the healing numbers of camps and the entry points for their options. The two healing stats
 * are static, so camps share them, and their modifiers last beyond a single camp until the run
 * resets. The instance side joins model, cell and view to the encounter base and supplies the
 * events for arriving and leaving. The constructors lead to one of two base calls, one with a cell
 * and one with a view.
 */
namespace Teka.Encounters;

enum ECampOption
{
    None = 0,
    Heal = 1,
    UpgradeCards = 2,
    PowerUp = 3,
    FindRelic = 4,
    RemoveCards = 5,
}

class CampModel() : EncounterModel("Camp", "Camp");

/// <summary>A place to rest. The heroine takes one of its options and goes on.</summary>
class Camp : Encounter<Camp, CampModel, CampView>, IDeckEditor
{
    /// <summary>
    /// Starting values of the two stats: a rest gives back 30 percent and nothing on top until
    /// modifiers change that.
    /// </summary>
    const int defaultHealRatio = 30, defaultFlatHeal = 0;

    /// <summary>
    /// The stats are set up by their initialisers before this body runs, so Clear finds them in
    /// place. Without it, modifiers from one run would still count in the next.
    /// </summary>
    static Camp() => RunScope.OnReset(Clear);

    public Camp() : this(new CampModel()) { }

    public Camp(IDungeonCell? cell) : base(new CampModel(), cell) { }

    /// <summary>
    /// The place comes from the floor's current cell at the moment of the call.
    /// </summary>
    public Camp(CampSave? campSave) : this(Floor.CurrentCell) { }

    public Camp(CampModel? model) : this(model, null) { }

    public Camp(CampModel? model, CampView? view) : base(model, view, null) { }

    /// <summary>The share of the life that a rest gives back, in percent.</summary>
    public static CharacterStat HealRatio { get; } = new(defaultHealRatio);
    /// <summary>Life that a rest gives on top.</summary>
    public static CharacterStat FlatHeal { get; } = new(defaultFlatHeal);
    public static int HealValue => 0;
    public static Sprite? RestIcon => null;
    public static Sprite? PowerUpIcon => null;
    public static Sprite? TreasureIcon => null;
    public static Sprite? OpenTreasureIcon => null;

    /// <summary>
    /// Makes a new event on each read, so hold on to the result if the same event is needed twice.
    /// </summary>
    public override BaseEncounterEvent? StartEvent => new CampEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new CampLeaveEvent(this);
    public override EGameState EncounterState => EGameState.Camping;

    public static void Enter(IDungeonCell? cell) { }
    public static bool IsSpent() => true;
    public static void SpendCurrent() { }
    public static bool CanCamp() => false;
    /// <summary>
    /// One raised stat is enough. With the ratio up from 30 to 40 and the flat part down from 0 to
    /// -5, this and IsNerfedHeal are both true, so test them separately and don't treat one as the
    /// opposite of the other.
    /// </summary>
    public static bool IsBoostedHeal() => HealRatio.Value > HealRatio.RawValue || FlatHeal.Value > FlatHeal.RawValue;
    public static bool IsNerfedHeal() => HealRatio.Value < HealRatio.RawValue || FlatHeal.Value < FlatHeal.RawValue;

    public static void AttemptRest() { }
    public static void StartRest() { }
    public static void AttemptPowerUp() { }
    public static void StartPowerUp() { }
    public static void AttemptRelicSearch() { }
    public static void StartRelicSearch() { }
    public static void AttemptCardUpgrade() { }
    public static void RemoveCards() { }

    /// <param name="duration">To the end of the dungeon when there is none; so for all of these.</param>
    public static void AddOption(ECampOption option, BaseDuration? duration = null) { }
    public static void RemoveOption(ECampOption option, BaseDuration? duration = null) { }
    public static void ModifyFlatHeal(BaseModifier? modifier, BaseDuration? duration = null) { }
    public static void ModifyHealRatio(BaseModifier? modifier, BaseDuration? duration = null) { }
    public static void ClearExtraOptions() { }
    public static void ClearOption(ECampOption option) { }
    public static IEnumerator<Wait> CloseCurrentWindow() { yield break; }

    /// <summary>
    /// Takes the modifiers off but keeps the stat objects, so references held elsewhere stay valid.
    /// A new static stat with modifiers must be added here, or it will outlast the run.
    /// </summary>
    static void Clear()
    {
        HealRatio.ClearModifiers(EEffectAffinity.All);
        FlatHeal.ClearModifiers(EEffectAffinity.All);
    }

    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    public override IEnumerator<Wait> Start() { yield break; }
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    public override IEnumerator<Wait> End() { yield break; }

    public void OnEdit() { }
    public bool IsBusy() => false;
    public IEnumerator<Wait> CleanupEdit() { yield break; }
}
