#if DEBUG
namespace Teka.TestDebug;

/// <summary>Begins a fight against one group of enemies straight away, to look at it and to tune it.</summary>
static class BattleTrial
{
    public static void Begin(string group, EHero hero)
    {
        InGame.Start(new InGameModel(new() { PlayerName = "試演", Hero = hero, DungeonID = Dungeon.brevikDungeon }));
        Scenes.Loaded += OnLoaded;

        void OnLoaded(string scene, bool isBeside)
        {
            Scenes.Loaded -= OnLoaded;
            // the one dungeon that has no map
            _ = new Dungeon(new DungeonModel(Dungeon.brevikDungeon, "試演", 1, null, null, null, null, 1, null, false, false));
            EnemyGroupModel? enemies = DatabaseManager.Find<EnemyGroupModel>(group) ?? DatabaseManager.FindRandom<EnemyGroupModel>(new EnemyGroupMatch(ECharacterCategory.Normal));
            GameTick.RunCoroutine(new Battle(new BattleModel(enemies?.ID ?? "")).ResolveStart());
        }
    }
}
#endif
