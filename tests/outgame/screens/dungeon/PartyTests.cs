/*
 * Packs cards, potions and equipment for a dungeon run by pressing the screens' own buttons, and
 * checks what is shown and what is kept. The constructor arranges her account and opens the
 * preparation, so a test begins there. Some tests pick from the box and take pieces out of the
 * chosen places; others write the decks straight into the shared record behind Packed. A choice
 * made on a packing screen reaches that record when ok is pressed, and the start of the run reads
 * its price from it.
 */
using Outgame.UI.Widget;
using Protocol;

namespace Tests.Screens;

/// <summary>Packing for a run. She has 3,000 Giff, 100 stones, three places for cards, and one pot of the plainest ink.</summary>
public sealed class PartyTests : HomeTest
{
    const string Match = "マッチ一本", Kick = "とび蹴り", Mana = "マナ薬", Cape = "白紙のケープ";

    /// <summary>
    /// Two cards are granted and researched to 100, while スピニング is granted without research and so
    /// stays out of the box. Choose comes last, so that the preparation opens on the account as
    /// arranged here.
    /// </summary>
    public PartyTests()
    {
        Visitor.Arrange(call =>
        {
            foreach (int item in new[] { Match, Kick, Mana, "糸をひく蜘蛛" }.Select(Id))
            {
                call.Purse.Grant(item);
                call.Purse.Research(item, 100);
            }
            call.Purse.Grant(Id("スピニング"));
            call.Purse.Grant(Id(Cape));
            call.Purse.Grant(Id("ヨハネスブルー"));
            call.Player.Profile.user_level = 6;
        });
        Choose();
    }

    static PScreenDungeonPrepare Packed => UIManager.Instance.Record<PScreenDungeonPrepare>();

