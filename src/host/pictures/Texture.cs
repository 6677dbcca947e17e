using System.Diagnostics;
using SkiaSharp;

namespace Host;

/// <summary>
/// A bitmap on its way to the screen: made on another thread when it is first wanted, handed to the graphics card when it is first drawn, and from then on held only there.
/// The <see cref="PictureShelf"/> lets go of it when it has not been shown for long. It is made anew when the window becomes much larger or smaller.
/// What is also drawn much smaller has halves of itself for that, each handed over when it is needed: a graphics card would make them all, on this thread, before the first frame.
/// </summary>
/// <param name="finest">Pixels of the finest bitmap there is for one of the logical screen.</param>
/// <param name="shrinks">Whether it is also drawn much smaller than it is.</param>
/// <param name="make">Makes the bitmap in a density up to the finest.</param>
sealed class Texture(float finest, bool shrinks, Func<float, SKBitmap> make)
{
    /// <summary>How often it is halved, and the side below which that is not worth it.</summary>
    const int MostHalves = 3, Smallest = 24;

    /// <summary>A half is taken when it is at least so sharp: a little too coarse is not seen, twice too fine shimmers.</summary>
    const float Sharp = 0.9f;

    readonly Lock beginning = new();

    /// <summary>The bitmap and its halves.</summary>
    Size[] sizes = [];
    float density;
    Lazy<Size[]>? making;
    float makingDensity;
    (Lazy<Size[]>? Work, Task Task) hurried;

    public float Finest => finest;

    /// <summary>Pixels of the image for one of the logical screen. Ask after <see cref="Image"/>.</summary>
    public float Density => density;

    /// <summary>Whether it can be drawn without waiting for it.</summary>
    public bool IsMade => sizes.Length > 0 || making is { IsValueCreated: true };

    /// <summary>The frame for which it was last wanted.</summary>
    public long LastUse { get; private set; }

    /// <summary>What it takes in memory, here and on the card.</summary>
    public long Bytes => BytesOf(sizes) + (making is { IsValueCreated: true } made ? BytesOf(made.Value) : 0);

    /// <summary>Begins to make the bitmap, unless there is no window that could show it.</summary>
    public void Prepare()
    {
        LastUse = PictureShelf.Frame;
        if (Pictures.Scale > 0 && sizes.Length == 0 && making == null)
            Begin();
    }

    /// <summary>The image, ready for being drawn on this canvas. Null where it would hold up the frame: then it is seen from one of the next ones on.</summary>
    /// <param name="scale">Pixels that one of the logical screen will fill.</param>
    public SKImage? Image(SKCanvas canvas, float scale = float.MaxValue)
    {
        LastUse = PictureShelf.Frame;
        if ((sizes.Length == 0 || density != Wanted) && !Renew())
        {
            PictureShelf.IsAnyMissing = true;
            return null;
        }
        int index = 0;
        for (float half = density / 2; index + 1 < sizes.Length && half >= scale * Sharp; half /= 2)
            index++;
        Size size = sizes[index];
        if (!size.IsOnCard && canvas.Context is GRContext card)
        {
            long bytes = BytesOf([size]);
            if (!PictureShelf.MayHandOver(bytes))
            {
                PictureShelf.IsAnyMissing = true;
                return Array.Find(sizes, static other => other.IsOnCard)?.Image;
            }
            Upload(size, card);
            PictureShelf.CountBytes(bytes);
        }
        return size.Image;
    }

    /// <summary>Frees the bitmaps. They are made again when they are wanted again.</summary>
    public void Drop()
    {
        Size[] unused = [.. sizes, .. making is { IsValueCreated: true } made ? made.Value : []];
        (sizes, making) = ([], null);
        foreach (Size size in unused)
            size.Image.Dispose();
    }

    float Wanted => Math.Min(finest, Pictures.Density);

    /// <summary>Whoever comes to it first makes it.</summary>
    Lazy<Size[]> Begin()
    {
        lock (beginning)
        {
            if (making is { } begun)
                return begun;
            float wanted = makingDensity = Wanted;
            Lazy<Size[]> work = making = new(() => Make(wanted));
            Task.Run(() =>
            {
                _ = work.Value;
                PictureShelf.Add(this);
            });
            return work;
        }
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

    /// <summary>Takes what has been made. Waits only where there is nothing else to show, and time for it.</summary>
    bool Renew()
    {
        Lazy<Size[]> work = Begin();
        if (work.IsValueCreated)
        {
            Take(work.Value);
        }
        else if (sizes.Length == 0)
        {
            if (!PictureShelf.MayWait)
                return false;
            long start = Stopwatch.GetTimestamp();
            bool isMade = !Pictures.KeepPace || Hurry(work).Wait(PictureShelf.PatienceLeft);
            PictureShelf.CountWait(start);
            if (!isMade)
                return false;
            Take(work.Value);
        }
        return true;
    }

    /// <summary>A large picture takes many frames' time to unpack, so a window never does it itself; a thread of its own does not stand behind all that is read ahead.</summary>
    Task Hurry(Lazy<Size[]> work)
    {
        if (hurried.Work != work)
            hurried = (work, Task.Factory.StartNew(() => _ = work.Value, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default));
        return hurried.Task;
    }

    void Take(Size[] made)
    {
        Size[] old = sizes;
        (making, sizes, hurried) = (null, made, default);
        density = makingDensity;
        PictureShelf.Add(this);
        foreach (Size size in old)
            size.Image.Dispose();
    }

    static void Upload(Size size, GRContext card)
    {
        SKImage? there = size.Image.ToTextureImage(card, mipmapped: false, budgeted: false);
        if (there == null)
            return;
        size.Image.Dispose();
        (size.Image, size.IsOnCard) = (there, true);
    }

    static long BytesOf(ReadOnlySpan<Size> sizes)
    {
        long bytes = 0;
        foreach (Size size in sizes)
            bytes += (long)size.Image.Width * size.Image.Height * 4;
        return bytes;
    }

    sealed class Size(SKImage image)
    {
        public SKImage Image { get; set; } = image;
        public bool IsOnCard { get; set; }
    }
}
