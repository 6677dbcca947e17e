/*
 * Saves the dungeon run with its floors and map cells, and gives it back piece by piece.
 * DungeonSave reads the dungeon, the static current floor and the histories, and leaves each floor
 * to a FloorSave, which writes cells by column and row and routes as pairs of coordinates. Loading
 * takes two passes: MakeMap creates the cells, then LoadRoutes joins them, since a route needs
 * both of its cells to exist. LoadDungeonMap does both and also sets Floor.CurrentCell and places
 * the cells on the floor, while DeserializeMap only makes them.
 */
namespace Teka.SaveSystem;

class DungeonSave : SaveState
{
    readonly DungeonSaveData? data;

    /// <summary>Earlier battles keep their kind and their log; the rest of them is never asked for again.</summary>
    public DungeonSave(Dungeon? dungeon)
    {
        Floor? current = Floor.GetCurrent();
        // Null outside a battle, so that battles already over all go into BattleHistory; the one
        // being fought is kept out of it.
        Battle? fought = GameState.IsOngoing(EGameState.Battling) ? Battle.GetCurrent() : null;
        DungeonModel? model = dungeon?.GetAndConverModel();
        // Has to come before the record below, whose CurrentFloor is read from it.
        FloorSave = new(current);
        data = new()
        {
            DungeonID = dungeon?.GetID(),
            DungeonName = dungeon?.GetName(),
            DifficultyModifier = Dungeon.GetDifficultyModifier(),
            BackgroundSet = model?.BackgroundSet,
            BgmSheet = model?.BgmSheet,
            IsEndless = dungeon?.IsEndless ?? false,
            IsRandom = dungeon?.IsRandom ?? false,
            CurrentFloor = FloorSave.GetSaveData(),
            FloorList = IdsOf(dungeon?.FloorList),
            AvailableFloors = IdsOf(dungeon?.AvailableFloors),
            DungeonLog = dungeon?.GetLog().ToLogData(),
            FloorHistory = [.. Floor.GetHistory().Where(floor => floor != null && floor != current).Select(floor => new FloorSave(floor).GetSaveData()!)],
            BattleHistory = [.. Battle.GetHistory().Where(battle => battle != null && battle != fought).Select(battle => new BattleSave(battle).GetSaveData()!)],
            TalkPartLabels = dungeon?.TalkPartLabels ?? [],
        };
    }

    public DungeonSave(DungeonSaveData? data)
    {
        this.data = data;
        FloorSave = new(data?.CurrentFloor);
    }

    public FloorSave FloorSave { get; }
    public string? DungeonID => data?.DungeonID;
    public string? DungeonName => data?.DungeonName;
    public string? BackgroundSet => data?.BackgroundSet;
    public string? BgmSheet => data?.BgmSheet;
    public bool IsEndless => data?.IsEndless ?? false;
    public bool IsRandom => data?.IsRandom ?? false;
    public float DifficultyModifier => data?.DifficultyModifier ?? 1;
    /// <summary>
    /// Counts the saved ids, also those that FloorList leaves out: with five ids and one unknown,
    /// this is 5 while FloorList holds 4.
    /// </summary>
    public int FloorCount => data?.FloorList.Count ?? 0;
    public List<FloorModel> FloorList => Find(data?.FloorList);
    public List<FloorModel> AvailableFloors => Find(data?.AvailableFloors);
    public LogBook? DungeonLog => field ??= data?.DungeonLog == null ? null : new(data.DungeonLog);
    /// <summary>
    /// Makes new floors on each read, whereas DungeonLog is built once and kept.
    /// </summary>
    public List<Floor> FloorHistory => [.. (data?.FloorHistory ?? []).Select(record => new Floor(new FloorSave(record)))];
    public List<Battle> BattleHistory => [.. (data?.BattleHistory ?? []).Select(record => new Battle(new BattleSave(record)))];
    public List<string> TalkPartLabels => data?.TalkPartLabels ?? [];

    public DungeonSaveData? GetSaveData() => data;

    static List<string> IdsOf(List<FloorModel>? floors) => [.. (floors ?? []).Select(floor => floor?.ID ?? "")];

    /// <summary>A floor that the game no longer has is left out: the run goes on with the others.</summary>
    static List<FloorModel> Find(List<string>? ids) => [.. (ids ?? []).Select(DatabaseManager.Find<FloorModel>).OfType<FloorModel>()];
}

class FloorSave : SaveState
{
    readonly FloorSaveData? data;

    public FloorSave(Floor? floor)
    {
        // Without a floor there is no record: the sizes read as 0, the map comes out empty and the
        // log is null.
        if (floor == null)
            return;
        data = new() { FloorID = floor.GetID(), FloorName = floor.GetName(), Cells = SaveMap(floor), FloorLog = floor.GetLog().ToLogData(), Rows = floor.Rows, Columns = floor.Columns };
    }

    public FloorSave(FloorSaveData? data) => this.data = data;

