using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Card : RunItemTable<Card.Item>
{
    public enum ECardType { None, Offense, Technical, Assist, Trouble = 10, Hazard, Material }

    public enum AttackType { None, Slash, Hit, Thrust, Magic }

    public enum Energy { None, Special, Common }

    public enum Body { Rouge_Attack, Pink_Trouble, Purple_Curse, Orange_Material }

    public override void FirebaseUserInfo(User.Info? info) => FirebaseUserInfo(info, isOverridePick: true);

    /// <param name="isOverridePick">False after research, which must not take the "new" mark from what was found before.</param>
    public void FirebaseUserInfo(User.Info? info, bool isOverridePick)
    {
        foreach ((Item row, var entry) in Listed(info?.card_list))
        {
            row.Progress = Math.Max(row.Progress, entry.progress);
            row.IsAttached = entry.is_attached;
            row.IsNew = entry.picked && !row.PickedUp;
            row.PickedUp |= entry.picked && isOverridePick;
            if (entry.picked && entry.picked_time > 0)
                row.PickedTime = entry.picked_time;
            else if (row.IsUnlocked && entry.research_end_time > 0)
                row.PickedTime = entry.research_end_time;
        }
    }

    public sealed class Item() : ResearchableRow
    {
        /// <summary>An empty place in a deck.</summary>
        public Item(bool isUnlocked) : this() => IsUnlocked = isUnlocked;

        public string InGamePlusID { get; set; } = "";
        public string PlusDescription { get; set; } = "";
        public ECardType CardType { get; set; }
        public AttackType AttackType { get; set; }
        public string Character { get; set; } = "";
        public int Price { get; set; }
        public string EnergyCost { get; set; } = "";

        /// <summary>The level from which a heroine can take it into a run.</summary>
        public int UnlockLevel { get; set; }

        /// <summary>Follows from whose card it is and of what kind, unless the master data says otherwise.</summary>
        public Energy EnergyType
        {
            get => givenEnergy ?? (IsBurden || DataType >= Data.Character.Type.Etc ? Energy.None : DataType == 0 ? Energy.Common : Energy.Special);
            set => givenEnergy = value;
        }

        public override float Progress { get; internal set => IsUnlocked = (field = value) >= Complete; }

        /// <summary>It comes with a piece of equipment.</summary>
        public bool IsAttached { get; internal set; }

        /// <summary>When it was found, or else when its research ended.</summary>
        public long PickedTime { get; internal set; }

        public override string TypeAsString => "カード";

        Energy? givenEnergy;

        bool IsBurden => CardType is ECardType.Trouble or ECardType.Hazard or ECardType.Material;

        public bool IsAbleToPickUp(Character.Item? character) => character != null && IsFor(character.DataType) && character.Level >= UnlockLevel;

        public override bool GetIsAbleToPickUp() => IsAbleToPickUp(NetworkDataStorage.Table<Character>().GetChosenCharacter());

        public override bool IsResearchable() => !IsBurden;
    }
}
