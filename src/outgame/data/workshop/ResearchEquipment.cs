using Newtonsoft.Json;

namespace Outgame.UI.Data;

/// <summary>What the steps of a piece of equipment's research bring, by the piece's id.</summary>
sealed class ResearchEquipment : Data<ResearchEquipment.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        public int? AchievementID0 { get; set; }
        public int AchievementID25 { get => Achievements.GetValueOrDefault(25); set => Achievements[25] = value; }
        public int AchievementID50 { get => Achievements.GetValueOrDefault(50); set => Achievements[50] = value; }
        public int AchievementID75 { get => Achievements.GetValueOrDefault(75); set => Achievements[75] = value; }
        public int AchievementID100 { get => Achievements.GetValueOrDefault(100); set => Achievements[100] = value; }

        /// <summary>By percent, only the steps that the master data gives; the one at 0 is never among them.</summary>
        [JsonIgnore] public OrderedDictionary<int, int> Achievements { get; } = [];
    }
}

sealed class ResearchAchievement : Data<ResearchAchievement.Item>
{
    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.IconPath);

    public sealed class Item
    {
        const int LastOwnGrant = 9, CardGrant = 10;

        public int ID { get; set; }
        public string Title { get; set; } = "";
        public string ArrivalDescription { get; set; } = "";

        /// <summary>Up to 9: an ability of the piece itself. 10: something for its card. Anything else: the id of a currency.</summary>
        public int GrantID { get; set; }

        public int Num { get; set; }
        [JsonProperty("Icon")] public string? IconPath { get; set; }

        [JsonIgnore] public Sprite? Icon => ABResourceLoadFactory.Load<Sprite>(IconPath);

        /// <summary>What this piece brings with it: itself, its card, or a currency.</summary>
        public IInventoryStorable? GainFrom(Equipment.Item piece)
            => GrantID <= LastOwnGrant ? piece : GrantID == CardGrant ? piece.AttachedCard : NetworkDataStorage.Instance.GetByID(GrantID);

        public string TitleFor(Equipment.Item piece) => string.Format(Title, GainFrom(piece)?.GetName(), Num);

        public string DescriptionFor(Equipment.Item piece)
            => GrantID <= LastOwnGrant ? ArrivalDescription.Replace("、", "、\n") : string.Format(ArrivalDescription, GainFrom(piece)?.GetName());
    }
}
