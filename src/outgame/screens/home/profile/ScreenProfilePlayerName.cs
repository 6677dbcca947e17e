/*
 * Takes a new name, checks it on the device with FaultOf and then asks the server to change it.
 * The Yes button and submitting the text field both lead to ChangeUserName, and the dialog closes
 * only in the reply.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenProfilePlayerName : DialogProperties
{
    public UserInfo UserInfo = null!;
}

/// <summary>The player gives herself another name.</summary>
sealed class ScreenProfilePlayerName : DialogController<PScreenProfilePlayerName>
{
    [Authored(Required = true), Format(1)] Label current = null!;
    [Authored(Required = true)] TextInput User = null!;
    [Authored(Required = true)] Button Yes = null!;

    /// <summary>The popup that says what is wrong with a name. What is too long or rude is for the server to say.</summary>
    public static PopupInfo.Popup? FaultOf(string name)
        => name.Length < MINIMUM_USERNAME_LENGTH ? PopupInfo.Popup.FirebaseNameLength : name.All(Protocol.Rules.PlayerName.IsAllowed) ? null : PopupInfo.Popup.FirebaseNameRange;

    protected override void OnCreate()
    {
        Yes.Clicked.Add(ChangeUserName);
        User.Submitted.Add(_ => ChangeUserName());
    }

    protected override void OnPropertiesSet()
    {
        current.Fill(Properties.UserInfo.UserName);
        User.Text = "";
    }

    protected override void OnShowAnimationEnd() => User.Begin();

    protected override void CheckProperties() => User.End();

    void ChangeUserName()
    {
        User.End();
        // A faulty name stops here with its popup. The text stays in the field, so she can correct
        // it.
        if (FaultOf(User.Text) is { } fault)
        {
            Popups.Notice(fault);
            return;
        }
        ServerCall.Send<ChangeName.Response>(ApiName.ChangeName, new ChangeName.Request { name = User.Text }, reply =>
        {
            // The name is written in two places because the profile card reads PlayerName from its
            // own properties, not from UserInfo. Both must be set before the two screens are
            // refreshed.
            Properties.UserInfo.UserName = UI.Record<PScreenHomeProfile>().PlayerName = reply.name ?? "";
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuHeader, ScreenEnumerations.ScreenHomeProfile);
            Close();
        });
    }
}
