using System.Numerics;

namespace Host.Tests.Templates;

public sealed class TemplateTests
{
    [Fact]
    public void A_card_is_made_with_its_parts_values_and_marks()
    {
        var library = new WrittenLibrary("""
            <Styles>
              <Colour name="gold" value="#dc8f34"/>
              <Style name="large" fontSize="98"/>
              <Style name="cost" style="large" colour="gold .5" position="-300 430"/>
            </Styles>
            """);
        library.Templates["prefabs/mark"] = """<MarkView size="40" colour="gold"><Text id="name" text="mark"/></MarkView>""";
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
        Assert.Same(name, view.NameWhenCreated);
        Assert.Equal(("斬る\n\"二度\"", 98f, new Vector2(-290, 430)), (name.Text, name.FontSize, name.Object.AnchoredPosition));
        Assert.Equal("#dc8f3480", name.Colour.ToString());
        Assert.Equal((new Vector2(700, 976), false), (artwork!.Object.Size, artwork.Enabled));
        Assert.Equal((new Vector2(720, 100), new Vector2(0, 493), 90f, new Vector2(.5f)), (frame!.Size, frame.LocalPosition, frame.Turn, frame.Scale));

        Assert.Equal(["mark", "other"], view.Marks.Select(mark => mark.Name!.Text));
        Assert.Equal(["#dc8f34ff", "#ff0000ff"], view.Marks.Select(mark => mark.Colour.ToString()));
        Assert.Equal([true, false], view.Marks.Select(mark => mark.Object.IsActive));
        Assert.Same(row!.Object, view.Marks[0].Object.Parent);
    }
}
