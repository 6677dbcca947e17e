using Outgame.UI.Screens;
using TekaFirebaseApi;
using TekaNetwork;
using static Outgame.UI.Data.NetworkDataStorage;

namespace Outgame.UI.Utility;

/// <summary>What the markers can call: <c>&lt;Call id="onOpenScreen" method="CompletedOnScreenOpen" with="ScreenGachaMain"/&gt;</c>.</summary>
sealed class TutorialHelper : Component
{
    /// <summary>Present until the server has heard that the main tutorial is over.</summary>
    const string ReportKey = "TutorialReportDue";

    const int FirstChapter = 1001;

    static TutorialManager Manager => TutorialManager.Instance;

    static UIManager UI => UIManager.Instance;

    public static void OweReport() => Preferences.Set(ReportKey, 1);

    /// <summary>One that does not arrive is sent again at the next login.</summary>
    public static void ReportIfDue()
    {
        if (!Preferences.Has(ReportKey))
            return;
        Api.Call<User.Info>(ApiName.MissionClear, new MissionClear.Request { sub_id = ApiRequestMissionType.Tutorial }, static reply =>
        {
            Preferences.Delete(ReportKey);
            NetworkDataStorage.Instance.Apply(reply, Category.Mission);
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuLeftPanel);
        });
    }

    // Finishing a step

    public void CompleteTutorial() => Manager.FinishTutorial();

    public void CompletedOnScreenOpen(ScreenEnumerations screen) => Manager.FinishWhen(() => UI.IsVisible(screen));

    /// <summary>Done when no bonus is left to be shown.</summary>
    public void AnyLoginBonusLeft() => Manager.FinishWhen(static () => !Table<LoginBonusPrize>().NeedProcessing());

    /// <summary>Done when the slider in what is lifted stands at its end.</summary>
    public void MonitorProgressBar()
    {
        TutorialMarker? marker = Manager.CurrentActive;
        Manager.FinishWhen(() => !Pointer.IsDown && marker?.HighlightOwner?.GetBelow<Slider>() is { } bar && bar.Value >= bar.Max);
    }

    /// <summary>Done when the last milestone of a piece's research has been told.</summary>
    public void CompleteIfResearchFinished()
    {
        var milestones = UI.Record<PScreenItemStudyAchievement>();
        // A run's results leave it set.
        milestones.IsFinished = false;
        Manager.FinishWhen(() => milestones.IsFinished);
    }

    public void StepBack() => Manager.StepBack();

    public void TutorialFinished()
    {
        OweReport();
        Preferences.Save();
        ReportIfDue();
    }

    // What is shown

    public void UnblockLoginBonus() => TutorialManager.BlockLoginBonus = false;

    /// <summary>Her first login lies before the opening battle, when no board could be shown.</summary>
    public void RestoreLoginBonus()
    {
        LoginBonusPrize prizes = Table<LoginBonusPrize>();
        if (!prizes.NeedProcessing() && prizes.FetchFromProcessList() is { } welcome)
            prizes.awaiting.Add(welcome);
    }

    public void HideStudyHelp() => Preferences.Set(WidgetItemStudyDetail.ShownKey, 1);

    public void ShowStrengthenHelp() => Preferences.Set(WidgetItemStrengthenDetail.ShownKey, 0);

    /// <summary>No filter of hers may hide the thing that is asked for.</summary>
    public void ClearFilters(PScreenCommonSort.Screens place)
    {
        foreach (PScreenCommonSort.Categories category in Enum.GetValues<PScreenCommonSort.Categories>())
            SortConfig.Forget((int)place + (int)category);
    }

    public void StartTutorialBattle()
    {
        AudioManager.Instance.Unmute();
        AudioManager.Instance.EasedPlayBGM("bgm_title_001", Ease.InQuint, 0.5f);
        StartupSequence.Instance.AddBattle(Manager.CurrentActive?.BattleID ?? "");
    }

    // What earlier steps have left in the screens' records

    public void RestoreDungeonStory()
    {
        if (Table<DungeonBlock>().GetItem(FirstChapter) is { } title)
            PScreenDungeonSelect.ShowTitle(title);
    }

    public void RestoreDungeonBattle() => DungeonRoad.Choose(MainTutorialInfo.Lesson);

    public void SetPotionItem() => Study(ResearchPotionTutorialInfo.Potion);

    public void SetEquipmentResearchItem() => Study(ResearchEquipmentTutorialInfo.Piece);

    public void SetCardItem() => Study(ResearchCardTutorialInfo.Card);

    public void SetEquipmentStrengthenItem()
    {
        if (ResearchEquipmentTutorialInfo.Piece is { } piece)
            StrengthenProperties.Choose(piece);
    }

    static void Study(ResearchableRow? item)
    {
        if (item != null)
            StudyProperties.Choose(item);
    }
}
