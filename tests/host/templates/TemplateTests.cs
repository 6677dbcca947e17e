/*
 * Checks how written templates become objects: values, styles, parts, nested templates, records
 * and samples, and what is reported when a text is wrong. WrittenLibrary holds the texts in
 * memory, and its Make reads one, sends it through the stored form and builds the object. The
 * tests then look at the components CardView, MarkView and PriceEntry, whose members are filled
 * from attributes and child elements. The test of faults only reads and builds nothing.
 */
using System.Numerics;

namespace Host.Tests.Templates;

public sealed class TemplateTests
{
    [Fact]
    public void A_card_is_made_with_its_parts_values_and_marks()
    {
        // A style can build on another: "cost" takes the font size 98 from "large". A number after
        // a colour name is its alpha, so "gold .5" ends in 80, half of ff.
        var library = new WrittenLibrary("""
            <Styles>
              <Colour name="gold" value="#dc8f34"/>
              <Style name="large" fontSize="98"/>
              <Style name="cost" style="large" colour="gold .5" position="-300 430"/>
            </Styles>
            """);
        // A slot that uses this template can override its root, as with colour, or a part inside
        // it by the part's id, as with name.text.
        library.Templates["prefabs/mark"] = """<MarkView size="40" colour="gold"><Text id="name" text="mark"/></MarkView>""";
        // An attribute with a component's name before the dot goes to that component, which is
        // added if needed, and "with" adds one without values. The Replace at the end puts in the
        // marks attribute, which lists part ids to be gathered in a list.
        SceneObject card = library.Make("""
            <CardView size="720 986" Canvas.layer="Hand" Canvas.order="3" delay=".25" suit="cup" prices="10 20 30" with="CanvasGroup">
              <Image id="artwork" anchor="stretch" size="-20 -10" enabled="false"/>
              <Text id="name" style="cost" position="-290 430" text="斬る\n&quot;二度&quot;"/>
              <Row id="row">
                <Slot id="first" template="prefabs/mark"/>
                <Slot id="second" template="prefabs/mark" colour="#ff0000" name.text="other" on="false"/>
              </Row>
              <Group id="frame" anchor="stretch top" pivot="top" turn="90" scale=".5"/>
            </CardView>
            """.Replace("delay", "marks=\"first second\" delay"));

        var view = card.Get<CardView>()!;
        Assert.Equal(("card", new Vector2(720, 986)), (card.Name, card.Size));
        Assert.Equal(3, card.Get<Canvas>()!.Order);
        Assert.NotNull(card.Get<CanvasGroup>());
        Assert.Equal((0.25f, Suit.Cup), (view.Values.Item1, view.Values.Item2));
        Assert.Equal([10, 20, 30], view.Values.Item3);

        var (name, artwork, frame, row) = view.Parts;
        // The parts have to be filled in before OnCreate runs, as components use them there.
        Assert.Same(name, view.NameWhenCreated);
        // The element's own position wins over that of its style, while the font size still comes
        // from the style.
        Assert.Equal(("斬る\n\"二度\"", 98f, new Vector2(-290, 430)), (name.Text, name.FontSize, name.Object.AnchoredPosition));
        Assert.Equal("#dc8f3480", name.Colour.ToString());
        // On a stretched side, size is added to the parent's: 720 - 20 = 700 and 986 - 10 = 976.
        Assert.Equal((new Vector2(700, 976), false), (artwork!.Object.Size, artwork.Enabled));
        // Anchor and pivot both lie on the top edge, 986 / 2 = 493 above the card's middle.
        Assert.Equal((new Vector2(720, 100), new Vector2(0, 493), 90f, new Vector2(.5f)), (frame!.Size, frame.LocalPosition, frame.Turn, frame.Scale));

        // The list follows the order of the ids in the attribute. A part that is switched off is
        // in it all the same.
        Assert.Equal(["mark", "other"], view.Marks.Select(mark => mark.Name!.Text));
        Assert.Equal(["#dc8f34ff", "#ff0000ff"], view.Marks.Select(mark => mark.Colour.ToString()));
        Assert.Equal([true, false], view.Marks.Select(mark => mark.Object.IsActive));
        Assert.Same(row!.Object, view.Marks[0].Object.Parent);
    }

