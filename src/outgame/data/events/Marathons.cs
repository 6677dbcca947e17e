/*
 * Holds the master rows of point races, their story scenes and their milestones, and lays the
 * player's record over two of these tables. EventMarathon writes the scores and
 * EventMarathonReward the received flags, both from the marathon part of the same record. The rows
 * must be loaded first, since the record only changes rows that exist. The scenes take nothing
 * from it.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The races for points. Rows are found by their block's id.</summary>
sealed class EventMarathon : Data<EventMarathon.Item>, IRecordTable
{
    public override Item? GetItem(uint blockID) => GetItem([blockID]);

    public void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, var standing) in Listed(info?.event_data?.marathon))
            row.UserScore = standing.score;
    }

    public sealed class Item
    {
        public int DungeonBlockID { get; set; }
        public int RankingID { get; set; }

        public int UserScore { get; internal set; }
    }
}

/// <summary>An event's scenes: by EventID, then Number.</summary>
sealed class EventMarathonStory : Data<EventMarathonStory.Item>
{
    /// <summary>
    /// Counts from 1, so a row without a ScenarioType holds 0, which is none of these.
    /// </summary>
    public enum Type { Prologue = 1, Epilogue, Point, Gacha }

    public sealed class Item
    {
        public int EventID { get; set; }
        public int Number { get; set; }
        public string ScenarioID { get; set; } = "";
        public string ScenarioName { get; set; } = "";
        public Type ScenarioType { get; set; }

        /// <summary>The score that opens a scene of the type Point.</summary>
        public int? Unlock { get; set; }

        public Type GetScenarioType() => ScenarioType;
    }
}

/// <summary>A marathon's milestones: by DungeonBlockID, then Number.</summary>
sealed class EventMarathonReward : Data<EventMarathonReward.Item>, IRecordTable
{
    public void FirebaseUserInfo(User.Info? info)
    {
        foreach ((uint block, var standing) in info?.event_data?.marathon ?? [])
        {
            // A missing standing counts as empty, and a number without a row is skipped. If block
            // 7 lists number 3 as true, the row at [7, 3] is marked; milestones that the record
            // doesn't list keep their flag.
            foreach ((int number, bool isReceived) in standing?.received_number ?? [])
                GetItem([block, (uint)number])?.HasBeenReceived = isReceived;
        }
    }

    public sealed class Item
    {
        public int DungeonBlockID { get; set; }
        public int Number { get; set; }
        public int Point { get; set; }
        public int ItemID { get; set; }
        public int Num { get; set; }

        public bool HasBeenReceived { get; internal set; }
    }
}
