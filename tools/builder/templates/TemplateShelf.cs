using System.Collections.Concurrent;
using Builder.Art;
using Host;

namespace Builder;

/// <summary>All templates of a content folder by their addresses, and the looks that they share. Each file is read once a build.</summary>
sealed class TemplateShelf
{
    readonly Dictionary<(string Bundle, string Asset), string> byAddress = [];
    readonly ConcurrentDictionary<string, Element> read = new();
    readonly ConcurrentDictionary<string, string> pictures = new();
    readonly string contentFolder;
    readonly Lazy<(StyleSheet, Faults)> styles;

    public TemplateShelf(string contentFolder)
    {
        this.contentFolder = contentFolder;
        Folder = Path.Combine(contentFolder, "templates");
        StyleSheet = Path.Combine(Folder, "styles.xml");
        Files = Directory.Exists(Folder) ? [.. Directory.EnumerateFiles(Folder, "*.xml", SearchOption.AllDirectories).Where(file => file != StyleSheet).Order(StringComparer.Ordinal)] : [];
        foreach (string file in Files)
            byAddress.TryAdd(Assets.Split(NameOf(file)), file);
        styles = new(ReadStyles);
    }

    public string Folder { get; }

    /// <summary>The colours, text styles and sets of attributes that all templates share.</summary>
    public string StyleSheet { get; }

    public IReadOnlyList<string> Files { get; }

    /// <summary>The papers of the pictures: their names are colours too.</summary>
    public IEnumerable<string> Palette => Existing(Path.Combine(contentFolder, "art", "palette.json"));

    /// <summary>The files that every template depends on.</summary>
    public IEnumerable<string> Looks => [.. Existing(StyleSheet), .. Palette];

    public (StyleSheet Sheet, Faults Faults) Styles => styles.Value;

    public (string Bundle, string Asset) AddressOf(string file)
    {
        var address = Assets.Split(NameOf(file));
        if (address.Bundle == "")
            throw new ContentException(file, 1, "a template lies in a folder, which gives its bundle the name");
        if (byAddress[address] != file)
            throw new ContentException(file, 1, $"{address.Bundle}/{address.Asset} is there twice: folders in between do not count. The other one is {byAddress[address]}");
        return address;
    }

    public string? FileOf(string path) => byAddress.GetValueOrDefault(Assets.Split(path));

    /// <summary>The elements of a file, to be copied and not changed.</summary>
    public Element Read(string file) => read.GetOrAdd(file, static file => Element.Parse(File.ReadAllText(file), file));

    /// <summary>Where a picture's source lies, there or not.</summary>
    public string PictureOf(string path)
    {
        var (bundle, asset) = Assets.Split(path);
        return Path.Combine(contentFolder, "art", bundle, asset.Split('#')[0] + ".svg");
    }

    /// <summary>Whether a picture exists, with the view that follows a "#", and is jointed or not.</summary>
    public bool HasPicture(string path, bool isJointed)
    {
        string file = PictureOf(path);
        if (!File.Exists(file))
            return false;
        string text = pictures.GetOrAdd(file, File.ReadAllText);
        string? view = Assets.Split(path).Asset.Split('#').ElementAtOrDefault(1);
        return text.Contains("data-pivot=", StringComparison.Ordinal) == isJointed && (view == null || text.Contains($"<view id=\"{view}\"", StringComparison.OrdinalIgnoreCase));
    }

    public bool HasSound(string path)
    {
        var (bundle, asset) = Assets.Split(path);
        return new[] { ".score", ".sound" }.Any(extension => File.Exists(Path.Combine(contentFolder, "audio", bundle, asset + extension)));
    }

    (StyleSheet, Faults) ReadStyles()
    {
        Faults faults = [];
        var colours = new Dictionary<string, Colour>();
        foreach (string file in Palette)
        {
            Palette palette = Art.Palette.Of(file);
            foreach (string material in palette.Materials)
                colours[material] = Colour.Of(Art.Palette.Flat(palette.Ink(material, [])));
        }
        try
        {
            return (new(File.Exists(StyleSheet) ? Element.Parse(File.ReadAllText(StyleSheet), StyleSheet) : new("Styles", StyleSheet, 0), faults, colours), faults);
        }
        catch (WrittenException fault)
        {
            return (Host.StyleSheet.Empty, [fault]);
        }
    }

    string NameOf(string file) => Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/');

    static IEnumerable<string> Existing(string file) => File.Exists(file) ? [file] : [];
}

/// <summary>What one template may refer to. Whatever it does refer to becomes a source of it.</summary>
sealed class TemplateLibrary(TemplateShelf shelf, Action<string> alsoRead, bool showsSamples = false) : Library
{
    public override StyleSheet Styles => shelf.Styles.Sheet;

    public override bool ShowsSamples => showsSamples;

    public override Element? Find(string path)
    {
        if (shelf.FileOf(path) is not { } file)
            return null;
        alsoRead(file);
        return shelf.Read(file);
    }

    public override bool Has(Type type, string path)
    {
        if (type == typeof(Sprite) || type == typeof(Figure))
        {
            if (!shelf.HasPicture(path, isJointed: type == typeof(Figure)))
                return false;
            alsoRead(shelf.PictureOf(path));
            return true;
        }
        if (type == typeof(Sound))
            return shelf.HasSound(path);
        // Only its root is looked at: what is wrong inside it is told once, for the file itself.
        return Find(path) is { } root && (TypeBook.Find(root.Name) is { } found && !found.IsSubclassOf(typeof(Component)) ? type.IsAssignableFrom(found) : type == typeof(Template));
    }
}
