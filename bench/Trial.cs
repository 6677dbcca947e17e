namespace Bench;

/// <summary>One fight for every seed: a heroine with a deck that has grown a little and two potions, and whoever comes next in the tables.</summary>
static class Trial
{
    const double Longest = 1200;

    public static HeadlessDriver Begin(int seed)
    {
        var driver = HeadlessDriver.Start((ulong)seed);
        Rehearsal.Open();
        var hero = (EHero)(seed % 3 + (int)EHero.Avrel);
        List<EnemyGroupModel> groups = DatabaseManager.GetAll<EnemyGroupModel>();
        List<CardModel> found = StagedFight.FindableCards(hero);
        StagedFight.Begin(hero, Enumerable.Range(0, 6).Select(_ => Chance.Looks.Pick(found)!), groups[seed / 3 % groups.Count]);
        for (int i = 0; i < 2; i++)
            new Potion(Chance.Looks.Pick(DatabaseManager.GetAll<PotionModel>())).ObtainImmediate();
        return driver;
    }

    /// <summary>Answers whether the fight came to an end.</summary>
    public static bool Fight(HeadlessDriver driver, int seed) => StagedFight.Play(driver, Longest, (ulong)seed);
}
