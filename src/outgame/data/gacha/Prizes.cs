using Protocol;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>One prize of a list. As an item it answers for the thing that it gives.</summary>
abstract class PrizeRow : IInventoryStorable
{
    public int PrizeListID { get; set; }

    /// <summary>The group under which it is listed.</summary>
    public int Rarity { get; set; }

    public int ItemID { get; set; }

    /// <summary>Its weight in the draw.</summary>
    public int EmissionRate { get; set; }

    /// <summary>How many one hit gives.</summary>
    public int EmissionNum { get; set; }

    public int RemainMax { get; set; }
    public uint Remain { get; internal set; }

    public int UniqueNumber => PackedId.FetchNumber(ItemID);
    public bool IsSengu => PackedId.ClassOf(ItemID) == DataClass.Equipment;

    IInventoryStorable Given => NetworkDataStorage.Instance.GetByID(ItemID) ?? new DummyItem();

    public int GetID() => ItemID;
    public int GetSubID() => UniqueNumber;
    public int GetRarity() => PackedId.FetchRarity(ItemID);
    int IMasterData.GetType() => PackedId.FetchType(ItemID);
    public int GetCategory() => PackedId.FetchCategory(ItemID);
    public int GetClassification() => PackedId.FetchClassification(ItemID);
    public string GetName() => Given.GetName();
    public string GetKana() => Given.GetKana();
    public string GetDescription() => Given.GetDescription();
    public bool IsResearchable() => Given.IsResearchable();
    public int GetNumber() => Given.GetNumber();
    public float GetProgress() => Given.GetProgress();
    public Sprite? GetIcon() => Given.GetIcon();
    public string GetTypeAsString() => Given.GetTypeAsString();
    public bool GetIsUnlocked() => Given.GetIsUnlocked();
    public bool GetIsPickedUp() => Given.GetIsPickedUp();
    public bool GetIsAbleToPickUp() => Given.GetIsAbleToPickUp();
    public bool GetIsNew() => Given.GetIsNew();
}

/// <summary>Lists of prizes with what the player has left in them.</summary>
abstract class PrizeTable<T> : Data<T> where T : PrizeRow
{
    public void FirebaseGachaInfo(User.Gacha? gacha)
    {
        foreach ((uint key, var stock) in gacha?.prize_list ?? [])
        {
            if (stock == null || ListOf(key, stock.prize_list_id ?? 0) is not { } list)
                continue;
            var byClass = new[]
            {
                stock.currency_list, stock.material_list, stock.research_ticket_list, stock.gacha_ticket_list, stock.recovery_ticket_list,
                stock.character_list, stock.equip_list, stock.card_list, stock.potion_list,
            };
            foreach ((uint itemID, var left) in byClass.SelectMany(items => items ?? []))
            {
                if (left != null && Rows.FirstOrDefault(row => row.PrizeListID == list && row.ItemID == itemID) is { } prize)
                    prize.Remain = left.remain;
            }
        }
    }

    /// <summary>Which of this table's lists an entry of the record is about. Only a box's entry names its list, the others stand under theirs.</summary>
    protected abstract uint? ListOf(uint key, uint boxList);
}

/// <summary>By PrizeListID, then ItemID.</summary>
sealed class GachaPrizeTable : PrizeTable<GachaPrizeTable.Item>
{
    protected override uint? ListOf(uint key, uint boxList) => boxList == 0 ? key : null;

    public sealed class Item : PrizeRow;
}

sealed class BoxGachaPrizeTable : PrizeTable<BoxGachaPrizeTable.Item>
{
    protected override uint? ListOf(uint key, uint boxList) => boxList == 0 ? null : boxList;

    public sealed class Item : PrizeRow
    {
        /// <summary>Not 0 for a featured prize.</summary>
        public int IsPickUp { get; set; }
    }
}
