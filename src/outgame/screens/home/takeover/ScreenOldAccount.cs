/*
 * Moves an account onto this device by its take-over id and password. Login checks both fields,
 * then TakeOver resets the startup, connects and sends them with a newly made device id. On a
 * reply with a user id, MoveIn has Become store the new identity, then resets the tutorial, the
 * loaded data and the startup state, so that a new login follows. A failed call shows the error
 * message and never reaches Become.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using TekaNetwork;
using Popup = Outgame.UI.Data.PopupInfo.Popup;

namespace Outgame.UI.Screens;

sealed class PScreenOldAccount : DialogProperties;

/// <summary>On the new device: fetches an account from another one, by its take-over id and password.</summary>
sealed class ScreenOldAccount : DialogController<PScreenOldAccount>
{
    [Authored(Required = true)] TextInput User = null!, Password = null!;
    [Authored(Required = true)] Button Yes = null!;
    [Authored(Required = true)] ScreenChange Success = null!;
    [Authored(Required = true)] SceneObject ErrorMessage = null!;

    static StartupSequence Boot => StartupSequence.Instance;

    /// <summary>The popup that says what is wrong with a password, or with the id beside it.</summary>
    public static Popup? FaultOf(string password, string id = "")
        => password.Length < MINIMUM_PASSWORD_LENGTH ? Popup.PasswordLengthIsNotEnough : (id + password).All(PlayerName.IsAllowed) ? null : Popup.FirebaseNameRange;

    protected override void OnCreate()
    {
        Yes.Clicked.Add(Login);
        (User.Following, Password.Following) = (Password, User);
        User.Submitted.Add(_ => Password.Begin());
        Password.Submitted.Add(_ => Login());
    }

    protected override void OnPropertiesSet()
    {
        User.Text = Password.Text = "";
        ErrorMessage.Switch(false);
    }

    protected override void OnShowAnimationEnd() => User.Begin();

    protected override void CheckProperties() => TextInput.Active?.End();

    protected override void OnHideAnimationEnd() => Password.Text = "";

    void Login()
    {
        TextInput.Active?.End();
        // The id's length is checked first, then the password's length, then the characters of
        // both together; only the first fault is reported. An id of the wrong length is therefore
        // named even when the password is too short as well.
        if ((User.Text.Length != TakeoverId.Length ? Popup.TakeoverIdLengthIsIncorrect : FaultOf(Password.Text, User.Text)) is { } fault)
            Popups.Notice(fault);
        else
            UI.StartRoutine(TakeOver(new() { takeover_id = User.Text, device_id = NetworkManager.NewDeviceId(), Password = Password.Text }));
    }

    /// <summary>
    /// The device id is made once, in Login, and kept in the request, so the id sent to the server
    /// is the very one that MoveIn stores.
    /// </summary>
    IEnumerator<Wait> TakeOver(Takeover.Request request)
    {
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.NetworkCommunication, nameof(ScreenOldAccount));
        Boot.SetUserCalledStart();
        Boot.ResetStartupProcess();
        yield return Boot.Connect(() => ServerCall.Send<Takeover.Response>(ApiName.Takeover, request, reply => MoveIn(reply.uid, request.device_id!), () => ErrorMessage.Switch(true)));
        InputManager.Instance.RemoveBlockingEvents(nameof(ScreenOldAccount));
    }

    void MoveIn(string? uid, string deviceId)
    {
        // This has to stand before Become: a reply without a user id must not replace the identity
        // stored on this device.
        if (string.IsNullOrEmpty(uid))
        {
            Popups.Notice(Popup.FirebaseInternal);
            return;
        }
        Become(uid, deviceId);
        TutorialManager.Instance.DeactivateTutorial();
        StartupSequence.ResetStartingLayout();
        Boot.ResetTutorialStartup();
        NetworkDataStorage.Instance.InitBaseClasses();
        NetworkDataStorage.Instance.MasterIsInitialized = false;
        Boot.SetUserCalledStart();
        Boot.NeedNewLogin();
        (Boot.NeedNewUser, StartupSequence.FallbackLayout) = (false, LayoutEnumerations.Title);
        UI.CleanCallStack();
        Popups.Notice(Popup.TakeoverFinished, Success.ChangeScreen);
    }

    /// <summary>All of it is saved at once, with the user id: a device id without its user id would lose the account.</summary>
    static void Become(string uid, string deviceId)
    {
        // The order matters: the device id is stored, the encryptor is made anew, and only then is
        // the user id written protected and read back.
        Preferences.Set(NetworkManager.DeviceKey, deviceId);
        NetworkManager.Instance.CreateEncryptor(needNew: true);
        // The support id that a registration stores under this key belongs to the former account,
        // and so does the chosen skin.
        Preferences.Delete(StartupSequence.SupportKey);
        Preferences.Delete(Skin.ChosenKey);
        // Here the tutorial is simply marked as finished; the flag set below asks for its true
        // state from the server.
        Preferences.Set(TutorialManager.ProgressKey, TutorialManager.MainTutorialEnd);
        TutorialManager.TutorialBattleCleared = true;
        Boot.NeedUpdateTutorialStateFromServer = true;
        NetworkManager.WriteProtected(NetworkManager.UserKey, uid);
        NetworkManager.Instance.ReadUID();
        NetworkManager.Instance.Disconnect();
    }
}
