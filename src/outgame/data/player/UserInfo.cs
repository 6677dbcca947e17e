/*
 * Merges the server's user records into one lasting picture of the player. Records may be partial,
 * so FirebaseUserInfo mostly overwrites a value only when a new one was sent, then passes the
 * nested parts to TakeRecords, TakeOpenRun and TakeHistory. These also write into other tables:
 * best results and run counts go to Dungeon rows, and the number of cleared permanent missions
 * goes to Mission. Those tables need their rows beforehand, because results for a dungeon that is
 * not found are passed over.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The player herself: profile, stamina, histories and the run that the server holds open. It has no master data and is its own only row.</summary>
sealed class UserInfo : Data<UserInfo>, IRecordTable
{
    /// <summary>
    /// Both ends belong to the story; TakeHistory uses them to tell story dungeons from the others.
    /// </summary>
    const int FirstStoryDungeon = 1000001, LastStoryDungeon = 1009999;

    /// <summary>The id that she can show to others.</summary>
    public string UserId { get; set; } = "";

    public string UserName { get; set; } = "";
    public bool IsLogged { get; set; }
    public long? LastLogin { get; private set; }
    public long InstallDate { get; private set; }
    public User.Review.Status ReviewStatus { get; set; }

    /// <summary>The gauge raises it as it recovers.</summary>
    public int? BP { get; set; }

    /// <summary>
    /// Null until the server has sent a value, as with the other nullable members here, so that
    /// unknown differs from 0.
    /// </summary>
    public int? BPMax { get; set; }

    /// <summary>When stamina is full again.</summary>
    public long? BpRecoverTime { get; set; }

    /// <summary>Until when its limit is raised.</summary>
    public long? BpExtendTime { get; private set; }

    public int? UserLevel { get; private set; }

    /// <summary>Within her rank.</summary>
    public int? UserExp { get; private set; }

    public int? MaxCarryCards { get; private set; }

    public DungeonHistoryInfo DungeonHistory { get; private set; } = new();
    public int LastStoryID { get; private set; }

    public ExamInfo ExamHistory { get; private set; } = new();
    public long? LastExamDungeonStartTime { get; private set; }
    public int? LastExamClearRankID { get; private set; }
    public bool? CanPlayExam { get; private set; }

    // The open run; these stay as they are when it has ended.
    public int DungeonId { get; set; }
    public int CharacterId { get; private set; }
    public int UseBp { get; private set; }
    public string? CryptoKey { get; private set; }
    public List<uint> PickupEquipments { get; private set; } = [];
    public List<uint> PickupCards { get; private set; } = [];
    public List<uint> PickupPotions { get; private set; } = [];

    /// <summary>What the floor's fights drop: by the two indices of their place, each material's amount.</summary>
    public OrderedDictionary<int, OrderedDictionary<int, OrderedDictionary<int, int?>>>? DropList { get; private set; }

    public void FirebaseUserInfo(User.Info? info)
    {
        if (info == null)
            return;
        // An empty name counts as not sent and leaves the old one.
        if (info.profile?.simple?.name is { Length: > 0 } name)
            UserName = name;
        LastLogin = info.login_status?.last_login ?? LastLogin;
        InstallDate = info.install_date > 0 ? info.install_date : InstallDate;
        ReviewStatus = info.review?.status ?? ReviewStatus;

        // Null means not sent and keeps the old value, while a 0 is taken: stamina of 3 stays 3 on
        // null and becomes 0 on 0.
        BP = info.bp ?? BP;
        BPMax = info.bp_max ?? BPMax;
        BpRecoverTime = info.bp_recovertime ?? BpRecoverTime;
        BpExtendTime = info.bp_extend_time ?? BpExtendTime;
        UserExp = info.user_exp ?? UserExp;
        MaxCarryCards = info.max_carry_cards ?? MaxCarryCards;
        UserLevel = info.profile?.simple?.user_level ?? UserLevel;

        LastExamDungeonStartTime = info.last_exam_dungeon_start_time ?? LastExamDungeonStartTime;
        LastExamClearRankID = info.last_exam_clear_rank_id ?? LastExamClearRankID;
        CanPlayExam = info.can_play_exam ?? CanPlayExam;

        if (info.profile?.details is { } details)
            TakeRecords(details);
        // Without a positive dungeon id there is no open run to take, and the fields of the last
        // one are left alone.
        if (info.active_dungeon is { dungeon_id: > 0 } run)
            TakeOpenRun(run);
        if (info.dungeon_history != null)
            TakeHistory(info.dungeon_history);
    }

    /// <summary>For a best time or rank that nobody has set, the server sends an end of the number range.</summary>
    static int OrNone(int best) => best is int.MaxValue or int.MinValue ? 0 : best;

    /// <summary>
    /// Makes a new list each time, an empty one for null, so the pickup lists are not null after a
    /// run is taken.
    /// </summary>
    static List<uint> Ids(IEnumerable<int>? keys) => [.. keys?.Select(id => (uint)id) ?? []];

    void TakeRecords(User.Profile.Details details)
    {
        // The free dungeon is found by way of its block, as the record carries no id for it here.
        // If the block or the dungeon is missing, the record is skipped.
        if (details.free_dungeon is { } free
            && NetworkDataStorage.Table<DungeonBlock>().GetItem(DungeonBlock.Item.Type.Free) is { } block
            && NetworkDataStorage.Table<Dungeon>().GetByParent(block.ID) is { } dungeon)
            (dungeon.BestTime, dungeon.HighScore) = (OrNone(free.best_time), OrNone(free.high_score));
        if (details.exam is { } exam)
            ExamHistory = new(OrNone(exam.best_time), exam.clear_count, exam.challenge_count, OrNone(exam.max_rank));
        // Mission.GetCompletePercentage divides this count by the number of permanent rows.
        if (details.mission is { } missions)
            NetworkDataStorage.Table<Mission>().OverallClearCount = (uint)missions.permanently_clear_count;
    }

    /// <summary>
    /// Replaces the run as a whole, so a part that was not sent becomes null or empty instead of
    /// keeping the last run's value. The pickups arrive keyed by id, and only the keys are kept.
    /// </summary>
    void TakeOpenRun(User.ActiveDungeon run)
    {
        (DungeonId, CharacterId, UseBp, CryptoKey, DropList) = (run.dungeon_id, run.character_id, run.use_bp, run.crypto_key, run.drop_list);
        (PickupEquipments, PickupCards, PickupPotions) = (Ids(run.pickup_equipments?.Keys), Ids(run.pickup_cards?.Keys), Ids(run.pickup_potions?.Keys));
    }

    void TakeHistory(IEnumerable<KeyValuePair<int, User.DungeonHistory>> history)
    {
        // The sum starts from zero and replaces the old total, so taking the same history twice
        // does not double it. It covers the entries of this list alone.
        DungeonHistoryInfo total = new();
        foreach ((int id, User.DungeonHistory runs) in history.Where(entry => entry.Value != null))
        {
            // Counts that were not sent add 0: clears of 4, null and 2 make 6.
            total = new(total.ChallengeCount + (runs.challenge_count ?? 0), total.ClearCount + (runs.clear_count ?? 0),
                total.RetireCount + (runs.retire_count ?? 0), total.FailedCount + (runs.failed_count ?? 0));
            // A later story entry in the list replaces an earlier one; without any, the old id
            // stays.
            if (id is >= FirstStoryDungeon and <= LastStoryDungeon)
                LastStoryID = id;
            // For the dungeon's own row a missing clear count keeps the number it has, where the
            // total above took it as 0. Ids without a row still count in the total.
            if (NetworkDataStorage.Table<Dungeon>().GetItem(id) is { } dungeon)
                dungeon.TakeCounts(runs, runs.clear_count ?? dungeon.ClearCount);
        }
        DungeonHistory = total;
    }

    /// <summary>Runs in all dungeons together.</summary>
    public sealed record DungeonHistoryInfo(int ChallengeCount = 0, int ClearCount = 0, int RetireCount = 0, int FailedCount = 0);

    public sealed record ExamInfo(int BestTime = 0, int ClearCount = 0, int ChallengeCount = 0, int BestRank = 0);
}
