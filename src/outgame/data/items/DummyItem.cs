using Protocol;

namespace Outgame.UI.Data;

/// <summary>Something that no table holds, such as stamina, dressed as an item so that a cell can show it.</summary>
sealed class DummyItem : IInventoryStorable
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public Sprite? Icon { get; set; }
    public DataRarity DataRarity { get; set; }
    public int Category { get; set; }
    public int Classification { get; set; }

    public int GetID() => ID;
    public int GetRarity() => (int)DataRarity;
    public int GetCategory() => Category;
    public int GetClassification() => Classification;
    public string GetName() => Name;
    public string GetDescription() => Description;
    public Sprite? GetIcon() => Icon;
    public string GetTypeAsString() => "";
    public bool GetIsUnlocked() => true;
}
