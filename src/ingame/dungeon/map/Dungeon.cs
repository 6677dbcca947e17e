/*
 * Carries a run through its floors and gives static access to the dungeon being played. Start
 * shows the dungeon and resolves its first floor, while Continue puts the histories, the remaining
 * floors and the saved floor back in place; both end in Settle, which raises isReady. ClearFloor
 * then moves on through NextFloor or wins the run. Instance, isReady and the loaded background are
 * static and are reset with the run.
 */
namespace Teka.DungeonMap;

/// <summary>The dungeon of a run, floor after floor.</summary>
class Dungeon : GameSection<Dungeon>
{
    /// <summary>The first story fight. It has no map and so is ready at once.</summary>
    public const string brevikDungeon = "c0-e0-0";

    /// <summary>Before the run goes on, whatever shows the dungeon's name has had its time.</summary>
    const float SettleSeconds = 0.15f;

    static bool isReady;
    static BackgroundSet? loadedBackgroundSet;

    /// <summary>
    /// Null means not yet copied from FloorList; an empty list means that the floors are used up.
    /// </summary>
    List<FloorModel>? availableFloors;
    BackgroundSet? backgroundSet;

    static Dungeon() => RunScope.OnReset(() => (Instance, isReady, loadedBackgroundSet) = (null, false, null));

    /// <summary>The number of the floor that is played goes on from the saved ones.</summary>
    public Dungeon(DungeonSave? dungeonSave) : base(new DungeonModel(dungeonSave), null, dungeonSave?.DungeonLog)
    {
        Instance = this;
        // Two floors in the saved history give 3. Continue loads the saved floor without
        // NextFloor, which would count up once more.
        CurrentFloorNumber = (dungeonSave?.GetSaveData()?.FloorHistory?.Count ?? 0) + 1;
    }

    /// <summary>
    /// The number stays 0 here, as NextFloor counts up before it builds the first floor.
    /// </summary>
    public Dungeon(DungeonModel? model) : base(model) => Instance = this;

    public static Dungeon? Instance { get; private set; }
    public static DungeonView? InstanceView => Instance?.GetAndConvertView();
    /// <summary>Actions and the waits for animations hold until the map is open.</summary>
    public static bool IsReady => IsMapScrollingOver() || IsBrevikFight();
    public static Floor? CurrentFloor => Floor.GetCurrent();
    public static BackgroundSet? LoadedBackgroundSet => loadedBackgroundSet ??= Instance?.GetBackgroundSet();
    /// <summary>The path of the dungeon's sheet of music.</summary>
    public static string? BGM => Instance?.GetAndConverModel()?.BgmSheet;

    public float DifficultyModifier => GetAndConverModel()?.DifficultyModifier ?? 1;
    public List<string> TalkPartLabels => GetAndConverModel()?.TalkPartLabels ?? [];
    public bool IsEnded { get; private set; }
    public int Floors => GetAndConverModel()?.Floors ?? 0;
    /// <summary>1 on the first floor.</summary>
    public int CurrentFloorNumber { get; private set; }
    public bool IsRandom => GetAndConverModel()?.IsRandom ?? false;
    public bool IsEndless => GetAndConverModel()?.IsEndless ?? false;
    /// <summary>
    /// Copied from the model at the first read. AvailableFloors copies it again, because NextFloor
    /// pops from that list and needs this one whole for the refill.
    /// </summary>
    public List<FloorModel> FloorList => field ??= [.. GetAndConverModel()?.FloorList ?? []];
    /// <summary>The floors that are still to come.</summary>
    public List<FloorModel> AvailableFloors => availableFloors ??= [.. FloorList];

    public static void BeginGame(DungeonModel? model)
    {
        // Lowered before anything starts, so that whatever asks IsReady holds until Settle is
        // through.
        isReady = false;
        if (model != null)
            GameTick.RunCoroutine(new Dungeon(model).ResolveStart());
    }

    /// <summary>
    /// A missing floor counts as not over, because null is not equal to true.
    /// </summary>
    public static bool IsMapScrollingOver() => isReady && Instance != null && CurrentFloor?.IsFirstScrollingFinished == true;
    public static bool IsBrevikFight() => Instance?.GetID().Trim() == brevikDungeon;

    /// <summary>
    /// Overwrites the static set, whereas LoadedBackgroundSet fills it just when it is null.
    /// Without this a later dungeon of the same run would go on with the scenery of the earlier
    /// one.
    /// </summary>
    public static void PreloadBackgroundSet()
    {
        loadedBackgroundSet = Instance?.GetBackgroundSet();
        loadedBackgroundSet?.Scenery?.Expect();
        ViewRegistry.Find(typeof(BattleView))?.Prefab?.Expect();
    }

    public static Sprite? GetBackgroundImage(EBackgroundType key) => LoadedBackgroundSet?.GetRandom(key);
    public static float GetDifficultyModifier() => Instance?.DifficultyModifier ?? 1;

    /// <summary>Goes on to the next floors, or wins the run where none is left.</summary>
    public static IEnumerator<Wait> ClearFloor(int floors)
    {
        // At least one floor, but no more than are left: with 3 left, 0 becomes 1 and 5 becomes 3.
        // The count is 0 when none is left or there is no dungeon.
        int count = Math.Min(Math.Max(1, floors), Instance?.AvailableFloors.Count ?? 0);
        if (count == 0)
        {
            yield return Wait.For(Player.WinGame());
            yield break;
        }
        for (; count > 0; count--)
        {
            if (Instance?.NextFloor() is not { } floor)
            {
                yield return Wait.For(Player.WinGame());
                continue;
            }
            yield return Wait.For(floor.ResolveStart());
            // Runs once for each floor of the loop, after that floor has started; without a hero
            // nothing happens.
            Player.Hero?.GetHP()?.SetToMax();
        }
    }

