#if DEBUG
namespace Teka.TestDebug;

/// <summary>Begins a run and in it at once a fight against one group of enemies, to look at it and to tune it.</summary>
static class BattleTrial
{
    /// <param name="group">Its id; any ordinary group where there is none of that name.</param>
    public static void Begin(string group, EHero hero)
    {
        InGame.Start(new InGameModel(new() { PlayerName = "試演", Hero = hero, DungeonID = Dungeon.brevikDungeon }));
        Scenes.Loaded += OnLoaded;

        void OnLoaded(string scene, bool isBeside)
        {
            Scenes.Loaded -= OnLoaded;
            GameTick.RunCoroutine(Fight(group));
        }
    }

    static IEnumerator<Wait> Fight(string group)
    {
        while (Floor.CurrentCell == null || ActionChain.IsBusy())
            yield return default;
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>(group);
        Battle.Enter(null, Battle.Chosen?.Category ?? ECharacterCategory.Normal);
    }
}
#endif
