using Protocol.Rules;

namespace Outgame.UI.Data;

/// <summary>The experience that fills each of a heroine's levels. Rows are found by their level.</summary>
sealed class CharacterLevel : Data<CharacterLevel.Item>
{
    public override Item? GetItem(uint level) => Rows.LastOrDefault(row => row.Level == level);

    public int GetMinLevel() => 1;

    public int GetMaxLevel() => Rows.Select(row => row.Level).Append(GetMinLevel()).Max();

    public sealed class Item
    {
        public int Level { get; set; }
        public int Exp { get; set; }
    }
}

/// <summary>How many weapons, armours and accessories a heroine can wear from which level on.</summary>
sealed class CharacterUnlock : Data<CharacterUnlock.Item>
{
    public int GetNumberOfUnlocks(int characterID, int level, Item.Type type)
        => Levels.Unlocked(Rows.Where(row => row.TypeID == type && (row.CharacterID == 0 || row.CharacterID == characterID))
            .Select(row => (row.Level, row.Value)), level);

    public sealed class Item
    {
        public enum Type { AccessoryNumber = 1, WeaponNumber, ArmorNumber }

        /// <summary>0 for a row that holds for all.</summary>
        public int CharacterID { get; set; }

        public int Level { get; set; }
        public Type TypeID { get; set; }
        public int Value { get; set; }
    }
}
