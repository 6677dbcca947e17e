namespace Server;

sealed record DungeonRow(int ID, string CampaignID, int ParentDungeonBlockID1, int UnlockDungeonID, int Difficulty, int BPCost, int BoostRateID, int Hero,
    int GetGiff, int FloorNum,
    int RoomNum, int DungeonMissionID1, int DungeonMissionID2, int DungeonMissionID3, int MissionRewardID1, int MissionRewardID2, int MissionRewardID3) : TimedRow;

enum BlockKind { Story = 1, Daily, Free, Gacha, Marathon, League, Exam = 9 }

sealed record DungeonBlockRow(int ID, BlockKind Category, int ParentDungeonBlockID, int? OpenWeek) : TimedRow;

sealed record DungeonUnlockKeyRow(int ID, int UnlockDungeonGroupID, int UnlockTimeMinute);

/// <summary>Which dungeons a player may enter now, and the keys that open a weekday's on another day.</summary>
static class Admission
{
    /// <summary>Refuses a dungeon whose forerunner she has not cleared, and a rehearsal on the wrong day.</summary>
    public static void Check(Call call, DungeonRow dungeon)
    {
        Refusal.Unless(dungeon.UnlockDungeonID == 0 || IsCleared(call, dungeon.UnlockDungeonID) || IsCleared(call, dungeon.ID), "that dungeon is still locked");
        if (call.Tables.Find<DungeonBlockRow>(dungeon.ParentDungeonBlockID1) is { Category: BlockKind.Daily } block)
            Refusal.Unless(Weekdays.IsOpen(block.OpenWeek, dungeon.Difficulty, Weekday(call))
                || IsKeyed(call, block), "that rehearsal is closed today", ApiErrorCode.Expired);
    }

    /// <summary>What missions hear of a run: its dungeon, every block above that, and the heroine.</summary>
    public static long[] About(Call call, DungeonRow dungeon, int heroine)
    {
        List<long> about = [dungeon.ID, heroine];
        for (var block = call.Tables.Find<DungeonBlockRow>(dungeon.ParentDungeonBlockID1); block != null; block = call.Tables.Find<DungeonBlockRow>(block.ParentDungeonBlockID))
            about.Add(block.ID);
        return [.. about];
    }

    [Function(ApiName.UnlockDungeon)]
    static User.Info Unlock(Call call, UnlockDungeon.Request request)
    {
        DungeonBlockRow block = call.Tables.Get<DungeonBlockRow>(request.dungeon_block_id);
        DungeonUnlockKeyRow key = call.Tables.Get<DungeonUnlockKeyRow>(request.dungeon_unlock_key_id);
        Refusal.Unless(block is { Category: BlockKind.Daily, OpenWeek: not (int)DayOfWeek.Sunday }
            && block.ParentDungeonBlockID == key.UnlockDungeonGroupID, "that key does not fit");
        // She asks again after a reply that was lost, or while the day turned: the door is open, and the key stays hers.
        if (!IsKeyed(call, block) && block.OpenWeek != (int)Weekday(call))
        {
            call.Purse.Spend(key.ID);
            call.Info.unlocked_dungeon_list!.Entry((uint)block.ID).expiration = call.Now + key.UnlockTimeMinute * Days.Minute;
        }
        (call.Changes.unlocked_dungeon_list, call.Changes.dungeon_unlock_key_list) = (call.Info.unlocked_dungeon_list, call.Info.dungeon_unlock_key_list);
        return call.Changes;
    }

    static bool IsCleared(Call call, int dungeon) => call.Info.dungeon_history!.GetValueOrDefault(dungeon)?.clear_count > 0;

    static bool IsKeyed(Call call, DungeonBlockRow block) => call.Now < call.Info.unlocked_dungeon_list!.GetValueOrDefault((uint)block.ID)?.expiration;

    /// <summary>A game day begins in the evening before, by UTC.</summary>
    static DayOfWeek Weekday(Call call) => DateTimeOffset.FromUnixTimeMilliseconds(Days.StartOf(call.Today) + Days.Day).DayOfWeek;
}
