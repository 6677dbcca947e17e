using System.Diagnostics;
using SkiaSharp;

namespace Host;

/// <summary>
/// All bitmaps that are in memory, and how long a frame may take over new ones. When there are too many, those leave that were shown longest ago;
/// they are unpacked again when they are wanted again.
/// </summary>
static class PictureShelf
{
    public const int MostCovers = 16;

    /// <summary>Milliseconds for which a frame waits for new pictures. What comes later is first seen in the next one.</summary>
    const double Patience = 12;

    /// <summary>Bytes that a frame hands to the card, and those of pictures that are not shown yet. A single picture may be larger.</summary>
    const long Most = 6 << 20, MostAhead = 3 << 20;

    static readonly List<Texture> held = [];

    /// <summary>Those that will be needed soon.</summary>
    static readonly Queue<Texture> expected = [];

    static double waited;
    static long handed;
    static volatile bool hasGrown;

    /// <summary>So many times the bitmaps may cover the screen.</summary>
    public static int Covers { get; set; } = MostCovers;

    /// <summary>Counts what has been drawn.</summary>
    public static long Frame { get; private set; } = 1;

    /// <summary>Whether this frame may still wait for a new picture. Without <see cref="Pictures.KeepPace"/> it takes them all.</summary>
    public static bool MayWait => !Pictures.KeepPace || waited < Patience;

    /// <summary>For how long it may.</summary>
    public static TimeSpan PatienceLeft => TimeSpan.FromMilliseconds(Math.Max(0, Patience - waited));

    /// <summary>Whether this frame may still hand so many bytes to the card. The first picture always goes.</summary>
    public static bool MayHandOver(long bytes) => !Pictures.KeepPace || handed == 0 || handed + bytes <= Most;

    /// <summary>Whether something in the frame that was drawn last is not seen yet, or not yet as it will be.</summary>
    public static bool IsAnyMissing { get; set; }

    static long Room => (long)(Screen.Size.X * Screen.Size.Y * 4 * Pictures.Density * Pictures.Density) * Covers;

    public static void BeginFrame()
    {
        Frame++;
        (waited, handed) = (0, 0);
        IsAnyMissing = false;
        if (hasGrown)
            MakeRoom();
    }

    /// <summary>What is shown comes first: a frame that took up little of it hands over what is expected.</summary>
    public static void EndFrame(SKCanvas canvas)
    {
        while (canvas.Context != null && expected.TryPeek(out Texture? next))
        {
            next.Prepare();
            if (!next.IsMade || (handed > 0 && handed + next.Bytes > MostAhead))
                return;
            expected.Dequeue().Image(canvas);
        }
    }

    /// <summary>Has it handed to the card during one of the next frames, instead of with all the others in the frame that first shows them.</summary>
    public static void Expect(Texture texture)
    {
        texture.Prepare();
        expected.Enqueue(texture);
    }

    /// <summary>What new pictures have cost the frame that was drawn last: milliseconds of waiting for them, and bytes.</summary>
    public static (double Waited, long Bytes) Spent => (waited, handed);

    /// <summary>This frame has waited since a moment.</summary>
    public static void CountWait(long since) => waited += Stopwatch.GetElapsedTime(since).TotalMilliseconds;

    /// <summary>This frame has handed over so many bytes.</summary>
    public static void CountBytes(long bytes) => handed += bytes;

    /// <summary>Any thread may add what it has made.</summary>
    public static void Add(Texture texture)
    {
        lock (held)
        {
            if (!held.Contains(texture))
                held.Add(texture);
        }
        hasGrown = true;
    }

    /// <summary>What all of them take.</summary>
    public static long Bytes
    {
        get
        {
            lock (held)
                return held.Sum(static texture => texture.Bytes);
        }
    }

    static void MakeRoom()
    {
        hasGrown = false;
        lock (held)
        {
            long bytes = held.Sum(static texture => texture.Bytes);
            if (bytes <= Room)
                return;
            held.Sort(static (a, b) => b.LastUse.CompareTo(a.LastUse));
            // What the last frame has shown stays, however much it is.
            for (int i = held.Count - 1; i >= 0 && bytes > Room && held[i].LastUse < Frame - 1; i--)
            {
                if (held[i].Bytes is not (> 0 and var own))
                    continue;
                held[i].Drop();
                held.RemoveAt(i);
                bytes -= own;
            }
        }
    }
}