    [Fact]
    public void She_packs_what_is_researched_and_hers_and_pays_in_stones_what_she_has_no_ink_for()
    {
        Visitor.Press("cardButton");
        Assert.True(Visitor.Reads("カード持ち込み編成") && Visitor.Reads("ランク10で"));
        // The names are sorted before they are compared, so this says nothing about the order on
        // the screen: by ordinal value マ stands after と, hence Match first when descending.
        Assert.Equal([Match, Kick], Visitor.Find<WidgetItemBoxDungeonPrepare>().Cells.Select(cell => cell.Item!.Name).OrderDescending(StringComparer.Ordinal));

        Pick(Match);
        Assert.True(Visitor.Reads("素材不足"));
        Pick(Kick);
        // With the materials short, ok is refused and the packing screen stays open.
        Visitor.Press("ok");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenDungeonParty), "she left with a bill that she cannot pay");

        Visitor.Press(Place(1).Object.GetAll<Button>().Last(button => button.Object.Name == "changePrice").Object);
        // With Kick switched to stones the bill splits: 100 Giff remain for Match and 5 stones are
        // asked for Kick.
        Assert.Equal(("100", "5"), (Visitor.Text("goldCost"), Visitor.Text("stoneCost")));
        // Pressing a filled place takes its card out. Match goes and its 100 Giff with it, so the
        // bill drops to 0 Giff and 5 stones, which she can pay.
        Visitor.Press(Place(0).Object);
        Visitor.Press("ok");
        Assert.Equal([new Brought(Id(Kick), InStones: true)], Packed.CardDeck);
        Assert.Equal(("1/3", "0", "5"), (Visitor.Text("cardSize"), Visitor.Text("goldCost"), Visitor.Text("stoneCost")));
    }

    [Fact]
    public void Going_back_keeps_what_was_packed_before()
    {
        Visitor.Press("equipmentButton");
        Pick(Cape);
        Visitor.Press("buttonEffectList");
        Assert.True(Visitor.Reads(Visitor.Item(Cape).GetDescription()!));
        Visitor.Press("閉じる");
        // Leaving by return instead of ok drops the pick, so the deck is as empty as it was
        // before.
        Visitor.Press("return");
        Assert.Empty(Packed.EquipmentDeck);
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenDungeonPrepare));
    }

    [Fact]
    public void A_sewn_on_effect_tells_what_it_does_and_leaves_its_piece_where_it_is()
    {
        StrengthenEffect.Item effect = Table<StrengthenEffect>().Rows.First();
        ((Equipment.Item)Visitor.Item(Cape)).Slots[0].EffectID = effect.ID;
        Visitor.Press("equipmentButton");
        // The slot lies inside a cell that itself reacts to a press. Asking from the box must not
        // pack the cape, and asking from its place must not take it out; the checks of place 1
        // around the two calls tell both.
        AskAboutEffect(Visitor.Find<WidgetItemBoxDungeonPrepare>().Cells.First(cell => cell.Item!.Name == Cape).Object);
        Assert.Null(Place(1).Item!.Item);
        Pick(Cape);
        AskAboutEffect(Place(1).Object);
        Assert.Equal(Cape, Place(1).Item!.Item?.Name);

        void AskAboutEffect(SceneObject cell)
        {
            // The press goes to the slot's own object and not to the cell. The window is closed
            // again so that the next press meets the packing screen.
            Visitor.Press(cell.GetBelow<ItemFace>()!.UpgradeSlots[0].Object);
            Assert.True(Visitor.Reads(effect.EffectName));
            Visitor.Press("closeButtonObject");
        }
    }

    [Fact]
    public void The_last_luggage_is_packed_again_without_what_she_lacks_or_cannot_pay()
    {
        // One entry of each sort: Match is researched and payable, スピニング lacks its research, and
        // Kick was saved with a price in stones, which is not taken up again. The sword is not
        // among the things granted above, but the cape is.
        Packed.CardDeck = [new(Id(Match)), new(Id("スピニング")), new(Id(Kick), InStones: true)];
        Packed.PotionDeck = [new(Id(Mana))];
        Packed.EquipmentDeck = [new(Id("灯火の剣")), new(Id(Cape))];
        // The layout is saved first and the preparation then opened anew, so the decks checked
        // below are what that opening filled in, not what was set by hand.
        Packed.SaveItemsLayout();
        Visitor.Press("cardButton");
        Choose();

        Assert.True(Visitor.Reads("素材・Giffの不足"));
        Assert.Equal([[Id(Match)], [], [Id(Cape)]], new[] { DataClass.Card, DataClass.Potion, DataClass.Equipment }.Select(kind => Packed.DeckOf(kind).Select(item => item.ID)));
    }

    [Fact]
    public void A_card_stays_at_home_with_the_piece_that_it_hangs_on_and_the_others_are_paid_as_before()
    {
        const string Wings = "不死鳥の羽剣", Dance = "不死鳥の舞";
        Visitor.Arrange(call =>
        {
            call.Purse.Grant(Id(Wings));
            // The dance is researched but not granted. She has the card through the sword alone,
            // which is why it must go when the sword does.
            call.Purse.Research(Id(Dance), 100);
        });
        Packed.EquipmentDeck = [new(Id(Wings))];
        Packed.CardDeck = [new(Id(Dance)), new(Id(Match)), new(Id(Kick), InStones: true)];
        Visitor.Press("equipmentButton");
        Visitor.Press(Place(0).Object);
        // Taking the sword out changes the card deck once ok is pressed. Match and Kick keep their
        // places in the order and their own way of being paid.
        Visitor.Press("ok");
        Assert.Equal([new Brought(Id(Match)), new Brought(Id(Kick), InStones: true)], Packed.CardDeck);
    }

    [Fact]
    public void Stones_are_asked_for_before_the_start_and_only_then_taken()
    {
        Packed.CardDeck = [new(Id(Kick), InStones: true)];
        Visitor.Press("OKButton");
        Assert.True(Visitor.Reads("雫石を<color=accent>5個</color>"));
        Visitor.Press("やめる");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenDungeonPrepare) && !Visitor.IsOpen(ScreenEnumerations.ScreenDungeonResourceConfirm));

        Visitor.Press("OKButton");
        // Both numbers are read before the start: the plate belongs to the question, and the purse
        // must be counted while the stones are still in it.
        int shown = Visitor.Find<WidgetGachaPurchasePlate>().GetDifference, before = Visitor.Ask(call => call.Purse.Stones);
        Visitor.Press("startButton");
        Assert.True(Visitor.Driver.Until(() => DungeonSession.Instance.Status == DungeonSession.DungeonStatus.Started));
        // The price that was shown and the stones that left the purse are compared separately with
        // 5, so a wrong plate and a wrong booking both show.
        Assert.Equal((5, 5), (shown, before - Visitor.Ask(call => call.Purse.Stones)));
    }

    [Fact]
    public void A_filter_holds_at_once_and_marks_its_button_until_it_is_reset()
    {
        Visitor.Press("cardButton");
        Visitor.Press("sort");
        Assert.False(Visitor.Reads("研究率順") || Visitor.Reads("SSR") || Visitor.Reads("オストレル"));
        // Neither of the two cards in the box is an assist, so the filter leaves nothing and the
        // empty box has to say why.
        Visitor.Press("アシスト");
        Visitor.Press("okButton");
        Assert.True(Visitor.Reads("この絞り込みに合うものはありません") && Visitor.Reads("!"));

        Visitor.Press("sort");
        Visitor.Press("allResetButton");
        // The reset takes hold with ok, like the filter itself; then both cards are back.
        Visitor.Press("okButton");
        Assert.Equal(2, Visitor.Find<WidgetItemBoxDungeonPrepare>().Cells.Count);
    }

    void Choose()
    {
        // The dungeon has to be chosen before its layout opens, since the preparation is made for
        // the chosen one.
        DungeonRoad.Choose(Table<Dungeon>().GetItem("c1-e1-1")!.ID);
        Visitor.Open(LayoutEnumerations.FooterDungeonPrepare);
    }

    /// <summary>
    /// Needs an open packing screen and throws if the box does not list the name, so a missing item
    /// fails here and not at a later check.
    /// </summary>
    void Pick(string name) => Visitor.Press(Visitor.Find<WidgetItemBoxDungeonPrepare>().Cells.First(cell => cell.Item!.Name == name).Object);

    /// <summary>
    /// Places count from 0. A place without a piece is still a cell, with nothing in its slot.
    /// </summary>
    PWidgetItemBoxItem<BringSlot> Place(int place) => Visitor.Find<WidgetItemBoxDungeonChosen>().Cells[place];

    static int Id(string name) => Visitor.Item(name).GetID();
}
