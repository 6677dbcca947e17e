namespace Outgame.UI.Data;

/// <summary>A price in Giff and up to six materials.</summary>
abstract class RecipeRow
{
    public int ID { get; set; }
    public int UseGiff { get; set; }

    public int UseMaterialID1 { get; set; }
    public int UseMaterialNum1 { get; set; }
    public int UseMaterialID2 { get; set; }
    public int UseMaterialNum2 { get; set; }
    public int UseMaterialID3 { get; set; }
    public int UseMaterialNum3 { get; set; }
    public int UseMaterialID4 { get; set; }
    public int UseMaterialNum4 { get; set; }
    public int UseMaterialID5 { get; set; }
    public int UseMaterialNum5 { get; set; }
    public int UseMaterialID6 { get; set; }
    public int UseMaterialNum6 { get; set; }

    /// <summary>All six, 0 where there is none.</summary>
    public int[] UseMaterialID => [UseMaterialID1, UseMaterialID2, UseMaterialID3, UseMaterialID4, UseMaterialID5, UseMaterialID6];

    public int[] UseMaterialNum => [UseMaterialNum1, UseMaterialNum2, UseMaterialNum3, UseMaterialNum4, UseMaterialNum5, UseMaterialNum6];

    /// <summary>The amounts by material, in the columns' order. Of a material named twice the later amount holds.</summary>
    public Dictionary<int, int> Materials()
    {
        Dictionary<int, int> amounts = [];
        foreach ((int id, int amount) in UseMaterialID.Zip(UseMaterialNum).Where(pair => pair is ( > 0, > 0)))
            amounts[id] = amount;
        return amounts;
    }
}

/// <summary>What it costs to bring an item into a run, by the item's id.</summary>
sealed class BringItemRecipe : Data<BringItemRecipe.Item>
{
    public Dictionary<int, int>? RecipeToDictionary(int id) => GetItem(id)?.Materials();

    public sealed class Item : RecipeRow;
}

/// <summary>What one step of research on a card or potion costs and brings, by the item's id.</summary>
sealed class ResearchItem : Data<ResearchItem.Item>
{
    public sealed class Item : RecipeRow
    {
        /// <summary>In percent.</summary>
        public float IncreaseWidth { get; set; }
    }
}
