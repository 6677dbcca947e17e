using System.Diagnostics;
using System.Globalization;
using Outgame.UI.Teka;
using Tests.Run;

namespace Bench;

/// <summary>
/// Whole runs with every heroine in every dungeon, one after another in each process. Prints faults, what a run left behind, whether the same seed
/// plays the same again, and how the game is balanced for a simple player.
/// </summary>
sealed class RunsMeasurement : SpreadMeasurement
{
    const double LongestRun = 7200;

    public override string Name => "runs";

    protected override int Seeds => 300;

    protected override void Play(int firstSeed, int count)
    {
        int seed = firstSeed;
        Log.Written += (level, message) =>
        {
            if (level == LogLevel.Error)
                Tell("fault", message.Split('\n')[0], seed);
        };
        var driver = HeadlessDriver.Start();
        Opening.DefineScenes();
        Scenes.Load(DungeonSession.outgameScene);
        ComeToTheDoor(driver);
        List<DungeonModel> dungeons = DatabaseManager.GetAll<DungeonModel>().FindAll(dungeon => !TutorialDatabase.DungeonID.Contains(dungeon.ID));
        List<string>? before = null;
        string? first = null;
        var clock = Stopwatch.StartNew();
        for (; seed < firstSeed + count; seed++)
        {
            string played = PlayRun(driver, seed, dungeons, isTold: true);
            first ??= played;
            List<string> left = Census.Take();
            // what the first run makes for good, such as the players of music
            before ??= left;
            foreach (string thing in left.Except(before).Take(5))
                Tell("fault", $"left behind: {thing}", seed);
            if (left.Count != before.Count)
                Tell("fault", $"{left.Count - before.Count} things more than after the first run", seed);
        }
        seed = firstSeed;
        string again = PlayRun(driver, seed, dungeons, isTold: false);
        if (again != first)
            Tell("fault", "the same seed plays another run", $"{seed}: {first} / {again}");
        Tell("processor", clock.Elapsed.TotalSeconds);
    }

    /// <summary>From the door to the door. Answers how it went.</summary>
    static string PlayRun(HeadlessDriver driver, int seed, List<DungeonModel> dungeons, bool isTold)
    {
        EHero hero = (EHero)(seed % 3 + (int)EHero.Avrel);
        DungeonModel dungeon = dungeons[seed / 3 % dungeons.Count];
        (Chance.Rules.Seed, Chance.Looks.Seed) = ((ulong)seed, (ulong)seed + 1);
        DungeonSession.Instance.CreatePlayer("soak", dungeon.ID, hero);
        DungeonSession.Instance.StartGame();
        driver.Until(() => Dungeon.IsReady, 100);
        List<string> cards = [];
        GameEvents.AddEventListener<PlayEvent<Card>>(play => cards.Add(play.Playable?.GetID() ?? ""));
        GameEvents.AddEventListener<ObtainEvent<Card>>(got => Note("picked", got.GetPickup()?.GetID()));
        GameEvents.AddEventListener<ObtainEvent<Relic>>(got => Note("talisman", got.GetPickup()?.GetID()));

        var player = new StandIn((ulong)seed);
        var log = new System.Text.StringBuilder();
        Battle? battle = null;
        double start = Clock.Now, fightStart = 0;
        int life = 0, lastLife = 0, floor = 0, row = 0, deck = 0;
        bool isOver = driver.Until(() =>
        {
            player.Act();
            if (Player.Hero?.GetHP() is { } hp && InGame.isInDungeon)
                (lastLife, floor, row, deck) = (hp.CurrentValue, Dungeon.Instance?.CurrentFloorNumber ?? floor, Floor.CurrentCell?.GetRow() ?? row, Player.Deck?.GetSize() ?? deck);
            Battle? now = GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.BattleResults) ? Battle.GetCurrent() : null;
            if (now != battle)
            {
                if (battle != null)
                    EndFight();
                (battle, fightStart, life) = (now, Clock.Now, lastLife);
            }
            return !InGame.isInDungeon;
        }, LongestRun);
        if (battle != null)
            EndFight();
        if (!isOver)
        {
            TellHang($"no end of {dungeon.ID}: {Where()}", seed);
            Environment.Exit(0);
        }
        ComeToTheDoor(driver);
        EGameResult result = InGame.Result!.Result;
        string how = $"{result} on floor {floor} row {row}, deck {deck}";
        if (isTold)
        {
            Tell("run", result, string.Create(CultureInfo.InvariantCulture, $"{hero}\t{dungeon.ID}\t{floor}\t{Clock.Now - start}\t{deck}"));
            foreach (string card in cards)
                Note("played", card);
        }
        return $"{how}: {log}";

