/*
 * Sends a player's workshop requests to a test server: researching items and equipment,
 * strengthening slots and deciding on drafted effects. xUnit builds the class anew for each case,
 * so the constructor's gifts are granted before the test's own steps. Requests go through
 * Player.IsRefused or Player.Call, while Player.Do works on the purse directly to bring a piece to
 * the progress a test needs. The last two tests check the arithmetic of Workshop without a
 * request.
 */
namespace Tests.Backends;

public sealed class WorkshopTests : BackendTest
{
    const string Match = "マッチ一本", Cape = "白紙のケープ";

    public WorkshopTests()
    {
        Give(1, Match, Cape, "燃える剣");
        Give(20, "ヨハネスブルー", "鉄晶石", "銅鑼石", "R研究チケット", "SR研究チケット", "R強化チケット", "SR強化チケット");
    }

    void Give(int count, params string[] items) => Array.ForEach(items, item => Player.Give(Id(item), count));

    uint Id(string name) => (uint)Server.Id(name);

    /// <summary>
    /// Zero, negative and huge counts stand beside a wrong target: the cape is equipment, which
    /// ResearchEquipment takes, and マナ薬 is not among the constructor's gifts.
    /// </summary>
    [Theory]
    [InlineData(Match, 0, false)]
    [InlineData(Match, -1, true)]
    [InlineData(Match, 5, false)]
    [InlineData(Match, int.MaxValue, true)]
    [InlineData(Match, 3, true)]
    [InlineData("燃える剣", 1, false)]
    [InlineData("マナ薬", 1, true)]
    [InlineData(Cape, 1, false)]
    public void Steps_that_she_cannot_have_are_refused(string item, int steps, bool inStones)
        => Player.IsRefused(ApiName.ResearchItem, new ResearchItem.Request { item_id = Id(item), num = steps, use_drop_stone = inStones });

    /// <summary>
    /// She was given 20 of each ticket, so the 11 are not refused for want of tickets. One R研究チケット
    /// for the cape is accepted in the event test below, so each row differs from a good request in
    /// its piece, ticket or count.
    /// </summary>
    [Theory]
    [InlineData(Cape, "SR研究チケット", 1)]
    [InlineData(Cape, "R強化チケット", 1)]
    [InlineData(Cape, "R研究チケット", 11)]
    [InlineData(Cape, "R研究チケット", -1)]
    [InlineData("稽古の木剣", "R研究チケット", 1)]
    [InlineData("燃える剣", "R研究チケット", 1)]
    public void Tickets_that_do_not_fit_are_refused(string item, string ticket, int count)
        => Player.IsRefused(ApiName.ResearchEquipment, new ResearchEquipment.Request { item_id = Id(item), use_ticket_list = new() { [Id(ticket)] = count } });

    [Theory]
    [InlineData(2, null, false)]
    [InlineData(0, null, false)]
    [InlineData(1, "SR強化チケット", false)]
    [InlineData(1, "R研究チケット", false)]
    [InlineData(1, "R強化チケット", true)]
    public void A_strengthening_needs_an_open_slot_and_one_fitting_payment(int slot, string? ticket, bool inStones)
    {
        // Full research comes first, so that slot 1 is open and its rows fail by their payment.
        // The last row offers a ticket and stones together; the same ticket alone is accepted in
        // the next test.
        Player.Do(call => call.Purse.Research(Id(Cape), 100));
        Player.IsRefused(ApiName.UpgradeEquipment,
            new UpgradeEquipment.Request { item_id = Id(Cape), slot_number = slot, ticket_id = ticket == null ? null : Server.Id(ticket), use_drop_stone = inStones });
    }

