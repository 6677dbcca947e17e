using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Core;

/// <summary>A card, a potion or a piece of equipment that is taken into a run, and how it is paid.</summary>
readonly record struct Brought(int ID, bool InStones = false);

/// <summary>Holds what bringing costs against what the player owns.</summary>
static class ItemValidation
{
    static Material Materials => NetworkDataStorage.Table<Material>();

    /// <summary>What has no recipe, as most equipment, costs nothing.</summary>
    public static BringCost CostOf(params IEnumerable<Brought> items)
    {
        var cost = new BringCost();
        foreach (Brought item in items)
        {
            if (NetworkDataStorage.Table<BringItemRecipe>().GetItem(item.ID) is { } recipe)
                cost.Add(recipe.UseGiff, recipe.Materials().Select(need => (need.Key, Materials.GetItem(need.Key)?.SubRarity ?? 0, need.Value)), item.InStones);
        }
        return cost;
    }

    public static int ObtainStonePrice(int id) => CostOf(new Brought(id, InStones: true)).Stones;

    /// <summary>How much is missing of each material, of Giff and of stones, by id. The free stones' id stands for all stones.</summary>
    public static Dictionary<int, int> Missing(BringCost cost) =>
        Amounts(cost).Select(need => (need.Key, Lack: need.Value - Owned(need.Key))).Where(need => need.Lack > 0).ToDictionary();

    /// <param name="notEnoughList">How much is missing, by name.</param>
    public static bool HaveEnoughResources(BringCost cost, out Dictionary<string, int> notEnoughList)
    {
        notEnoughList = Missing(cost).ToDictionary(lack => lack.Key switch { PackedId.Giff => "Giff", PackedId.FreeStones => "雫石", var id => Materials.GetItem(id)?.Name ?? $"{id}" }, lack => lack.Value);
        return notEnoughList.Count == 0;
    }

    /// <summary>Takes things out, from the last to the first, until the rest can be paid; only those that need something that is still missing. Answers whether any went.</summary>
    /// <param name="others">What is paid from the same purse.</param>
    public static bool DropOverbudgetItems(List<Brought> items, List<Brought> others)
    {
        int before = items.Count;
        for (int place = items.Count - 1; place >= 0; place--)
        {
            if (Amounts(CostOf(items[place])).Select(need => need.Key).Intersect(Missing(CostOf([.. items, .. others])).Keys).Any())
                items.RemoveAt(place);
        }
        return items.Count < before;
    }

    static IEnumerable<KeyValuePair<int, int>> Amounts(BringCost cost) =>
        cost.Materials.Append(new(PackedId.Giff, cost.Giff)).Append(new(PackedId.FreeStones, cost.Stones)).Where(need => need.Value > 0);

    public static int Owned(int id) => Count(id) + (id == PackedId.FreeStones ? Count(PackedId.PaidStones) : 0);

    static int Count(int id) => NetworkDataStorage.Instance.GetByID(id)?.GetNumber() ?? 0;
}
