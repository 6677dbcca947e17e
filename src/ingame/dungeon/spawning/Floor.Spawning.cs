namespace Teka.DungeonMap;

// Who waits where.
partial class Floor
{
    const string NoGroup = "NULL ENEMY GROUP";

    public GroupSpawner EnemySpawner => field ??= GetAndConverModel()?.EnemySpawner ?? new(null, null, null);
    /// <summary>The group of every enemy cell by column and row, drawn when first asked for. Cells that are made later draw theirs when their battle begins.</summary>
    public Dictionary<int, Dictionary<int, EnemyGroupModel?>>? BattleMap { get => field ??= map == null ? null : DrawGroups(map, null); private set; }
    /// <summary>The ids of these groups, as the server wants them.</summary>
    public Dictionary<int, Dictionary<int, string>> FixedEnemyGroups
        => (BattleMap ?? []).ToDictionary(static column => column.Key, static column => column.Value.ToDictionary(static row => row.Key, static row => row.Value?.ID ?? NoGroup));

    public static Dictionary<int, Dictionary<int, string>> GetFixedGroups() => GetCurrent()?.FixedEnemyGroups ?? [];

    /// <param name="saved">Who waited on a saved floor waits there still.</param>
    Dictionary<int, Dictionary<int, EnemyGroupModel?>> DrawGroups(IDungeonCell?[][] map, FloorSave? saved)
    {
        var drawn = new Dictionary<int, Dictionary<int, EnemyGroupModel?>>();
        foreach (IEnemyCell cell in map.SelectMany(static column => column).OfType<IEnemyCell>())
        {
            if (!drawn.TryGetValue(cell.GetColumn(), out var groups))
                drawn.Add(cell.GetColumn(), groups = []);
            groups[cell.GetRow()] = DatabaseManager.Find<EnemyGroupModel>(saved?.GetCellData(cell.GetColumn(), cell.GetRow())?.GroupID) ?? EnemySpawner.GetGroup(cell);
        }
        return drawn;
    }
}
