namespace Outgame.UI.Common;

sealed class PScreenCommonBP : PanelProperties
{
    public UserInfo? UserInfo;
}

/// <summary>The stamina gauge. Between the server's replies it is the one that lets stamina grow.</summary>
sealed class ScreenCommonBP : PanelController<PScreenCommonBP>, IUpdate
{
    /// <summary>Minutes for one point.</summary>
    public const int BpUpdateFrequency = 30;

    public const int DiplayMax = 99;

    /// <summary>A maximum above this has been raised, and is written in gold.</summary>
    const int UsualMax = 10;

    const string NoTime = "00.00";

    [Authored(Required = true)] RollingNumber current = null!, maximum = null!;
    [Authored(Required = true)] SceneObject bpCurrentPlus = null!, timeObject = null!;
    [Authored(Required = true)] Label timeLabel = null!;
    [Authored(Required = true)] Image level = null!;
    [Authored] Colour usualColour = Colour.White, raisedColour = Colour.White;

    int _prevSecond = -1;

    UserInfo? User => Properties.UserInfo;

    public void Update()
    {
        if (User is not { } user)
            return;
        TimeSpan left = GameTime.SpanUntilDate(user.BpRecoverTime);
        if (left < TimeSpan.Zero)
        {
            timeLabel.Text = NoTime;
            RaiseTo(user.BPMax);
        }
        else if (left.Seconds != _prevSecond && user is { BP: not null, BPMax: { } max })
        {
            _prevSecond = left.Seconds;
            RaiseTo(max - 1 - (int)left.TotalMinutes / BpUpdateFrequency);
            timeLabel.Text = $"{left.Minutes % BpUpdateFrequency:00}.{left.Seconds:00}";
        }
        // The page of a run's preparation needs the room, and a full gauge has nothing to wait for. A wait that has just begun would read as one that is over.
        timeObject.Switch(user.BP < user.BPMax && timeLabel.Text != NoTime && UI.CurrentLayoutID is not (LayoutEnumerations.FooterDungeonPrepare or LayoutEnumerations.FooterDungeonParty));
    }

    protected override void OnPropertiesSet()
    {
        ShowStamina();
        maximum.Colour = User?.BPMax > UsualMax ? raisedColour : usualColour;
        maximum.Show(User?.BPMax ?? 0, IsBeingShown);
        _prevSecond = -1;
        timeLabel.Text = NoTime;
    }

    protected override void OnShowAnimationEnd()
    {
        if (UI.TutorialCleared() && UI.CurrentLayoutID == LayoutEnumerations.MainMenu && !GameTime.IsDateToday(GameTime.FromUnixTime(User?.LastLogin)))
            UI.StartRoutine(ReturnToTitle());
    }

    /// <summary>A new day begins with a new login.</summary>
    public static IEnumerator<Wait> ReturnToTitle()
    {
        UI.Show(ScreenEnumerations.ScreenNetworkLoading);
        yield return 1;
        UI.CloseAllAndLogout();
        UI.ShowLayout(UI.FallbackLayout);
    }

    /// <summary>It never takes anything away: candles may have lifted her above what time has given.</summary>
    void RaiseTo(int? grown)
    {
        if (!(User!.BP < grown))
            return;
        User.BP = grown;
        ShowStamina();
        UI.UpdateScreen(ScreenEnumerations.ScreenDungeonFooterStart, ScreenEnumerations.ScreenSearchCampusCharacterSelect);
    }

    void ShowStamina()
    {
        int stamina = User?.BP ?? 0;
        current.Show(stamina, IsBeingShown);
        bpCurrentPlus.Switch(stamina > DiplayMax);
        level.Fill = Math.Min(1, stamina / (float)Math.Max(1, User?.BPMax ?? 0));
    }
}
