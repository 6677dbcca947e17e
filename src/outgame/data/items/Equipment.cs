using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Equipment : RunItemTable<Equipment.Item>
{
    public enum ItemType { Weapon = 1, Armor, Accessory }

    /// <summary>What research allows the attached card to do.</summary>
    public enum SpecialEquipType { None, CanBringCard, CanBringUpgradedCard, CanDropAndBringUpgradedCard }

    /// <summary>Which piece carries which card.</summary>
    public IReadOnlyDictionary<uint, uint> CardsToEquipment
        => field ??= Rows.Where(row => row.AttachedCardId > 0).DistinctBy(row => row.AttachedCardId)
            .ToDictionary(row => (uint)row.AttachedCardId, row => (uint)row.ID);

    public override void FirebaseUserInfo(User.Info? info) => FirebaseUserInfo(info, isSendEvent: false);

    /// <param name="isSendEvent">True for what comes out of the present box.</param>
    public void FirebaseUserInfo(User.Info? info, bool isSendEvent)
    {
        foreach ((Item row, var entry) in Listed(info?.equip_list))
        {
            if (row.Progress <= entry.progress)
            {
                row.Progress = entry.progress;
                if (isSendEvent)
                    AnalyticsManager.TrackEvent("storage_equipment", $"{row.ID}_{row.Progress}");
            }
            row.MarkListed();
            row.IsUnlocked = true;
            if (entry.research_end_time > 0)
                row.ResearchEndTime = entry.research_end_time;
            if (entry.acquisition_time > 0)
                row.AcquisitionTime = entry.acquisition_time;
            TakeSlots(row, entry, withEffects: true);
        }
    }

    /// <summary>Takes only the effects that a strengthening offers.</summary>
    public void FirebaseUserInfoDraft(User.Info? info)
    {
        foreach ((Item row, var entry) in Listed(info?.equip_list))
            TakeSlots(row, entry, withEffects: false);
    }

    static void TakeSlots(Item row, User.Equipment entry, bool withEffects)
    {
        foreach ((Slot slot, var given) in row.Slots.Zip([entry.slot_list?.slot1, entry.slot_list?.slot2, entry.slot_list?.slot3]))
        {
            if (given == null)
                continue;
            slot.DraftEffectID = given.draft_effect;
            if (withEffects)
                slot.EffectID = given.effect;
        }
    }

    /// <summary>A place for an effect of strengthening.</summary>
    public sealed class Slot
    {
        public const int Locked = -1;

        /// <summary>0 for a slot that is open and empty.</summary>
        public int EffectID { get; set; } = Locked;

        /// <summary>Offered, and neither kept nor dropped yet.</summary>
        public int DraftEffectID { get; set; }

        public bool IsUnlock => EffectID != Locked;
    }

    public sealed class Item() : ResearchableRow
    {
        /// <summary>An empty place among what a heroine wears.</summary>
        public Item(bool isUnlocked, ItemType position = 0) : this() => (IsUnlocked, PositionID) = (isUnlocked, position);

        public string EffectDescription { get; set; } = "";
        public ItemType PositionID { get; set; }
        public int SlotNum { get; set; }

        /// <summary>The card that it carries, or 0.</summary>
        public int AttachedCardId { get; set; }

        public Card.Item? AttachedCard => NetworkDataStorage.Table<Card>().GetItem(AttachedCardId);

        public int EventID { get; set; }

        public long ResearchEndTime { get; internal set; }
        public long AcquisitionTime { get; internal set; }

        public Slot[] Slots { get; } = [new(), new(), new()];
        public Slot Slot1 => Slots[0];
        public Slot Slot2 => Slots[1];
        public Slot Slot3 => Slots[2];

        /// <summary>The only heroine who can wear it; none where all can.</summary>
        public Character.Item? Owner => NetworkDataStorage.Table<Character>().GetItem((Character.Type)Protocol.PackedId.FetchType(ID));

        public SpecialEquipType SpecialType => AttachedCardId < 1 ? SpecialEquipType.None : Progress switch
        {
            >= Complete => SpecialEquipType.CanDropAndBringUpgradedCard,
            >= Complete / 2 => SpecialEquipType.CanBringUpgradedCard,
            _ => SpecialEquipType.CanBringCard,
        };

        public override string TypeAsString => PositionID switch
        {
            ItemType.Weapon => "武器",
            ItemType.Armor => "防具",
            ItemType.Accessory => "アクセ",
            _ => "",
        };

        public override string GetDescription() => EffectDescription;
    }
}

/// <summary>One line of the list of what a run's equipment does.</summary>
sealed record EquipmentEnchantDescription(string EquipmentType, string EquipmentName, string EquipmentDescription, List<string> EnchantDescription);
