/*
 * Runs a floor from setup through opening and cell entry to its teardown. Start builds a new map
 * and either opens at once or waits for one of two session events, while Continue restores a saved
 * map and skips the opening sequence. Both go through SetupFloor, which must finish before lines
 * are measured or the figure is relied on. The steps are coroutines: some are waited for, others
 * run alongside and meet through IsFirstScrollingFinished. CurrentCell and IsNotifyFloorStart are
 * static, so they outlast a single floor until the run is reset.
 */
namespace Teka.DungeonMap;

/// <summary>
/// One floor: a grid of cells from the start in row 0 to the last row. This file is its life from the opening to the end;
/// its cells, how they are laid out, their enemies and their view have a file each.
/// </summary>
partial class Floor : GameSection<Floor>
{
    /// <summary>
    /// As long as DungeonCellView.FallSeconds. CollapseUnreachableCells does not wait for the falls
    /// it starts, so PlayEnterCell waits this long in its place.
    /// </summary>
    const float CollapseSeconds = 2;
    const string FreeDungeon = "freeflagment_A", OpeningKey = "DungeonStart";

    /// <summary>
    /// Static state would otherwise leak from one run into the next.
    /// </summary>
    static Floor() => RunScope.OnReset(() => (CurrentCell, IsNotifyFloorStart) = (null, true));

    public Floor(FloorModel? model) : base(model) { }

    /// <summary>Earlier floors of a continued run are only asked for their cells.</summary>
    public Floor(FloorSave? floorSave) : base(DatabaseManager.Find<FloorModel>(floorSave?.FloorID), null, floorSave?.FloorLog) => map = floorSave?.DeserializeMap(this);

    /// <summary>The cell on which the heroine stands.</summary>
    public static IDungeonCell? CurrentCell { get; set; }
    /// <summary>A new floor waits for the server's answer before it opens.</summary>
    public static bool IsNotifyFloorStart { get; set; } = true;

    /// <summary>The home knows of it, and the heroine has come in.</summary>
    public bool HasOpened { get; private set; }
    /// <summary>The floor is open: its cells answer taps.</summary>
    public bool IsFirstScrollingFinished { get; private set; }

    /// <summary>
    /// The first read decides and is kept. A missing or empty group falls back to all happenings in
    /// the database; a filled one is handed out without copying, so changing this list would change
    /// the group's.
    /// </summary>
    public List<HappeningModel> HappeningList
        => field ??= GetAndConverModel()?.HappeningGroup?.HappeningList is { Count: > 0 } own ? own : [.. DatabaseManager.GetAll<HappeningModel>()];

    /// <summary>
    /// A copy made on first read, so taking entries out leaves the model's ShopSelection whole.
    /// Without a model it is empty.
    /// </summary>
    public List<LootModel> ShopCollection => field ??= [.. GetAndConverModel()?.ShopSelection ?? []];

    public static List<HappeningModel>? GetHappeningList() => GetCurrent()?.HappeningList;
    public static List<LootModel>? GetShopCollection() => GetCurrent()?.ShopCollection;

    public FloorModel? GetAndConverModel() => GetModel() as FloorModel;
    public FloorView? GetAndConvertView() => GetView() as FloorView;

    /// <summary>
    /// Leaves the floor closed to taps until the opening sequence ends. With IsNotifyFloorStart
    /// set, that sequence starts only from Open, after this coroutine has already finished.
    /// </summary>
    public override IEnumerator<Wait> Start()
    {
        IsFirstScrollingFinished = false;
        yield return Wait.For(SetupFloor(null));
        PlayerHUD.RefreshDungeon();
        MeasureLines();
        PlaceForOpening();
        // Reports the floor just left, not this one: on floor 4 the event is free_dungeon_3fclear.
        if (Dungeon.Instance is { CurrentFloorNumber: > 1 } dungeon && dungeon.GetID() == FreeDungeon)
            Home.Current.TrackEvent("free_dungeon", $"free_dungeon_{dungeon.CurrentFloorNumber - 1}fclear");
        if (!IsNotifyFloorStart)
        {
            yield return Wait.For(RunFloorOpeningSequence());
            yield break;
        }
        // Listeners come before the events are raised, so an answer given during Raise is not
        // missed.
        Listen<DungeonStartSessionFinishEvent>(OnFinishDungeonStartSession);
        Listen<FloorEndSessionFinishEvent>(OnFinishFloorEndSession);
        Raise(new FloorStartEvent(this));
        Raise(new FloorSetupEvent(this));
    }

