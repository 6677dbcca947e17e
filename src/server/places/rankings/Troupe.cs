using System.Collections.Concurrent;

namespace Server;

/// <summary>A puppet is called by what it is made of, and a name.</summary>
sealed record ServerPuppetNamesRow(string[] Makes, string[] Names);

/// <summary>What a won run in a dungeon scores: a poor one, an ordinary one, a very good one.</summary>
sealed record ServerParRow(int DungeonID, double Low, double Middle, double Top)
{
    /// <summary>The score of one who beats this share of the others. The curve crowds the middle and thins out at both ends, as players do.</summary>
    public double At(double share)
    {
        double side = 2 * share - 1;
        return Middle + (0.6 * Math.Abs(side) + 0.4 * Math.Pow(side, 4)) * ((side < 0 ? Low : Top) - Middle);
    }
}

/// <summary>How the troupe plays a ranking.</summary>
/// <param name="DungeonID">Whose par holds; none for the exam of the day.</param>
/// <param name="Runs">How many runs' scores add up over the period.</param>
/// <param name="Worth">What the poorest, the middle and the best puppet's scores are multiplied by, where keenness counts as well as skill.</param>
/// <param name="Cast">The first and last who take part, counted from the most gifted; all if it is not said.</param>
sealed record ServerTroupeRow(int RankingID, int DungeonID, int Runs, double[]? Worth, int[]? Cast);

sealed record Puppet(int Number, string SupportId, User.Profile Profile);

/// <summary>The theatre's own puppets, who keep every ranking company. Nothing of them is stored: all follows from the ranking, its period and the time.</summary>
sealed class Troupe
{
    public const int Size = 200;

    /// <summary>How many places of the troupe's order a good or a bad day is worth.</summary>
    const double Form = 90;

    /// <summary>In parts of a period. Some have played as it opens, so nobody finds a ranking empty; all have well before it closes.</summary>
    const double FirstRun = -0.35, LastRun = 0.85;

    readonly Tables tables;
    readonly Puppet[] puppets;
    readonly ConcurrentDictionary<(int Ranking, long Period), (Puppet Puppet, double Score, double Start)[]> plans = [];

    Troupe(Tables tables)
    {
        this.tables = tables;
        puppets = tables.All<ServerPuppetNamesRow>() is [var names, ..] ? [.. Enumerable.Range(1, Size).Select(number => Dress(number, names))] : [];
    }

    public static Troupe Of(Tables tables) => tables.Derived(static tables => new Troupe(tables));

    public Puppet? Find(string? supportId) => Array.Find(puppets, puppet => puppet.SupportId == supportId);

    /// <summary>Those who have played by now, the best first.</summary>
    public Standing[] Standings(RankingRow ranking, Round round, long now)
    {
        if (now < round.OpenAt || tables.All<ServerTroupeRow>().FirstOrDefault(row => row.RankingID == ranking.ID) is not { } part)
            return [];
        double length = round.CloseAt - round.OpenAt, passed = (now - round.OpenAt) / length;
        int runs = Math.Max(1, part.Runs);
        List<Standing> standings = [];
        foreach ((Puppet puppet, double score, double start) in plans.GetOrAdd((ranking.ID, round.Number), _ => Plan(part, round.Number)))
        {
            double first = FirstRun + start * (LastRun - FirstRun), pause = 0;
            if (runs > 1)
                (first, pause) = (first / runs, LastRun / runs);
            if (passed < first)
                continue;
            int played = pause > 0 ? (int)Math.Min(runs, 1 + (passed - first) / pause) : 1;
            long at = round.OpenAt + (long)(Math.Max(0, first + (played - 1) * pause) * length);
            standings.Add(new(puppet.SupportId, Math.Max(1, (long)(score * played)), at, puppet.SupportId, puppet.Profile.simple));
        }
        return [.. standings.Order()];
    }

    /// <summary>What a run of each puppet scores in this period, and how late it begins.</summary>
    (Puppet, double, double)[] Plan(ServerTroupeRow part, long period)
    {
        int dungeon = part.DungeonID > 0 ? part.DungeonID : Exams.OnDay(tables, period)?.DungeonID ?? 0;
        if (tables.All<ServerParRow>().FirstOrDefault(row => row.DungeonID == dungeon) is not { } par)
            return [];
        if (part.Worth is [var low, var middle, var top])
            par = new(dungeon, par.Low * low, par.Middle * middle, par.Top * top);
        double Roll(Puppet puppet, int what) => Chance(puppet.Number, what, part.RankingID, period);

        Puppet[] cast = [.. puppets.Where(puppet => part.Cast is not [var first, var last] || puppet.Number >= first && puppet.Number <= last)
            .OrderByDescending(puppet => puppet.Number + Form * Roll(puppet, 0))];
        return [.. cast.Select((puppet, fromLast) => (puppet, par.At((fromLast + Roll(puppet, 1)) / cast.Length), Roll(puppet, 2)))];
    }

    /// <param name="number">The lower, the more gifted.</param>
    Puppet Dress(int number, ServerPuppetNamesRow names)
    {
        int rolls = 0;
        double Roll() => Chance(number, rolls++, 0, 0);
        int Pick(int[] ids) => ids.Length > 0 ? ids[(int)(Roll() * ids.Length)] : 0;
        int Title(int place) => Pick([.. tables.All<DegreeRow>().Select(row => row.ID).Where(id => PackedId.FetchType(id) == place)]);
        int Grown(int from, int to) => from + (int)((to - from) * (0.75 * (Size - number) / Size + 0.25 * Roll()));

        bool hasPlate = Roll() < (number <= Size / 10 ? 0.5 : 0.04);
        int exams = Grown(3, 240);
        return new(number, $"puppet-{number:000}", new()
        {
            simple = new()
            {
                name = names.Makes[number % names.Makes.Length] + names.Names[number % names.Names.Length],
                user_level = Grown(3, 48),
                icon = tables.All<IconRow>() is { Count: > 0 } icons ? icons[number % icons.Count].ID : 0,
                degree_01 = hasPlate ? 0 : Title(1),
                degree_02 = hasPlate ? 0 : Title(2),
                degree_03 = hasPlate ? Title(3) : 0,
            },
            details = new()
            {
                free_dungeon = new() { high_score = Grown(2400, 9000), best_time = Grown(2_400_000, 780_000), clear_count = Grown(1, 90) },
                exam = new()
                {
                    best_time = Grown(520_000, 150_000), challenge_count = exams, clear_count = Grown(exams / 2, exams),
                    max_rank = Math.Max(1, number / 2 - (int)(8 * Roll())),
                },
                mission = new() { permanently_clear_count = Grown(4, 60) },
                item = new() { card_researched_count = Grown(1, 55), potion_researched_count = Grown(0, 12), equip_researched_count = Grown(0, 14) },
            },
        });
    }

    /// <summary>From 0 to 1, and the same on every machine for ever.</summary>
    static double Chance(params ReadOnlySpan<long> keys)
    {
        unchecked
        {
            ulong mixed = 0;
            foreach (long key in keys)
            {
                mixed += (ulong)key + 0x9E3779B97F4A7C15;
                mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
                mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
                mixed ^= mixed >> 31;
            }
            return (mixed >> 11) / (double)(1UL << 53);
        }
    }

    sealed record IconRow(int ID);

    sealed record DegreeRow(int ID);
}
