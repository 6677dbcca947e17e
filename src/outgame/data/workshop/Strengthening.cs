/*
 * Holds the three tables behind the strengthening of equipment, which are linked by ids. A piece's
 * id finds its row in EquipmentStrengthen, whose StrengthenTableID leads to a row of
 * StrengthenTable with the price and up to twenty effect ids. Each id other than 0 leads on to
 * StrengthenEffect, which gives the name, text and picture to show. The rows only hold these ids,
 * so the caller does each look-up.
 */
using Newtonsoft.Json;

namespace Outgame.UI.Data;

/// <summary>By which row of the <see cref="StrengthenTable"/> a piece of equipment is strengthened.</summary>
sealed class EquipmentStrengthen : Data<EquipmentStrengthen.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        public int StrengthenTableID { get; set; }
    }
}

/// <summary>What one strengthening costs, and the effects from which it draws.</summary>
sealed class StrengthenTable : Data<StrengthenTable.Item>
{
    public sealed class Item : RecipeRow
    {
        /// <summary>
        /// Column n lies at index n - 1, so EffectID20 is effects[19]. A column that the master
        /// data leaves out keeps its 0, and EffectID returns a copy that callers may change without
        /// touching the row.
        /// </summary>
        readonly int[] effects = new int[20];

        public int EffectID1 { get => effects[0]; set => effects[0] = value; }
        public int EffectID2 { get => effects[1]; set => effects[1] = value; }
        public int EffectID3 { get => effects[2]; set => effects[2] = value; }
        public int EffectID4 { get => effects[3]; set => effects[3] = value; }
        public int EffectID5 { get => effects[4]; set => effects[4] = value; }
        public int EffectID6 { get => effects[5]; set => effects[5] = value; }
        public int EffectID7 { get => effects[6]; set => effects[6] = value; }
        public int EffectID8 { get => effects[7]; set => effects[7] = value; }
        public int EffectID9 { get => effects[8]; set => effects[8] = value; }
        public int EffectID10 { get => effects[9]; set => effects[9] = value; }
        public int EffectID11 { get => effects[10]; set => effects[10] = value; }
        public int EffectID12 { get => effects[11]; set => effects[11] = value; }
        public int EffectID13 { get => effects[12]; set => effects[12] = value; }
        public int EffectID14 { get => effects[13]; set => effects[13] = value; }
        public int EffectID15 { get => effects[14]; set => effects[14] = value; }
        public int EffectID16 { get => effects[15]; set => effects[15] = value; }
        public int EffectID17 { get => effects[16]; set => effects[16] = value; }
        public int EffectID18 { get => effects[17]; set => effects[17] = value; }
        public int EffectID19 { get => effects[18]; set => effects[18] = value; }
        public int EffectID20 { get => effects[19]; set => effects[19] = value; }

        /// <summary>All twenty, 0 where there is none.</summary>
        public int[] EffectID => [.. effects];
    }
}

/// <summary>What a slot of a piece of equipment can hold.</summary>
sealed class StrengthenEffect : Data<StrengthenEffect.Item>
{
    /// <summary>
    /// Read from Rows, so it yields nothing until Initialize has filled the table. GetArchiveNames
    /// drops empty paths and names each bundle once.
    /// </summary>
    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.IconPath);

    public sealed class Item : IInventoryStorable
    {
        public int ID { get; set; }
        public string EffectName { get; set; } = "";
        public string Description { get; set; } = "";
        /// <summary>
        /// Takes the JSON's "Icon" as a path, while the property Icon is the picture loaded from
        /// it. That one must stay ignored, or both would claim the same JSON name.
        /// </summary>
        [JsonProperty("Icon")] public string? IconPath { get; set; }

        [JsonIgnore] public Sprite? Icon => ABResourceLoadFactory.Load<Sprite>(IconPath);

        public int GetID() => ID;
        /// <summary>
        /// Below the 0 that rows without a rarity give by default.
        /// </summary>
        public int GetRarity() => -1;
        public string GetName() => EffectName;
        public string GetKana() => EffectName;
        public string GetDescription() => Description;
        public Sprite? GetIcon() => Icon;
        public string GetTypeAsString() => "強化ボーナス";
        /// <summary>
        /// An effect has no state of its own in the player's record, so these answers are fixed;
        /// the interface's defaults would say false.
        /// </summary>
        public bool GetIsUnlocked() => true;
        public bool GetIsPickedUp() => true;
        public bool GetIsAbleToPickUp() => true;
    }
}
