using Newtonsoft.Json;
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>Everything that can be entered, with what the player has done there. Unlocks and cleared missions are never taken back.</summary>
sealed class Dungeon : Data<Dungeon.Item>, IRecordTable
{
    static readonly string[] difficulties = ["ノーマル", "ハード", "マスター", "ヘル"];

    /// <summary>The dungeon of the open run, or of the last one.</summary>
    public uint CurrentDungeon { get; set; }

    /// <summary>In the open run.</summary>
    public uint TimesPaidForRevive { get; set; }

    public static string DifficultyTypeToString(Item.DifficultyType type) => difficulties.ElementAtOrDefault((int)type - 1) ?? "";

    public Item? GetItem(string? ingameID) => Rows.FirstOrDefault(row => row.CampaignID == ingameID);

    /// <summary>The first dungeon of a block.</summary>
    public Item? GetByParent(int blockID) => Rows.FirstOrDefault(row => row.ParentDungeonBlockID1 == blockID);

    /// <summary>The heroine whom the dungeon asks for, or else the chosen one.</summary>
    public Character.Item? GetDungeonCharacter(Character characterDB, int dungeonID)
        => (GetItem(dungeonID)?.Hero is > 0 and int hero ? characterDB.GetItem(hero) : null) ?? characterDB.GetChosenCharacter();

    /// <summary>Takes the long descriptions that a bundle has for some dungeons.</summary>
    public void ReadDungeonInfo()
    {
        foreach (DungeonInfo info in ABResourceLoadFactory.LoadAll<DungeonInfo>("dungeon_info"))
            GetItem(info.ID)?.Description = info.Description;
    }

    public void FirebaseUserInfo(User.Info? info)
    {
        (CurrentDungeon, TimesPaidForRevive) = info?.active_dungeon is { dungeon_id: > 0 } run ? ((uint)run.dungeon_id, (uint)run.pay_count) : (CurrentDungeon, 0);
        foreach ((Item row, var runs) in Listed(info?.dungeon_history))
        {
            row.TakeCounts(runs, Math.Max(row.ClearCount, runs.clear_count ?? 0));
            row.MissionFlags |= (int)runs.mission_flag;
        }
        foreach (Item row in Rows)
            row.IsUnlocked |= row.UnlockDungeonID is not { } before || row.ClearCount > 0 || GetItem(before)?.ClearCount > 0;
    }

    public sealed class Item : TimedRow, IDungeon, IMasterData
    {
        public enum Type { Story = 1, Daily, FreeDungeon, Gacha, Marathon, League, Examination = 9 }

        public enum DifficultyType { Normal = 1, Hard, Master, Hell }

        public enum DungeonResult { Win, Retreat, Lose }

        public int ID { get; set; }

        /// <summary>Its id in the run's tables.</summary>
        public string CampaignID { get; set; } = "";

        public string Name { get; set; } = "";
        public string Description { get; set; } = "";
        public string? BunnerImagePath { get; set; }
        public DifficultyType Difficulty { get; set; }
        public int? ParentDungeonBlockID1 { get; set; }

        /// <summary>The dungeon whose first clear opens this one.</summary>
        public int? UnlockDungeonID { get; set; }

        public int? BPCost { get; set; }
        public uint? BoostRateID { get; set; }
        public int? DungeonMissionID1 { get; set; }
        public int? DungeonMissionID2 { get; set; }
        public int? DungeonMissionID3 { get; set; }
        public int? MissionRewardID1 { get; set; }
        public int? MissionRewardID2 { get; set; }
        public int? MissionRewardID3 { get; set; }
        public string? OpenWeek { get; set; }
        public int GetGiff { get; set; }
        public int FloorNum { get; set; }
        public int RoomNum { get; set; }

        /// <summary>The heroine who has to play it, if any.</summary>
        public int? Hero { get; set; }

        /// <summary>The server hears nothing of a run in it.</summary>
        public bool IsDebug { get; set; }

        /// <summary>The scenes of the story that it opens.</summary>
        [JsonConverter(typeof(LoadableList))] public List<string>? StoryList { get; set; }

        public bool IsUnlocked { get; internal set; }
        public int ChallengeCount { get; internal set; }
        public int ClearCount { get; internal set; }
        public int RetireCount { get; internal set; }
        public int FailedCount { get; internal set; }

        /// <summary>Kept only on the first level of the free dungeon.</summary>
        public int HighScore { get; internal set; }

        public int BestTime { get; internal set; }

        /// <summary>The missions that are done, as bits.</summary>
        public int MissionFlags { get; internal set; }

        public bool MissionClearedID1 => IsMissionCleared(0);
        public bool MissionClearedID2 => IsMissionCleared(1);
        public bool MissionClearedID3 => IsMissionCleared(2);

        public int?[] MissionIDs => [DungeonMissionID1, DungeonMissionID2, DungeonMissionID3];
        public int?[] MissionRewardIDs => [MissionRewardID1, MissionRewardID2, MissionRewardID3];

        public bool IsMissionCleared(int slot) => (MissionFlags & RunMissions.Flag(slot)) != 0;

        public int GetID() => ID;
        public int GetParentID() => ParentDungeonBlockID1 ?? 0;
        public string GetName() => Name;
        public string GetSubName() => CampaignID;

        internal void TakeCounts(User.DungeonHistory runs, int clearCount)
        {
            ClearCount = clearCount;
            ChallengeCount = runs.challenge_count ?? ChallengeCount;
            RetireCount = runs.retire_count ?? RetireCount;
            FailedCount = runs.failed_count ?? FailedCount;
        }
    }
}

/// <summary>A dungeon's long description, as a sheet in a bundle.</summary>
sealed class DungeonInfo : Sheet
{
    [Authored(Required = true)] public int ID { get; set; }
    [Authored(Required = true)] public string Description { get; set; } = "";
}
