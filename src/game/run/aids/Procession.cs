/*
 * Plays a dungeon as a coroutine that starts when the player is in a dungeon but no Dungeon is
 * current. Play walks the floors in order, runs Fight on each list of enemies that Groups builds,
 * and ends with Player.WinGame. Fight hands its pick to the battle through Battle.Chosen, which is
 * set before Battle.Enter and cleared afterwards.
 */
namespace Teka;

/// <summary>A run through a dungeon that has no map yet: one fight after another, each with full life.</summary>
class Procession : Component
{
    const int FightsAFloor = 3;

    protected override void OnStart()
    {
        if (InGame.isInDungeon && Dungeon.Instance == null)
            GameTick.RunCoroutine(Play());
    }

    static IEnumerator<Wait> Play()
    {
        // A dungeon id that finds nothing falls back to the first dungeon in the database, so
        // there must be at least one.
        DungeonModel model = DatabaseManager.Find<DungeonModel>(InGame.GameModel?.DungeonID) ?? DatabaseManager.GetAll<DungeonModel>()[0];
        // the one dungeon that is ready without a map
        new Dungeon(new DungeonModel(Dungeon.brevikDungeon, model.Name, model.FloorList.Count, model.BackgroundSet, model.BgmSheet, model.Tag, model.FloorList, 1, null, false, false)).SetAsCurrent();
        foreach (FloorModel floorModel in model.FloorList)
        {
            var floor = new Floor(floorModel);
            floor.SetAsCurrent();
            PlayerHUD.RefreshDungeon();
            GameEvents.RaiseEvent(new FloorSetupEvent(floor));
            for (int fight = 1; fight <= FightsAFloor; fight++)
                yield return Wait.For(Fight(Groups(floorModel.EnemySpawner, fight)));
        }
        yield return Wait.For(Player.WinGame());
    }

    static IEnumerator<Wait> Fight(List<EnemyGroupModel> groups)
    {
        Battle.Chosen = Chance.Rules.Pick(groups);
        Battle.Enter(null, Battle.Chosen?.Category ?? ECharacterCategory.Normal);
        while (Battle.Starting != null || !Battle.IsAllowLeave)
            yield return default;
        Battle.Chosen = null;
        // nothing lies there to be taken
        if (!Battle.IsLeaving)
            Battle.Leave();
        // Healing has to wait until the battle state and the queued actions are over, or late
        // damage would cut into the life meant for the next fight.
        while (GameState.IsOngoing(EGameState.Battling) || ActionChain.IsBusy())
            yield return default;
        if (Player.Hero?.GetHP() is { } life)
            life.CurrentValue = life.MaxValue;
    }

    /// <summary>Ordinary company first; who leads the floor comes last.</summary>
    static List<EnemyGroupModel> Groups(GroupSpawner floor, int fight)
    {
        IEnumerable<GroupSpawnCollection> leaders = floor.BossSpawnPool.Count > 0 ? floor.BossSpawnPool.Values : floor.EliteSpawnPool.Values;
        // With three fights a floor, fights 1 and 2 take the normal rows with that key, and fight
        // 3 takes bosses, or elites where the floor has no bosses. A missing key gives an empty
        // list.
        IEnumerable<GroupSpawnCollection> pool = fight == FightsAFloor ? leaders : floor.NormalSpawnPool.Where(row => row.Key == fight).Select(row => row.Value);
        return [.. pool.SelectMany(row => row.SpawnList).Select(data => data.GroupModel).OfType<EnemyGroupModel>()];
    }
}
