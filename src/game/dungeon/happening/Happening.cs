/*
 * Represents a random event as an encounter with a model, a view and a cell. The constructors all
 * run into the one with three arguments, which passes them to Encounter. OptionsRestriction is
 * static and so shared by all happenings until a run reset empties it, while OptionsHistory
 * belongs to one instance.
 */
namespace Teka.Encounters;

/// <summary>A random event: a roulette chooses it, its options lead on.</summary>
class Happening : Encounter<Happening, HappeningModel, HappeningView>
{
    /// <summary>
    /// Static state outlives a run, so without this hook a restriction set in one run would still
    /// hold in the next.
    /// </summary>
    static Happening() => RunScope.OnReset(ClearRestrictions);

    public Happening() : this(NewModel()) { }

    /// <summary>
    /// A bare null does not compile as the argument of a single-argument call, because it fits the
    /// cell, the save and the model overload alike. Cast it to the type that is meant.
    /// </summary>
    public Happening(IDungeonCell? cell) : this(NewModel(), null, cell) { }

    /// <summary>
    /// Reads Floor.CurrentCell at the moment of the call, so that has to be set beforehand.
    /// Otherwise the happening is built with a null cell.
    /// </summary>
    public Happening(HappeningSave? happeningSave) : this(Floor.CurrentCell) { }

    public Happening(HappeningModel? model) : this(model, null, null) { }

    public Happening(HappeningModel? model, HappeningView? view, IDungeonCell? cell) : base(model, view, cell) { }

    /// <summary>The roulette is turning.</summary>
    public static Routine? Spinning => null;
    /// <summary>The page that is shown.</summary>
    public static HappeningModel? CurrentModel => null;
    /// <summary>Options that match any of them are not offered.</summary>
    public static List<HappeningOptionMatch> OptionsRestriction { get; } = [];

    public List<HappeningModel> HappeningList => [];
    public List<HappeningOption> OptionsHistory { get; } = [];
    /// <summary>
    /// Equals 1 / 10, the reciprocal of SpinSpeed in HappeningView. Both are literals, so changing
    /// one leaves the other as it was.
    /// </summary>
    public float SpinDelay => 0.1f;
    /// <summary>
    /// Builds a new event at each read, as EndEvent does. Keep the result if the same object is
    /// needed twice.
    /// </summary>
    public override BaseEncounterEvent? StartEvent => new HappeningEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new HappeningLeaveEvent(this);
    public override EGameState EncounterState => EGameState.InHappening;

    /// <summary>
    /// Static so that the constructors can call it within this(...), where the instance does not
    /// exist yet. Each call gives a separate model.
    /// </summary>
    static HappeningModel NewModel() => new("Happening", "Happening");

    public static void Enter(IDungeonCell? cell) { }
    public static void StartRoulette(HappeningModel? result = null) { }
    public static void StopRoulette() { }
    /// <summary>Settles what the turning roulette will show, before a save.</summary>
    public static void EndSpinImmediate() { }
    public static void RemoveOptions(HappeningOptionMatch optionMatch) { }
    public static bool IsAllowed(HappeningOptionModel? happeningOption) => true;
    /// <summary>
    /// Empties the list in place, so code that already holds a reference to OptionsRestriction sees
    /// the change too.
    /// </summary>
    public static void ClearRestrictions() => OptionsRestriction.Clear();

    public void PrepareRoulette() { }
    public IEnumerator<Wait> StartSpin(HappeningModel? result) { yield break; }
    public IEnumerator<Wait> EndSpin(bool ignoreSpinState) { yield break; }
    public IEnumerator<Wait> StartEpisode() { yield break; }
    public IEnumerator<Wait> NextEpisode(HappeningModel? newEpisode) { yield break; }
    public void ShowOptions(HappeningModel? episode) { }
    public void ClearOptions() { }

    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    public override IEnumerator<Wait> Start() { yield break; }
    /// <summary>
    /// The constraint is repeated because an override that writes U? without it would be read as
    /// Nullable&lt;U&gt; and would no longer match the base method.
    /// </summary>
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    public override IEnumerator<Wait> End() { yield break; }
}
