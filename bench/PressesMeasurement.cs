using SkiaSharp;

namespace Bench;

/// <summary>
/// Whole runs by a <see cref="RestlessPlayer"/>, who also puts them aside, quits in the middle and goes on. Whatever is pressed and whenever,
/// nothing may break: no error, no standstill, no empty screen, nothing left behind.
/// </summary>
sealed class PressesMeasurement : SpreadMeasurement
{
    /// <summary>Rounds of presses a run, and after how many of them it must be seen to go on.</summary>
    const int Rounds = 300, Check = 10;

    /// <summary>Seconds in which a run must go on when it is played sensibly, in which there must be something to press again, and in which light must fall on the stage.</summary>
    const double Patience = 90, Emptiness = 15, Darkest = 2;

    /// <summary>Seeds that this divides belong to a <see cref="RestlessNewcomer"/>.</summary>
    const int NewcomerEvery = 10;

    readonly string home = Path.Combine(Path.GetTempPath(), $"restless-{Environment.ProcessId}");

    int seed, faults;

    public override string Name => "presses";

    protected override int Seeds => 200;

    protected override void Play(int firstSeed, int count)
    {
        TellErrors(() => seed);
        Log.Written += (level, _) => faults += level == LogLevel.Error ? 1 : 0;
        for (seed = firstSeed; seed < firstSeed + count; seed++)
        {
            faults = 0;
            if (seed % NewcomerEvery == 0)
                PlayFirstHour();
            else
                Tell("run", PlayRun(new Chance((ulong)seed)));
            // a new world waits until the last one has written all
            HeadlessDriver.Start();
            if (Directory.Exists(home))
                Directory.Delete(home, recursive: true);
        }
    }

    protected override void Report(Findings found, double seconds)
    {
        double runs = found.Of("run").Count();
        Print("presses.runs", runs, "runs");
        Print("presses.pace", runs / seconds, "runs/s");
        Print("presses.rounds", found.Sum("run") / runs, "rounds / run");
        Print("presses.newcomers", found.Of("quits").Count(), "through all tutorials");
        Print("presses.newcomers.quits", found.Sum("quits"), "quits");
        Print("presses.newcomers.strays", found.Sum("strays"), "times off the road");
    }

    void PlayFirstHour()
    {
        var trail = new Queue<string>();
        var newcomer = new RestlessNewcomer(seed, home, trail);
        newcomer.Play(() => faults > 0).ForEach(Fault);
        Tell("strays", newcomer.Strays);
        if (faults == 0)
            Tell("quits", newcomer.Quits);
        foreach (string step in faults > 0 ? trail : [])
            Tell("step", step);
    }

    /// <summary>Answers how many rounds it took.</summary>
    int PlayRun(Chance mind)
    {
        HeadlessDriver driver = PlayedRun.Open(seed, home);
        List<DungeonModel> dungeons = PlayedRun.Dungeons();
        var run = new PlayedRun(driver, seed, dungeons[seed / 3 % dungeons.Count]);
        // a first look inside, so that all is made that stays for good
        run.Begin();
        Leave();
        var leftovers = new Leftovers();
        run.Begin();
        var trail = new Queue<string>();
        var player = new RestlessPlayer(driver, (ulong)seed, trail);
        int round = 0;
        // every second player quits now and then; only a program that goes on can be asked what it has left behind
        for (; round < Times(Rounds, 20) && faults == 0; round++)
        {
            if (!InGame.isInDungeon)
            {
                PlayedRun.ComeBack(driver);
                if (!Rehearsal.Current.HasOpenRun)
                    break;
                player.Note("goes on");
                run.TakeUp();
            }
            player.Play();
            player.Fidget();
            if (!driver.Until(() => !InGame.isInDungeon || RestlessPlayer.CanPress(), Emptiness))
                Fault($"an empty screen: {run.Where()}");
            else if (round % Check == Check - 1 && !GoesOn(driver, player))
                Fault($"stands still: {run.Where()}");
            else if (round % Check == Check - 1 && !driver.Until(static () => !InGame.isInDungeon || Darkness() < 0.1, Darkest))
                Fault($"a black screen: {run.Where()}");
            else if (seed % 2 == 0 && mind.Range(0, 30) == 0)
            {
                bool isCutOff = mind.Range(0, 2) == 0;
                player.Note(isCutOff ? "is cut off" : "quits");
                if (!isCutOff)
                    Frame.Quit();
                PlayedRun.Open(seed, home);
                // whoever comes back has another clock
                player = new RestlessPlayer(driver, (ulong)(seed + round), trail);
                leftovers = null;
            }
        }
        if (faults > 0)
        {
            foreach (string step in trail)
                Tell("step", step);
            return round;
        }
        Leave();
        foreach (var (thing, number) in leftovers?.Find() ?? [])
            Tell("fault", $"left behind: {thing}", seed);
        return round;

        void Leave()
        {
            if (InGame.isInDungeon)
                GameTick.RunCoroutine(InGame.ReturnTitle());
            PlayedRun.ComeBack(driver);
        }
    }

    /// <summary>Whether sense alone gets the run on.</summary>
    static bool GoesOn(HeadlessDriver driver, RestlessPlayer player)
    {
        string where = Stage();
        return driver.Until(() =>
        {
            player.Act();
            return !InGame.isInDungeon || Stage() != where;
        }, Patience);
    }

    /// <summary>The share of the screen on which nothing is drawn.</summary>
    static double Darkness()
    {
        using SKImage picture = HeadlessDriver.Picture(160);
        using SKBitmap pixels = SKBitmap.FromImage(picture);
        return pixels.Pixels.Count(static pixel => pixel == SKColors.Black) / (double)pixels.Pixels.Length;
    }

    static string Stage() => $"{Floor.GetCurrent()?.GetID()} {Floor.CurrentCell?.GetRow()} {Floor.CurrentCell?.IsCleared()} {GameState.GetFirst()} {Round.GetCurrent()?.GetIndex()} "
        + $"{Battle.GetCurrent()?.EnemyGroup.GetEnemies().Sum(static enemy => enemy.GetHP()?.CurrentValue)} {PlayerInventory.Gold} {Player.Hero?.GetHP()?.CurrentValue}";

    void Fault(string what)
    {
        faults++;
        TellHang(what, seed);
    }
}