    public static int CountAllCells(bool clearedOnly) => CountAllCells<IDungeonCell>(clearedOnly);
    public static int CountAllCells<T>(bool clearedOnly) where T : IDungeonCell => Floor.GetHistory().Sum(floor => clearedOnly ? floor.CountAllCleared<T>() : floor.CountAll<T>(false));
    public static void ViewCurrent() => CurrentFloor?.ViewCurrent();

    public DungeonModel? GetAndConverModel() => GetModel() as DungeonModel;
    public DungeonView? GetAndConvertView() => GetView() as DungeonView;

    /// <summary>
    /// A missing or empty name and a load that gives null both end at DefaultSet. The result is
    /// kept for this dungeon.
    /// </summary>
    public BackgroundSet? GetBackgroundSet()
        => backgroundSet ??= (GetAndConverModel()?.BackgroundSet is { Length: > 0 } name ? ABResourceLoadFactory.Load<BackgroundSet>(BackgroundSet.Directory + name) : null) ?? BackgroundSet.DefaultSet;

    /// <summary>
    /// Null keeps the present floors. Otherwise the list is copied, so that popping floors does not
    /// empty the one in the save.
    /// </summary>
    public void ReplaceAvailableFloors(List<FloorModel>? floors)
    {
        if (floors != null)
            availableFloors = [.. floors];
    }

    public Floor? NextFloor()
    {
        if (AvailableFloors.Count == 0)
        {
            // Asked when the pool is empty, not on every call. With one floor in the list and
            // Floors at 2, the first call empties the pool, the second refills it and the third
            // returns null. An endless dungeon skips this check.
            if (!IsEndless && CurrentFloorNumber >= Floors)
                return null;
            AvailableFloors.AddRange(FloorList);
        }
        // The pool is still empty here if FloorList has no entries; next is then null, and a floor
        // from the database takes its place.
        FloorModel? next = AvailableFloors.Count == 0 ? null : IsRandom ? AvailableFloors.PopRandom() : AvailableFloors.PopAt(0);
        CurrentFloorNumber++;
        return new Floor(next ?? DatabaseManager.FindRandom<FloorModel>(null));
    }

    public IEnumerator<Wait> ShowTitle()
    {
        DungeonView? view = GetAndConvertView();
        view?.SetTitle(GetName());
        view?.ShowTitle();
        yield return GameTick.WaitForSeconds(GetShowTitleInDelayTime());
        view?.HideTitle();
        yield return GameTick.WaitForSeconds(GetShowTitleOutDelayTime());
    }

    public float GetShowTitleInDelayTime() => GetAndConvertView()?.ShowTitleInDelayTime ?? 0;
    public float GetShowTitleOutDelayTime() => GetAndConvertView()?.ShowTitleOutDelayTime ?? 0;
    public string PrintLog() => $"[ DungeonLog ] \n[Floors = {Floor.GetHistory().Count} ] \n[Battles = {Battle.GetHistory().Count}]\n{GetLog().GetLogPrint()}";

    public override void RefreshView() => (RawView as DungeonView)?.FullStrech();
    public override void HideView() => Hide<DungeonView>();
    public override void TrashView() => Trash<DungeonView>();
    protected override EntityView? AssertView(EntityView? view) => view.Exists() ? view : GameView.Fetch<DungeonView>();

    public override IEnumerator<Wait> Start()
    {
        // Drops what is left of the pool, so that the first floor is drawn from the full list.
        availableFloors = null;
        TalkPart.TalkPartEvent.Instance.Init(TalkPartLabels);
        Raise(new DungeonStartEvent(this));
        // Gives the listeners of DungeonStartEvent a tick to begin a talk before the loop looks
        // for one. The dungeon is not shown until that talk is over.
        yield return default;
        while (GameState.IsOngoing(EGameState.TalkPart))
            yield return default;
        Raise(new DungeonShowEvent(this));
        ShowView(GameView.CanvasTransform);
        yield return NextFloor() is { } floor ? Wait.For(floor.ResolveStart()) : default;
        yield return Wait.For(Settle());
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        isReady = false;
        // Any other kind of save ends here, with isReady still false.
        if (sectionSave is not DungeonSave save)
            yield break;
        // The histories are shared lists. They are emptied first so that the save replaces them
        // instead of adding to them.
        Floor.GetHistory().Clear();
        Floor.GetHistory().AddRange(save.FloorHistory);
        Battle.GetHistory().Clear();
        Battle.GetHistory().AddRange(save.BattleHistory);
        ReplaceAvailableFloors(save.AvailableFloors);
        SetAsCurrent();
        yield return Wait.For(Floor.Load(gameSave, save.FloorSave));
        ShowView(GameView.CanvasTransform);
        yield return Wait.For(Settle());
    }

    public override IEnumerator<Wait> End()
    {
        // A second call raises no event and trashes nothing.
        if (!IsEnded)
        {
            IsEnded = true;
            Raise(new DungeonEndEvent(this));
            TrashView();
        }
        yield return default;
    }

    public override IEnumerator<Wait> Repeat()
    {
        yield return default;
    }

    static IEnumerator<Wait> Settle()
    {
        PlayerHUD.RefreshDungeon();
        PreloadBackgroundSet();
        yield return SettleSeconds;
        // After the preload and the pause, since this releases what waits for IsReady as soon as
        // the first scrolling is over too.
        isReady = true;
    }
}
