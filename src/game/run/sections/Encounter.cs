/*
 * Builds the common ground for encounters in three layers. IEncounter lets code handle one without
 * knowing its kind; Encounter<T> adds the cell, the events and the static state of a kind;
 * Encounter<T, M, V> adds access to the model and the view in their own types. Static members
 * belong to the closed type, so each T has a Starting of its own, and setting one leaves the
 * others alone.
 */
namespace Teka.Encounters;

/// <summary>What happens on a cell of the map.</summary>
interface IEncounter : IGameSection, IEntity
{
    IDungeonCell? Cell { get; }
    EGameState EncounterState { get; }
}

class EncounterModel(string? id, string? name) : GameSectionModel(id, name);

class EncounterView : GameSectionView
{
    public Button? LeaveButton => null;

    public void SetBackgroundImage(Sprite? sprite) { }

    public void SetBackgroundImage(EBackgroundType type) { }
}

abstract class Encounter<T> : GameSection<T>, IEncounter where T : GameSection
{
    /// <summary>
    /// Runs once for each T that is used, so each kind registers the reset of its own Starting; a
    /// kind never touched registers nothing.
    /// </summary>
    static Encounter() => RunScope.OnReset(() => Starting = null);

    protected Encounter(EncounterModel? model, IDungeonCell? cell, LogBook? encounterLog = null) : this(model, null, cell, encounterLog) { }

    /// <summary>
    /// The other constructor ends here too, with null for the view. The cell can only be set during
    /// construction, so an encounter keeps it for life. A null log is fine: GameSection makes one
    /// when GetLog is first called.
    /// </summary>
    protected Encounter(EncounterModel? model, EncounterView? view, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, view, encounterLog) => Cell = cell;

    /// <summary>The encounter of this kind that is on its way in.</summary>
    public static T? Starting { get; set; }
    /// <summary>One object of the kind that is never current; it reaches the kind's shared view.</summary>
    public static T? Instance => null;
    public static bool IsLeaving => false;

    public IDungeonCell? Cell { get; }
    public bool IsResolvingEnd => false;
    public abstract BaseEncounterEvent? StartEvent { get; }
    public abstract BaseEncounterEvent? EndEvent { get; }
    public abstract EGameState EncounterState { get; }

    public static void Leave() { }

    public IEnumerator<Wait> FadeIn() { yield break; }

    public override IEnumerator<Wait> ResolveStart() { yield break; }

    public override IEnumerator<Wait> Start() { yield break; }

    /// <summary>
    /// The constraint is repeated because an override would otherwise read U? as a nullable value
    /// type, and the signature would no longer match the base method.
    /// </summary>
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }

    public override IEnumerator<Wait> ResolveEnd() { yield break; }

    public override IEnumerator<Wait> End() { yield break; }

    public override IEnumerator<Wait> Repeat() { yield break; }
}

/// <summary>An encounter with its model and view types.</summary>
abstract class Encounter<T, M, V> : Encounter<T>, IEntity<M, V> where T : GameSection where M : EncounterModel where V : EncounterView
{
    protected Encounter(M? model, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, cell, encounterLog) { }

    protected Encounter(M? model, V? view, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, view, cell, encounterLog) { }

    /// <summary>
    /// Answers null when there is no model or when it is of another type; the cast does not throw,
    /// so a caller has to check.
    /// </summary>
    public virtual M? GetAndConverModel() => GetModel() as M;

    public virtual V? GetAndConvertView() => GetView() as V;

    protected override EntityView? AssertView(EntityView? view) => view;

    public override void RefreshView() { }

    public override void HideView() { }

    public override void TrashView() { }
}
