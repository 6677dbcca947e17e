/*
 * Ties the treasure encounter to its model, its view, its two events and its game state. Whether
 * the chest is open, what lies in it and how many talismans it holds are static, so all instances
 * share them and a reset of the run puts them back together. The constructors differ only in
 * whether they pass on a cell or a ready model.
 */
namespace Teka.Encounters;

class TreasureModel() : EncounterModel("Treasure", "Treasure");

/// <summary>A chest with a talisman.</summary>
class Treasure : Encounter<Treasure, TreasureModel, TreasureView>
{
    /// <summary>
    /// Registers the reset once, before the first use of the type. The open flag and the item are
    /// reset together, so that no talisman of the last run is left beside a closed chest.
    /// </summary>
    static Treasure() => RunScope.OnReset(() =>
    {
        (IsOpen, Item) = (false, null);
        // Only the modifiers go; the stat object stays the same, so references to it remain valid.
        TreasureCount.ClearModifiers(EEffectAffinity.All);
    });

    public Treasure() : this(new TreasureModel()) { }

    public Treasure(IDungeonCell? cell) : base(new TreasureModel(), cell) { }

    /// <summary>
    /// Uses the floor's current cell at the moment of the call, so the floor must already stand
    /// where the saved chest was.
    /// </summary>
    public Treasure(TreasureSave? treasureSave) : this(Floor.CurrentCell) { }

    public Treasure(TreasureModel? model) : base(model, null) { }

    public static bool IsOpen { get; private set; }
    /// <summary>The talisman that lies in the open chest.</summary>
    public static Relic? Item { get; private set; }
    /// <summary>How many talismans a chest holds.</summary>
    public static VariableStat TreasureCount { get; } = new(1);

    public override BaseEncounterEvent? StartEvent => new TreasureEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new TreasureLeaveEvent(this);
    public override EGameState EncounterState => EGameState.InTreassure;

    public static void Enter(IDungeonCell? cell) { }
    /// <summary>
    /// Passes no particular talisman and says that the chest is not empty.
    /// </summary>
    public static void OpenTreasureBox() => OpenTreasureBox(null, false);
    public static void OpenTreasureBox(Relic? content, bool isEmpty) { }
    public static ERarity GetRarity(out List<RelicModel> availableRelics)
    {
        // An out parameter must be set before the return. The caller gets a new empty list, which
        // it can loop over or change without a null check.
        availableRelics = [];
        return ERarity.None;
    }
    public static IEnumerator<Wait> AddTreasure(int amount, BaseDuration? duration = null) { yield break; }

    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    public override IEnumerator<Wait> Start() { yield break; }
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    public override IEnumerator<Wait> End() { yield break; }
}

class TreasureView : EncounterView, ISingletonView
{
    public Canvas? TreasureCanvas => null;
    public Canvas? ItemIconCanvas => null;

    public void OpenChest(LootItem? treasureLoot, bool isEmpty) { }
    public void CloseChest() { }
}
