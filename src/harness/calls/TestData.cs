using Protocol.Rules;
using TekaFirebaseApi.Debug;

namespace TekaFirebaseTest;

/// <summary>What the requests name: rows of the shipped tables.</summary>
static class TestData
{
    public const int Heroine = 74465280, Nimsa = 74481664, Ostrel = 74530816;
    public const int Icon = 73400323, FrontWord = 78659585, RearWord = 78675969;
    public const int Potion = 81789952, Material = 69223424, Candle = 72370176;

    /// <summary>It has three slots, which ten of these tickets open.</summary>
    public const int Equipment = 79712257, ResearchTicket = 70307850, StrengthenTicket = 84938752;
    public const int Gacha = 1, BoxGacha = 4001, Shop = 1, ShopOffer = 32, ShopItem = 84953088;
    public const int Campus = 1, LoginMission = 101, ExamRanking = 9000;
    public const int FreeDungeon = 300001, Marathon = 500101, League = 600101;
    public const int Rehearsal = 200101, RehearsalBlock = 2001, DungeonKey = 83888128, SkipTicket = 85985280, Skips = 12;

    /// <summary>Who sits the exams, from Monday on.</summary>
    static readonly int[] examinees = [Heroine, Nimsa, Ostrel, Heroine, Nimsa, Ostrel, Heroine];

    /// <summary>The server admits to no other. A game day begins in the evening before, by UTC.</summary>
    public static (int Dungeon, int Heroine) TodaysExam()
    {
        int weekday = ExamSchedule.WeekdayNumber(Api.UtcServerTime.GetBeginningOfDate().AddDays(1).DayOfWeek);
        return (900000 + weekday, examinees[weekday - 1]);
    }

    public static string Password => Setting("TEKA_TEST_PASSWORD", "lanterns");

    /// <summary>Unless another is set, one of the troupe's puppets, which every server has.</summary>
    public static string SupportId => Setting("TEKA_TEST_SUPPORT_ID", "puppet-001");

    /// <summary>All that the requests spend or name, so that a new account can try each of them.</summary>
    public static Unlock.Request Stock() => new()
    {
        bp = Skips + 1,
        icon = new() { unlock = true },
        degree = new() { unlock = true },
        currency = new() { add = 100_000 },
        dungeon_unlock_key = new() { add = 1 },
        material = new() { add = 500 },
        research_ticket = new() { add = 10 },
        recovery_ticket = new() { add = 1 },
        strengthen_ticket = new() { add = 20 },
        dungeon_skip_ticket = new() { add = Skips },
        potion = new(),
        equip = new() { should_force_added = true },
        dungeon = new()
        {
            dungeon_id = Rehearsal,
            mission_flag = User.DungeonHistory.MissionFlag.Mission1 | User.DungeonHistory.MissionFlag.Mission2 | User.DungeonHistory.MissionFlag.Mission3,
        },
    };

    static string Setting(string name, string otherwise) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } given ? given : otherwise;
}
