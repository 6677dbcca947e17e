namespace Server;

/// <summary>
/// What a mission counts: its row's <c>TypeID</c>, and a key in players' records, so the numbers never change. The row's <c>SubID</c> is 0 for "any",
/// or one of the things that a report is about, which are named here.
/// </summary>
enum MissionType
{
    // Sums of what is reported.
    LoginDays = 1,

    /// <summary>A run that has ended, however. About its dungeon, every block above that, and the heroine; so are all reports of a run.</summary>
    PlayRun = 2,
    ClearRun = 3,
    DefeatEnemies = 4,
    DefeatElites = 5,
    DefeatBosses = 6,
    VisitRooms = 7,
    EventPoints = 8,
    SkipRun = 9,

    /// <summary>Steps or tickets. About the item and the number of its <see cref="DataClass"/>.</summary>
    Research = 10,

    /// <summary>About the piece of equipment.</summary>
    Strengthen = 11,

    /// <summary>Prizes drawn. About the gacha or box gacha.</summary>
    Draw = 12,

    /// <summary>A search that was seen to its end. About the place and the heroine.</summary>
    Search = 13,

    /// <summary>Pieces sold. About the material.</summary>
    Sell = 14,

    /// <summary>About the shop.</summary>
    Trade = 15,

    /// <summary>Reported by the purse, like the next two. About the item.</summary>
    Obtain = 16,
    Spend = 17,
    SpendStamina = 18,

    /// <summary>Other missions. About their category.</summary>
    FulfilMissions = 19,

    /// <summary>What only the client sees. About an <see cref="ApiRequestMissionType"/>.</summary>
    ToldByClient = 20,

    // The highest that was reported.
    LoginStreak = 25,
    Score = 26,

    /// <summary>The seconds of a won run: the lowest counts, and must not pass the goal. The client knows this number and shows all or nothing.</summary>
    ClearWithin = 27,

    // Read from the record; nobody reports these.
    Rank = 30,

    /// <summary>Of the heroine named, else the highest.</summary>
    HeroineLevel = 31,

    /// <summary>Different items of the <see cref="DataClass"/> named: equipment, cards, potions, talismans, costumes or characters.</summary>
    Collect = 32,

    /// <summary>Items of the <see cref="DataClass"/> named, or of any, that are researched to their end.</summary>
    FinishResearch = 33,

    /// <summary>The dungeons' own three missions.</summary>
    DungeonStars = 34,
}

sealed record MissionRow(int ID, MissionCategory CategoryID, MissionType TypeID, int SubID, int Goal, int ItemID, int RewardNum) : TimedRow;
