/*
 * Shows the player's id, copies it to the clipboard and passes it to the contact page.
 * OnPropertiesSet chooses the id and stores it in userId, which both buttons read when clicked.
 */
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenContact : DialogProperties
{
    public UserInfo? UserInfo;
}

/// <summary>Shows the id by which a player's account is found, and leads to the site's form where there is one.</summary>
sealed class ScreenContact : DialogController<PScreenContact>
{
    [Authored(Required = true)] Button YesButton = null!, CopyButton = null!;
    [Authored(Required = true)] Label IdText = null!;
    [Authored(Required = true)] SceneObject withSite = null!, withoutSite = null!;

    string userId = "";

    protected override void OnCreate()
    {
        // The id is escaped so that it stays one query value whatever characters it holds.
        YesButton.Clicked.Add(() => Browser.Open($"{ServiceSite.Page("contact")}?UserID={Uri.EscapeDataString(userId)}"));
        CopyButton.Clicked.Add(() =>
        {
            Clipboard.Text = userId;
            Popups.Notice(PopupInfo.Popup.ContactIDCopy);
        });
    }

    protected override void OnPropertiesSet()
    {
        // A missing or empty id in the user data falls back to the one kept in the preferences.
        IdText.Text = userId = Properties.UserInfo?.UserId is { Length: > 0 } known ? known : Remembered();
        CopyButton.UnlockButton(userId != "");
        YesButton.Object.Switch(ServiceSite.Exists);
        withSite.Switch(ServiceSite.Exists);
        withoutSite.Switch(!ServiceSite.Exists);
    }

    /// <summary>At the title nobody is logged in yet.</summary>
    static string Remembered()
    {
        if (!Preferences.Has(StartupSequence.SupportKey))
            return "";
        // The encryptor is created before the protected value is read, as this may run before any
        // login has done so.
        NetworkManager.Instance.CreateEncryptor();
        return NetworkManager.ReadProtected(StartupSequence.SupportKey);
    }
}
