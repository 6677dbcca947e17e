/*
 * Strengthens the slots of a piece of equipment in two calls. Draw takes payment and leaves a
 * random effect in the slot as draft_effect; Decide moves it to effect or discards it. The draft
 * is kept with the player's equipment between the calls, and 0 stands for none in both fields.
 * Drafts left undecided are settled by Settle, before the next draw on the same piece or through
 * SettleDrafts.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

sealed record EquipmentStrengthenRow(int ID, int StrengthenTableID);

sealed record StrengthenTicketRow(int ID, DataRarity TargetRarity);

sealed record StrengthenTableRow : RecipeRow
{
    /// <summary>Among them EffectID1 to EffectID20.</summary>
    [JsonExtensionData] public Dictionary<string, JsonElement> Others { get; set; } = [];

    /// <summary>
    /// Columns without a property of their own land in Others, and those whose names start with
    /// EffectID are read here. Cells that are not numbers, and numbers of 0 or less, are skipped.
    /// </summary>
    public IEnumerable<int> Effects() => Others
        .Where(cell => cell.Key.StartsWith("EffectID", StringComparison.Ordinal) && cell.Value.ValueKind == JsonValueKind.Number)
        .Select(cell => cell.Value.GetInt32()).Where(effect => effect > 0);
}

/// <summary>One call pays and draws an effect, the draft; a second takes it or drops it.</summary>
static class Strengthening
{
    [Function(ApiName.UpgradeEquipment)]
    static User.Info Draw(Call call, UpgradeEquipment.Request request)
    {
        User.Equipment.Slot slot = OpenSlot(call, request.item_id, request.slot_number);
        StrengthenTableRow table = call.Tables.Get<StrengthenTableRow>(call.Tables.Get<EquipmentStrengthenRow>(request.item_id).StrengthenTableID);
        Pay(call, request, table);
        // Must come before the draw: if the slot is empty with an old draft of 7, it now holds 7,
        // and 7 is then left out of the choice below.
        Settle(call.Info.equip_list![request.item_id]);

        // Nobody pays to be offered what she has.
        int[] effects = [.. table.Effects()], others = [.. effects.Where(effect => effect != slot.effect)];
        Refusal.Unless(effects.Length > 0, "there is nothing to draw");
        // With effects 3, 5 and 5 and 5 in the slot, only 3 can come. If the table has nothing but
        // 5, 5 is drawn again. An effect listed twice is twice as likely as one listed once.
        slot.draft_effect = others.Length > 0 ? others[call.Random.Next(others.Length)] : effects[0];
        call.Report(MissionType.Strengthen, 1, request.item_id);
        return Showing(call, request.item_id);
    }

    [Function(ApiName.ChangeEquipmentEffect)]
    static User.Info Decide(Call call, ChangeEquipmentEffect.Request request)
    {
        User.Equipment.Slot slot = OpenSlot(call, request.item_id, request.slot_number);
        Refusal.Unless(slot.draft_effect > 0, "nothing was drawn");
        if (request.do_change)
            slot.effect = slot.draft_effect;
        // Cleared whichever way she decided, so a second call for the same draft is refused.
        slot.draft_effect = 0;
        return Showing(call, request.item_id);
    }

    /// <summary>Decides what was paid for and never answered, because a call was lost or the game was closed.</summary>
    public static void SettleDrafts(Call call)
    {
        foreach (User.Equipment piece in call.Info.equip_list!.Values)
            Settle(piece);
    }

    /// <summary>An empty slot takes its draft; a filled one keeps what it has.</summary>
    static void Settle(User.Equipment piece)
    {
        // Goes over all three slots, locked ones too: a negative effect is not 0, so it stays. An
        // effect of 0 with draft 7 becomes 7, and 4 with draft 7 stays 4; the draft ends at 0
        // either way.
        foreach (User.Equipment.Slot slot in Enumerable.Range(1, 3).Select(number => Purse.SlotOf(piece, number)))
            (slot.effect, slot.draft_effect) = (slot.effect == 0 ? slot.draft_effect : slot.effect, 0);
    }

    /// <summary>
    /// Exactly one of three is charged: a ticket, stones, or the price of the recipe when the
    /// request names neither. A ticket must match the rarity of the piece.
    /// </summary>
    static void Pay(Call call, UpgradeEquipment.Request request, StrengthenTableRow table)
    {
        if (request.ticket_id is { } id)
        {
            Refusal.Unless(!request.use_drop_stone, "a ticket and stones are both named");
            Refusal.Unless(Workshop.Strengthens(id, call.Tables.Get<StrengthenTicketRow>(id).TargetRarity, (int)request.item_id),
                "that ticket is for another rarity");
            call.Purse.Spend(id);
        }
        else if (request.use_drop_stone)
        {
            call.Purse.SpendStones(Workshop.StonesToStrengthen(table.Ranks(call.Tables)));
        }
        else
        {
            call.Purse.Spend(table.Price());
        }
    }

    /// <summary>
    /// The slot to work on, refused if she lacks the piece, if its effect is negative, or if its
    /// number is above the SlotNum of the equipment's row.
    /// </summary>
    static User.Equipment.Slot OpenSlot(Call call, uint item, int number)
    {
        Refusal.Unless(call.Info.equip_list!.TryGetValue(item, out User.Equipment? piece), $"she has no {item}");
        User.Equipment.Slot slot = Purse.SlotOf(piece, number);
        Refusal.Unless(slot.effect >= 0 && number <= call.Tables.Get<EquipmentRow>(item).SlotNum, "that slot is locked");
        return slot;
    }

    /// <summary>The reply always names the piece, also where the same draft was drawn again.</summary>
    static User.Info Showing(Call call, uint item)
    {
        call.Changes.equip_list = new() { [item] = call.Info.equip_list![item] };
        return call.Changes;
    }
}
