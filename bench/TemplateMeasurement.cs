/*
 * Builds the same card in two ways, from markup through a Template and by plain code in
 * MakeByHand, and prints the cost of each and their ratio. Run first makes one of each and stops
 * if their component counts differ or the reader reported faults, since the ratio means something
 * only for equal work. Whoever changes the markup must change MakeByHand and, for a new named
 * part, SampleCard too.
 */
using System.Numerics;

namespace Bench;

/// <summary>What a template costs against code that makes the same objects by hand.</summary>
sealed class TemplateMeasurement : Measurement
{
    /// <summary>
    /// Ids and the attributes delay and title have their counterparts in the fields of SampleCard;
    /// parts without an id have none.
    /// </summary>
    const string Card = """
        <SampleCard size="720 986" Canvas.layer="Hand" Canvas.order="3" with="CanvasGroup" delay="0.25" title="card">
          <Image id="artwork" anchor="stretch" size="-20 -10"/>
          <Text id="caption" fontSize="57" colour="#33203a" position="0 430" text="斬る"/>
          <Text id="rules" fontSize="40" wrap="true" size="600 300" position="0 -260"/>
          <Group id="badge" size="120" position="-300 430" with="CanvasGroup">
            <Image anchor="stretch"/>
            <Text id="cost" fontSize="98" text="1"/>
          </Group>
          <Row id="marks" gap="8" size="400 60" position="0 -440">
            <Image size="60"/>
            <Image size="60"/>
            <Image size="60"/>
          </Row>
        </SampleCard>
        """;

    public override string Name => "templates";

    public override void Run()
    {
        HeadlessDriver.Start();
        var pool = new SceneObject("pool");
        pool.Switch(false);
        Faults faults = [];
        var template = new Template("card", () => TemplateReader.Read(Element.Parse(Card, "card.xml"), new Blank(), faults));
        // Compares the number of components in the whole tree, not their values. It also runs both
        // ways once before the clock does.
        if (template.Make(pool).GetAll<Component>().Count() != MakeByHand(pool).GetAll<Component>().Count() || faults.Count > 0)
            throw new InvalidOperationException($"the two differ {string.Join('\n', faults)}");

        // The highest number, so that the first round replaces it. The best of five rounds is
        // kept, as disturbances only make a round slower.
        double byHand = double.MaxValue, made = double.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            // The two take turns within a round, so a slow spell of the machine does not fall on
            // one alone.
            byHand = Math.Min(byHand, Cost(() => MakeByHand(pool)));
            made = Math.Min(made, Cost(() => template.Make(pool)));
        }
        Print("templates.by-hand", byHand, "µs");
        Print("templates.made", made, "µs");
        Print("templates.times-by-hand", made / byHand, "times", atMost: 3);

        // Milliseconds for 100 objects times 10 are microseconds for one: 2.5 ms are 25 µs each.
        // Destroying is part of both costs, and keeps the pool from growing with each round.
        double Cost(Func<SceneObject> make) => Milliseconds(() =>
        {
            for (int i = 0; i < 100; i++)
                make().Destroy();
        }) * 10;
    }

    /// <summary>
    /// Follows the markup element by element, in its order, with the same numbers.
    /// </summary>
    static SceneObject MakeByHand(SceneObject parent)
    {
        var card = new SceneObject("card", parent) { Size = new(720, 986) };
        var face = card.Add<SampleCard>();
        (face.Delay, face.Title) = (0.25f, "card");
        var canvas = card.Add<Canvas>();
        (canvas.Layer, canvas.Order) = ("Hand", 3);
        card.Add<CanvasGroup>();
        // The size stays zero here; stretching and the offset of -20 and -10 take its place, as in
        // the markup.
        face.Artwork = Picture("artwork", card, default);
        face.Artwork.Object.Stretch();
        face.Artwork.Object.SizeOffset = new(-20, -10);
        face.Caption = Text("caption", card, new(0, 430), 57, "斬る");
        face.Caption.Colour = Colour.Parse("#33203a");
        // The markup gives this label no text, hence the empty one.
        face.Rules = Text("rules", card, new(0, -260), 40, "");
        face.Rules.Wrap = true;
        face.Rules.Object.Size = new(600, 300);
        face.Badge = new("badge", card) { Size = new(120), AnchoredPosition = new(-300, 430) };
        face.Badge.Add<CanvasGroup>();
        // Not kept in a field, like the three marks below: the markup gives them no id.
        Picture("Image", face.Badge, default).Object.Stretch();
        face.Cost = Text("cost", face.Badge, default, 98, "1");
        face.Marks = new SceneObject("marks", card) { Size = new(400, 60), AnchoredPosition = new(0, -440) }.Add<Row>();
        face.Marks.Gap = 8;
        for (int i = 0; i < 3; i++)
            Picture("Image", face.Marks.Object, new(60));
        return card;
    }

    static Image Picture(string name, SceneObject parent, Vector2 size) => new SceneObject(name, parent) { Size = size }.Add<Image>();

    static Label Text(string name, SceneObject parent, Vector2 place, float size, string text)
    {
        Label label = new SceneObject(name, parent) { AnchoredPosition = place }.Add<Label>();
        (label.FontSize, label.Text) = (size, text);
        return label;
    }

    /// <summary>
    /// Adds nothing of its own; the reader wants a library, and this card is read with an empty
    /// one.
    /// </summary>
    sealed class Blank : Library;
}

/// <summary>A view with as many parts as those of the game.</summary>
sealed class SampleCard : Component
{
    /// <summary>
    /// MakeByHand fills these by assignment. Each is named like an id or attribute of the markup,
    /// with a capital: artwork is Artwork.
    /// </summary>
    [Authored] public Image? Artwork;
    [Authored] public Label? Caption, Rules, Cost;
    [Authored] public SceneObject? Badge;
    [Authored] public Row? Marks;
    [Authored] public float Delay;
    [Authored] public string Title = "";
}
