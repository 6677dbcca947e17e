/*
 * Plays the rehearsal scene through pointer and button, and reads the outcome from the labels on
 * screen. The constructor makes the scene from its template and waits until it stands, so each
 * test begins with cards in hand. Hand and Text look things up anew at each call, which lets the
 * waiting conditions see changes.
 */
using System.Numerics;
using Teka.Theatre;

namespace Tests.Theatre;

/// <summary>The fight that is only acted, played by hand.</summary>
public sealed class RehearsalTests
{
    readonly HeadlessDriver driver = HeadlessDriver.Start(seed: 3);

    public RehearsalTests()
    {
        driver.Leaps = false;
        Rehearsal rehearsal = Assets.Load<Template>("battle", "rehearsal")!.Make<Rehearsal>()!;
        Assert.True(driver.Until(() => rehearsal.Stands, atMost: 2));
    }

    [Fact]
    public void A_card_is_thrown_at_a_foe_and_the_next_turn_brings_a_new_hand()
    {
        PaperCard slash = Hand[0];
        Assert.Equal(5, Hand.Count);
        Assert.Equal("34/34", Text("slime", "lifeText"));

        driver.Drag(slash.Object, driver.Find("slime")!.Position + new Vector2(0, 120));
        Assert.True(driver.Until(() => Text("slime", "lifeText") == "32/34", atMost: 2));
        // The throw costs one of three energy and one of five cards.
        Assert.Equal(("2/3", 4), (Text("battle", "energyText"), Hand.Count));

        driver.Play(1.5);
        driver.Press("endTurn");
        Assert.True(driver.Until(() => Text("battle", "energyText") == "3/3" && Hand.Count == 5, atMost: 6));
        Assert.NotEqual("72/80", Text("heroine", "lifeText"));
    }

    [Fact]
    public void A_card_that_is_dropped_over_the_hand_goes_back()
    {
        PaperCard card = Hand[0];
        Vector2 home = card.Object.Position;
        driver.Drag(card.Object, new(200, -300));
        driver.Play(1);
        Assert.Equal(5, Hand.Count);
        // A small distance is allowed, so the card needn't land on the exact spot.
        Assert.InRange(Vector2.Distance(home, card.Object.Position), 0, 3);
    }

    /// <summary>
    /// Sorted by where a card belongs and not by where it is, so the order holds while cards are
    /// moving. Inactive and face-down cards don't count.
    /// </summary>
    List<PaperCard> Hand => [.. driver.Find("table")!.GetAll<PaperCard>().Where(card => card.Object.IsActive && card.ShowsFront).OrderBy(card => card.Home.At.X)];

    string Text(string on, string label) => (driver.Find(on) ?? driver.Find("rehearsal"))!.Find(label)!.Get<Label>()!.Text;
}