    [Fact]
    public void A_draft_is_never_what_she_has_and_is_decided_once_and_missions_count_it()
    {
        Player.Do(call => call.Purse.Research(Id(Cape), 25));
        var decision = new ChangeEquipmentEffect.Request { item_id = Id(Cape), slot_number = 1, do_change = true };
        // Each round uses up one of the 20 tickets from the constructor, so more rounds would need
        // a larger gift. One round alone might miss a draft that repeats the current effect now
        // and then.
        for (int times = 0; times < 20; times++)
        {
            var request = new UpgradeEquipment.Request { item_id = Id(Cape), slot_number = 1, ticket_id = Server.Id("R強化チケット") };
            User.Equipment.Slot slot = Player.Call<User.Info>(ApiName.UpgradeEquipment, request).equip_list![Id(Cape)].slot_list!.slot1!;
            Assert.NotEqual(slot.effect, slot.draft_effect);
            Player.Call(ApiName.ChangeEquipmentEffect, decision);
        }
        // The last round has already decided its draft, so the same decision finds nothing left to
        // decide.
        Player.IsRefused(ApiName.ChangeEquipmentEffect, decision);
        Player.Call(ApiName.ResearchItem, new ResearchItem.Request { item_id = Id(Match) });
        foreach (MissionType type in (MissionType[])[MissionType.Research, MissionType.Strengthen])
        {
            // The lowest goal of each type is picked, so that one researched step and twenty
            // strengthenings can be enough to claim the reward.
            int mission = Server.Tables.All<MissionRow>().Where(row => row.TypeID == type).MinBy(row => row.Goal)!.ID;
            Player.Call(ApiName.GetMissionReward, new GetMissionReward.Request { mission_id = mission });
        }
    }

    [Fact]
    public void Research_opens_every_slot_of_every_piece_and_no_more()
    {
        foreach (EquipmentRow piece in Server.Tables.All<EquipmentRow>())
        {
            Player.Give(piece.ID);
            Player.Do(call => call.Purse.Research(piece.ID, 100));
            // An opened slot without an effect reads 0 and a closed one -1, so counting zeros
            // among slots 1 to 3 also catches a slot opened beyond SlotNum.
            Assert.Equal(piece.SlotNum, Enumerable.Range(1, 3).Count(number => Purse.SlotOf(Player.Info.equip_list![(uint)piece.ID], number).effect == 0));
        }
    }

    /// <summary>
    /// Type 1 still holds its prize 6 days after closing and has let go by 8; type 2 holds it while
    /// open and has let go a day after closing.
    /// </summary>
    [Theory]
    [InlineData(1, 6, true)]
    [InlineData(1, 8, false)]
    [InlineData(2, -1, true)]
    [InlineData(2, 1, false)]
    public void An_events_prize_takes_no_tickets_while_the_event_holds_it(int eventType, int daysSinceClose, bool isHeld)
    {
        var request = new ResearchEquipment.Request { item_id = Id(Cape), use_ticket_list = new() { [Id("R研究チケット")] = 1 } };
        // A negative number of days puts the closing ahead: -1 gives a time one day from now.
        long closeAt = Server.Now - (long)TimeSpan.FromDays(daysSinceClose).TotalMilliseconds;
        Server.Replace("Equipment", new { ID = request.item_id, SlotNum = 1, EventID = 7 });
        Server.Replace("Event", new { ID = 7, EventType = eventType, OpenAt = 1, CloseAt = closeAt });
        if (isHeld)
            Player.IsRefused(ApiName.ResearchEquipment, request);
        else
            Player.Call(ApiName.ResearchEquipment, request);
    }

    /// <summary>
    /// A part of a step counts as a whole one: from 90, a width of 25 needs 1. A width of 0 answers
    /// 0 instead of dividing by it, and 0.1, which a float cannot hold exactly, must still give
    /// 1000.
    /// </summary>
    [Theory]
    [InlineData(37.5f, 12.5f, 5)]
    [InlineData(90, 25, 1)]
    [InlineData(0, 0.1f, 1000)]
    [InlineData(100, 25, 0)]
    [InlineData(0, 0, 0)]
    public void The_steps_that_are_left_just_reach_the_end(float progress, float width, int steps) => Assert.Equal(steps, Workshop.StepsLeft(progress, width));

    // The recipes that are shipped all cost the least.
    [Theory]
    [InlineData(16, 10, 64, 50, 64)]
    [InlineData(21, 0, 50, 50, 50)]
    [InlineData(150, 0, 240, 180, 200)]
    public void Dear_recipes_cost_more_stones(int second, int third, int card, int potion, int strengthening)
    {
        (int, int)[] recipe = [(2, second), (3, third)];
        // Research is priced for two steps, hence the doubled expectation: the first row wants 128
        // and 100 stones. Strengthening takes no step count and stays at 64.
        Assert.Equal((2 * card, 2 * potion, strengthening),
            (Workshop.StonesToResearch(DataClass.Card, recipe, 2), Workshop.StonesToResearch(DataClass.Potion, recipe, 2), Workshop.StonesToStrengthen(recipe)));
    }
}
