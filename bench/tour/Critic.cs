using Outgame.UI.Core;
using Outgame.UI.Utility;
using SkiaSharp;

namespace Bench.Tour;

/// <summary>Sits in the stalls through all scenes. Each screen that has stood for a moment is photographed once, and looked over each time it comes.</summary>
sealed class Critic : Component, IUpdate
{
    const int Width = 640, Across = 3, OnASheet = 12;
    const double Moment = 0.1;

    /// <summary>Lines are higher than their letters, so a text may pass its box by so much of its size.</summary>
    const float Slack = 0.5f;

    static readonly ScreenEnumerations[] all = [.. ScreenEnumUtilities.All.Keys];

    readonly List<(string Caption, SKImage Picture)> photographs = [];
    string standing = "";
    double since;
    bool hasLooked;

    public HashSet<ScreenEnumerations> Seen { get; } = [];

    /// <summary>By kind and place, with the first example.</summary>
    public SortedDictionary<(string Kind, string Place), string> Remarks { get; } = [];

    public static string PlaceOf(SceneObject thing)
        => $"{thing.GetAbove<ScreenController>()?.GetType().Name}: {thing.Parent?.Name}/{thing.Name}";

    public void Update()
    {
        UIManager ui = UIManager.Instance;
        if (Clock.FrameCount % 2 != 0)
            return;
        ScreenEnumerations[] shown = Array.FindAll(all, ui.IsVisible);
        if (string.Join(' ', shown) is var now && (now != standing || !ui.IsAtRest))
            (standing, since, hasLooked) = (now, Clock.RealNow, false);
        if (hasLooked || Clock.RealNow - since < Moment || InGame.isInDungeon)
            return;
        hasLooked = true;
        LookOver();
        if (Array.FindAll(shown, Seen.Add) is { Length: > 0 } fresh)
            photographs.Add((string.Join(' ', fresh.Select(id => (int)id)), HeadlessDriver.Picture(Width)));
    }

    public void LookOver()
    {
        foreach (SceneObject thing in HeadlessDriver.Active().Where(thing => thing.Graphic is { IsActive: true } && Sheets.IsSeen(thing)))
        {
            if (thing.Graphic is Label { Text.Length: > 0 } label && thing.Size is { X: > 0, Y: > 0 } && Math.Max(label.Excess.X, label.Excess.Y) > Slack * label.FontSize)
                Remarks.TryAdd(("leaves its box", PlaceOf(thing)), $"{label.Text.ReplaceLineEndings(" ")} by {label.Excess.X:0} x {label.Excess.Y:0}");
            else if (thing.Graphic is Image { Sprite: null, Instead: null, Tint.A: > 0 } or Puppet { Figure: null })
                Remarks.TryAdd(("has no picture", PlaceOf(thing)), "");
        }
    }

    /// <returns>How many sheets there are.</returns>
    public int Paste(string folder)
    {
        Directory.CreateDirectory(folder);
        Array.ForEach(Directory.GetFiles(folder, "sheet-*.jpg"), File.Delete);
        const int Height = Width * 9 / 16;
        using var font = new SKFont { Size = 20 };
        using SKPaint ink = new() { Color = SKColors.Yellow }, edge = new() { IsStroke = true, StrokeWidth = 5 };
        foreach (var (number, page) in photographs.Chunk(OnASheet).Index())
        {
            using var sheet = SKSurface.Create(new SKImageInfo(Across * Width, OnASheet / Across * Height));
            foreach (var (place, (caption, picture)) in page.Index())
            {
                var corner = new SKPoint(place % Across * Width, place / Across * Height);
                sheet.Canvas.DrawImage(picture, corner, SKSamplingOptions.Default);
                foreach (SKPaint paint in (SKPaint[])[edge, ink])
                    sheet.Canvas.DrawText(caption, corner.X + 6, corner.Y + Height - 8, SKTextAlign.Left, font, paint);
            }
            using SKImage pasted = sheet.Snapshot();
            using SKData data = pasted.Encode(SKEncodedImageFormat.Jpeg, 88);
            File.WriteAllBytes(Path.Combine(folder, $"sheet-{number + 1:00}.jpg"), data.ToArray());
        }
        return (photographs.Count + OnASheet - 1) / OnASheet;
    }
}
