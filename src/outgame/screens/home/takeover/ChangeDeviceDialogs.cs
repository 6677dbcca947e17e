/*
 * Gives a player on the device she is leaving a take-over id, in two dialogs. The first checks the
 * password with ScreenOldAccount.FaultOf, the rule that the receiving dialog applies too, and
 * sends it to the server. The reply's id and the password are put into the second dialog's
 * properties, which shows the id in full and the password as dots. Both dialogs empty the password
 * once they are hidden.
 */
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenProfileChangeDevice : DialogProperties;

/// <summary>On the old device: the player chooses a password, and is given a take-over id for it.</summary>
sealed class ScreenProfileChangeDevice : DialogController<PScreenProfileChangeDevice>
{
    [Authored(Required = true)] TextInput Password = null!;
    [Authored(Required = true)] Button Yes = null!;
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenProfileChangeDeviceConfirm)] ScreenChange Success = null!;
    [Authored(Required = true), Format(1)] Label note = null!;
    [Authored] string onSharedServer = "", onOwnServer = "";

    protected override void OnCreate()
    {
        note.Fill(Web.Road is InProcessRoad ? onOwnServer : onSharedServer);
        Yes.Clicked.Add(RegisterNewUser);
        Password.Submitted.Add(_ => RegisterNewUser());
    }

    protected override void OnPropertiesSet() => Password.Text = "";

    protected override void OnShowAnimationEnd() => Password.Begin();

    protected override void CheckProperties() => Password.End();

    protected override void OnHideAnimationEnd() => Password.Text = "";

    void RegisterNewUser()
    {
        Password.End();
        if (ScreenOldAccount.FaultOf(Password.Text) is { } fault)
        {
            Popups.Notice(fault);
            return;
        }
        ServerCall.Send<GenerateTakeoverId.Response>(ApiName.GenerateTakeoverId, new GenerateTakeoverId.Request { Password = Password.Text }, reply =>
        {
            // Stored before the change of screen, because the confirming dialog reads its id and
            // password from these properties. A reply without an id gives an empty label.
            UIDataStorage.Instance.Set(new PScreenProfileChangeDeviceConfirm { BackupID = reply.takeover_id ?? "", BackupPass = Password.Text });
            Success.ChangeScreen();
        });
    }
}

sealed class PScreenProfileChangeDeviceConfirm : DialogProperties
{
    public string BackupID = "", BackupPass = "";
}

sealed class ScreenProfileChangeDeviceConfirm : DialogController<PScreenProfileChangeDeviceConfirm>
{
    [Authored(Required = true)] Label takeoverId = null!, Password = null!;
    [Authored(Required = true), Format(2)] Label terms = null!;

    protected override void OnPropertiesSet()
    {
        (takeoverId.Text, Password.Text) = (Properties.BackupID, new string('●', Properties.BackupPass.Length));
        terms.Fill(TakeoverId.DaysValid, TakeoverId.Tries);
    }

    /// <summary>
    /// The label has only been given dots, one for each character, so the plain password to be
    /// emptied is the one in the properties.
    /// </summary>
    protected override void OnHideAnimationEnd() => Properties.BackupPass = "";
}
