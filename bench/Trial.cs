namespace Bench;

/// <summary>Single fights, without a map or a run around them.</summary>
static class Trial
{
    const double Longest = 1200;

    /// <summary>A heroine with a deck that has grown a little, and whoever comes next in the tables.</summary>
    public static HeadlessDriver Begin(int seed)
    {
        var driver = HeadlessDriver.Start((ulong)seed);
        SortingLayerManager.DefineLayers();
        var hero = (EHero)(seed % 3 + (int)EHero.Avrel);
        List<EnemyGroupModel> groups = DatabaseManager.GetAll<EnemyGroupModel>();
        InGame.DebugSetGameModel(new(new() { Hero = hero }));
        List<CardModel> found = [.. DatabaseManager.GetLegalCards().Where(card => CardUtils.IsLootableType(card.Type))];
        List<CardModel> deck = [.. DatabaseManager.FindDeck(hero, null).Cards, .. Enumerable.Range(0, 6).Select(_ => Chance.Looks.Pick(found)!)];
        Player.BeginGame(new PlayerModel("soak", hero, new DeckModel(deck)));
        _ = new Dungeon(DatabaseManager.Find<DungeonModel>(Dungeon.brevikDungeon));
        new Floor(DatabaseManager.GetAll<FloorModel>()[0]).SetAsCurrent();
        for (int i = 0; i < 2; i++)
            new Potion(Chance.Looks.Pick(DatabaseManager.GetAll<PotionModel>())).ObtainImmediate();
        Battle.Chosen = groups[seed / 3 % groups.Count];
        Battle.Enter(null, Battle.Chosen.Category);
        return driver;
    }

    /// <summary>Answers whether the fight came to an end.</summary>
    public static bool Fight(HeadlessDriver driver, int seed)
    {
        var player = new StandIn((ulong)seed);
        return driver.Until(() =>
        {
            player.Act();
            return Battle.IsAllowLeave || Player.Hero!.IsDead();
        }, Longest);
    }
}
