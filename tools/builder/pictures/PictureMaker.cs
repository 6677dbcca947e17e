using System.Xml.Linq;
using Builder.Art;
using Host;
using SkiaSharp;

namespace Builder;

/// <summary>
/// Turns <c>content/art/BUNDLE/ASSET.svg</c> into the sprite ASSET, one more sprite ASSET#VIEW for each of its views, or the figure ASSET if it has joints.
/// </summary>
sealed class PictureMaker : Maker
{
    /// <summary>Changes with the way in which pictures are painted or written.</summary>
    const int Version = 3;

    /// <summary>Signs that were lettered before the machine had its fonts show empty boxes: they are cut again once it has.</summary>
    static string Recipe => field ??= Fonts.HasJapanese ? $"{Version}" : $"{Version} without fonts";

    /// <summary>The bundle of the interface's pieces, which come in any size.</summary>
    const string Pieces = "pieces";

    /// <summary>What the bundles of skins begin with.</summary>
    const string Skins = "skin_";

    public override string Kind => "pictures";

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string art = Path.Combine(contentFolder, "art"), palette = Path.Combine(art, "palette.json");
        if (!Directory.Exists(art))
            yield break;
        foreach (string bundle in Directory.GetDirectories(art))
        {
            foreach (string file in Directory.GetFiles(bundle, "*.svg"))
            {
                string folder = Path.GetFileName(bundle), name = Path.GetFileNameWithoutExtension(file);
                yield return new($"art/{folder}/{name}", Recipe, [file, palette], products => Make(file, palette, folder, name, products));
            }
        }
    }

    static void Make(string file, string palette, string bundle, string name, Products products)
    {
        var source = new PictureSource(file, Palette.Of(palette));
        if (source.IsJointed)
        {
            using FileStream to = File.Create(products.File(bundle, name + Figure.Extension));
            new FigureMaker(source, Density(source), products.AlsoRead).Write(to);
            return;
        }
        // A skin's picture comes in any size if the one whose place it takes does.
        bool isPiece = bundle == Pieces || bundle.StartsWith(Skins, StringComparison.Ordinal) && File.Exists(Path.Combine(Path.GetDirectoryName(palette)!, Pieces, name + ".svg"));
        // What no view shows is judged as well.
        new Cutter(source, Stance.Apart, products.AlsoRead).Cut();
        WriteSprite(source, source.Views.FirstOrDefault(), products.File(bundle, name + Sprite.Extension), isPiece, products);
        for (int i = 0; i < source.Views.Count; i++)
        {
            string path = products.File(bundle, $"{name}#{source.Views[i].Attribute("id")?.Value ?? throw source.Fault(source.Views[i], "a view needs an id")}{Sprite.Extension}");
            if (i > 0)
                WriteSprite(source, source.Views[i], path, isPiece, products);
            else
                SpriteFile.WriteSame(File.Create(path), name);
        }
    }

    static void WriteSprite(PictureSource source, XElement? view, string path, bool inAnySize, Products products)
    {
        var cutter = new Cutter(source, new Stance(source, view), products.AlsoRead);
        cutter.Cut();
        var drawing = new Drawing(source.Px, source.Frame(view), source.Room, cutter.Pieces);
        if (inAnySize && (Math.Abs(drawing.Frame.MidX) > 0.5f || Math.Abs(drawing.Frame.MidY) > 0.5f))
            throw source.Fault(view ?? source.Root, "the frame of a piece that comes in any size lies round 0 0");
        using FileStream to = File.Create(path);
        SpriteFile.Write(to, drawing, [.. cutter.Slots.Select(slot => SlotMaker.Of(source, drawing.Frame, slot.Key, slot.Value))], Density(source), inAnySize);
    }

    /// <summary>Whole stages are kept in the size of the screen: at double size those of one fight would take 270 MB.</summary>
    static float Density(PictureSource source) => source.Frame(null).Height * source.Px >= 1080 ? 1 : Pictures.Finest;
}
