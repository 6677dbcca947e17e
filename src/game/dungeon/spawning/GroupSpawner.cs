/*
 * Holds the enemy groups that a floor can draw from. An entry joins a group with its row, weight
 * and condition, a collection gathers entries, and the spawner keeps separate dictionaries of
 * collections for normal, elite and boss groups. Missing lists and dictionaries become empty ones,
 * so readers need no null check; Floor.EnemySpawner relies on this when it passes three nulls.
 */
namespace Teka.DungeonMap;

/// <summary>An enemy group that may wait in a row.</summary>
class GroupSpawnData(EnemyGroupModel? groupModel, int row, float weight, BaseMatch? condition)
{
    public EnemyGroupModel? GroupModel { get; } = groupModel;
    public int Row { get; } = row;
    public float Weight { get; } = weight;
    public BaseMatch? Condition { get; } = condition;
}

class GroupSpawnCollection(List<GroupSpawnData>? spawnList)
{
    /// <summary>
    /// Keeps the given list itself, not a copy, so Add also changes the list of the caller.
    /// </summary>
    public List<GroupSpawnData> SpawnList { get; } = spawnList ?? [];
    public int Count => SpawnList.Count;

    /// <summary>
    /// True for null as well as for a count of 0, since the pattern fails on both. After false the
    /// compiler knows that the collection is not null.
    /// </summary>
    public static bool IsNullOrEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] GroupSpawnCollection? collection) => collection is not { Count: > 0 };

    public void Add(GroupSpawnData entry) => SpawnList.Add(entry);
    public GroupSpawnData? GetRandom() => null;
}

/// <summary>The enemy groups of a floor, by rank and row.</summary>
class GroupSpawner(Dictionary<int, GroupSpawnCollection>? normalSpawnPool, Dictionary<int, GroupSpawnCollection>? eliteSpawnPool, Dictionary<int, GroupSpawnCollection>? bossSpawnPool)
{
    /// <summary>
    /// As with the other two pools, the given dictionary is kept as it is, and later changes to it
    /// show here.
    /// </summary>
    public Dictionary<int, GroupSpawnCollection> NormalSpawnPool { get; } = normalSpawnPool ?? [];
    public Dictionary<int, GroupSpawnCollection> EliteSpawnPool { get; } = eliteSpawnPool ?? [];
    public Dictionary<int, GroupSpawnCollection> BossSpawnPool { get; } = bossSpawnPool ?? [];

    public EnemyGroupModel? GetGroup(ECharacterCategory category, int row) => null;
    public EnemyGroupModel? GetGroup(IEnemyCell? enemyCell) => null;
    public int CountSpawnPool(ECharacterCategory category) => 0;
    public bool IsEmpty(ECharacterCategory category) => true;
}