    [Theory]
    [InlineData("""<Nothing/>""", 1, "no component is called 'Nothing'")]
    [InlineData("""<MarkView colour="blurple"/>""", 1, "colour: 'blurple' is no colour")]
    [InlineData("<MarkView\n  size='a'/>", 2, "'a' is no size")]
    [InlineData("<MarkView>\n  <Text id='name'/>\n  <Text id='nmae'/>\n</MarkView>", 3, "MarkView has no part 'nmae'")]
    [InlineData("<MarkView>\n  <Text id='name'/>\n  <Text id='name'/>\n</MarkView>", 3, "MarkView has two parts 'name'")]
    [InlineData("<MarkView>\n  <Image id='name'/>\n</MarkView>", 2, "'name' has to be a Label, not a Image")]
    [InlineData("<CardView/>", 1, "CardView needs a part with the id 'name'")]
    [InlineData("<MarkView hue='red'/>", 1, "MarkView has no 'hue'")]
    [InlineData("<MarkView style='bold'/>", 1, "no style is called 'bold'")]
    [InlineData("<Group>\n<Slot template='a/b'/></Group>", 2, "there is no template a/b")]
    [InlineData("<Group>\n<Slot template='a/itself'/></Group>", 1, "a/itself would lie inside itself")]
    [InlineData("<Image sprite='pieces/gone'/>", 1, "there is no Sprite 'pieces/gone'")]
    [InlineData("<Group>\n  text</Group>", 2, "texts are written in attributes")]
    [InlineData("<Group>\n  <Group>\n</Group>", 3, "")]
    public void What_cannot_be_meant_is_told_with_its_line(string text, int line, string message)
    {
        var library = new WrittenLibrary { Missing = { "pieces/gone" } };
        library.Templates["a/itself"] = "<Slot template='a/itself'/>";
        Faults faults = [];
        // Some faults are gathered by the reader and others thrown. Both end up in the one list,
        // and the first is compared.
        try
        {
            library.Read(text, faults);
        }
        catch (WrittenException fault)
        {
            faults.Add(fault);
        }
        Assert.Contains(message, faults[0].Message);
        Assert.Equal(line, faults[0].Line);
    }

    [Fact]
    public void Records_maps_samples_and_contents_find_their_places()
    {
        var library = new WrittenLibrary();
        // The group with the id "content" takes in what is written inside a slot that uses this
        // template.
        library.Templates["a/panel"] = """<Image size="10"><Group id="content"/><Text id="title" text="panel"/></Image>""";
        // An entry without an id joins the list of its type, here Entries, or Steps when it lies
        // inside another entry. One with an id goes to the member of that name, so "best" is
        // missing from the list. The suits attribute pairs an enum value with a part's id.
        const string Card = """
            <CardView suits="Sword:sword Cup:cup" sample.delay="9">
              <PriceEntry text="cheap" price="1"><PriceEntry text="step"/></PriceEntry>
              <PriceEntry id="best" text="best"/>
              <PriceEntry text="dear" price="2"/>
              <Text id="name"/>
              <Image id="sword"/><Image id="cup"/>
              <Slot template="a/panel" title.text="prices"><Group name="inside"/></Slot>
              <Sample><Group name="only seen in a preview"/></Sample>
            </CardView>
            """;
        SceneObject card = library.Make(Card);
        var view = card.Get<CardView>()!;
        Assert.Equal(["cheap", "dear"], view.Entries.Select(entry => entry.Text));
        Assert.Equal(("best", "step"), (view.BestEntry!.Text, view.Entries[0].Steps[0].Text));
        Assert.Equal(("sword", "cup"), (view.Suits[Suit.Sword].Object.Name, view.Suits[Suit.Cup].Object.Name));
        Assert.Equal("content", card.Find("inside")!.Parent!.Name);
        Assert.Equal("prices", card.Find("title")!.Get<Label>()!.Text);
        // Without samples the delay keeps its default of 1, and the Sample element leaves nothing
        // behind.
        Assert.Equal((1f, null), (view.Values.Item1, card.Find("only seen in a preview")));
        // Make reads the text anew each time, so the setting works from the next call on.
        library.Samples = true;
        card = library.Make(Card);
        Assert.Equal(9f, card.Get<CardView>()!.Values.Item1);
        Assert.NotNull(card.Find("only seen in a preview"));
    }
}
