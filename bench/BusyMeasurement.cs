using System.Numerics;
using SkiaSharp;
using Teka;
using Teka.Cards;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.Encounters;
using Teka.GameCycle;
using Teka.TestDebug;

namespace Bench;

/// <summary>
/// A run from the empty stage to the map, into a fight against as many as there can be, and back. All times are processor times, so that it doesn't matter
/// what else the machine does.
/// </summary>
sealed class BusyMeasurement : Measurement
{
    const string ToMap = "to the map", Entering = "into the fight", Fight = "the fight", Leaving = "back to the map";
    const int TenSeconds = 600;

    /// <summary>Frames of the fight between two that are drawn again and compared.</summary>
    const int Between = 60;

    readonly List<(double Whole, double Bare)> drawn = [];

    /// <summary>How long the same piece of work took, again and again: others who share a core's memory slow it down.</summary>
    readonly List<double> sameWork = [];

    public override string Name => "busy";

    public override void Run()
    {
        using var game = new ShownGame();
        Rehearsal.Open();
        var (made, bare, objects) = PoolCost.Measure();
        // as the home does while the player chooses
        InGame.ReadAhead();
        var frames = new FrameLog(game);
        Rehearsal.Current.CreatePlayer("busy", PlayedRun.Dungeons()[0].ID, EHero.Avrel);
        Rehearsal.Current.StartGame();
        frames.Until(ToMap, () => Dungeon.IsReady);
        frames.For(ToMap, 0.5);
        Battle.Chosen = DatabaseManager.GetAll<EnemyGroupModel>().MaxBy(group => group.Characters.Count);
        int answer = FramesUntilAnswer(game, ((BaseEntity)Floor.CurrentCell!.GetBranches()[0].Destination!).RawView!.Object);
        var player = new StandIn();
        frames.Until(Entering, () =>
        {
            player.Act();
            return GameState.IsOngoing(EGameState.Battling);
        });
        frames.Until(Entering, () => Turn.IsPlayAllowed() && Hand.Instance is { } hand && !hand.IsEmpty());
        frames.For(Fight, 1);
        answer = Math.Max(answer, FramesUntilAnswer(game, Hand.Instance!.GetEntities()[0].GetRawView()!.Object));
        int count = 0;
        frames.Until(Fight, () =>
        {
            if (++count % Between == 0 && count < Times(2 * TenSeconds, Between + 1))
            {
                Compare(game);
                sameWork.Add(Work());
            }
            player.Act();
            return Battle.IsAllowLeave || Player.Hero!.IsDead();
        }, 600, allDrawn: 2 * TenSeconds);
        frames.Until(Leaving, () =>
        {
            if (GameState.IsOngoing(EGameState.BattleResults))
                player.Act();
            return !GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.BattleResults);
        });
        frames.For(Leaving, 0.5);

