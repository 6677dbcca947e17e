/*
 * Decides whether the player should be asked for a review, asks, and reports the answer to the
 * server. ScreenGachaResult calls IsDue and then Show at the end of its telling.
 */
using TekaFirebaseApi;
using Status = TekaFirebaseApi.User.Review.Status;

namespace Outgame.UI.Screens;

/// <summary>Asks for a review once, after a lucky draw, and only where the game has a store page.</summary>
static class ReviewRequest
{
    const int DaysToShowReviewDailog = 3;

    static UserInfo Player => NetworkDataStorage.Table<UserInfo>();

    public static bool IsDue(PScreenGachaResult result) =>
        Player.ReviewStatus == Status.DialogNotShownYet
        && Math.Abs(GameTime.SpanUntilDate(Player.InstallDate).Days) >= DaysToShowReviewDailog
        && result.GachaItem?.ID != ScreenPanelGachaList.TutorialGachaID
        && result.ResultInfoList.Exists(line => line.Item.GetRarity() == GachaInfo.SSR)
        && Browser.CanOpen(UIManager.StorePage);

    public static void Show()
    {
        Popups.Ask(PopupInfo.Popup.ReviewApp, Accept, Decline);
        // A click beside the popup would close it with no answer sent, and the status would stay
        // as it was.
        UIManager.Instance.Record<PScreenCommonPopupSelect>().clickBackgroundToClose = false;
    }

    static void Accept()
    {
        Browser.Open(UIManager.StorePage);
        SendReviewRequest(Status.ReviewButtonWasPressed);
    }

    static void Decline() => SendReviewRequest(Status.CancelButtonWasPressed);

    static void SendReviewRequest(Status status) => ServerCall.Send<User.Info>(ApiName.SetReviewStatus, new SetReviewStatus.Request { status = status },
        user => NetworkDataStorage.Instance.Apply(user, NetworkDataStorage.Category.UserInfo));
}
