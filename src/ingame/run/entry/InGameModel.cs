namespace Teka;

/// <summary>What a run starts with.</summary>
class InGameModel(InGameModel.Options? options)
{
    readonly Options options = options ?? new();

    public string DungeonID => options.DungeonID;
    public List<string> Deck => options.Deck;
    public EHero Hero => options.Hero;
    public string PlayerName => options.PlayerName;
    public List<string> LockedCards => options.LockedCards;
    public EquipmentModel EquipmentModel => options.EquipmentModel;
    public List<MissionData> MissionGoals => options.MissionGoals;

    public bool IsForceTutorial
    {
        get => options.IsForceTutorial;
        set => options.IsForceTutorial = value;
    }

    /// <summary>For a fight whose every number is counted on. Her potions she keeps: they are paid for.</summary>
    public void LeaveEquipmentBehind() => options.EquipmentModel = new(default, default, null, EquipmentModel.Potions, null);

    public class Options
    {
        public string PlayerName { get; set; } = "Player ????";
        public string DungeonID { get; set; } = "Dungeon ????";
        public EHero Hero { get; set; } = EHero.Avrel;
        /// <summary>Empty for the heroine's starter deck of the dungeon.</summary>
        public List<string> Deck { get; set; } = [];
        /// <summary>Cards that cannot be found in this run.</summary>
        public List<string> LockedCards { get; set; } = [];
        public bool IsForceTutorial { get; set; }
        public EquipmentModel EquipmentModel { get; set; } = new();
        public List<MissionData> MissionGoals { get; set; } = [];
    }
}

readonly struct MissionData(string details, bool isCleared)
{
    public string Details { get; } = details;
    /// <summary>Already before this run.</summary>
    public bool IsClreared { get; } = isCleared;
}
