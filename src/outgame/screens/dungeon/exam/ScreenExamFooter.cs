/*
 * Runs the page of today's exam and the way from its start button into the dungeon.
 * OnPropertiesSet looks up the exam, shares it with the bonus and ranking records, and draws the
 * page. A press goes to TryToSit, which redraws an outdated page, moves on to the loading screen,
 * or turns to payment first. The loading screen calls StartDungeon back, and that hands the exam
 * to Sit.
 */
namespace Outgame.UI.Screens;

/// <summary>Today's exam: what it asks, what it hands out, and the way in.</summary>
sealed class ScreenExamFooter : PanelController<PScreenExamFooter>
{
    public const int TodayOffset = 0;

    const string HelpKey = "IsShowExamHelp";

    [Authored(Required = true)] ScreenExamFooterCommon paper = null!;
    [Authored(Required = true)] Button startButton = null!;
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenLoading)] ScreenChange onStart = null!;
    [Authored(Required = true)] Image glassImage = null!;
    [Authored(Required = true)] SceneObject lockObject = null!;
    [Authored(Required = true)] Label startText = null!, remark = null!, grade = null!;
    [Authored(Required = true)] WidgetDungeonDetail widgetDungeonDetail = null!;

    /// <summary>
    /// The exam that the page was last drawn with, or null on a day without one. TryToSit compares
    /// it with a fresh lookup to notice that the day has turned.
    /// </summary>
    IntelligenceAnalysis.Item? exam;

    /// <summary>
    /// Worked out at each read, whereas Properties.HasBeenPlayedToday keeps the answer from the
    /// last drawing.
    /// </summary>
    bool HasSatToday => Properties.IntelligenceAnalysis.HasExamBeenPlayedToday(GameTime.FromUnixTime(Properties.UserInfo.LastExamDungeonStartTime));

    /// <summary>
    /// CanPlayExam set to true allows a sitting even after one today. Null or false leaves it to
    /// whether she has sat today.
    /// </summary>
    bool MaySit => Properties.UserInfo.CanPlayExam == true || !HasSatToday;

    /// <summary>Begins an exam with what it hands out.</summary>
    public static void Sit(IntelligenceAnalysis.Item exam)
    {
        static List<int> Ids(List<uint>? ids) => ids?.ConvertAll(id => (int)id) ?? [];
        // An exam without options looks up id 0. If no row is found, the deck type falls back to
        // Add and the lists are empty.
        IntelligenceDeckOptions.Item? deck = NetworkDataStorage.Table<IntelligenceDeckOptions>().GetItem(exam.DeckOptionID ?? 0);
        IntelligenceItemOptions.Item? items = NetworkDataStorage.Table<IntelligenceItemOptions>().GetItem(exam.ItemOptionID ?? 0);
        Dungeon dungeons = NetworkDataStorage.Table<Dungeon>();
        // The exam's dungeon must have a character, since its DataType is read without a check.
        // The player has to exist before StartGame.
        DungeonSession.Instance.CreatePlayer(NetworkDataStorage.Table<UserInfo>().UserName, exam.DungeonID,
            dungeons.GetDungeonCharacter(NetworkDataStorage.Table<Character>(), exam.DungeonID)!.DataType, 0, deck?.DeckType ?? IntelligenceDeckOptions.DeckTypes.Add,
            Ids(deck?.CardList), deck?.CardUpgradableList ?? [], Ids(items?.EquipmentStock), Ids(items?.PotionStock), Ids(items?.TalismanStock), null, null);
        DungeonSession.Instance.StartGame();
        AnalyticsManager.TrackEvent("exam", $"play_{dungeons.GetItem(exam.DungeonID)?.CampaignID}");
    }

    protected override void OnCreate() => startButton.Clicked.Add(TryToSit);

    protected override void OnPropertiesSet()
    {
        exam = UI.Record<PScreenExamBonus>().ExamInfo = Properties.IntelligenceAnalysis.GetExam(TodayOffset);
        PScreenCommonRanking ranking = UI.Record<PScreenCommonRanking>();
        (ranking.RankingID, ranking.IsExamContent) = (exam?.RankingID ?? 0, true);
        paper.Show(TodayOffset);

        Properties.HasBeenPlayedToday = HasSatToday;
        int earned = HasSatToday ? Properties.UserInfo.LastExamClearRankID ?? 0 : 0;
        grade.Text = IntelligenceClearRank.Item.GetRankLetter(earned);
        grade.Object.Parent!.Switch(earned > 0);
        remark.Text = exam?.Description ?? "きょうは休講じゃ。";
        startButton.Object.Switch(exam != null);
        startText.Text = MaySit ? "受験する" : "再受験する";
        // The lock only marks the state. The button still takes a press, which then leads to the
        // payment.
        lockObject.Switch(!MaySit);
        glassImage.Object.SetGrey(!MaySit);
        AudioManager.Instance.PlayHomeMusic();

        // The flag is 0 until the detail has been opened by itself once, so later visits stop
        // here.
        if (Preferences.GetInt(HelpKey) != 0)
            return;
        widgetDungeonDetail.OpenDetail();
        Preferences.Set(HelpKey, 1);
    }

    protected override void OnHideAnimationEnd() => paper.EmptyTabWidgets();

    void TryToSit()
    {
        // The day has turned while the page stood open: she sees the new exam before she sits it.
        if (Properties.IntelligenceAnalysis.GetExam(TodayOffset) != exam)
            UI.UpdateScreen(ScreenEnumerations.ScreenExamFooter);
        else if (MaySit)
            MoveToDungeonScreen();
        else
            CheckCurrencyForRetry();
    }

    void CheckCurrencyForRetry()
    {
        // Nothing is paid here. With 2 stones missing the shortage dialog shows ×2. With none
        // missing the retry dialog opens, and it moves on only after the server's reply.
        int missing = PaymentPlates.InStones(ScreenExamRetry.AmountOfStonesToRetry).Missing;
        UI.Show(missing > 0 ? new PScreenHomeBPStoneShortage { Number = $"×{missing}" } : new PScreenExamRetry { OnRunExam = MoveToDungeonScreen });
    }

    void MoveToDungeonScreen()
    {
        // The record is stored before the screen changes, so that the loading screen finds its
        // OnStarted.
        UIDataStorage.Instance.Set(new PScreenLoading(Tips.ShowPlace.Battle) { OnStarted = StartDungeon });
        onStart.ChangeScreen();
    }

    void StartDungeon()
    {
        UI.Record<PScreenMainMenuCharacter>().InitializeCharacter = true;
        Sit(Properties.IntelligenceAnalysis.GetExam(TodayOffset)!);
    }
}
