namespace Host;

/// <summary>What all pictures have in common: how they are found, and how fine they are kept.</summary>
public static class Pictures
{
    /// <summary>Lets <see cref="Assets"/> load sprites and figures.</summary>
    public static void Register()
    {
        Assets.Register(Sprite.Extension, SpriteFile.Load);
        Assets.Register(Figure.Extension, FigureFile.Load);
    }

    /// <summary>
    /// Pixels of the window for one of the logical screen; the window sets it. Up to a little above 1, bitmaps are kept at half their size, which takes a quarter
    /// of the memory and of the time. 0 means that there is no window: nothing is unpacked before it is drawn.
    /// </summary>
    public static float Scale { get; set; }

    /// <summary>
    /// On: no frame waits for a piece to be painted in a new size; for those few frames it is stretched instead. A window turns this on; who takes single pictures leaves it off.
    /// </summary>
    public static bool KeepPace { get; set; }

    /// <summary>Pixels that a bitmap should have for one of the logical screen.</summary>
    internal static float Density => Scale is > 0 and <= 1.25f ? 1 : Finest;

    /// <summary>How fine bitmaps are built: sharp in a window of 3840 x 2160.</summary>
    internal const float Finest = 2;
}
