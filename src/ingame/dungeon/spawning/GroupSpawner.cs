/*
 * Chooses which enemy group a dungeon cell gets. The spawner keeps one pool for each of the
 * normal, elite and boss categories, and a pool maps a row number to a weighted collection.
 * GetGroup finds the pool by category, then the collection by row, and lets that collection draw
 * one entry by weight. A missing pool, collection or entry ends in null, so callers must be ready
 * for no group.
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
    /// A list that is passed in is kept, not copied, so Add changes the caller's list too.
    /// </summary>
    public List<GroupSpawnData> SpawnList { get; } = spawnList ?? [];
    public int Count => SpawnList.Count;

    public static bool IsNullOrEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] GroupSpawnCollection? collection) => collection is not { Count: > 0 };

    public void Add(GroupSpawnData entry) => SpawnList.Add(entry);

    /// <summary>By weight. Without a player to ask about, only entries count whose condition holds.</summary>
    public GroupSpawnData? GetRandom()
    {
        // An empty collection ends here, before Pick is asked to choose from nothing.
        if (Count == 0)
            return null;
        List<GroupSpawnData> qualifying = SpawnList.FindAll(static entry => entry != null && (Player.Instance != null || entry.Condition?.TryManualMatch(Player.Hero) == true));
        float total = qualifying.Sum(static entry => entry.Weight);
        // If nobody qualifies or the weights sum to zero, the draw falls back to the whole list,
        // conditions and weights aside.
        if (total <= 0)
            return Chance.Rules.Pick(SpawnList);
        // Weights 1 and 3 give a total of 4; a roll of 2.5 passes the first entry at 1 and stops
        // at the second, where the sum reaches 4.
        float roll = Chance.Rules.Range(0, total), passed = 0;
        foreach (GroupSpawnData entry in qualifying)
        {
            passed += entry.Weight;
            if (passed >= roll)
                return entry;
        }
        // Reached when float rounding leaves the running sum just short of the roll.
        return Chance.Rules.Pick(SpawnList);
    }
}

/// <summary>The enemy groups of a floor, by rank and row.</summary>
class GroupSpawner(Dictionary<int, GroupSpawnCollection>? normalSpawnPool, Dictionary<int, GroupSpawnCollection>? eliteSpawnPool, Dictionary<int, GroupSpawnCollection>? bossSpawnPool)
{
    public Dictionary<int, GroupSpawnCollection> NormalSpawnPool { get; } = normalSpawnPool ?? [];
    public Dictionary<int, GroupSpawnCollection> EliteSpawnPool { get; } = eliteSpawnPool ?? [];
    public Dictionary<int, GroupSpawnCollection> BossSpawnPool { get; } = bossSpawnPool ?? [];

    /// <summary>A row without groups of its own borrows those of another one.</summary>
    public EnemyGroupModel? GetGroup(ECharacterCategory category, int row)
    {
        if (PoolOf(category) is not { Count: > 0 } pool)
            return null;
        GroupSpawnCollection? groups = pool.GetValueOrDefault(row);
        // The borrowed row is drawn from the existing keys, so the lookup succeeds, but its
        // collection may be empty too and then yields null.
        if (GroupSpawnCollection.IsNullOrEmpty(groups))
            groups = pool[Chance.Rules.Pick([.. pool.Keys])];
        return groups?.GetRandom()?.GroupModel;
    }

    public EnemyGroupModel? GetGroup(IEnemyCell? enemyCell) => enemyCell == null ? null : GetGroup(enemyCell.GetCategory(), enemyCell.GetRow());

    public int CountSpawnPool(ECharacterCategory category) => PoolOf(category)?.Values.Sum(static groups => groups?.Count ?? 0) ?? 0;

    /// <summary>
    /// Any is true as soon as one pool is empty, None when all three are.
    /// </summary>
    public bool IsEmpty(ECharacterCategory category) => category switch
    {
        ECharacterCategory.Any => IsEmpty(ECharacterCategory.Normal) || IsEmpty(ECharacterCategory.Elite) || IsEmpty(ECharacterCategory.Boss),
        ECharacterCategory.None => IsEmpty(ECharacterCategory.Normal) && IsEmpty(ECharacterCategory.Elite) && IsEmpty(ECharacterCategory.Boss),
        _ => CountSpawnPool(category) < 1,
    };

    Dictionary<int, GroupSpawnCollection>? PoolOf(ECharacterCategory category) => category switch
    {
        ECharacterCategory.Normal => NormalSpawnPool,
        ECharacterCategory.Elite => EliteSpawnPool,
        ECharacterCategory.Boss => BossSpawnPool,
        _ => null,
    };
}
