using System.Diagnostics;

namespace Bench;

/// <summary>
/// The whole runs of the <see cref="Programme"/>, one after another in each process. Prints faults, what a run left behind, whether the same seed
/// plays the same again, and how the game is balanced for a simple player.
/// </summary>
sealed partial class RunsMeasurement : SpreadMeasurement
{
    public override string Name => "runs";

    protected override int Seeds
    {
        get
        {
            PlayedRun.Open();
            return Programme.Make().Count;
        }
    }

    protected override void Play(int firstSeed, int count)
    {
        int seed = firstSeed;
        TellErrors(() => seed);
        HeadlessDriver driver = PlayedRun.Open();
        List<Venture> programme = Programme.Make();
        Leftovers? leftovers = null;
        string? first = null;
        var clock = Stopwatch.StartNew();
        for (; seed < firstSeed + count; seed++)
        {
            string played = PlayRun(driver, seed, programme[seed - 1], isTold: true);
            first ??= played;
            leftovers ??= new();
        }
        seed = firstSeed;
        string again = PlayRun(driver, seed, programme[seed - 1], isTold: false);
        if (again != first)
            Tell("fault", "the same seed plays another run", $"{seed}: {first} / {again}");
        foreach (var (thing, number) in leftovers!.Find())
            Tell("fault", $"left behind: {thing}", $"{seed}: {number} of them");
        Tell("processor", clock.Elapsed.TotalSeconds);
    }

    /// <summary>Answers how it went.</summary>
    static string PlayRun(HeadlessDriver driver, int seed, Venture venture, bool isTold)
    {
        var run = new PlayedRun(driver, venture.Seed, venture);
        run.Begin();
        // now and then a player goes to bed on the second floor; only then is it worth the time to save
        bool isLeft = venture.Seed % 7 == 2;
        if (!isLeft)
            GameSave.Lock();
        if (isLeft && run.Play(isUntilSecondFloor: true) && InGame.isInDungeon)
        {
            string evening = PlayedRun.Belongings();
            GameTick.RunCoroutine(InGame.ReturnTitle());
            PlayedRun.ComeBack(driver);
            run.TakeUp();
            if (evening != PlayedRun.Belongings())
                Tell("fault", "another run in the morning", $"{seed}: {evening} / {PlayedRun.Belongings()}");
        }
        if (InGame.isInDungeon && !run.Play())
        {
            TellHang($"no end: {run.Where()}", seed);
            Environment.Exit(0);
        }
        PlayedRun.ComeBack(driver);
        if (isTold)
            foreach (var (kind, what, more) in run.Told)
                Tell(kind, what, more);
        return run.Story;
    }
}
