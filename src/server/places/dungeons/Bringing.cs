namespace Server;

sealed record BringItemRecipeRow : RecipeRow;

/// <summary>What a heroine takes into a run: that it is hers, that it fits, and its price.</summary>
static class Bringing
{
    const int PotionSlots = 3, Accessory = 3;

    public static void Pay(Call call, DungeonStart.Request request)
    {
        List<int> cards = request.pickup_cards ?? [], potions = request.pickup_potions ?? [], equipment = request.pickup_equipments ?? [];
        int accessories = call.Info.character_list!.GetValueOrDefault((uint)request.character_id)?.max_carry_accessories ?? 1;
        Check(DataClass.Card, cards, call.Info.max_carry_cards ?? 1);
        Check(DataClass.Potion, potions, PotionSlots);
        Check(DataClass.Equipment, equipment, accessories + 2);
        Refusal.Unless(equipment.CountBy(piece => call.Tables.Get<EquipmentRow>(piece).PositionID).All(worn => worn.Value <= (worn.Key == Accessory ? accessories : 1)), "she cannot wear all that");

        var cost = new BringCost();
        Add(cards, request.use_drop_stone_cards);
        Add(potions, request.use_drop_stone_potions);
        Add(equipment, null);
        call.Purse.Spend([new Lot(PackedId.Giff, cost.Giff), .. cost.Materials.Select(need => new Lot(need.Key, need.Value))]);
        if (cost.Stones > 0)
            call.Purse.SpendStones(cost.Stones);

        void Check(DataClass kind, List<int> items, int places)
        {
            Refusal.Unless(items.Count <= places && items.Distinct().Count() == items.Count, "that does not fit into her luggage");
            foreach (int item in items)
            {
                Refusal.Unless(PackedId.ClassOf(item) == kind && (kind == DataClass.Equipment ? call.Purse.Owns(item) : call.Purse.Progress(item) >= Purse.Researched), $"she cannot bring {item}");
                Refusal.Unless(PackedId.FetchType(item) == 0 || PackedId.FetchType(item) == PackedId.FetchType(request.character_id), $"{item} is another heroine's");
            }
        }

        void Add(List<int> items, List<bool>? inStones)
        {
            foreach ((int place, int item) in items.Index())
            {
                if (call.Tables.Find<BringItemRecipeRow>(item) is { } recipe)
                    cost.Add(recipe.UseGiff, recipe.Materials().Select(need => (need.Item, call.Tables.Get<MaterialRow>(need.Item).SubRarity, need.Count)), inStones?.ElementAtOrDefault(place) == true);
            }
        }
    }
}
