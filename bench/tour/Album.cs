using SkiaSharp;

namespace Bench.Tour;

/// <summary>The photographs of a tour: each at full size in a file of its own, and all together on sheets.</summary>
sealed class Album
{
    const int Width = 640, Height = Width * 9 / 16, Across = 3, OnASheet = 12, Quality = 88;

    readonly string folder;
    readonly List<string> captions = [];

    public Album(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        Array.ForEach(Directory.GetFiles(folder), File.Delete);
    }

    /// <param name="caption">The numbers of the screens that are seen for the first time. It also names the file.</param>
    public void Photograph(string caption)
    {
        using SKImage picture = HeadlessDriver.Picture();
        Save(picture, caption);
        captions.Add(caption);
    }

    /// <returns>How many sheets there are.</returns>
    public int Paste()
    {
        using var font = new SKFont { Size = 20 };
        using SKPaint ink = new() { Color = SKColors.Yellow }, edge = new() { IsStroke = true, StrokeWidth = 5 };
        foreach (var (number, page) in captions.Chunk(OnASheet).Index())
        {
            using var sheet = SKSurface.Create(new SKImageInfo(Across * Width, OnASheet / Across * Height));
            foreach (var (place, caption) in page.Index())
            {
                var frame = SKRect.Create(place % Across * Width, place / Across * Height, Width, Height);
                using SKImage picture = SKImage.FromEncodedData(PathOf(caption));
                sheet.Canvas.DrawImage(picture, frame, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                foreach (SKPaint paint in (SKPaint[])[edge, ink])
                    sheet.Canvas.DrawText(caption, frame.Left + 6, frame.Bottom - 8, SKTextAlign.Left, font, paint);
            }
            using SKImage pasted = sheet.Snapshot();
            Save(pasted, $"sheet-{number + 1:00}");
        }
        return (captions.Count + OnASheet - 1) / OnASheet;
    }

    string PathOf(string name) => Path.Combine(folder, $"{name}.jpg");

    void Save(SKImage picture, string name)
    {
        using SKData data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
        File.WriteAllBytes(PathOf(name), data.ToArray());
    }
}
