/*
 * Plays each dungeon that has more than one floor with three heroines, and prints their shares of
 * runs won and the mean HP lost to each enemy group. Run keeps one cost table per dungeon, which
 * Play fills for the three together. Counting the wins is what makes the fights happen, so the
 * table is complete only after the heroines' loop. Within Play, the deck and the life left carry
 * over from fight to fight.
 */
using Teka;
using Teka.Cards;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;

namespace Bench;

/// <summary>
/// Whole dungeons as fights alone: a card after each, a rest before leaders and bosses, no talismans, potions or equipment.
/// Tells how often each heroine gets through, and what each group costs her. A person who thinks does better.
/// </summary>
sealed class BalanceMeasurement : Measurement
{
    /// <summary>
    /// Also the seeds, 1 to 20, the same for each heroine and dungeon. One run more or less won
    /// shifts a share by 5 points.
    /// </summary>
    const int Runs = 20;
    const double LongestFight = 1200, Rest = 0.3;

    public override string Name => "balance";

    public override bool OnlyByName => true;

    public override void Run()
    {
        foreach (DungeonModel dungeon in DatabaseManager.GetAll<DungeonModel>().Where(dungeon => dungeon.FloorList.Count > 1).DistinctBy(dungeon => dungeon.FloorList[0]))
        {
            var costs = new Dictionary<string, List<int>>();
            foreach (EHero hero in (ReadOnlySpan<EHero>)[EHero.Avrel, EHero.Nimsa, EHero.Ostrel])
                Print($"balance.{dungeon.ID}.{hero}.won", 100.0 * Enumerable.Range(1, Runs).Count(seed => Play(dungeon, hero, new Random(seed), costs)) / Runs, "%");
            foreach (var (group, lost) in costs)
                Console.WriteLine($"  {group}: {lost.Average():0} HP in {lost.Count} fights");
        }
    }

    static bool Play(DungeonModel dungeon, EHero hero, Random chance, Dictionary<string, List<int>> costs)
    {
        List<CardModel> findable = StagedFight.FindableCards(hero), deck = [];
        // Stands for unhurt: Math.Min brings it down to hp.Value in the first fight.
        int life = int.MaxValue;
        foreach (FloorModel floor in dungeon.FloorList)
        {
            var last = floor.EnemySpawner.BossSpawnPool is { Count: > 0 } bosses ? bosses : floor.EnemySpawner.EliteSpawnPool;
            foreach (var pool in new[] { floor.EnemySpawner.NormalSpawnPool, floor.EnemySpawner.NormalSpawnPool, floor.EnemySpawner.NormalSpawnPool, last })
            {
                List<EnemyGroupModel> waiting = [.. pool.Values.SelectMany(row => row.SpawnList).Select(spawn => spawn.GroupModel!).Distinct()];
                EnemyGroupModel group = waiting[chance.Next(waiting.Count)];
                var driver = HeadlessDriver.Start((ulong)chance.Next());
                StagedFight.Begin(hero, deck, group);
                var hp = Player.Hero!.GetHP()!;
                // With an hp.Value of 80 and 30 HP left, the last fight of a floor starts at
                // min(80, 30 + 24) = 54, the others at 30.
                life = Math.Min(hp.Value, pool == last ? life + (int)(hp.Value * Rest) : life);
                hp.CurrentValue = life;
                bool hasEnded = StagedFight.Play(driver, LongestFight);
                if (!costs.TryGetValue(group.ID, out List<int>? lost))
                    costs.Add(group.ID, lost = []);
                // Noted before the check for defeat, so lost and unfinished fights count in the
                // averages too.
                lost.Add(life - hp.CurrentValue);
                life = hp.CurrentValue;
                if (!hasEnded || Player.Hero.IsDead())
                    return false;
                deck.Add(findable[chance.Next(findable.Count)]);
            }
        }
        return true;
    }
}
