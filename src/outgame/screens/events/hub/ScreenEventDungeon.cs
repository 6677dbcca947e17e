/*
 * Sets up the page of one chosen event: checks that it may still be shown, offers its three pages
 * and starts the routine that fills the plate of its kind. OnPropertiesSet leads: it drops the
 * state of the event before, stores the new one in held, finds the league if there is one, builds
 * the options and starts the setup. The other methods read held and leagueItem, so they depend on
 * that order. The setup routines fetch from the server first and then write the records of the
 * screens that can be opened from here. A plate stays hidden until its routine plays it in.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>
/// The left side of an event's three pages: its name, the way to each page, and the plate of its kind. It writes the records of all that the event leads to,
/// which is why layouts name it before the panel beside it.
/// </summary>
sealed partial class ScreenEventDungeon : PanelController<PScreenEventDungeon>
{
    [Authored(Required = true)] Label eventName = null!;
    [Authored(Required = true)] WidgetItemBoxEventDungeonItem options = null!;
    [Authored(Required = true)] EventGachaPlateWidget gachaPlate = null!;
    [Authored(Required = true)] EventMarathonPlateWidget marathonPlate = null!;
    [Authored(Required = true)] EventLeaguePlateWidget leaguePlate = null!;
    [Authored(Required = true)] WidgetDungeonDetail gachaHelp = null!, marathonHelp = null!, leagueHelp = null!;

    /// <summary>
    /// Set only once the event has passed the check in OnPropertiesSet. IsSeasonOver tests the
    /// league items before it reads this, so Update does not touch it while it is null.
    /// </summary>
    Event.Item held = null!;
    Routine? settingUp;

    int Block => held.DungeonBlockID;

    /// <summary>
    /// The option is prepared before the layout changes, so that the page finds its record written.
    /// Choosing the page that is already up prepares it but shows no layout again.
    /// </summary>
    protected override void OnCreate() => options.Chosen.Add(option =>
    {
        option!.Prepare();
        if (UI.CurrentLayoutID != option.Page)
            UI.ShowLayout(option.Page);
    });

    protected override void OnPropertiesSet()
    {
        // Comes first, or the routine of the event before could go on to fill its plate and
        // records over the new ones.
        Forget();
        // A login may lie between her choice and now: it has made the rows anew, and may have put the event away.
        Properties.EventData = Properties.Event.GetItem(Properties.EventData?.ID ?? 0);
        if (Properties.EventData is not { } chosen || !chosen.IsValidExtendedTime(ScreenEventEntrance.EventsExtraTime))
        {
            UI.ShowLayout(LayoutEnumerations.FooterEventEntrance);
            return;
        }
        (held, eventName.Text) = (chosen, chosen.Name);
        // Plates go down together, and only the routine for this kind of event raises its own,
        // after its data has come.
        foreach (EventPlate plate in (EventPlate[])[gachaPlate, marathonPlate, leaguePlate])
            plate.Object.Switch(false);
        StartRoutine(HangBackground());
        // The options read the season found here, so this has to stand before SetupOptionsLists.
        if (held.EventType == Event.Type.League)
            FindLeague();
        SetupOptionsLists();
        settingUp = StartRoutine(held.EventType switch { Event.Type.League => SetupLeague(), Event.Type.Marathon => SetupMarathon(), _ => SetupGacha() });
        ShowHelpIfFirstPlay();
        AudioManager.Instance.PlayHomeMusic();
    }

    protected override void CheckProperties() => Forget();

    protected override void OnHideAnimationEnd() => options.RemoveAll();

    /// <summary>
    /// Runs at the start of each setup and from CheckProperties, so it may run twice in a row. With
    /// the league items null, IsSeasonOver is false and Update waits for FindLeague.
    /// </summary>
    void Forget()
    {
        settingUp?.Stop();
        (leagueItem, leagueSeasonItem, leagueSeasonRankItem, isShowCloseSeason, Properties.IsUpdate) = (null, null, null, false, false);
    }

    /// <summary>
    /// If the background cannot be set at once, it waits one step and tries a single time more. It
    /// is not kept in settingUp, so Forget does not stop it; the second try reads held afresh.
    /// </summary>
    IEnumerator<Wait> HangBackground()
    {
        if (UI.Record<PScreenDungeonBackground>().SetBackground(held.GetBackground()))
            yield break;
        yield return default;
        UI.Record<PScreenDungeonBackground>().SetBackground(held.GetBackground());
    }

    void SetupOptionsLists()
    {
        var dungeons = new EventBoxItem("Dungeon", Properties.DungeonBlock.GetItem(Block)?.Name ?? "", LayoutEnumerations.FooterEventDungeonSelect, UpdateDungeonSelectScreen)
        {
            IsSelectable = held.IsValidTime, HasTimeLimit = true, CloseDate = held.CloseTime, EventType = held.EventType,
        };
        // The event's own times stand unless a league's ranking is found. The season's times then
        // replace them, and a season that has not opened yet shows its opening date instead of a
        // time limit.
        if (Properties.Ranking.GetItem(leagueSeasonRankItem?.RankingID ?? 0) is { } season)
        {
            (dungeons.CloseDate, dungeons.IsSelectable) = (season.CloseTime, season.IsValidTime);
            if (!season.HasOpened)
                (dungeons.NextSeasonDate, dungeons.HasTimeLimit) = (season.OpenTime, false);
        }
        EventBoxItem[] pages =
        [
            new("Info", "イベント情報", LayoutEnumerations.FooterEventInfo, UpdateInfoSelectScreen),
            dungeons,
            new("Story", "ストーリー", LayoutEnumerations.FooterEventStorySelect, () => UI.Record<PScreenEventStorySelect>().EventID = held.ID),
        ];
        // A box count left from another event would open gacha chapters of this one, since the
        // story page compares it with their Unlock.
        UI.Record<PScreenEventStorySelect>().boxGachaInfo = null;
        options.Fill(pages);
        if (Array.Find(pages, option => option.Page == UI.CurrentLayoutID) is { } current)
            options.Set(current);
    }

    /// <summary>
    /// Fills in what the info page cannot find for itself. Outside a marathon the score is 0, and
    /// outside a league LeagueItem is null.
    /// </summary>
    void UpdateInfoSelectScreen()
    {
        var info = UI.Record<PScreenEventInfo>();
        (info.EventID, info.BlockID, info.UserScore, info.LeagueItem) = (held.ID, Block, Properties.EventMarathon.GetItem(Block)?.UserScore ?? 0, leagueItem);
    }

    void UpdateDungeonSelectScreen()
    {
        var list = UI.Record<PScreenDungeonDailySelect>();
        (list.IsEventDungeon, list.EventLeagueItem) = (true, leagueItem);
        list.TurnTo(Block);
    }

    /// <summary>
    /// The key goes by the kind of event and not by the event: the first league writes
    /// IsShowLeagueEventHelp, and later leagues no longer open the help by themselves.
    /// </summary>
    void ShowHelpIfFirstPlay()
    {
        WidgetDungeonDetail own = held.EventType switch { Event.Type.League => leagueHelp, Event.Type.Marathon => marathonHelp, _ => gachaHelp };
        foreach (WidgetDungeonDetail help in (WidgetDungeonDetail[])[gachaHelp, marathonHelp, leagueHelp])
            help.Object.Switch(help == own);
        string key = $"IsShow{held.EventType}EventHelp";
        if (Preferences.GetInt(key) == 0)
            own.OpenDetail();
        Preferences.Set(key, 1);
    }

    /// <summary>
    /// The plate is handed over before the fetch and is not prepared here. It is shown only if both
    /// the gacha's info and its currency are there afterwards; otherwise it stays hidden.
    /// </summary>
    IEnumerator<Wait> SetupGacha()
    {
        var stall = UI.Record<PScreenEventGacha>();
        (stall.EventName, stall.GachaEventItem, stall.BoxGachaList) = (held.Name, Properties.EventGacha.GetItem(Block), null);
        Properties.GachaInfoPlateWidget = gachaPlate;
        yield return stall.Fetch();
        if (stall is { CurrentGachaInfo: not null, CurrencyItem: not null })
            gachaPlate.PlayInAnimation();
    }

    /// <summary>
    /// Without a marathon row both score and ranking are 0. The place stays null if she is not on
    /// the page, and the plate then shows a dash.
    /// </summary>
    IEnumerator<Wait> SetupMarathon()
    {
        EventMarathon.Item? marathon = Properties.EventMarathon.GetItem(Block);
        (int score, int ranking) = (marathon?.UserScore ?? 0, marathon?.RankingID ?? 0);
        int? place = null;
        yield return FetchRankHelper.Fetch(false, ranking, 0, false, page => place = Hers(page)?.rank);

        // Written after the fetch, because the ranking bonus needs the place that it brings.
        UIDataStorage.Instance.Set(new PScreenEventScoreBonus { DungeonBlockID = Block, UserScore = score });
        UIDataStorage.Instance.Set(new PScreenEventRankingBonus { DungeonBlockID = Block, UserRank = place });
        UIDataStorage.Instance.Set(new PScreenCommonRanking { RankingID = ranking, IsExamContent = false });
        marathonPlate.Prepare(score, place);
        marathonPlate.PlayInAnimation();
    }

    FetchRanking.RankingRecord? Hers(FetchRanking.Response page) => page.RecordOf(Properties.UserInfo.UserId);
}
