using System.Globalization;
using System.Runtime;
using Teka.Abilities;
using Teka.GameCycle;

namespace Bench;

/// <summary>What each frame of a shown game costs this thread, by parts of the play.</summary>
sealed class FrameLog(ShownGame game)
{
    /// <summary>Milliseconds from which on it is worth knowing what happened.</summary>
    const double Long = 15;

    readonly List<Taken> frames = [];
    readonly HashSet<string> seen = [];

    public record struct Taken(string Part, double Update, double Draw, long Bytes, string What)
    {
        public readonly double Time => Update + Draw;
    }

    public IEnumerable<string> Parts => frames.Select(frame => frame.Part).Distinct();

    public IReadOnlyList<Taken> Of(string part) => frames.FindAll(frame => frame.Part == part);

    /// <param name="isDrawn">Drawing takes by far the most time where there is no graphics card, so long plays leave out some.</param>
    public void Take(string part, bool isDrawn = true)
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        int collections = GC.CollectionCount(0);
        TimeSpan paused = GC.GetTotalPauseDuration(), compiled = JitInfo.GetCompilationTime(currentThread: true);
        double start = ProcessorTime.Now;
        ShownGame.Step();
        double updated = ProcessorTime.Now;
        if (isDrawn && (!Glance.IsOn || frames.Count % 60 == 0))
            game.Draw();
        double drawn = ProcessorTime.Now;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        string fresh = isDrawn ? string.Join(' ', HeadlessDriver.Active().Where(IsFirstSeen).Select(Kind).ToList().Take(8)) : "";
        frames.Add(new(part, updated - start, drawn - updated, bytes, drawn - start > Long ? $"{What(GC.CollectionCount(0) - collections, GC.GetTotalPauseDuration() - paused, JitInfo.GetCompilationTime(currentThread: true) - compiled)}; new: {fresh}" : ""));
    }

    public void For(string part, double seconds)
    {
        for (int left = (int)(seconds * 60); left > 0; left--)
            Take(part);
    }

    /// <param name="allDrawn">So many frames are all drawn, later ones by turns: nothing new stays unseen for long.</param>
    public void Until(string part, Func<bool> holds, double atMost = 60, int allDrawn = int.MaxValue)
    {
        for (int count = 0; !holds(); count++)
        {
            if (count > atMost * 60)
                throw new InvalidOperationException($"{part} does not end");
            Take(part, count < allDrawn || count % 4 == 0);
        }
    }

    public void PrintLongest(string part, int count)
    {
        IReadOnlyList<Taken> all = Of(part);
        foreach (var (frame, index) in all.Select((frame, index) => (frame, index)).Where(pair => pair.frame.Time > Long).OrderByDescending(pair => pair.frame.Time).Take(count))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {part}, frame {index} of {all.Count}: update {frame.Update:0.0} ms, draw {frame.Draw:0.0} ms, {frame.Bytes >> 10} KB{frame.What}"));
    }

    /// <summary>What is drawn for the first time may have a picture to send to the card, or need a program that the driver has yet to compile.</summary>
    bool IsFirstSeen(SceneObject thing) => thing.Graphic is { IsActive: true } and not Particles { Count: 0 } && Sheets.IsSeen(thing) && seen.Add(Kind(thing));

    static string Kind(SceneObject thing) => $"{thing.Parent?.Name}/{thing.Name}:{thing.Graphic?.GetType().Name}{thing.Graphic?.Effect?.GetType().Name}";

    static string What(int collections, TimeSpan paused, TimeSpan compiled)
    {
        IEnumerable<string> actions = ActionChain.Instance.All.Select(action => action.GetType().Name).Distinct();
        return $"{(collections > 0 ? $", {collections} collections of {paused.TotalMilliseconds:0} ms" : "")}{(compiled.TotalMilliseconds >= 1 ? $", {compiled.TotalMilliseconds:0} ms of just-in-time compiling" : "")}, pictures: {PictureShelf.Spent.Waited:0} ms, {PictureShelf.Spent.Bytes >> 10} KB; {Turn.GetCurrent()?.GetType().Name} {string.Join(' ', actions)}";
    }
}
