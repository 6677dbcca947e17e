namespace Bench;

/// <summary>
/// The runs by which the game is balanced, in trials. TEKA_TRIALS=first,last plays only those, TEKA_TRIALS=free*3 one three times as often,
/// TEKA_HEROINE=Nimsa only hers.
/// A run keeps its seed whatever else is played.
/// </summary>
static class Programme
{
    public const string Tour = "tour", First = "first", Middle = "middle", Last = "last", Story = "story", Equipped = "equipped", Free = "free", Ways = "ways";

    /// <summary>A newcomer has unlocked no cards yet.</summary>
    const int Newcomer = 1;

    static readonly EHero[] heroines = [.. ((EHero[])[EHero.Avrel, EHero.Nimsa, EHero.Ostrel])
        .Where(hero => Environment.GetEnvironmentVariable("TEKA_HEROINE") is not { Length: > 0 } only || only == $"{hero}")];

    public static List<Venture> Make()
    {
        List<string> all = PlayedRun.Dungeons().ConvertAll(dungeon => dungeon.ID);
        (string Name, int Times, IEnumerable<Venture> Runs)[] trials =
        [
            (Tour, 2, Everybody(Tour, all.Where(id => !Is(id, "c1", "c2", "c3", "c4", "c5", "freeflagment")))),
            (First, 10, Everybody(First, Of("c1")).Select(run => run with { Level = Newcomer })),
            (Middle, 2, Everybody(Middle, Of("c2", "c3", "c4"))),
            (Last, 4, Everybody(Last, Of("c5"))),
            (Story, 4, Everybody(Story, Of("c2", "c3", "c4"))),
            (Equipped, 8, Everybody(Equipped, Of("c5"))),
            (Free, 8, Everybody(Free, Of("freeflagment"))),
            (Ways, 3, Way.All.SelectMany(way => Of("c2").Select((id, turn) => new Venture(Ways, id, way.Hero ?? heroines[turn % heroines.Length]) { Way = way }))),
        ];
        Dictionary<string, int>? asked = Environment.GetEnvironmentVariable("TEKA_TRIALS")?.Split(',').Select(word => word.Split('*')).ToDictionary(word => word[0], word => word.Length > 1 ? int.Parse(word[1]) : 1);
        // round by round, so that every process gets its share of the long ones
        return [.. from trial in trials
                   let times = trial.Times * (asked == null ? 1 : asked.GetValueOrDefault(trial.Name))
                   from round in Enumerable.Range(0, times)
                   from run in trial.Runs.Select((run, place) => run with { Seed = SeedOf(run, round, place), Kit = trial.Name is Story or Equipped or Free ? Kit.For(run.Dungeon[..2], run.Hero, round) : null })
                   orderby (round + 0.5) / times
                   select run];

        IEnumerable<string> Of(params string[] families) => all.Where(id => Is(id, families));
    }

    /// <summary>All levels of the free dungeon are played with the same dice, so that they differ by their rules alone.</summary>
    static int SeedOf(Venture run, int round, int place) => 1 + 1000 * round + (run.Trial == Free ? (int)run.Hero : place);

    static bool Is(string dungeon, params string[] families) => families.Any(family => dungeon.StartsWith(family, StringComparison.Ordinal));

    static IEnumerable<Venture> Everybody(string trial, IEnumerable<string> dungeons) => dungeons.SelectMany(id => heroines.Select(hero => new Venture(trial, id, hero)));
}
