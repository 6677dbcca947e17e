/*
 * Describes how a floor is built and stocked; Floor reads it through GetAndConverModel. Missing
 * row layouts and shop entries become empty collections, while HappeningGroup may stay null, in
 * which case Floor uses all happenings.
 */
namespace Teka.DungeonMap;

class FloorModel : GameSectionModel
{
    public FloorModel(string? id, string? name, int rows, Dictionary<int, LineModel>? irregularLines, Dictionary<int, GroupSpawnCollection>? normalSpawnCollection,
        Dictionary<int, GroupSpawnCollection>? eliteSpawnCollection, Dictionary<int, GroupSpawnCollection>? bossSpawnCollection, Sprite? background,
        HappeningGroupModel? happeningGroup, List<LootModel>? shopSelection) : base(id, name)
    {
        // A floor has at least one row: 0 or -3 gives 1.
        Rows = Math.Max(1, rows);
        IrrefularLines = irregularLines ?? [];
        // The spawn tables go on as given, null included.
        EnemySpawner = new(normalSpawnCollection, eliteSpawnCollection, bossSpawnCollection);
        Background = background;
        HappeningGroup = happeningGroup;
        ShopSelection = shopSelection ?? [];
    }

    public int Rows { get; }
    /// <summary>
    /// Not set per floor: all models share the width that Floor defines.
    /// </summary>
    public int Columns => Floor.DefaultColumns;
    public Sprite? Background { get; }
    public HappeningGroupModel? HappeningGroup { get; }
    public GroupSpawner EnemySpawner { get; }
    /// <summary>How each row is laid out.</summary>
    public Dictionary<int, LineModel> IrrefularLines { get; }
    /// <summary>What the shop picks its wares by, row after row.</summary>
    public List<LootModel> ShopSelection { get; }
}
