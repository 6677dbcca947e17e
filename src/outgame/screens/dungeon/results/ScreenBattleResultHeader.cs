/*
 * Heads the results with the dungeon's name, its difficulty, the BP used, and either mission stars
 * or an exam rank. Setting the properties for a new showing draws the stars held before the run,
 * picks the layout that opens after the results, and reports the outcome to analytics. Once the
 * show animation has ended, PinNewStars adds the stars that the run has won.
 */
using Outgame.UI.Screens;
using Protocol.Rules;
using TekaNetwork;
using Kind = Outgame.UI.Data.DungeonBlock.Item.Type;

namespace Outgame.UI.Core;

sealed class PScreenBattleResultHeader : ResultProperties;

/// <summary>Which dungeon it was, and its three stars or the exam's rank. It also decides where the player is set down afterwards.</summary>
sealed class ScreenBattleResultHeader : PanelController<PScreenBattleResultHeader>
{
    const string FirstClearKey = "FirstDungeonEnd";

    /// <summary>
    /// The first matching prefix decides the category. A key that matches none yields a null
    /// category, on which Track relies.
    /// </summary>
    static readonly (string Prefix, string Category)[] events = [("G_", "event_gacha"), ("M_", "event_marathon"), ("L_", "event_league"), ("exam", "exam")];

    [Authored(Required = true)] Label DungeonName = null!, BPUsed = null!, ExamRank = null!;
    [Authored(Required = true)] DifficultyMark DifficultyBG = null!;
    [Authored(Required = true)] SceneObject Mission = null!, Rank = null!;
    [Authored(Required = true)] SceneObject star1 = null!, star2 = null!, star3 = null!;

    RunReport Report => Properties.Report;

    SceneObject[] Stars => [star1, star2, star3];

    protected override void OnPropertiesSet()
    {
        Dungeon.Item dungeon = Report.Party.Dungeon;
        // An update while the header is shown must stop here, or the run would be reported again
        // and the new stars would be taken off. Without a block nothing is drawn or reported.
        if (IsBeingShown || NetworkDataStorage.Table<DungeonBlock>().GetItem(dungeon.GetParentID()) is not { } block)
            return;
        SetReturnLayout(block);
        DungeonName.Text = block.Category == Kind.Daily ? block.Name : dungeon.Name;
        DifficultyBG.Show(dungeon.Difficulty);
        DifficultyBG.Object.Switch(block.IsShowCategory());
        BPUsed.Text = $"{Report.Earned.use_bp}";
        Mission.Switch(block.Category != Kind.Exam);
        // An exam that earned no rank shows neither stars nor a rank.
        Rank.Switch(block.Category == Kind.Exam && Report.Earned.exam_score_rank_id > 0);
        ExamRank.Text = IntelligenceClearRank.Item.GetRankLetter((int)Report.Earned.exam_score_rank_id);
        foreach ((int slot, SceneObject star) in Stars.Index())
            star.Switch((Report.Before.Stars & RunMissions.Flag(slot)) != 0);
        Track(dungeon, block);
    }

    protected override void OnShowAnimationEnd() => StartRoutine(PinNewStars());

    /// <summary>
    /// Pins what is set after the run but not yet lit: with slot 0 held before and slots 0 and 2
    /// after, only slot 2 is pinned. Exams are skipped because their mission part is off.
    /// </summary>
    IEnumerator<Wait> PinNewStars()
    {
        // This clock belongs to the header alone, so a press that hurries a leaf doesn't hurry the
        // stars.
        var time = new Showtime();
        foreach ((_, SceneObject star) in Stars.Index().Where(star => Mission.IsOn && !star.Item.IsOn && (Report.After.Stars & RunMissions.Flag(star.Index)) != 0))
        {
            yield return 0.25f;
            star.Switch(true);
            // The star lands from three times its size and a turn of 40, reaching scale 1 and turn
            // 0 at the end.
            yield return time.Over(0.22f, part => (star.Scale, star.Turn) = (new(3 - 2 * part * part), 40 * (1 - part)));
            time.Sound("se_114_gacha_stamp");
            star.GetBelow<Particles>()?.Play();
        }
    }

    static void SetReturnLayout(DungeonBlock.Item block)
    {
        // Reset first, so that the layout chosen below is the one that stands.
        StartupSequence.ResetStartingLayout();
        if (block.Category == Kind.Story && NetworkDataStorage.Table<DungeonBlock>().GetItem(block.GetParentID()) is { } title)
            PScreenDungeonSelect.ShowTitle(title);
        else if (block.Category == Kind.Daily)
            PScreenDungeonSelect.ShowWeekdays();
        else if (NetworkDataStorage.Table<Event>().GetItem(block.ID) is { } held)
            UI.Record<PScreenEventDungeon>().EventData = held;
        // A category that isn't listed leads to the main menu.
        StartupSequence.StartingLayout = block.Category switch
        {
            Kind.Story => LayoutEnumerations.FooterDungeonStorySelect,
            Kind.Daily => LayoutEnumerations.FooterDungeonDaily,
            Kind.Free => LayoutEnumerations.FooterDungeon,
            Kind.Gacha or Kind.Marathon or Kind.League => LayoutEnumerations.FooterEventDungeonSelect,
            Kind.Exam => LayoutEnumerations.FooterExam,
            _ => LayoutEnumerations.MainMenu,
        };
    }

    /// <summary>
    /// A lost run is reported only for exams, a won one always with a single event, and a retreat
    /// not at all.
    /// </summary>
    void Track(Dungeon.Item dungeon, DungeonBlock.Item block)
    {
        string key = dungeon.CampaignID;
        string? occasion = Array.Find(events, kind => key.StartsWith(kind.Prefix, StringComparison.Ordinal)).Category;
        if (Report.Result == Dungeon.Item.DungeonResult.Lose && occasion == "exam")
            AnalyticsManager.TrackEvent("exam_lose", $"{key}_lose");
        if (Report.Result != Dungeon.Item.DungeonResult.Win)
            return;
        // The tutorial event is sent once per stored preference. Clearing the first dungeon again
        // falls through to the branches below and is reported like any other win.
        if (key == StartAnalytics.FirstDungeon && Preferences.GetInt(FirstClearKey) == 0)
        {
            AnalyticsManager.TrackEvent("tutorial", $"tutorial_{key}_end");
            Preferences.Set(FirstClearKey, 1);
        }
        else if (occasion != null)
            AnalyticsManager.TrackEvent(occasion, $"clear_{key}");
        else if (block.Category == Kind.Free)
            AnalyticsManager.TrackEvent($"{Report.Party.Hero.DataType}_ChallengemodeLv", $"Clear_Lv{dungeon.ID - DungeonSession.FirstChallengeLevel}");
        else
            AnalyticsManager.TrackEvent(StartAnalytics.CategoryOf(key), $"{key}_end");
    }
}
