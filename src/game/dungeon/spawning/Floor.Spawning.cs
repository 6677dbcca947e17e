namespace Teka.DungeonMap;

partial class Floor
{
    public GroupSpawner EnemySpawner => GetAndConverModel()?.EnemySpawner ?? new(null, null, null);
    /// <summary>The group of every enemy cell by column and row, drawn when first asked for.</summary>
    public Dictionary<int, Dictionary<int, EnemyGroupModel?>>? BattleMap => null;
    /// <summary>The ids of these groups, as the server wants them.</summary>
    public Dictionary<int, Dictionary<int, string>> FixedEnemyGroups => [];

    public static Dictionary<int, Dictionary<int, string>> GetFixedGroups() => GetCurrent()?.FixedEnemyGroups ?? [];
}
