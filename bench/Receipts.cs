namespace Bench;

/// <summary>Minds that nothing is had twice: a piece of loot and a thing on a shelf go once, and a camp grants one wish. What comes again is logged as an error.</summary>
sealed class Receipts
{
    readonly HashSet<object> given = [];

    /// <summary>Listens to the run that has begun, as long as it lasts.</summary>
    public static void Keep()
    {
        var receipts = new Receipts();
        GameEvents.AddEventListener<GetLootEvent>(got => receipts.Give(got.Loot, got.Loot.GetName()));
        GameEvents.AddEventListener<SellItemEvent>(sold => receipts.Give(Shop.UnlimitedStock.Value < 1 ? sold.Item : null, sold.Item.GetType().Name));
        GameEvents.AddEventListener<CampHealEvent>(receipts.Grant);
        GameEvents.AddEventListener<CampPowerUpEvent>(receipts.Grant);
        GameEvents.AddEventListener<CampUpgradeCardEvent>(receipts.Grant);
        GameEvents.AddEventListener<CampRemoveCardEvent>(receipts.Grant);
        GameEvents.AddEventListener<CampFindRelic>(receipts.Grant);
    }

    void Grant(CampEvent wish) => Give(wish.Camp, "a camp's wish");

    void Give(object? thing, string name)
    {
        if (thing != null && !given.Add(thing))
            Log.Error($"had twice: {name}");
    }
}
