using System.Collections.Concurrent;
using SkiaSharp;

namespace Host;

/// <summary>
/// A bitmap on its way to the screen: made on another thread, handed to the graphics card when it is first drawn, and from then on held only there.
/// It is made anew when the window becomes much larger or smaller. What is also drawn much smaller has halves of itself for that, each handed over when it is needed:
/// a graphics card would make them all, on this thread, before the first frame.
/// </summary>
/// <param name="finest">Pixels of the finest bitmap there is for one of the logical screen.</param>
/// <param name="shrinks">Whether it is also drawn much smaller than it is.</param>
/// <param name="make">Makes the bitmap in a density up to the finest.</param>
sealed class Texture(float finest, bool shrinks, Func<float, SKBitmap> make)
{
    // Images on the card are released on the game's thread only, so the collector never gets to see them: it sees their textures.
    static readonly HashSet<SKImage> held = [];
    static readonly ConcurrentQueue<SKImage> retired = new();

    /// <summary>Those that will be needed soon.</summary>
    static readonly Queue<Texture> expected = [];

    /// <summary>How often it is halved, and the side below which that is not worth it.</summary>
    const int MostHalves = 3, Smallest = 24;

    /// <summary>A half is taken when it is at least so sharp: a little too coarse is not seen, twice too fine shimmers.</summary>
    const float Sharp = 0.9f;

    /// <summary>The bitmap and its halves.</summary>
    Size[] sizes = [];
    float density;
    Lazy<Size[]>? making;
    float makingDensity;

    ~Texture()
    {
        foreach (Size size in sizes)
        {
            if (size.IsOnCard)
                retired.Enqueue(size.Image);
        }
    }

    public float Finest => finest;

    /// <summary>Pixels of the image for one of the logical screen. Ask after <see cref="Image"/>.</summary>
    public float Density => density;

    /// <summary>Whether it can be drawn without waiting for it.</summary>
    public bool IsMade => sizes.Length > 0 || making is { IsValueCreated: true };

    /// <summary>Begins to make the bitmap, unless there is no window that could show it.</summary>
    public void Prepare()
    {
        if (Pictures.Scale > 0 && sizes.Length == 0 && making == null)
            Begin();
    }

    /// <summary>Has it handed to the card during one of the next frames, instead of with all the others in the frame that first shows them.</summary>
    public void Expect()
    {
        if (Pictures.Scale > 0 && sizes is not [{ IsOnCard: true }, ..])
            expected.Enqueue(this);
    }

    /// <summary>One a frame, and only one that is made already.</summary>
    public static void HandOverNext(SKCanvas canvas)
    {
        if (!expected.TryPeek(out Texture? next))
            return;
        next.Prepare();
        if (next.IsMade)
            expected.Dequeue().Image(canvas);
    }

    /// <summary>The image, ready for being drawn on this canvas. Waits only where nothing has been made yet.</summary>
    /// <param name="scale">Pixels that one of the logical screen will fill.</param>
    public SKImage Image(SKCanvas canvas, float scale = float.MaxValue)
    {
        if (sizes.Length == 0 || density != Wanted)
            Renew();
        int index = 0;
        for (float half = density / 2; index + 1 < sizes.Length && half >= scale * Sharp; half /= 2)
            index++;
        Size size = sizes[index];
        if (!size.IsOnCard && canvas.Context is GRContext card)
            Upload(size, card);
        return size.Image;
    }

    float Wanted => Math.Min(finest, Pictures.Density);

    /// <summary>Whoever comes to it first makes it: a frame that needs the bitmap does not wait behind all that other threads are reading ahead.</summary>
    void Begin()
    {
        float wanted = makingDensity = Wanted;
        Lazy<Size[]> work = making = new(() => Make(wanted));
        _ = Task.Run(() => work.Value);
    }

    Size[] Make(float wanted)
    {
        try
        {
            var made = new List<Size>();
            SKBitmap bitmap = make(wanted);
            while (true)
            {
                // What can't change any more is shared by the image, not copied.
                bitmap.SetImmutable();
                made.Add(new(SKImage.FromBitmap(bitmap)));
                using SKBitmap last = bitmap;
                if (!shrinks || made.Count > MostHalves || Math.Min(last.Width, last.Height) < 2 * Smallest)
                    return [.. made];
                bitmap = Print.Halved(last);
            }
        }
        catch (Exception error)
        {
            Log.Error(error, "unpacking a picture");
            using SKBitmap nothing = Print.Blank(1, 1);
            return [new(SKImage.FromBitmap(nothing))];
        }
    }

    void Renew()
    {
        if (making == null)
            Begin();
        if (sizes.Length == 0 || making!.IsValueCreated)
            Take(making!.Value);
    }

    void Take(Size[] made)
    {
        Size[] old = sizes;
        (making, sizes) = (null, made);
        density = makingDensity;
        foreach (Size size in old)
        {
            if (size.IsOnCard)
                held.Remove(size.Image);
            size.Image.Dispose();
        }
    }

    static void Upload(Size size, GRContext card)
    {
        while (retired.TryDequeue(out SKImage? unused))
        {
            held.Remove(unused);
            unused.Dispose();
        }
        SKImage? there = size.Image.ToTextureImage(card, mipmapped: false, budgeted: false);
        if (there == null)
            return;
        held.Add(there);
        size.Image.Dispose();
        (size.Image, size.IsOnCard) = (there, true);
    }

    sealed class Size(SKImage image)
    {
        public SKImage Image { get; set; } = image;
        public bool IsOnCard { get; set; }
    }
}
