using Outgame.UI.Error;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace TekaNetwork;

/// <summary>
/// The boot: carries the player from the intro, or from the end of a run, to the title and into the home. It begins anew with each load of the home's scene.
/// This file has its states; the other parts have the preparations, the login and the hand-over to the game.
/// </summary>
sealed partial class StartupSequence : SingletonComponent<StartupSequence>
{
    public enum State { Standby, LocalLoginInfoCheck, NoFirebaseConnection, ServerLoginInfoCheck, WaitingForRegister, CanLogin, IsLogging, Logged }

    public const float TimeStep = 0.3f;

    /// <summary>Present once the terms in force have been accepted.</summary>
    public const string TermsKey = "EULA";

    const string BlockKey = "Startup";

    /// <summary>So many tries to connect may fail without a word.</summary>
    const int QuietTries = 3;

    CustomStartup _startup = new AutomaticStartup();
    bool _stateIsLocked, _isFirebaseInitBusy, _isLoginBusy, _masterInitializing;
    bool _userServerCheckFinished, _termsServerCheckFinished, _userExistsOnServer, termsHaveChanged;
    float _time;

    /// <summary>Hosts the boot's routines, so that they can all be ended at once.</summary>
    SceneObject? tasks;

    /// <summary>Off (TEKA_SERVICE_OPEN=0): nobody is logged in, and the title says that the service has ended.</summary>
    public bool ServiceOpen { get; set; } = Environment.GetEnvironmentVariable("TEKA_SERVICE_OPEN") is not ("0" or "false" or "off");

    public State ApplicationConnectionState { get; private set; }

    public bool WantLogin { get; set; }

    /// <summary>The server was changed under a game that had been opened: it has to be started anew.</summary>
    public bool ProhibitLogin { get; set; }

    public bool NeedNewUser
    {
        get => !_userExistsOnServer;
        set => _userExistsOnServer = !value;
    }

    public static LayoutEnumerations FallbackLayout
    {
        get => UI.FallbackLayout;
        set => UI.FallbackLayout = value;
    }

    /// <summary>No tick would change anything.</summary>
    bool IsAtRest => ApplicationConnectionState switch
    {
        State.Standby or State.Logged => true,
        State.WaitingForRegister => ServiceOpen,
        State.CanLogin => !WantLogin,
        _ => false,
    };

    static UIManager UI => UIManager.Instance;

    static bool HasSession => TekaFirebase.Instance.IsValidConnection;

    public void SetAutoStart() => _startup = new AutomaticStartup();

    public void SetUserCalledStart() => _startup = new UserCalledStartup();

    public void FinishedRegister()
    {
        if (ApplicationConnectionState == State.WaitingForRegister)
            ApplicationConnectionState = State.CanLogin;
    }

    public void ConnectionLost() => (_userServerCheckFinished, ApplicationConnectionState) = (false, State.Standby);

    /// <summary>Back to the beginning, where the boot rests until somebody asks for the session or the login.</summary>
    public void NeedNewLogin()
    {
        NetworkManager.Instance.StopNetworkMonitor();
        ResetStartupProcess();
        ConnectionLost();
    }

    /// <summary>Ends whatever the boot is doing; its state stays.</summary>
    public void ResetStartupProcess()
    {
        tasks?.Destroy();
        _isFirebaseInitBusy = _isLoginBusy = _masterInitializing = _stateIsLocked = WantLogin = false;
    }

    /// <summary>Decides how to go on after a step.</summary>
    /// <param name="strategy">Is asked once the server's answers are there and the player has an account.</param>
    public void InitializationCheck(CustomStartup? strategy)
    {
        InputManager.Instance.RemoveBlockingEvents(BlockKey);
        if (ApplicationConnectionState == State.Standby)
        {
            ApplicationConnectionState = State.LocalLoginInfoCheck;
            return;
        }
        if (!_userServerCheckFinished || !_termsServerCheckFinished)
            return;
        if (ApplicationConnectionState == State.ServerLoginInfoCheck)
            (ApplicationConnectionState, _stateIsLocked) = (_userExistsOnServer ? State.CanLogin : State.WaitingForRegister, false);
        bool isNewPlayer = ApplicationConnectionState == State.WaitingForRegister;
        FallbackLayout = isNewPlayer && ServiceOpen ? LayoutEnumerations.Start : LayoutEnumerations.Title;
        if (!isNewPlayer)
            strategy?.Start();
    }

    /// <summary>Brings the session up. One that finds another under way ends at once, without calling back.</summary>
    public IEnumerator<Wait> FirebaseInitSequence(Action? onInited = null)
    {
        if (_isFirebaseInitBusy)
            yield break;
        _isFirebaseInitBusy = true;
        if (ApplicationConnectionState == State.Standby)
            ApplicationConnectionState = State.LocalLoginInfoCheck;
        while (ApplicationConnectionState <= State.NoFirebaseConnection)
            yield return default;
        _isFirebaseInitBusy = false;
        onInited?.Invoke();
    }