    public string? FloorID => data?.FloorID;
    public string? FloorName => data?.FloorName;
    public CellSaveData?[][]? CellMap => data?.Cells;
    public int Columns => data?.Columns ?? 0;
    public int Rows => data?.Rows ?? 0;
    public LogBook? FloorLog => field ??= data?.FloorLog == null ? null : new(data.FloorLog);

    public static CellSaveData?[][] SaveMap(Floor floor)
    {
        var map = new CellSaveData?[floor.Columns][];
        for (int column = 0; column < map.Length; column++)
        {
            map[column] = new CellSaveData?[floor.Rows];
            // BattleMap is asked only for the current floor, so cells of other floors are saved
            // without a waiting group. Places without a cell stay null.
            for (int row = 0; row < floor.Rows; row++)
                if (floor[column, row] is { } cell)
                    map[column][row] = Capture(cell, floor == Floor.GetCurrent() ? floor.BattleMap?.GetValueOrDefault(column)?.GetValueOrDefault(row) : null);
        }
        return map;
    }

    public FloorSaveData? GetSaveData() => data;

    /// <summary>
    /// Null for an empty place as well as for one outside the map. The first column's length stands
    /// for all, so columns must be equally long, as SaveMap makes them: with 3 columns of 2 rows,
    /// (2, 1) is the last place and (3, 0) gives null.
    /// </summary>
    public CellSaveData? GetCellData(int column, int row)
        => CellMap is { } cells && column >= 0 && column < cells.Length && row >= 0 && row < cells[0].Length ? cells[column][row] : null;

    /// <summary>The saved cells without their routes.</summary>
    public IDungeonCell?[][] DeserializeMap(Floor? floor) => MakeMap(floor, isForPlay: false);

    /// <summary>The saved cells, placed, with their routes; the saved current one is current.</summary>
    public IDungeonCell?[][] LoadDungeonMap(Floor? floor) => LoadRoutes(MakeMap(floor, isForPlay: true));

    public IDungeonCell?[][] LoadRoutes(IDungeonCell?[][] map)
    {
        // Needs the whole map made beforehand, because a route may lead to a column that comes
        // later. Changes and returns the same array.
        foreach (CellSaveData?[] column in CellMap ?? [])
            foreach (CellSaveData? record in column)
                Branch(record, at => At(map, at));
        return map;
    }

    public void BranchOut(CellSaveData? cellData, Floor floor) => Branch(cellData, at => floor.FindCell(at.Column, at.Row));

    static void Branch(CellSaveData? record, Func<MapVector, IDungeonCell?> find)
    {
        // Ends are looked up by their coordinates. A route with either end missing is dropped, for
        // instance when MakeCell gave no cell there.
        foreach (RouteSaveData route in record?.Routes ?? [])
            if (find(route.Source) is { } source && find(route.Destination) is { } destination)
                source.BranchTo(destination);
    }

    static IDungeonCell? At(IDungeonCell?[][] map, MapVector at) => map.IsValidIndex(at.Column) && map[at.Column].IsValidIndex(at.Row) ? map[at.Column][at.Row] : null;

    /// <summary>
    /// Routes become coordinates, from which Branch finds the new cells on loading; a route with an
    /// open end is left out.
    /// </summary>
    static CellSaveData Capture(IDungeonCell cell, EnemyGroupModel? waiting) => new()
    {
        GroupID = waiting?.ID,
        CellType = UtilEnum.NameOf(cell.GetCellType()),
        IsCurrent = cell == Floor.CurrentCell,
        IsFallen = cell.IsFallen(),
        IsCleared = cell.IsCleared(),
        Routes = [.. cell.GetBranches().Where(route => route.Source != null && route.Destination != null).Select(route => new RouteSaveData { Source = Place(route.Source!), Destination = Place(route.Destination!) })],
    };

    static MapVector Place(IDungeonCell cell) => new(cell.GetColumn(), cell.GetRow());

    IDungeonCell?[][] MakeMap(Floor? floor, bool isForPlay)
    {
        var map = new IDungeonCell?[Columns][];
        for (int column = 0; column < Columns; column++)
        {
            map[column] = new IDungeonCell?[Rows];
            // MakeCell takes the row before the column, the other way round from GetCellData and
            // the array.
            for (int row = 0; row < Rows; row++)
                if (GetCellData(column, row) is { } record && CellFactory.MakeCell(floor, record, row, column) is { } cell)
                {
                    map[column][row] = cell;
                    // This is static state, so only a map made for play may move it;
                    // DeserializeMap leaves the running game's cell alone.
                    if (isForPlay && record.IsCurrent)
                        Floor.CurrentCell = cell;
                    if (isForPlay)
                        floor?.PlaceInLine(cell, false);
                    // Holds in both modes. A cleared or fallen cell is hidden unless it is the
                    // current one, which stays in view.
                    if (!record.IsCurrent && (record.IsFallen || record.IsCleared))
                        cell.HideView();
                }
        }
        return map;
    }
}
