using System.Diagnostics;
using System.Runtime;
using Teka;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.Encounters;
using Teka.GameCycle;
using Teka.TestDebug;

namespace Bench;

/// <summary>A run from the door into a fight against many, and back to the map.</summary>
sealed class BusyMeasurement : Measurement
{
    public override string Name => "busy";

    record struct Seen(string Where, double Update, double Draw, double Wall, long Bytes, int Collections, double Pause, double Jit, long At);

    public override void Run()
    {
        using var game = new ShownGame();
        var frames = new List<Seen>();
        void Next(string where)
        {
            int gc = GC.CollectionCount(0);
            double pause = GC.GetTotalPauseDuration().TotalMilliseconds, jit = System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds;
            long bytes = GC.GetAllocatedBytesForCurrentThread(), wall = Stopwatch.GetTimestamp();
            double start = ProcessorTime.Now;
            ShownGame.Step();
            double updated = ProcessorTime.Now;
            game.Draw();
            double drawn = ProcessorTime.Now;
            var seen = new Seen(where, updated - start, drawn - updated, Stopwatch.GetElapsedTime(wall).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes, GC.CollectionCount(0) - gc,
                GC.GetTotalPauseDuration().TotalMilliseconds - pause, System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds - jit, wall);
            frames.Add(seen);
        }
        void Until(string where, Func<bool> holds, double most = 60)
        {
            for (int i = 0; i < most * 60 && !holds(); i++)
                Next(where);
            if (!holds())
                { if (most > 5) throw new InvalidOperationException($"{where}: does not end"); }
        }
        Opening.Prepare();
        Opening.Begin();
        Until("door", () => Opening.Stands);
        Until("door stands", () => false, 3);
        Battle.Chosen = DatabaseManager.GetAll<EnemyGroupModel>().MaxBy(group => group.Characters.Count);
        Console.WriteLine(Battle.Chosen?.Print());
        SceneObject begin = game.Driver.Find("begin")!;
        var middle = System.Numerics.Vector2.Transform(begin.Corner + begin.Size / 2, begin.ToWorld);
        Pointer.Press(middle);
        Next("press begin");
        Pointer.Release(middle);
        Until("to the map", () => Dungeon.IsReady);
        Until("map", () => false, 0.5);
        var player = new StandIn();
        Until("into the fight", () => { player.Act(); return GameState.IsOngoing(EGameState.Battling) && Turn.IsPlayAllowed(); });
        Until("fight", () => { player.Act(); return Battle.IsAllowLeave || Player.Hero!.IsDead(); }, 300);
        Until("back", () => { if (GameState.IsOngoing(EGameState.BattleResults)) player.Act(); return !GameState.IsOngoing(EGameState.BattleResults) && !GameState.IsOngoing(EGameState.Battling); }, 30);
        Until("map again", () => false, 0.5);
        foreach (var stage in frames.GroupBy(frame => frame.Where))
        {
            Seen[] all = [.. stage];
            double Median(Func<Seen, double> of) => all.Select(of).Order().ElementAt(all.Length / 2);
            Console.WriteLine(FormattableString.Invariant($"{stage.Key}: {all.Length} frames, update {Median(f => f.Update):0.00} draw {Median(f => f.Draw):0.00} ms, {all.Average(f => f.Bytes) / 1024:0.0} KB/frame, {all.Sum(f => f.Collections)} collections {all.Sum(f => f.Pause):0} ms"));
            int number = 0;
            foreach (var (frame, index) in all.Select(frame => (frame, number++)).OrderByDescending(pair => pair.frame.Update + pair.frame.Draw).Take(8))
                Console.WriteLine(FormattableString.Invariant($"    {index}: update {frame.Update:0.0} draw {frame.Draw:0.0} wall {frame.Wall:0} ms, {frame.Bytes / 1024} KB, {frame.Collections} gc {frame.Pause:0.0} ms, jit {frame.Jit:0.0} ms @{frame.At / 1e9:0.000000} {(frame.At + frame.Wall * 1e6) / 1e9:0.000000}"));
        }
    }
}
