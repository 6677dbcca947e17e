namespace Outgame.UI.Screens;

/// <summary>A button with a price. Its screen can add conditions, but never enable it while the price is not covered.</summary>
sealed class ButtonInfoController : Component
{
    [Authored] Label? Count;

    bool _isHasNeedCount = true;

    public Button Button => Get<Button>()!;

    /// <summary>A number in the colour of what is lacking, unless it is covered.</summary>
    public static string Priced(string text, bool isCovered) => isCovered ? text : $"<color=lacking>{text}</color>";

    /// <param name="progressMax">Nothing can be bought, whatever she has.</param>
    public void SetData(int needCount, long count, bool progressMax)
    {
        Count?.Text = Priced($"{needCount:#,0}", count >= needCount);
        _isHasNeedCount = count >= needCount && !progressMax;
        Interactable(true);
    }

    public void Interactable(bool interactable)
    {
        Button.Interactable = interactable && _isHasNeedCount;
        Object.Find("coin")?.SetGrey(!Button.Interactable);
    }
}

/// <summary>One material of a price: how many are needed, and how many she has. A press tells what it is.</summary>
sealed class MaterialInfoController : Component
{
    const float UnneededAlpha = 0.4f;

    [Authored(Required = true)] Image icon = null!;
    [Authored(Required = true)] Label count = null!, needCount = null!;

    Material.Item? material;
    int originalNeedCount;

    /// <param name="need">For one step.</param>
    public void SetData(Material.Item row, int need)
    {
        (material, originalNeedCount) = (row, need);
        icon.Sprite = row.Icon;
        count.Text = row.Number < 1000 ? $"{row.Number}" : "999+";
        Object.Force<CanvasGroup>().Alpha = need < 1 ? UnneededAlpha : 1;
        SetNeedCount(1);
    }

    public void SetNeedCount(int raiseCount) => needCount.Text = ButtonInfoController.Priced($"×{raiseCount * originalNeedCount}", IsRaise(raiseCount));

    public bool IsRaise(int raiseCount) => (material?.Number ?? 0) >= raiseCount * originalNeedCount;

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(() => ItemDetails.Open(material));
}

/// <summary>All materials that a kind of work can ask for, with what a recipe needs of each.</summary>
sealed class MaterialShelf : Component
{
    [Authored(Required = true)] List<MaterialInfoController> materialInfo = [];

    /// <summary>The recipe's materials, as prices in stones count them.</summary>
    public IReadOnlyList<(int SubRarity, int Amount)> Ranks { get; private set; } = [];

    /// <param name="recipe">Without one, nothing is needed.</param>
    public void Show(IEnumerable<Material.Item> materials, RecipeRow? recipe)
    {
        Dictionary<int, int> needs = recipe?.Materials() ?? [];
        List<Material.Item> shown = [.. materials];
        foreach ((MaterialInfoController place, Material.Item material) in materialInfo.Zip(shown))
            place.SetData(material, needs.GetValueOrDefault(material.ID));
        Ranks = [.. shown.Select(material => (material.SubRarity, needs.GetValueOrDefault(material.ID)))];
    }

    /// <returns>Whether she has enough for so many steps.</returns>
    public bool SetNeedCount(int steps)
    {
        materialInfo.ForEach(place => place.SetNeedCount(steps));
        return materialInfo.TrueForAll(place => place.IsRaise(steps));
    }
}
