/*
 * Shows the price of a whole luggage beside what the player owns. Show asks ItemValidation once
 * for all that is missing, colours Giff and stones by it, then fills the material list and hands
 * each cell its share. A material cell is therefore drawn in two steps: Reset puts in what is
 * owned, and SetCost, which has to come after the fill, puts in what is needed.
 */
using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Core;

/// <summary>What the luggage costs in Giff, stones and each material, red where the player has too little.</summary>
sealed class BringBill : Component
{
    [Authored(Required = true)] Label goldCost = null!, stoneCost = null!;
    [Authored(Required = true)] WidgetItemBoxDungeonMaterial materialWidget = null!;

    /// <param name="kinds">The materials that are listed.</param>
    public void Show(BringCost cost, params Material.Type[] kinds)
    {
        // Holds only ids that fall short, so having the key is the whole test for red.
        Dictionary<int, int> missing = ItemValidation.Missing(cost);
        goldCost.Text = Marked($"{cost.Giff:N0}", missing.ContainsKey(PackedId.Giff));
        stoneCost.Text = Marked($"{cost.Stones:N0}", missing.ContainsKey(PackedId.FreeStones));
        materialWidget.Fill(NetworkDataStorage.Table<Material>().Rows.Where(material => kinds.Contains(material.DataType)));
        foreach (var cell in materialWidget.Cells.Cast<PWidgetItemBoxDungeonMaterial>())
            cell.SetCost(cost.Materials.GetValueOrDefault(cell.Item!.ID), missing.ContainsKey(cell.Item.ID));
    }

    public static string Marked(string amount, bool isShort) => isShort ? $"<color=lacking>{amount}</color>" : amount;
}

sealed class WidgetItemBoxDungeonMaterial : WidgetItemBox<Material.Item>;

sealed class PWidgetItemBoxDungeonMaterial : PWidgetItemBoxItem<Material.Item>
{
    const int MostShown = 999;

    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label need = null!, have = null!;

    public override void Reset(Material.Item? material)
    {
        base.Reset(material);
        itemFace.Show(material);
        // 999 is still written out, 1000 becomes "999+", and no material gives an empty text.
        have.Text = material?.Number > MostShown ? $"{MostShown}+" : $"{material?.Number}";
    }

    /// <summary>
    /// A listed material that the luggage does not use gets cost 0 and turns grey.
    /// </summary>
    public void SetCost(int cost, bool isShort)
    {
        need.Text = BringBill.Marked($"×{cost}", isShort);
        itemFace.IsGrey = cost < 1;
    }

    public override void ShortPress() => ItemDetails.Open(Item);
}