        foreach (string part in (string[])[ToMap, Entering, Fight, Leaving])
            frames.PrintLongest(part, 5);
        IReadOnlyList<FrameLog.Taken> fight = frames.Of(Fight);
        double update = Median(fight.Select(frame => frame.Update)), frame = Median(fight.Where(frame => frame.Draw > 0.1).Select(frame => frame.Time));
        Print("busy.frame", frame, "ms");
        Print("busy.share", drawn.Sum(pair => pair.Whole + update) / drawn.Sum(pair => pair.Bare), "times the bare bitmaps", atMost: 1.5);
        Print("busy.allocates", Busiest(fight) / 1024, "KB/frame in the busiest ten seconds", atMost: 16);
        Print("busy.collecting", Collecting(), "ms", atMost: frame);
        Print("busy.longest", fight.Max(frame => frame.Time) * sameWork.Min() / Median(sameWork), "ms on a free core", atMost: 50);
        Print("busy.answer", answer, "frames", atMost: 1);
        Print("busy.entering", Late(frames.Of(Entering)), "ms late", atMost: 100);
        Print("busy.leaving", Late(frames.Of(Leaving)), "ms late", atMost: 100);
        Print("busy.objects", objects, "objects in the pools of a run");
        Print("busy.pools", made / bare, "times bare objects", atMost: 3);
    }

    /// <summary>Draws the frame that stands and its bare bitmaps, by turns.</summary>
    void Compare(ShownGame game)
    {
        Action<SKCanvas> bitmaps = Bitmaps.Of(Scenes.AllRoots);
        double whole = double.MaxValue, bare = double.MaxValue;
        for (int i = 0; i < 4; i++)
        {
            whole = Math.Min(whole, Cost(() => game.Draw(finish: true)));
            bare = Math.Min(bare, Cost(() => game.Draw(bitmaps, finish: true)));
        }
        drawn.Add((whole, bare));

        static double Cost(Action draw)
        {
            double start = ProcessorTime.OfAll;
            draw();
            return ProcessorTime.OfAll - start;
        }
    }

    /// <summary>Presses an object on which the pointer already rests, and counts frames until it looks different; the press is released afterwards.</summary>
    static int FramesUntilAnswer(ShownGame game, SceneObject thing)
    {
        const int Most = 20;
        SceneObject on = thing.GetAll<Graphic>().First(graphic => graphic is { IsActive: true, TakesPointer: true }).Object;
        Vector2 middle = HeadlessDriver.Middle(on);
        SKRectI around = SKRectI.Intersect(SKRectI.Create((int)(middle.X + Screen.Size.X / 2) - 100, (int)(Screen.Size.Y / 2 - middle.Y) - 100, 200, 200), SKRectI.Create(1920, 1080));
        Pointer.Move(middle);
        for (int i = 0; i < 30; i++)
            ShownGame.Step();
        SKColor[] before = game.Look(around);
        ShownGame.Step();
        SKColor[] now = game.Look(around);
        int idle = Differences(before, now), frames = 0;
        Pointer.Press(middle);
        do
        {
            ShownGame.Step();
            frames++;
        }
        while (frames < Most && Differences(now, game.Look(around)) <= 2 * idle + 50);
        Pointer.Release(middle);
        ShownGame.Step();
        if (frames > 1)
            Console.WriteLine($"  {thing.Name} answers after {frames} frames, pointer over {Pointer.Find(middle)}, idle {idle}");
        return frames;
    }

    static int Differences(SKColor[] before, SKColor[] now) => before.Zip(now).Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) > 12);

    /// <summary>Milliseconds of processor time for a piece of work that is always the same.</summary>
    internal static double Work()
    {
        var numbers = new int[50_000];
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = (int)(i * 2654435761L % 1_000_003);
        double start = ProcessorTime.Now;
        Array.Sort(numbers);
        return ProcessorTime.Now - start;
    }

    /// <summary>What one collection costs with all that a fight holds.</summary>
    static double Collecting()
    {
        var times = new List<double>();
        for (int i = 0; i < 20; i++)
        {
            for (int k = 0; k < 2000; k++)
                GC.KeepAlive(new byte[1000]);
            double start = ProcessorTime.Now;
            GC.Collect(0);
            times.Add(ProcessorTime.Now - start);
        }
        return Median(times);
    }

    /// <summary>By how much frames came later than the screen would have shown them.</summary>
    static double Late(IReadOnlyList<FrameLog.Taken> frames) => frames.Sum(frame => Math.Max(0, frame.Time - 1000 / 60.0));

    /// <summary>Bytes a frame in the ten seconds that allocate most.</summary>
    static double Busiest(IReadOnlyList<FrameLog.Taken> frames)
    {
        int length = Math.Min(TenSeconds, frames.Count);
        return Enumerable.Range(0, frames.Count - length + 1).Max(from => frames.Skip(from).Take(length).Average(frame => frame.Bytes));
    }
}
