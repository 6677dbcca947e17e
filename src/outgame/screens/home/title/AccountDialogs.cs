/*
 * Takes in a new player. The choice between a new and an old account starts from an empty
 * UserInfo; the name dialog checks the name, connects and registers it. Register asks for a
 * registration only while the startup still needs a new user, and otherwise goes straight on. Both
 * ways end in Leave, which chooses the next screen and starts the startup check.
 */
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenNewOldAccount : DialogProperties;

/// <summary>A new account, or one from another device?</summary>
sealed class ScreenNewOldAccount : DialogController<PScreenNewOldAccount>
{
    protected override void OnPropertiesSet() => NetworkDataStorage.Instance.Set(new UserInfo());
}

sealed class PScreenNewAccount : DialogProperties;

/// <summary>A new player gives her name.</summary>
sealed class ScreenNewAccount : DialogController<PScreenNewAccount>
{
    [Authored(Required = true)] TextInput User = null!;
    [Authored(Required = true)] Button Yes = null!;
    [Authored(Required = true)] ScreenChange Success = null!;

    static StartupSequence Boot => StartupSequence.Instance;

    protected override void OnCreate()
    {
        Yes.Clicked.Add(RegisterNewUser);
        User.Submitted.Add(_ => RegisterNewUser());
    }

    protected override void OnPropertiesSet() => User.Text = "";

    protected override void OnShowAnimationEnd() => User.Begin();

    protected override void CheckProperties() => User.End();

    void RegisterNewUser()
    {
        User.End();
        AnalyticsManager.TrackEvent("app", "sign_up");
        // A refused name is not sent; the notice is given User.Begin, which puts her back into the
        // field.
        if (ScreenProfilePlayerName.FaultOf(User.Text) is { } fault)
            Popups.Notice(fault, User.Begin);
        else
            UI.StartRoutine(Register(User.Text));
    }

    IEnumerator<Wait> Register(string name)
    {
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.NetworkCommunication, nameof(ScreenNewAccount));
        // NeedNewUser is read inside the callback and not before Connect, since connecting can
        // reveal that the user exists already.
        yield return Boot.Connect(() =>
        {
            // An earlier try may have been booked although its answer was lost.
            if (Boot.NeedNewUser)
                ServerCall.Send<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = name }, Welcome);
            else
                Leave();
        });
        InputManager.Instance.RemoveBlockingEvents(nameof(ScreenNewAccount));
    }

    void Welcome(UserRegister.Response reply)
    {
        // Without a record nothing is stored and NeedNewUser stays set, so another press asks for
        // the registration again.
        if (reply.user is not { } user)
        {
            Error.ErrorHandling.Handle(new TekaFirebaseException(ApiErrorCode.Unknown, "the registration has brought no record"));
            return;
        }
        NetworkDataStorage.Instance.Apply(user.info, NetworkDataStorage.Category.UserInfo);
        NetworkManager.WriteProtected(StartupSequence.SupportKey, user.support_id ?? "");
        Boot.FinishedRegister();
        // Cleared before Leave, whose startup check must not find a player who has still to be
        // registered.
        Boot.NeedNewUser = Boot.NeedUpdateTutorialStateFromServer = false;
        Leave();
    }

    /// <summary>
    /// With the tutorial cleared the way leads to the Title layout and no screen; otherwise to
    /// ScreenLoading and no layout. Both targets are set before ChangeScreen uses them.
    /// </summary>
    void Leave()
    {
        (Success.OpenLayout, Success.OpenScreen) = TutorialManager.TutorialCleared
            ? (LayoutEnumerations.Title, ScreenEnumerations.None)
            : (LayoutEnumerations.None, ScreenEnumerations.ScreenLoading);
        UI.CleanCallStack();
        Success.ChangeScreen();
        ScreenTitleBackground.PlayMusic();
        Boot.InitializationCheck(new AutomaticStartup());
    }
}
