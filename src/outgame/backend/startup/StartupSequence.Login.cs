using Outgame.UI.Screens;
using System.Globalization;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace TekaNetwork;

// The login, with the master data before it.
sealed partial class StartupSequence
{
    public const string SupportKey = "SupportID", LoginTimeKey = "LoginTime";

    static readonly int[] comebackHours = [6, 3, 1], comebackDays = [14, 7, 5, 3, 1];

    /// <summary>Where a new player begins.</summary>
    public static ScreenEnumerations Reception => Preferences.Has(TermsKey) ? ScreenEnumerations.ScreenNewOldAccount : ScreenEnumerations.ScreenTermsMain;

    /// <summary>The player wants in: the curtain closes, and she is logged in behind it.</summary>
    public void Enter()
    {
        ShowLoading(Tips.ShowPlace.MainMenu);
        WantLogin = true;
        Login();
    }

    /// <summary>Logs in, as soon as that is wanted; for a player who is logged in, opens what is waiting for her.</summary>
    public void Login()
    {
        if (ApplicationConnectionState == State.Logged && HasSession)
            HandOver();
        else if (!_isLoginBusy)
            Run(LoginSequence());
    }

    IEnumerator<Wait> LoginSequence()
    {
        _isLoginBusy = true;
        // Events come and go while the game stays open, so no login trusts the tables of the one before.
        NetworkDataStorage.Instance.MasterIsInitialized = false;
        yield return Wait.For(Connecting(static () => { }));
        if (!_userExistsOnServer || (termsHaveChanged && !Preferences.Has(TermsKey)))
        {
            _isLoginBusy = WantLogin = false;
            ShowFallback();
            UI.Show(_userExistsOnServer ? ScreenEnumerations.ScreenTermsMainUpdate : Reception);
            yield break;
        }
        yield return Wait.For(DownloadMasterTable());
        while (ApplicationConnectionState != State.Logged)
            yield return default;
        TrackEvent();
        _isLoginBusy = false;
        InitializationCheck(_startup);
    }

    IEnumerator<Wait> DownloadMasterTable()
    {
        _masterInitializing = true;
        var master = new MasterData();
        master.Initialize();
        yield return Wait.For(master.WaitForInitialize());
        if (!master.HasData)
        {
            GiveUp();
            yield break;
        }
        var reading = Errand.Start(() => NetworkDataStorage.ReadMasterData(name => master.JsonDataNames.Contains(name) ? master.GetJsonData(name) : null));
        yield return reading.Done;
        List<NetworkDataStorage.IDataAccess> tables = reading.Result;
        NetworkDataStorage.Instance.InitBaseClasses();
        NetworkDataStorage.Instance.TakeMasterData(tables);
        EventMarks.ForgetPastRounds();
        _masterInitializing = false;
    }

    IEnumerator<Wait> SendLogin() => Ask<Login.Response>(ApiName.Login, reply =>
    {
        if (reply.user is not { info: { } info } user)
        {
            Fail(new TekaFirebaseException(ApiErrorCode.Unknown, "the login has brought no record"));
            return;
        }
        if (!string.IsNullOrEmpty(user.support_id))
            NetworkManager.WriteProtected(SupportKey, user.support_id);
        NetworkDataStorage.Instance.ApplyLogin(user, reply.login_bonus);
        // First: a run is only kept for a player who is known to be past the tutorial.
        UpdateTutorialsAfterDeviceChange();
        JudgeOpenRun(info);
        NetworkDataStorage.Table<UserInfo>().IsLogged = true;
        NetworkManager.Instance.StopNetworkMonitor();
        (ApplicationConnectionState, _stateIsLocked, termsHaveChanged) = (State.Logged, false, false);
    });

    /// <summary>Counts after how long the player has come back.</summary>
    static void TrackEvent()
    {
        DateTime now = GameTime.Now;
        if (DateTime.TryParseExact(Preferences.GetText(LoginTimeKey), "s", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime last))
        {
            (int[] steps, int away, string unit) = last.Day == now.Day ? (comebackHours, now.Hour - last.Hour, "hour") : (comebackDays, (now - last).Days, "day");
            if (Array.Find(steps, step => away >= step) is > 0 and var reached)
                AnalyticsManager.TrackEvent("comeback", $"login_comeback_{reached}{unit}");
        }
        Preferences.Set(LoginTimeKey, now.ToString("s", CultureInfo.InvariantCulture));
        Preferences.Save();
    }
}