    /// <summary>
    /// Opens the floor directly, without title, scrolling or healing. If sectionSave is no
    /// FloorSave, nothing is built and the floor stays closed; only the figure is placed.
    /// </summary>
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        IsFirstScrollingFinished = false;
        if (sectionSave is FloorSave floorSave)
        {
            // Must precede SetupFloor, because HeroMarker.PlaceAt finds the lines through
            // Floor.GetCurrent.
            SetAsCurrent();
            yield return Wait.For(SetupFloor(floorSave));
            if (IsNotifyFloorStart)
                Raise(new FloorSetupEvent(this));
            MeasureLines();
            if (!InGame.isContinueCancel)
                BGM.Play(EBGM.Floor);
            HasOpened = IsFirstScrollingFinished = true;
        }
        HeroMarker.PlaceAt(CurrentCell);
        // Whatever goes on there leaves the cell itself when it ends.
        if (gameSave is not { BattleSave: not null } && gameSave?.EncounterSave?.IsEmpty() != false && LastRow)
            CurrentCell?.Leave();
    }

    /// <summary>Builds the map, anew without a save.</summary>
    public IEnumerator<Wait> SetupFloor(FloorSave? floorSave)
    {
        ForgetLines();
        if (floorSave == null)
            BuildFloor();
        else
            BuildFloor(floorSave);
        if (GetView() != null)
        {
            ShowView(Dungeon.InstanceView?.Floor);
            // On a continued floor this drops the cells that are already out of reach; with
            // CurrentCell null it does nothing.
            CollapseUnreachableCells(CurrentCell);
        }
        // Comes after ShowView, since the figure is hung under the lines of the floor's view.
        HeroMarker.PlaceAt(CurrentCell);
        GameView.Instance?.SetRaycastBlockerForDungeonMap(false);
        yield return default;
    }

    /// <summary>
    /// Blocks the map and the home's input first and releases both at the end. Code that stops this
    /// midway has to release them itself, using the same OpeningKey.
    /// </summary>
    public IEnumerator<Wait> RunFloorOpeningSequence()
    {
        GameView.Instance?.SetRaycastBlockerForDungeonMap(true);
        Home.Current.BlockInput(OpeningKey, true);
        if (Dungeon.Instance is { CurrentFloorNumber: 1 } dungeon)
            yield return Wait.For(dungeon.ShowTitle());
        // Not waited for: the title stays up during the scroll and leaves once
        // IsFirstScrollingFinished is set below. Waiting here would deadlock, as ShowTitle waits
        // for that flag.
        GameTick.RunCoroutine(ShowTitle());
        // Each opening heals fully. Continue does not pass here, so a continued run is not healed
        // by it.
        Player.Hero?.GetHP()?.SetToMax();
        HasOpened = true;
        if (CanDragMapSize)
            yield return Wait.For(ScrollToStart());
        // Raised even when the map is too small to scroll, so listeners can count on it.
        Raise(new DungeonScrollEndEvent(null));
        GameView.Instance?.SetRaycastBlockerForDungeonMap(false);
        Home.Current.BlockInput(OpeningKey, false);
        IsFirstScrollingFinished = true;
    }

    public IEnumerator<Wait> ShowTitle()
    {
        // Music comes before the early exit below, so a dungeon with a single listed floor has
        // music but no floor title.
        if (!Dungeon.IsBrevikFight())
            BGM.Play(EBGM.Floor);
        if (Dungeon.Instance is not { FloorList.Count: > 1 } dungeon || GetAndConvertView() is not { } view)
            yield break;
        view.SetTitle(GetName());
        view.ShowTitle();
        yield return GameTick.WaitForSeconds(dungeon.GetShowTitleInDelayTime());
        yield return Wait.For(GameTick.WaitUntil(() => IsFirstScrollingFinished));
        view.HideTitle();
        yield return GameTick.WaitForSeconds(dungeon.GetShowTitleOutDelayTime());
    }

    public IEnumerator<Wait> PlayEnterCell(IDungeonCell? cell)
    {
        yield return Wait.For(MoveHeroMarker(cell));
        CollapseUnreachableCells(cell);
        yield return CollapseSeconds;
    }

    public IEnumerator<Wait> MoveHeroMarker(IDungeonCell? cell)
    {
        // The figure vanishes at its old place before it is moved; placing it sooner would show it
        // leaving from the new cell.
        HeroMarker.CharaOutAnimation();
        yield return GameTick.wait500ms;
        HeroMarker.PlaceAt(cell);
        HeroMarker.CharaInAnimation();
    }

    /// <summary>Lets every cell fall to which no way leads any more.</summary>
    public void CollapseUnreachableCells(IDungeonCell? cellWherePlayerIs)
    {
        if (cellWherePlayerIs == null)
            return;
        for (int column = 0; column < Columns; column++)
        {
            // Starts one row behind the heroine to catch the cells she passed by: from row 3 it
            // scans row 2 onwards, from row 0 it starts at 0. Older rows are left as they are.
            for (int row = Math.Max(0, cellWherePlayerIs.GetRow() - 1); row < Rows; row++)
            {
                if (this[column, row] is not { } cell || cell.IsFallen() || cellWherePlayerIs.CanReach(cell))
                    continue;
                // Marked before the fall starts, so another call skips this cell and
                // Route.EndPoint already treats it as gone.
                cell.SetFallen(true);
                GameTick.RunCoroutine(cell.Fall());
            }
        }
    }

    /// <summary>
    /// Announces the end while cells and views still stand, then tears them down and clears the
    /// dungeon's floor last.
    /// </summary>
    public override IEnumerator<Wait> End()
    {
        Raise(new FloorEndEvent(this));
        foreach (IDungeonCell? cell in Map.SelectMany(static column => column))
            cell?.TrashView();
        // Copied before TrashView, so the loop below does not depend on LineObjects while the view
        // and lines go away.
        SceneObject[] lines = [.. LineObjects];
        TrashView();
        foreach (SceneObject line in lines)
            line.Destroy();
        yield return Wait.For(Dungeon.ClearFloor(1));
    }

    public override IEnumerator<Wait> Repeat()
    {
        yield return default;
    }

    void OnFinishDungeonStartSession(DungeonStartSessionFinishEvent finish) => Open();

    void OnFinishFloorEndSession(FloorEndSessionFinishEvent finish) => Open();

    /// <summary>The server has answered.</summary>
    void Open()
    {
        // Either answer opens the floor. Both listeners go, or a second answer would run the
        // opening twice.
        StopListening<DungeonStartSessionFinishEvent>(OnFinishDungeonStartSession);
        StopListening<FloorEndSessionFinishEvent>(OnFinishFloorEndSession);
        GameTick.RunCoroutine(RunFloorOpeningSequence());
    }

    /// <summary>
    /// Whoever raises the event does not wait for the figure's move or the collapse.
    /// </summary>
    void OnEnterCell_Floor(EnterCellEvent enter) => GameTick.RunCoroutine(PlayEnterCell(enter.Cell));
}
