using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Pictures as their sources say, for developers who want to look at them without building the content.</summary>
static class Preview
{
    /// <summary>Paints a picture in one of its views: how it is cut for another picture, or how a figure stands in a pose. Slots show their samples.</summary>
    /// <param name="view">The first one if left out.</param>
    /// <param name="width">In pixels; 0 for as many as the largest size in the game fills.</param>
    public static SKImage Paint(string file, string? view = null, int width = 0)
    {
        var source = new PictureSource(file, Palette.Of(PaletteOf(file)));
        var at = source.View(view);
        if (view != null && at == null)
            throw new ContentException(file, 1, $"there is no view '{view}', only: {string.Join(", ", source.Views.Select(one => one.Attribute("id")?.Value))}");
        var cutter = new Cutter(source, new Stance(source, at), withSamples: true);
        cutter.Cut();
        SKRect frame = source.Frame(at);
        frame.Inflate(source.Room, source.Room);
        float scale = width > 0 ? width / frame.Width : source.Px;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(frame.Width * scale), (int)MathF.Round(frame.Height * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-frame.Left, -frame.Top);
        new PaperPainter(surface.Canvas, source.Px).Paint(cutter.Pieces);
        return surface.Snapshot();
    }

    /// <summary>The palette lies beside the bundles.</summary>
    public static string PaletteOf(string picture)
    {
        for (DirectoryInfo? at = new FileInfo(picture).Directory; at != null; at = at.Parent)
        {
            string path = Path.Combine(at.FullName, "palette.json");
            if (File.Exists(path))
                return path;
        }
        throw new ContentException(picture, 1, "no palette.json in the folders above");
    }
}
