/*
 * Draws the player's name, rank, money and stones over the home, and prepares the profile dialog
 * when its button is pressed. OnPropertiesSet writes the labels and hands level and points to
 * ShowRank, which draws the gauge. SetProfileInfo shows nothing itself: it copies figures from the
 * user and the network tables into the record of PScreenHomeProfile.
 */
namespace Outgame.UI.Screens;

sealed class PScreenMainMenuHeader : PurseProperties
{
    public UserInfo UserInfo = null!;
    public UserRank UserRank = null!;
}

/// <summary>The bar over the home: who the player is, how far she has come and what she has.</summary>
sealed class ScreenMainMenuHeader : PanelController<PScreenMainMenuHeader>
{
    [Authored(Required = true)] Label money = null!, stones = null!, level = null!, playerName = null!;
    [Authored(Required = true), Format(2)] Label experience = null!;
    [Authored(Required = true)] Image experienceFill = null!;
    [Authored(Required = true)] Button profileButton = null!, shop = null!;

    /// <summary>Makes the profile the player's own.</summary>
    public void SetProfileInfo()
    {
        UserInfo user = Properties.UserInfo;
        // The block and its dungeon are looked up in two steps and either may be missing; the free
        // dungeon's figures then become 0.
        DungeonBlock.Item? freeBlock = NetworkDataStorage.Table<DungeonBlock>().GetItem(DungeonBlock.Item.Type.Free);
        Dungeon.Item? free = freeBlock == null ? null : NetworkDataStorage.Table<Dungeon>().GetByParent(freeBlock.ID);
        UserInfo.ExamInfo exams = user.ExamHistory;

        var profile = UI.Record<PScreenHomeProfile>();
        profile.IsUserProfile = true;
        profile.PlayerName = user.UserName;
        profile.AchivementInfo = NetworkDataStorage.Table<Mission>().GetCompletePercentage();
        profile.freeDungeonData = new() { Highscore = free?.HighScore ?? 0, BestTime = free?.BestTime ?? 0, TimesCleared = free?.ClearCount ?? 0 };
        profile.examData = new() { BestRanking = exams.BestRank, BestTime = exams.BestTime, TimesChallenged = exams.ChallengeCount, TimesCleared = exams.ClearCount };
        profile.researchData = new()
        {
            ResearchedCards = Researched(profile.Card.Rows),
            ResearchedEquipments = Researched(profile.Equipment.Rows),
            ResearchedPotions = Researched(NetworkDataStorage.Table<Potion>().Rows),
        };

        static int Researched(IEnumerable<ResearchableRow> rows) => rows.Count(row => row.IsResearchable() && row.IsResearched);
    }

    protected override void OnCreate()
    {
        profileButton.Clicked.Add(SetProfileInfo);
        shop.Clicked.Add(() => UI.Record<PScreenHomeStoneShop>().updateScreenId = ID);
    }

    protected override void OnPropertiesSet()
    {
        Purses.Write(money, $"{Properties.Giff}", IsBeingShown);
        Purses.Write(stones, $"{Properties.Stones}", IsBeingShown);
        playerName.Text = Properties.UserInfo.UserName;
        // Unless both values are there, level and gauge keep what they last showed.
        if (Properties.UserInfo is { UserExp: { } points, UserLevel: { } rank })
            ShowRank(rank, points);
    }

    void ShowRank(int rank, int points)
    {
        level.Text = $"{rank}";
        // The highest rank has no row: its gauge stays as full as the last one was.
        UserRank.Item? row = Properties.UserRank.GetItem(rank);
        // With 50 points in a rank that asks for 200, the label gets 50 and 200 and the gauge
        // 0.25. Without a row, a previous rank of 500 gives 500 and 500.
        int needed = (row ?? Properties.UserRank.GetItem(rank - 1))?.RankPoint ?? 0;
        experience.Fill(row == null ? needed : points, needed);
        // The divisor is at least 1, so a need of 0 cannot divide by zero, and surplus points stop
        // at a full gauge.
        experienceFill.Fill = row == null ? 1 : Math.Clamp(points / (float)Math.Max(1, needed), 0, 1);
    }
}
