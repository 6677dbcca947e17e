/*
 * Raises the research of items in two ways: cards and potions step by step, for materials or
 * stones, and equipment with tickets. Both check the request, take the payment and then meet in
 * Advance, which adds the percent and reports the steps.
 */
namespace Server;

/// <param name="IncreaseWidth">The percent that one step adds.</param>
sealed record ResearchItemRow(float IncreaseWidth) : RecipeRow;

static class Research
{
    [Function(ApiName.ResearchItem)]
    static User.Info Study(Call call, ResearchItem.Request request)
    {
        uint item = request.item_id;
        DataClass kind = PackedId.ClassOf(item);
        ResearchItemRow step = call.Tables.Get<ResearchItemRow>(item);
        Refusal.Unless(kind is DataClass.Card or DataClass.Potion, "that is researched with tickets");
        // A card she does not have gives null here, which passes; only a card marked as attached
        // is refused.
        Refusal.Unless(call.Info.card_list!.GetValueOrDefault(item)?.is_attached != true, "that card is researched with its equipment");
        Refusal.Unless(request.num >= 1 && request.num <= Workshop.StepsLeft(call.Purse.Progress(item), step.IncreaseWidth), "so many steps are not left");

        if (request.use_drop_stone)
            call.Purse.SpendStones(Workshop.StonesToResearch(kind, step.Ranks(call.Tables), request.num));
        else
            call.Purse.Spend(step.Price(), request.num);
        // Percent and steps are passed separately: 3 steps with an IncreaseWidth of 5 add 15
        // percent but count as 3 for the missions.
        return Advance(call, item, request.num * step.IncreaseWidth, request.num);
    }

    [Function(ApiName.ResearchEquipment)]
    static User.Info UseTickets(Call call, ResearchEquipment.Request request)
    {
        uint item = request.item_id;
        EquipmentRow piece = call.Tables.Get<EquipmentRow>(item);
        Refusal.Unless(request.use_ticket_list is { Count: > 0 }, "no ticket is named");
        Refusal.Unless(!IsHeldByEvent(call, piece), "its event researches it");

        // Adds up the percent of all ticket kinds, so that research advances once and one report
        // is made: two tickets worth 10 and one worth 25 give 45 percent and 3 steps.
        int percent = 0;
        foreach ((uint id, int count) in request.use_ticket_list)
        {
            ResearchTicketRow ticket = call.Tables.Get<ResearchTicketRow>(id);
            Refusal.Unless(ticket.TargetRarity == PackedId.RarityOf(item), "that ticket is for another rarity");
            Refusal.Unless(count <= Workshop.StepsLeft(call.Purse.Progress(item), ticket.AdditionalValue), "so many tickets are not needed");
            call.Purse.Spend(id, count);
            percent += count * ticket.AdditionalValue;
        }
        return Advance(call, item, percent, request.use_ticket_list.Values.Sum());
    }

    static User.Info Advance(Call call, uint item, float percent, int steps)
    {
        call.Purse.Research(item, percent);
        call.Report(MissionType.Research, steps, item, (long)PackedId.ClassOf(item));
        return call.Changes;
    }

    /// <summary>
    /// A piece whose EventID has no row in the tables is not held. Otherwise the event's window,
    /// whether it is a gacha event, and the time decide.
    /// </summary>
    static bool IsHeldByEvent(Call call, EquipmentRow piece)
        => call.Tables.Find<EventRow>(piece.EventID) is { } row
            && Workshop.IsHeldByEvent(new TimeWindow(row.OpenAt, row.CloseAt), row.EventType == EventKind.Gacha, call.Now);
}
