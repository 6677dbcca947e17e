/*
 * Drives the strengthening screen without a display and compares three views of a slot: the
 * labels, the client's item and the server's booking. The constructor stocks a sword, a cape and
 * materials, so a test adds tickets where it needs them, sets the research percentage and opens
 * the screen, for the sword mostly through OpenWith. Tests then press by caption or object name
 * and read the result back through Slots and BookedSlots. A booked slot holds both an effect and a
 * draft effect, and the later tests turn on that difference: a draft is paid for before it is
 * decided on.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class StrengtheningTests : WorkshopTest
{
    const string Sword = "灯火の剣";

    public StrengtheningTests() => Give($"{Sword} 1, 白紙のケープ 1, 銀鈴石 9, 星屑鉱 9, 緞帳の金剛 9, Giff 30000");

    /// <summary>
    /// Looked up afresh at each use, like BookedSlots, so comparing the two after a press shows
    /// whether client and server agree.
    /// </summary>
    static Equipment.Slot[] Slots => ((Equipment.Item)Visitor.Item(Sword)).Slots;

    /// <summary>
    /// Read inside a server call, where equipment is keyed by the item's ID as uint; the sword must
    /// already be owned.
    /// </summary>
    User.Equipment.SlotList BookedSlots => Visitor.Ask(call => call.Info.equip_list![(uint)Visitor.Item(Sword).GetID()].slot_list!);

    static string NameOf(int effect) => Table<StrengthenEffect>().GetItem(effect)!.EffectName;

    void OpenWith(float progress)
    {
        Research(Sword, progress);
        Strengthen(Sword);
    }

    [Fact]
    public void Locked_slots_say_what_opens_them_and_nothing_can_be_paid()
    {
        // The ticket rules out an empty ticket list as the reason for the unusable button below.
        Give("SSR強化チケット 1");
        OpenWith(10);
        Assert.True(Visitor.Reads("研究値\n75％\nで解放"));
        Assert.False(IsUsable("strengthenGiffButton") || IsUsable("strengthenStoneButton"));
        Visitor.Press("ticketTab");
        Assert.False(IsUsable("strengthenTicketButton"));
    }

    [Fact]
    public void An_empty_slot_takes_its_effect_at_once_and_the_next_visit_offers_the_next_slot()
    {
        OpenWith(50);
        // The first pass fills slot 1 and the second slot 2. Going back and choosing the sword
        // again moves the selection on; without that the filled slot would stay selected, as its
        // changed caption shows.
        foreach (int slot in (int[])[1, 2])
        {
            Visitor.Press("素材で強化");
            Assert.True(Visitor.Reads($"スロット{slot}に付与されました！"));
            Assert.Equal(NameOf(Slots[slot - 1].EffectID), Visitor.Text("effect"));
            Visitor.Press("OK");
            Assert.True(Visitor.Reads("素材で縫いなおす"));
            Visitor.Press("もどる");
            Visitor.Press(Sword);
        }
        Assert.Equal((Slots[0].EffectID, Slots[1].EffectID), (BookedSlots.slot1!.effect, BookedSlots.slot2!.effect));
        Visitor.Hold("slot2", 0.5);
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenCommonItemDetail));
    }

    [Theory]
    [InlineData("縫いかえる", true)]
    [InlineData("いまのまま", false)]
    [InlineData("close", false)]
    public void For_a_filled_slot_she_decides(string answer, bool isChanged)
    {
        Research(Sword, 50);
        // Booked before the screen opens, so that the old effect is a known one, 1, when the
        // dialog names it.
        Visitor.Arrange(call => call.Info.equip_list![(uint)Visitor.Item(Sword).GetID()].slot_list!.slot1!.effect = 1);
        Strengthen(Sword);
        Visitor.Press("slot1");
        Visitor.Press("素材で縫いなおす");
        // Read while the dialog is open, because either answer resets the draft to 0.
        int draft = BookedSlots.slot1!.draft_effect;
        Assert.Equal((NameOf(1), NameOf(draft)), (Visitor.Text("current"), Visitor.Text("drafted")));
        // A press beside the dialog must not count as an answer: the next press still has to find
        // its button.
        Visitor.PressBeside();

        Visitor.Press(answer);
        Assert.Equal(isChanged, Visitor.Reads("スロット1に付与されました！"));
        // Accepting moves the draft into the effect, declining leaves 1. The empty slot 2 stays at
        // 0 either way.
        Assert.Equal((isChanged ? draft : 1, 0, 0), (BookedSlots.slot1!.effect, BookedSlots.slot1!.draft_effect, BookedSlots.slot2!.effect));
        Assert.Equal(BookedSlots.slot1!.effect, Slots[0].EffectID);
    }

    [Fact]
    public void The_last_ticket_leaves_the_list_and_one_of_another_rarity_never_stood_in_it()
    {
        Give("SSR強化チケット 1, R強化チケット 1");
        OpenWith(25);
        Visitor.Press("ticketTab");
        Assert.Null(CellOf("R強化チケット"));
        Visitor.Press("チケットで強化");
        Visitor.Press("OK");
        Assert.True(Visitor.Reads("強化チケットがありません"));
        Assert.False(IsUsable("strengthenTicketButton"));
    }

    [Fact]
    public void A_ticket_for_any_rarity_comes_last_and_stays_chosen()
    {
        Give("万能強化チケット 2, R強化チケット 1");
        Research("白紙のケープ", 25);
        Strengthen("白紙のケープ");
        Visitor.Press("ticketTab");
        Assert.Equal("R強化チケット", Visitor.Find<StrengthenTicketList>().Get()!.Name);
        // The ticket is chosen once and used twice, so 2 go down to 0. Had the choice jumped back
        // to the first row, the R ticket would have been spent.
        foreach (string press in (string[])["万能強化チケット", "チケットで強化", "OK", "チケットで縫いなおす"])
            Visitor.Press(press);
        Assert.Equal((0, 1), (Booked("万能強化チケット"), Booked("R強化チケット")));
    }

    [Fact]
    public void A_draft_whose_decision_was_lost_is_hers_at_the_next_login()
    {
        OpenWith(25);
        Server.Fail(ApiName.ChangeEquipmentEffect, Fault.LostBeforeBooking);
        Visitor.Press("素材で強化");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK));
        Visitor.Press("OK");
        Visitor.GoIn(showsBonus: false);
        // The effect is there after the login, and one 星屑鉱 is gone from 9, so the draft was paid
        // for just once.
        Assert.Equal((true, 8), (Slots[0].EffectID > 0, Booked("星屑鉱")));
    }

    [Fact]
    public void A_draft_whose_decision_was_refused_is_not_overwritten_unasked()
    {
        OpenWith(25);
        Server.Refuse(ApiName.ChangeEquipmentEffect, ApiErrorCode.TryAgain);
        Visitor.Press("素材で強化");
        Visitor.Press("OK");
        int first = BookedSlots.slot1!.draft_effect;
        Visitor.Press("素材で強化");
        // The refused draft now stands as the current effect, so a second payment leads to a
        // question and not to a silent replacement.
        Assert.Equal(NameOf(first), Visitor.Text("current"));
    }
}