        void EndFight()
        {
            string group = battle!.EnemyGroup.GetID(), category = $"{battle.EnemyGroup.Category}";
            bool isLost = Player.Hero?.IsDead() != false || lastLife <= 0;
            log.Append(CultureInfo.InvariantCulture, $"{group} {life}-{lastLife}, ");
            if (isTold)
                Tell("fight", group, string.Create(CultureInfo.InvariantCulture, $"{category}\t{dungeon.ID}\t{Clock.Now - fightStart}\t{life - lastLife}\t{(isLost ? 1 : 0)}\t{floor}"));
        }

        void Note(string kind, string? id)
        {
            if (isTold && id != null)
                Tell(kind, id);
        }
    }

    static void ComeToTheDoor(HeadlessDriver driver)
    {
        if (!driver.Until(() => Opening.Stands, 200))
            Tell("fault", "the curtain stays closed");
        driver.Play(5);
    }

    protected override void Report(Findings found, double seconds)
    {
        List<string[]> runs = [.. found.Of("run")], fights = [.. found.Of("fight")];
        Print("runs.played", runs.Count, "runs");
        Print("runs.pace", runs.Count / seconds, "runs/s");
        Print("runs.length", runs.Average(run => Findings.Number(run[5])) / 60, "game minutes");
        Rate("won", runs, run => run[1] == "PlayerWin");
        foreach (int by in (int[])[2, 3])
            foreach (var group in runs.GroupBy(run => run[by]).OrderBy(group => group.Key))
                Rate($"won.{group.Key}", [.. group], run => run[1] == "PlayerWin");
        foreach (var group in fights.GroupBy(fight => fight[2]))
        {
            Print($"runs.{group.Key}.length", group.Average(fight => Findings.Number(fight[4])), "game s / fight");
            Print($"runs.{group.Key}.loss", group.Average(fight => Findings.Number(fight[5])), "life / fight");
            Rate($"{group.Key}.lost", [.. group], fight => fight[6] == "1");
        }
        Console.WriteLine("  who ends runs: " + string.Join(", ", fights.GroupBy(fight => fight[1]).Where(group => group.Any(fight => fight[6] == "1"))
            .OrderByDescending(group => group.Count(fight => fight[6] == "1")).Take(12).Select(group => $"{group.Key} {group.Count(fight => fight[6] == "1")} of {group.Count()}")));
        foreach (string kind in (string[])["picked", "played", "talisman"])
        {
            List<string> order = [.. found.Of(kind).GroupBy(line => line[1]).OrderByDescending(group => group.Count()).Select(group => $"{group.Key} {group.Count()}")];
            Console.WriteLine($"  most {kind}: {string.Join(", ", order.Take(8))}; least: {string.Join(", ", order.TakeLast(8))}");
        }
    }

    void Rate(string name, List<string[]> all, Func<string[], bool> holds) => Print($"runs.{name}", 100.0 * all.Count(holds) / Math.Max(1, all.Count), $"% of {all.Count}");

    static string Where() => $"{GameState.GetFirst()}, {Floor.GetCurrent()?.GetID()} row {Floor.CurrentCell?.GetRow()}, {Battle.GetCurrent()?.EnemyGroup.GetID()}, may leave {Battle.IsAllowLeave}, leaving {Battle.IsLeaving}, "
        + $"chain {ActionChain.IsBusy()} {string.Join(" ", ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(" ", Teka.UI.Window.OpenWindows.Select(window => window.GetType().Name))}, "
        + $"{Turn.GetCurrent()?.GetType().Name}, preview {Hand.InPreview?.GetID()}";
}
