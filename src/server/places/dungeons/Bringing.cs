namespace Server;

sealed record BringItemRecipeRow : RecipeRow;

/// <summary>What a heroine takes into a run: that it is hers, that it fits, and its price.</summary>
static class Bringing
{
    const int Accessory = 3;

    /// <summary>
    /// The answer to a start can be lost on its way. Her game then knows nothing of the run, and closes it at the next login without a second played:
    /// what it has cost comes back, at most once a day.
    /// </summary>
    public static void GiveBackIfNeverPlayed(Call call, User.ActiveDungeon run, DungeonEnd.Request end)
    {
        bool isUntouched = run is { floor_count: <= 1, pay_count: 0 }
            && end is { status: DungeonEnd.Status.Retire, room_count: 0, time: 0, score: 0, hold_item_list: null or { Count: 0 } };
        if (!isUntouched || call.Player.LastGivenBack == call.Today || (run.use_bp == 0 && call.Player.RunPrice.Count == 0))
            return;
        call.Player.LastGivenBack = call.Today;
        if (run.use_bp > 0)
            call.Purse.GrantStamina(run.use_bp);
        call.SendPresent(PresentKind.Other, call.Player.RunPrice.Select(paid => new Lot(paid.Key, paid.Value)), "幕が上がらなかった探索の費用です。");
    }

    public static void Pay(Call call, DungeonStart.Request request)
    {
        List<int> cards = request.pickup_cards ?? [], potions = request.pickup_potions ?? [], equipment = request.pickup_equipments ?? [];
        int accessories = call.Info.character_list!.GetValueOrDefault((uint)request.character_id)?.max_carry_accessories ?? 1;
        Check(DataClass.Card, cards, call.Info.max_carry_cards ?? 1);
        Check(DataClass.Potion, potions, BringCost.PotionSlots);
        Check(DataClass.Equipment, equipment, accessories + 2);
        Refusal.Unless(equipment.CountBy(piece => call.Tables.Get<EquipmentRow>(piece).PositionID)
            .All(worn => worn.Value <= (worn.Key == Accessory ? accessories : 1)), "she cannot wear all that");

        var cost = new BringCost();
        Add(cards, request.use_drop_stone_cards);
        Add(potions, request.use_drop_stone_potions);
        Add(equipment, null);
        Lot[] price = [new(PackedId.Giff, cost.Giff), .. cost.Materials.Select(need => new Lot(need.Key, need.Value))];
        call.Purse.Spend(price);
        if (cost.Stones > 0)
            price = [.. price, .. call.Purse.SpendStones(cost.Stones)];
        call.Player.RunPrice = price.Where(lot => lot.Count > 0).ToMap();

        void Check(DataClass kind, List<int> items, int places)
        {
            Refusal.Unless(items.Count <= places && items.Distinct().Count() == items.Count, "that does not fit into her luggage");
            foreach (int item in items)
            {
                Refusal.Unless(PackedId.ClassOf(item) == kind
                    && (kind == DataClass.Equipment ? call.Purse.Owns(item) : call.Purse.Progress(item) >= Purse.Researched), $"she cannot bring {item}");
                Refusal.Unless(PackedId.FetchType(item) == 0
                    || PackedId.FetchType(item) == PackedId.FetchType(request.character_id), $"{item} is another heroine's");
            }
        }

        void Add(List<int> items, List<bool>? inStones)
        {
            foreach ((int place, int item) in items.Index())
            {
                if (call.Tables.Find<BringItemRecipeRow>(item) is { } recipe)
                    cost.Add(recipe.UseGiff, recipe.Materials()
                        .Select(need => (need.Item, call.Tables.Get<MaterialRow>(need.Item).SubRarity, need.Count)), inStones?.ElementAtOrDefault(place) == true);
            }
        }
    }
}

partial class Player
{
    /// <summary>What she has paid to bring things into the latest run.</summary>
    public OrderedDictionary<int, int> RunPrice { get; set; } = [];

    /// <summary>The game day on which a run's price was last given back.</summary>
    public long LastGivenBack { get; set; }
}
