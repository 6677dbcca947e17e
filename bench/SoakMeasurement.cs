using System.Diagnostics;
using System.Globalization;
using Teka;
using Teka.Abilities;
using Teka.ActionSystem;
using Teka.Cards;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.Encounters;
using Teka.EventSystem;
using Teka.GameCycle;
using Teka.TestDebug;

namespace Bench;

/// <summary>
/// A thousand fights on all cores, each from another seed, by a player who taps like a person. Prints how fast they go, what went wrong,
/// and which kinds of actions of the tables nobody ever used or felt.
/// </summary>
sealed class SoakMeasurement : Measurement
{
    const int Fights = 1000;
    const double LongestFight = 1200;

    /// <summary>Set for the processes that do the work: the first seed and how many.</summary>
    const string Share = "TEKA_SOAK";

    public override string Name => "soak";

    public override bool OnlyByName => true;

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(Share) is { Length: > 0 } share)
        {
            int[] part = [.. share.Split(',').Select(int.Parse)];
            Fight(part[0], part[1]);
            return;
        }
        int workers = Environment.ProcessorCount, each = (Fights + workers - 1) / workers;
        var clock = Stopwatch.StartNew();
        List<Process> processes = [.. Enumerable.Range(0, workers).Select(worker => Start(worker * each + 1, each))];
        List<string[]> lines = [.. processes.Select(process => process.StandardOutput.ReadToEndAsync()).ToList().SelectMany(output => output.Result.Split('\n')).Select(line => line.Split('\t')).Where(line => line.Length > 1)];
        double Sum(string kind) => lines.Where(line => line[0] == kind).Sum(line => double.Parse(line[1], CultureInfo.InvariantCulture));
        HashSet<string> Names(string kind) => [.. lines.Where(line => line[0] == kind).Select(line => line[1])];

        foreach (var fault in lines.Where(line => line[0] == "fault").GroupBy(line => line[1]).OrderByDescending(group => group.Count()).Take(20))
            Console.WriteLine($"  {fault.Count()} times, first seed {fault.First()[2]}: {fault.Key}");
        Print("soak.fights", Sum("fights"), "fights");
        Print("soak.pace", Sum("fights") / clock.Elapsed.TotalSeconds, "fights/s");
        Print("soak.speed", Sum("game") / Sum("processor"), "game s / processor s");
        Print("soak.won", 100 * Sum("won") / Sum("fights"), "%");
        Print("soak.length", Sum("game") / Sum("fights"), "game s / fight");
        Print("soak.faults", lines.Count(line => line[0] == "fault"), "faults", atMost: 0);
        HashSet<string> used = Names("used"), felt = Names("felt"), written = Names("written");
        Console.WriteLine($"  never used: {string.Join(" ", written.Except(used).Order())}");
        Console.WriteLine($"  never felt: {string.Join(" ", used.Intersect(written).Except(felt).Order())}");
    }

    static Process Start(int seed, int count)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath!) == "dotnet")
            start.ArgumentList.Add(typeof(SoakMeasurement).Assembly.Location);
        start.ArgumentList.Add("soak");
        start.Environment[Share] = $"{seed},{count}";
        return Process.Start(start)!;
    }

    static void Fight(int firstSeed, int count)
    {
        var used = new HashSet<string>();
        var felt = new HashSet<string>();
        double game = 0;
        int won = 0, seed = firstSeed;
        string state = "";
        Log.Written += (level, message) =>
        {
            if (level == LogLevel.Error)
                Tell("fault", message.Split('\n')[0], seed);
        };
        var clock = Stopwatch.StartNew();
        for (; seed < firstSeed + count; seed++)
        {
            var driver = HeadlessDriver.Start((ulong)seed);
            GameEvents.AddEventListener<ActionRessolvedEvent>(resolved =>
            {
                string name = resolved.Action.GetType().Name;
                used.Add(name);
                string now = Fingerprint();
                if (now != state)
                    felt.Add(name);
                state = now;
            });
            Begin(seed);
            double start = Clock.Now;
            bool isOver = StagedFight.Play(driver, LongestFight);
            game += Clock.Now - start;
            if (!isOver)
                Tell("fault", $"no end with {Battle.GetCurrent()?.EnemyGroup.GetID()}: {Where()}", seed);
            else if (!Player.Hero!.IsDead())
                won++;
        }
        foreach (string name in used)
            Tell("used", name);
        foreach (string name in felt)
            Tell("felt", name);
        foreach (string name in Written())
            Tell("written", name);
        Tell("fights", count);
        Tell("won", won);
        Tell("game", game);
        Tell("processor", clock.Elapsed.TotalSeconds);
    }

    /// <summary>A heroine with a deck that has grown a little, and whoever comes next in the tables.</summary>
    static void Begin(int seed)
    {
        var hero = (EHero)(seed % 3 + (int)EHero.Avrel);
        List<EnemyGroupModel> groups = DatabaseManager.GetAll<EnemyGroupModel>();
        List<CardModel> found = StagedFight.FindableCards(hero);
        StagedFight.Begin(hero, Enumerable.Range(0, 6).Select(_ => Chance.Looks.Pick(found)!), groups[seed / 3 % groups.Count]);
    }

    static IEnumerable<string> Written() => new IEnumerable<AbilityContainerModel>[]
        {
            DatabaseManager.GetAll<CardModel>(), DatabaseManager.GetAll<CharacterSkillModel>(), DatabaseManager.GetAll<StatusModel>(), DatabaseManager.GetAll<PowerModel>(),
        }.SelectMany(models => models).SelectMany(model => model.Abilities).Select(ability => ability.Action?.GetType().Name).OfType<string>().Distinct();

    /// <summary>Everything that an effect could have changed.</summary>
    static string Fingerprint()
    {
        var text = new System.Text.StringBuilder();
        if (Battle.GetCurrent() is not { } battle)
            return "";
        text.Append(battle.Hand.GetSize()).Append(' ').Append(battle.DrawPile.GetSize()).Append(' ').Append(battle.DiscardPile.GetSize()).Append(' ').Append(battle.ExilePile.GetSize()).Append(' ').Append(PlayerInventory.TransactionResult);
        foreach (ICharacter one in battle.EnemyGroup.GetEntities().Append(Player.Hero!))
        {
            text.Append('|').Append(one.GetHpLossTarget());
            foreach (Teka.StatSystem.BaseStat stat in one.GetStatCollection()!.Stats.Values)
                text.Append(' ').Append(stat.Value).Append('/').Append((stat as Teka.StatSystem.VariableStat)?.CurrentValue);
            foreach (IPermanent permanent in one.GetPermanentCollection())
                text.Append(' ').Append(permanent.GetID()).Append(permanent.GetStacks()?.CurrentValue);
        }
        return text.ToString();
    }

    static string Where() => $"{Round.GetCurrent()?.GetType().Name}, {Turn.GetCurrent()?.GetType().Name}, switching {Turn.IsSwitching}, {GameState.GetFirst()}, chain {ActionChain.IsBusy()}, stack {Battle.IsBusyStack()}, cleanup {Battle.CardCleanup.Count}, preview {Hand.InPreview?.GetID()}, "
        + $"waiting {string.Join(" ", ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(" ", Teka.UI.Window.OpenWindows.Select(window => window.GetType().Name))}, playing {string.Join(" ", Battle.GetCurrent()?.PlayStack.Select(card => card.GetID()) ?? [])}";

    static void Tell(string kind, object what, int seed = 0) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{kind}\t{what}\t{seed}"));
}