    /// <summary>
    /// For a screen of the title that has to call the server: goes on once there is a session and the server has said whether it knows the player.
    /// </summary>
    /// <returns>Ends too when the boot has been broken off; the player has been told why then.</returns>
    public Wait Connect(Action then) => Wait.For(Run(Connecting(then)));

    protected override void OnAwake()
    {
        UI.TutorialCleared = static () => TutorialManager.TutorialCleared;
        UI.ConnectionLost.Add(ConnectionLost);
        UI.NeedNewLogin.Add(isProhibited =>
        {
            ProhibitLogin |= isProhibited;
            NeedNewLogin();
        });
        StartRoutine(Poll());
    }

    IEnumerator<Wait> Poll()
    {
        while (true)
        {
            yield return IsAtRest ? Wait.Watching : default;
            if (ApplicationConnectionState == State.Logged || (_time += Clock.FrameTime) < TimeStep)
                continue;
            _time = 0;
            if (!_stateIsLocked)
                Tick();
        }
    }

    void Tick()
    {
        switch (ApplicationConnectionState)
        {
            case State.LocalLoginInfoCheck:
                ApplicationConnectionState = State.NoFirebaseConnection;
                break;
            case State.NoFirebaseConnection when HasSession:
                ApplicationConnectionState = State.ServerLoginInfoCheck;
                break;
            case State.NoFirebaseConnection when NetworkManager.Instance.FailedTries >= QuietTries:
                Fail(new TekaFirebaseException(ApiErrorCode.NetworkError, "the session does not come up"));
                break;
            case State.NoFirebaseConnection:
                NetworkManager.Instance.StartNetworkMonitor();
                break;
            case State.ServerLoginInfoCheck:
                _stateIsLocked = true;
                Run(WebClientStatusCheck());
                break;
            case State.WaitingForRegister when !ServiceOpen:
                ApplicationConnectionState = State.Logged;
                InitializationCheck(_startup);
                break;
            case State.CanLogin when WantLogin && _isLoginBusy && !_masterInitializing && NetworkDataStorage.Instance.MasterIsInitialized:
                (WantLogin, ApplicationConnectionState) = (false, State.IsLogging);
                break;
            case State.IsLogging:
                _stateIsLocked = true;
                Run(SendLogin());
                break;
        }
    }

    IEnumerator<Wait> Connecting(Action then)
    {
        if (!HasSession && ApplicationConnectionState > State.NoFirebaseConnection)
            ConnectionLost();
        yield return Wait.For(FirebaseInitSequence());
        while (ApplicationConnectionState <= State.ServerLoginInfoCheck)
            yield return default;
        then();
    }

    IEnumerator<Wait> WebClientStatusCheck()
    {
        if (ServiceOpen)
        {
            yield return Wait.For(Ask<ValidateTermsVersion.Responce>(ApiName.ValidateTermsVersion, terms => termsHaveChanged = terms.was_changed_terms));
            if (termsHaveChanged)
                Preferences.Delete(TermsKey);
            yield return Wait.For(Ask<IsUserRegistered.Response>(ApiName.IsUserRegistered, user => _userExistsOnServer = user.exists));
        }
        _userServerCheckFinished = _termsServerCheckFinished = true;
        InitializationCheck(_startup);
        if (ServiceOpen && ApplicationConnectionState == State.WaitingForRegister)
            ShowFallback();
    }

    /// <summary>A call without which the boot cannot go on: its failure ends the routine that asked, with all others.</summary>
    IEnumerator<Wait> Ask<T>(ApiName name, Action<T> onReply) where T : class
    {
        ApiResult<T> call = Api.CallAsync<T>(name);
        yield return call.Done;
        if (call.Response is { } reply)
            onReply(reply);
        else
            GiveUp();
    }

    /// <summary>A step that breaks must not leave the player before a closed curtain.</summary>
    Routine Run(IEnumerator<Wait> steps)
    {
        if (!tasks.Exists())
            tasks = new(nameof(tasks), Object);
        Routine task = tasks.StartRoutine(steps);
        StartRoutine(Watch());
        return task;

        IEnumerator<Wait> Watch()
        {
            // A routine goes on when a nested step has thrown.
            while (task is { HasEnded: false, Error: null })
                yield return Wait.Watching;
            if (task.Error is { } error)
                Fail(TekaFirebaseException.From(error));
        }
    }

    void Fail(TekaFirebaseException failure)
    {
        ErrorHandling.Handle(failure);
        GiveUp();
    }

    /// <summary>The failure's popup is on its way. However mild it is, the player stands at the title afterwards, where a press tries again.</summary>
    void GiveUp()
    {
        NeedNewLogin();
        InputManager.Instance.RemoveBlockingEvents(BlockKey);
        ShowFallback();
    }
}
