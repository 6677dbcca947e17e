/*
 * Fills two lists for a signed-in visitor and hands both to the same local step, which turns the
 * wheel over the middle of the list and logs one frame per turn until the list is at its end. The
 * presents must be sent before the storage is opened, and the cards granted before the library is.
 */
using System.Numerics;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Protocol;
using Server;
using Tests;
using Card = Outgame.UI.Data.Card;

namespace Bench;

/// <summary>Lists of 500 things, rolled from end to end with the wheel: the present box with its rows, and a shelf of the library with its grid. Times are processor times.</summary>
sealed class ListMeasurement : Measurement
{
    const int Things = 500, NotchesPerFrame = 2;

    public override string Name => "list";

    public override void Run()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        visitor.ComeHome();
        visitor.Arrange(call =>
        {
            for (int i = 1; i <= Things; i++)
                call.SendPresent(PresentKind.Other, [new(PackedId.Giff, i)], "差し入れ");
        });
        visitor.Open(LayoutEnumerations.LeftStorage);
        Roll("list.rows", visitor.Find<WidgetItemBoxStorage>().ScrollView!);

        List<Card.Item> cards = [.. NetworkDataStorage.Table<Card>().Rows];
        visitor.Arrange(call => cards.ForEach(card => call.Purse.Grant(card.ID)));
        visitor.Open(LayoutEnumerations.FooterLibrary);
        visitor.Press("カード");
        var shelf = visitor.Find<ItemList<Card.Item>>();
        cards = [.. NetworkDataStorage.Table<Card>().Rows];
        // Cards repeat until there are 500 entries: with 200 cards, entry 200 is card 0 again.
        shelf.Fill(Enumerable.Range(0, Things).Select(at => cards[at % cards.Count]));
        Roll("list.grid", shelf.ScrollView!);

        void Roll(string name, ScrollView list)
        {
            // Not timed: the page's own first showing.
            for (int i = 0; i < Times(30); i++)
            {
                ShownGame.Step();
                game.Draw(finish: true);
            }
            var frames = new FrameLog(game);
            Vector2 middle = HeadlessDriver.Middle(list.Object);
            // The position falls towards 0 at the end of the list. The limit of 500 turns, 1000
            // notches, stops a list that does not get there; what is left is then printed as
            // missed. At a glance 5 turns do, and a missed bound is forgiven.
            for (int turns = 0; list.NormalizedPosition.Y > 0.001f && turns < Times(Things, 5); turns++)
            {
                Pointer.Turn(middle, -NotchesPerFrame);
                frames.Take(name);
            }
            frames.PrintLongest(name, 3);
            Print($"{name}.left", Math.Max(0, list.NormalizedPosition.Y), "of its length", atMost: 0.001);
            Print($"{name}.frame", Median(frames.Of(name).Select(frame => frame.Time)), "ms");
            Print($"{name}.longest", frames.Of(name).Max(frame => frame.Time), "ms", atMost: 50);
        }
    }
}
