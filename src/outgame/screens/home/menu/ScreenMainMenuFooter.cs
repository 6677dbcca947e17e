using Teka.SaveSystem;

namespace Outgame.UI.Screens;

sealed class PScreenMainMenuFooter : PanelProperties
{
    public UserInfo UserInfo = null!;
    public LoginBonusPrize LoginBonusPrize = null!;
    public Event Event = null!;
}

/// <summary>The stands that lead to the theatre's places. It also receives a player who arrives: login bonus, news, and the run that she left.</summary>
sealed class ScreenMainMenuFooter : PanelController<PScreenMainMenuFooter>
{
    public const int ExamDungeonBlock = 9000;

    [Authored(Required = true), Opens(ScreenEnumerations.ScreenLoading)] ScreenChange RestoreDungeon = null!;
    [Authored(Required = true)] SceneObject eventBadge = null!;

    bool BonusWaits => Properties.LoginBonusPrize.NeedProcessing();

    protected override void OnPropertiesSet()
    {
        AnalyticsManager.SaveAnalytics();
        // Not at an update, which may come while the board is open and a second prize waits.
        if (!IsBeingShown && BonusWaits)
        {
            InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.NetworkCommunication, ScreenLoginBonus.BlockKey);
            UI.Show(ScreenEnumerations.ScreenNetworkLoading);
        }
        eventBadge.Switch(Properties.Event.Rows.Any(held => held.IsValidExtendedTime(ScreenEventEntrance.EventsExtraTime) && EventMarks.HasUnseenResult(held)));
    }

    protected override void OnShowAnimationEnd()
    {
        if (!BonusWaits)
        {
            ShowContinueDialog();
            return;
        }
        UI.Record<PScreenLoginBonus>().EndLoginBonusCallback = ShowTopNews;
        UI.Show(ScreenEnumerations.ScreenLoginBonus);
    }

    void ShowTopNews()
    {
        if (UI.Record<PScreenLoginBonus>() is { IsDisableOpenNews: true } bonus)
            bonus.IsDisableOpenNews = false;
        else if (IsBeingShown)
            UI.Show(new PScreenNewsMain { Url = ServiceSite.Notices, ShowNextScreen = ShowContinueDialog });
    }

    void ShowContinueDialog()
    {
        // A logout closes the news too, and nobody is to be asked at the title.
        if (!IsBeingShown)
            return;
        // In a tutorial the heroine has other things to say.
        if (!GameSave.IsSaved())
            UI.Record<PScreenMainMenuCharacter>().NeedToPlay = TutorialManager.TutorialCleared;
        else if (!TutorialManager.TutorialCleared)
            GameSave.Clear();
        else if (IsExamOfAnotherDay(Properties.UserInfo))
            TellExamEnded();
        else
            OfferToContinue();
    }

    static bool IsExamOfAnotherDay(UserInfo user)
        => NetworkDataStorage.Table<Dungeon>().GetItem(user.DungeonId)?.GetParentID() == ExamDungeonBlock
            && !GameTime.IsDateToday(GameTime.FromUnixTime(user.LastExamDungeonStartTime));

    void TellExamEnded()
    {
        PopupInfo.PopupData texts = PopupInfo.Instance.Get(PopupInfo.Popup.ExamEnded)!;
        UI.Show(new PScreenCommonPopupOK { HeaderText = texts.HeaderText, BodyText = texts.BodyText, IsCloseButtonHidden = true, YesButtonCallback = LeaveRun });
    }

    void OfferToContinue()
    {
        PopupInfo.PopupData texts = PopupInfo.Instance.Get(PopupInfo.Popup.ContinueGame)!;
        UI.Show(new PScreenCommonPopupSelect
        {
            HeaderText = texts.HeaderText,
            BodyText = texts.BodyText,
            YesButtonText = texts.YesButtonText,
            NoButtonText = texts.NoButtonText,
            YesButtonCallback = () => Restore(static () => DungeonSession.Instance.ContinueGame(false)),
            NoButtonCallback = LeaveRun,
            // Whoever gives an evening's run up has to say so: no press that only means "later" may do it.
            IsCloseButtonHidden = true,
            clickBackgroundToClose = false,
        });
    }

    void LeaveRun() => Restore(static () => UI.StartRoutine(DungeonSession.Instance.ContinueAndLeaveGame()));

    void Restore(Action behindTheCurtain)
    {
        UIDataStorage.Instance.Set(new PScreenLoading(Tips.ShowPlace.Battle) { OnStarted = behindTheCurtain });
        RestoreDungeon.ChangeScreen();
    }
}
