using System.Collections.Concurrent;
using SkiaSharp;

namespace Host;

/// <summary>
/// A bitmap on its way to the screen: made on another thread, handed to the graphics card when it is first drawn, and from then on held only there.
/// It is made anew when the window becomes much larger or smaller.
/// </summary>
/// <param name="finest">Pixels of the finest bitmap there is for one of the logical screen.</param>
/// <param name="shrinks">Whether it is also drawn much smaller than it is.</param>
/// <param name="make">Makes the bitmap in a density up to the finest.</param>
sealed class Texture(float finest, bool shrinks, Func<float, SKBitmap> make)
{
    // Images on the card are released on the game's thread only, so the collector never gets to see them: it sees their textures.
    static readonly HashSet<SKImage> held = [];
    static readonly ConcurrentQueue<SKImage> retired = new();

    SKImage? image;
    float density;
    bool isOnCard;
    Task<SKImage>? making;
    float makingDensity;

    ~Texture()
    {
        if (isOnCard && image != null)
            retired.Enqueue(image);
    }

    public float Finest => finest;

    /// <summary>Pixels of the image for one of the logical screen. Ask after <see cref="Image"/>.</summary>
    public float Density => density;

    /// <summary>Begins to make the bitmap, unless there is no window that could show it.</summary>
    public void Prepare()
    {
        if (Pictures.Scale > 0 && image == null && making == null)
            Begin();
    }

    /// <summary>The image, ready for being drawn on this canvas. Waits only where nothing has been made yet.</summary>
    public SKImage Image(SKCanvas canvas)
    {
        if (image == null || !isOnCard || density != Wanted)
            Renew(canvas);
        return image!;
    }

    float Wanted => Math.Min(finest, Pictures.Density);

    void Begin()
    {
        float wanted = makingDensity = Wanted;
        making = Task.Run(() =>
        {
            using SKBitmap bitmap = make(wanted);
            // What can't change any more is shared by the image, not copied.
            bitmap.SetImmutable();
            return SKImage.FromBitmap(bitmap);
        });
    }

    void Renew(SKCanvas canvas)
    {
        if (making == null && (image == null || density != Wanted))
            Begin();
        if (making != null && (image == null || making.IsCompleted))
            Take(making);
        if (!isOnCard && canvas.Context is GRContext card)
            Upload(card);
    }

    void Take(Task<SKImage> made)
    {
        making = null;
        SKImage? old = image;
        try
        {
            image = made.GetAwaiter().GetResult();
        }
        catch (Exception error)
        {
            Log.Error(error, "unpacking a picture");
            using SKBitmap nothing = Print.Blank(1, 1);
            image = SKImage.FromBitmap(nothing);
        }
        if (isOnCard && old != null)
            held.Remove(old);
        old?.Dispose();
        (density, isOnCard) = (makingDensity, false);
    }

    void Upload(GRContext card)
    {
        while (retired.TryDequeue(out SKImage? unused))
        {
            held.Remove(unused);
            unused.Dispose();
        }
        SKImage? there = image!.ToTextureImage(card, mipmapped: shrinks, budgeted: false);
        if (there == null)
            return;
        held.Add(there);
        image.Dispose();
        (image, isOnCard) = (there, true);
    }
}
