/*
 * Raises the research of cards, potions and equipment and hands out what that brings. Research
 * checks the request, caps the new progress, stores it with SetProgress and, for equipment, goes
 * through PassMilestones, whose gifts return to Grant. TakeEquipment sets up a new piece and
 * passes its milestone at 0. The progress lives in the lists of Info, and CountResearch derives
 * the profile's totals from them.
 */
namespace Server;

partial class Purse
{
    public const float Researched = Workshop.Researched;

    /// <summary>
    /// PassMilestones turns the ids 101 to 103 into slots 1 to 3 by their distance from the first,
    /// so they must stay in one unbroken row.
    /// </summary>
    const int lockedSlot = -1, firstSlotAchievement = 101, lastSlotAchievement = 103;

    /// <summary>The research of a card, a potion or a piece of equipment, in percent.</summary>
    public float Progress(long item) => PackedId.ClassOf(item) switch
    {
        DataClass.Card => Info.card_list!.GetValueOrDefault((uint)item)?.progress,
        DataClass.Potion => Info.potion_list!.GetValueOrDefault((uint)item)?.progress,
        DataClass.Equipment => Info.equip_list!.GetValueOrDefault((uint)item)?.progress,
        _ => null,
    } ?? 0;

    /// <summary>Takes the research of something that she owns further, and gives what the milestones of equipment promise.</summary>
    /// <param name="ticketsForTheRest">What goes beyond the end comes back as research tickets of the item's rarity, rounded up.</param>
    public Granted Research(long item, float percent, bool ticketsForTheRest = false)
    {
        Refusal.Unless(PackedId.ClassOf(item) is DataClass.Card or DataClass.Potion or DataClass.Equipment && Owns(item), $"she has no {item} to research");
        Refusal.Unless(percent > 0 && float.IsFinite(percent), "an amount below one");

        float before = Progress(item), sum = Workshop.Raised(before, percent), after = Math.Min(sum, Researched);
        // Without a rise nothing is stored, so a finished item keeps its research_end_time.
        if (after > before)
            SetProgress((uint)item, after);
        if (PackedId.ClassOf(item) == DataClass.Equipment)
            PassMilestones((int)item, before, after);
        // Tickets has already granted what it returns, so callers may show these lots but must not
        // grant them again.
        Lot[] tickets = ticketsForTheRest && sum > after ? Tickets(PackedId.RarityOf(item), sum - after) : [];
        return new Granted(false, before, after - before, tickets) { ProgressBeyond = sum - after };
    }

    /// <param name="number">1 to 3. A locked slot has the effect -1, an open and empty one 0.</param>
    public static User.Equipment.Slot SlotOf(User.Equipment piece, int number) => number switch
    {
        1 => piece.slot_list!.slot1!,
        2 => piece.slot_list!.slot2!,
        3 => piece.slot_list!.slot3!,
        _ => throw new Refusal($"there is no slot {number}"),
    };

    /// <summary>
    /// Chooses the list by where the id is found. An item in none of the three makes the indexer of
    /// equip_list throw, so its entry must exist beforehand.
    /// </summary>
    void SetProgress(uint item, float progress)
    {
        long endedAt = progress >= Researched ? call.Now : 0;
        if (Info.card_list!.TryGetValue(item, out User.Card? card))
            (card.progress, card.research_end_time) = (progress, endedAt);
        else if (Info.potion_list!.TryGetValue(item, out User.Potion? potion))
            (potion.progress, potion.research_end_time) = (progress, endedAt);
        else
            (Info.equip_list![item].progress, Info.equip_list[item].research_end_time) = (progress, endedAt);
    }

    /// <summary>
    /// The piece must be in the list before PassMilestones looks for its slots. Starting from -1
    /// makes the milestone at 0 count, since -1 &lt; 0 &lt;= 0; a later Research starts at 0 and
    /// does not repeat it.
    /// </summary>
    void TakeEquipment(int item)
    {
        Info.equip_list![(uint)item] = new User.Equipment
        {
            acquisition_time = call.Now,
            slot_list = new() { slot1 = new() { effect = lockedSlot }, slot2 = new() { effect = lockedSlot }, slot3 = new() { effect = lockedSlot } },
        };
        TakeIfLacking(call.Tables.Get<EquipmentRow>(item).AttachedCardId);
        PassMilestones(item, -1, 0);
    }

    /// <summary>Slots and currencies are booked here. What a milestone does to the piece itself or to its card follows from the progress alone.</summary>
    void PassMilestones(int item, float before, float after)
    {
        if (call.Tables.Find<ResearchEquipmentRow>(item) is not { } row)
            return;
        (int At, int ID)[] milestones = [(0, row.AchievementID0), (25, row.AchievementID25), (50, row.AchievementID50), (75, row.AchievementID75),
            (100, row.AchievementID100)];
        // Open below and closed above: going from 20 to 50 passes 25 and 50, and the next step
        // from 50 begins with 75.
        foreach ((_, int id) in milestones.Where(milestone => before < milestone.At && milestone.At <= after))
        {
            // Only a locked slot is set to 0, so an effect already placed in one is kept.
            if (id is >= firstSlotAchievement and <= lastSlotAchievement
                && SlotOf(Info.equip_list![(uint)item], id - firstSlotAchievement + 1) is { effect: lockedSlot } slot)
                slot.effect = 0;
            if (call.Tables.Find<ResearchAchievementRow>(id) is { Num: > 0 } gift && call.Tables.HasItem(gift.GrantID))
                Grant(gift.GrantID, gift.Num);
        }
    }

    Lot[] Tickets(DataRarity rarity, float percent)
    {
        if (call.Tables.All<ResearchTicketRow>().Where(row => row.TargetRarity == rarity && row.AdditionalValue > 0)
            .MinBy(row => row.AdditionalValue) is not { } ticket)
            return [];
        // With 12 percent to turn into tickets of 5 each, 2.4 is rounded up to 3.
        Lot[] tickets = [new Lot(ticket.ID, (int)MathF.Ceiling(percent / ticket.AdditionalValue))];
        Grant(tickets);
        return tickets;
    }

    /// <summary>
    /// Counts anew from the lists, so code that changes progress need not keep the totals in step.
    /// </summary>
    [Afterwards]
    static void CountResearch(Call call)
    {
        User.Profile.Details.Item counts = call.Player.Details.item!;
        counts.card_researched_count = call.Info.card_list!.Values.Count(card => card.progress >= Researched);
        counts.potion_researched_count = call.Info.potion_list!.Values.Count(potion => potion.progress >= Researched);
        counts.equip_researched_count = call.Info.equip_list!.Values.Count(piece => piece.progress >= Researched);
    }
}
