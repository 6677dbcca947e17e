/*
 * Represents the whole dungeon as a game section and makes it reachable through the static
 * Instance. Both constructors set Instance, so the dungeon built last is the current one until a
 * run reset clears it. Static helpers go through Instance and have a fallback for when there is
 * none. The instance properties read the DungeonModel in the same way, with a default for each
 * value. The current floor is not stored here but asked of Floor.
 */
namespace Teka.DungeonMap;

/// <summary>The dungeon of a run, floor after floor.</summary>
class Dungeon : GameSection<Dungeon>
{
    /// <summary>The first story fight. It has no map and so is ready at once.</summary>
    public const string brevikDungeon = "c0-e0-0";

    /// <summary>
    /// Drops the finished run's dungeon. From then on the static readers give their fallbacks, for
    /// example 1 from GetDifficultyModifier and false from IsBrevikFight.
    /// </summary>
    static Dungeon() => RunScope.OnReset(() => Instance = null);

    /// <summary>
    /// A null save is let through: the log is then null, and DungeonModel receives the null itself.
    /// Instance is assigned only after the base constructor has run, so code called from there
    /// still sees the previous dungeon.
    /// </summary>
    public Dungeon(DungeonSave? dungeonSave) : base(new DungeonModel(dungeonSave), null, dungeonSave?.DungeonLog) => Instance = this;

    public Dungeon(DungeonModel? model) : base(model) => Instance = this;

    /// <summary>
    /// Set only within this class. Building a second Dungeon replaces the reference and does
    /// nothing to the dungeon that was there before.
    /// </summary>
    public static Dungeon? Instance { get; private set; }
    public static DungeonView? InstanceView => null;
    /// <summary>Actions and the waits for animations hold until the map is open.</summary>
    public static bool IsReady => IsMapScrollingOver() || IsBrevikFight();
    public static Floor? CurrentFloor => Floor.GetCurrent();
    public static BackgroundSet? LoadedBackgroundSet => null;
    /// <summary>The path of the dungeon's sheet of music.</summary>
    public static string? BGM => null;

    public float DifficultyModifier => GetAndConverModel()?.DifficultyModifier ?? 1;
    /// <summary>
    /// Without a model, each read gives a new empty list, so anything added to that list is lost.
    /// </summary>
    public List<string> TalkPartLabels => GetAndConverModel()?.TalkPartLabels ?? [];
    public bool IsEnded => false;
    public int Floors => GetAndConverModel()?.Floors ?? 0;
    /// <summary>1 on the first floor.</summary>
    public int CurrentFloorNumber => 0;
    public bool IsRandom => GetAndConverModel()?.IsRandom ?? false;
    public bool IsEndless => GetAndConverModel()?.IsEndless ?? false;
    public List<FloorModel> FloorList => [];
    /// <summary>The floors that are still to come.</summary>
    public List<FloorModel> AvailableFloors => [];

    public static void BeginGame(DungeonModel? model) { }
    public static bool IsMapScrollingOver() => false;
    /// <summary>
    /// Trims the ID first, so "c0-e0-0 " with a trailing blank still matches. Case matters. Without
    /// an instance the whole chain yields null, which is not equal to the constant, so the answer
    /// is false. A true answer is enough to make IsReady true.
    /// </summary>
    public static bool IsBrevikFight() => Instance?.GetID().Trim() == brevikDungeon;
    public static void PreloadBackgroundSet() { }
    public static Sprite? GetBackgroundImage(EBackgroundType key) => null;
    /// <summary>
    /// Falls back to 1 at two levels: here when there is no dungeon, and in the property when the
    /// dungeon has no DungeonModel. Callers need no check of their own.
    /// </summary>
    public static float GetDifficultyModifier() => Instance?.DifficultyModifier ?? 1;
    public static IEnumerator<Wait> ClearFloor(int floors) { yield break; }
    public static int CountAllCells(bool clearedOnly) => 0;
    public static int CountAllCells<T>(bool clearedOnly) where T : IDungeonCell => 0;
    public static void ViewCurrent() { }

    /// <summary>
    /// Yields null, and does not throw, both when there is no model and when it is of another type.
    /// The properties above rely on this with ?. and ??.
    /// </summary>
    public DungeonModel? GetAndConverModel() => GetModel() as DungeonModel;
    public DungeonView? GetAndConvertView() => GetView() as DungeonView;
    public BackgroundSet? GetBackgroundSet() => null;
    public void ReplaceAvailableFloors(List<FloorModel>? floors) { }
    public Floor? NextFloor() => null;
    public IEnumerator<Wait> ShowTitle() { yield break; }
    public float GetShowTitleInDelayTime() => 0;
    public float GetShowTitleOutDelayTime() => 0;
    public string PrintLog() => "";

    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    protected override EntityView? AssertView(EntityView? view) => view;

    public override IEnumerator<Wait> Start() { yield break; }
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    public override IEnumerator<Wait> End() { yield break; }
    public override IEnumerator<Wait> Repeat() { yield break; }
}
