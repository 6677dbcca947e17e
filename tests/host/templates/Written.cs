/*
 * Supplies a template library that lives in memory, and the components and records that the
 * template tests fill. Make wraps a text in a Template, which calls Read for its blueprint; that
 * Read demands a text without faults and sends the blueprint through its binary form before it is
 * used. The other Read only gathers faults and hands back the blueprint as it is. The private
 * members marked Authored are set by the template code, and public properties beside them let the
 * tests see the result.
 */
namespace Host.Tests.Templates;

/// <summary>Templates as texts, with others beside them that they may put inside.</summary>
sealed class WrittenLibrary(string styles = "<Styles/>") : Library
{
    readonly StyleSheet sheet = new(Element.Parse(styles, "styles.xml"), []);

    public Dictionary<string, string> Templates { get; } = [];
    public HashSet<string> Missing { get; } = [];
    public bool Samples { get; set; }

    public override StyleSheet Styles => sheet;
    public override bool ShowsSamples => Samples;

    /// <summary>
    /// Null tells the reader that there is no such template. The path with its ending becomes the
    /// source name of the element.
    /// </summary>
    public override Element? Find(string path) => Templates.TryGetValue(path, out string? text) ? Element.Parse(text, $"{path}.xml") : null;

    /// <summary>
    /// Anything counts as present unless a test lists it in Missing, so texts can name sprites that
    /// do not exist.
    /// </summary>
    public override bool Has(Type type, string path) => !Missing.Contains(path);

    public Blueprint Read(string text, Faults faults) => TemplateReader.Read(Element.Parse(text, "card.xml"), this, faults);

    /// <summary>The blueprint of a text without faults, after a journey through the form in which the game reads it.</summary>
    public Blueprint Read(string text)
    {
        Faults faults = [];
        Blueprint blueprint = Read(text, faults);
        // A fault ends the test here, before a half-read blueprint could be built and give a
        // puzzling failure later.
        Assert.Empty(faults);
        var stream = new MemoryStream();
        blueprint.Write(stream);
        // Writing leaves the stream at its end, so without this there would be nothing to read.
        stream.Position = 0;
        return Blueprint.Read(stream);
    }

    /// <summary>
    /// The name "card" given here becomes the name of the object made. The text is read only when
    /// the template asks for it.
    /// </summary>
    public SceneObject Make(string text, SceneObject? parent = null) => new Template("card", () => Read(text)).Make(parent);
}

// Components and records such as a game has.

enum Suit { None, Sword, Cup }

/// <summary>
/// Has one member for each kind of value a template can fill: parts, lists, maps, numbers, enums,
/// arrays and records. Member names are what texts use as ids and attributes, in small letters at
/// the start, so renaming one breaks them.
/// </summary>
class CardView : Component
{
    /// <summary>
    /// Required makes a card without this part a fault. The other parts may be left out and then
    /// stay null or empty.
    /// </summary>
    [Authored(Required = true)] Label name = null!;
    [Authored] Image? artwork;
    [Authored] SceneObject? frame;
    [Authored] List<MarkView> marks = [];
    [Authored] Dictionary<Suit, Image> suits = [];
    [Authored] Row? row;
    /// <summary>
    /// The default stands when the text gives no delay, which is how the tests tell an ignored
    /// sample value.
    /// </summary>
    [Authored] float delay = 1;
    [Authored] Suit Suit { get; set; }
    [Authored] int[] Prices { get; set; } = [];
    [Authored] List<PriceEntry> entries = [];
    [Authored] PriceEntry? Best { get; set; }

    public (Label Name, Image? Artwork, SceneObject? Frame, Row? Row) Parts => (name, artwork, frame, row);
    public List<MarkView> Marks => marks;
    public Dictionary<Suit, Image> Suits => suits;
    public (float, Suit, int[]) Values => (delay, Suit, Prices);
    public List<PriceEntry> Entries => entries;
    public PriceEntry? BestEntry => Best;
    public Label? NameWhenCreated { get; private set; }

    /// <summary>
    /// Keeps what the field holds at this moment, to show that parts are set before creation.
    /// </summary>
    protected override void OnCreate() => NameWhenCreated = name;
}

class MarkView : Component
{
    /// <summary>
    /// The type matters as well as the id: an Image with the id "name" is reported as a fault.
    /// </summary>
    [Authored] Label? name;
    [Authored] public Colour Colour { get; set; }

    public Label? Name => name;
}

/// <summary>
/// A plain class, not a component: it gets no object of its own, and entries can be nested through
/// Steps.
/// </summary>
class PriceEntry
{
    [Authored] public string Text { get; set; } = "";
    [Authored] public float price = 0;
    [Authored] public Image? Icon { get; set; }
    [Authored] public List<PriceEntry> Steps { get; set; } = [];
}
