/*
 * Sorts a failure by its kind and turns it into popup texts and a CommError. An exception of
 * another type than TekaFirebaseException, or one about the disk, gets texts written here; the
 * others are looked up by error code in a table that is only read. Every path ends in Register,
 * which takes ready texts from other callers too.
 */
using TekaFirebaseWrapper;
using Popup = Outgame.UI.Data.PopupInfo.Popup;

namespace Outgame.UI.Error;

/// <summary>Every failure of a call comes here: its popup is written, and the screen manager is told what to do.</summary>
static class ErrorHandling
{
    /// <summary>
    /// Stands in for a code that has no row: critical, and without a fallback page.
    /// </summary>
    static readonly Row unknown = new(Popup.FirebaseUnknown);

    static readonly Dictionary<ApiErrorCode, Row> rows = new()
    {
        [ApiErrorCode.BadRequest] = new(Popup.FirebaseBadRequest),
        [ApiErrorCode.NameLength] = new(Popup.FirebaseNameLength, IsWarning: true),
        [ApiErrorCode.NameRange] = new(Popup.FirebaseNameRange, IsWarning: true),
        [ApiErrorCode.NgWord] = new(Popup.FirebaseNgWord, IsWarning: true),
        [ApiErrorCode.Internal] = new(Popup.FirebaseInternal),
        [ApiErrorCode.Expired] = new(Popup.FirebaseExpired),
        [ApiErrorCode.UnderMaintenance] = new(Popup.FirebaseMaintenance, Fallback: LayoutEnumerations.Title),
        [ApiErrorCode.EndMaintenance] = new(Popup.FirebaseInvalidToken),
        [ApiErrorCode.UserDisabled] = new(Popup.FirebaseUserDisabled),
        [ApiErrorCode.InvalidDevice] = new(Popup.FirebaseInvalidDevice),
        [ApiErrorCode.RegisteredUser] = new(Popup.FirebaseRegisteredUser, Fallback: LayoutEnumerations.Title),
        [ApiErrorCode.TryAgain] = new(Popup.FirebaseTryAgain, IsWarning: true),
        [ApiErrorCode.FailedTakeover] = new(Popup.FirebaseFailedTakeover, IsWarning: true),
        [ApiErrorCode.UserUnregistered] = new(Popup.FirebaseUnknown, Fallback: LayoutEnumerations.Start),
        [ApiErrorCode.NeedAppUpdate] = new(Popup.FirebaseNeedUpdate),
        [ApiErrorCode.NetworkError] = new(Popup.FirebaseNetworkFatalError),
        [ApiErrorCode.ParseError] = new(Popup.FirebaseParseError),
    };

    public static void Handle(Exception failure)
    {
        if (failure is not TekaFirebaseException { ErrorCode: var code })
        {
            Register(new("エラー", failure.Message), new(CommError.ErrorType.Critical));
            return;
        }
        // Comes before the lookup, so a disk failure gets these texts whatever its error code is.
        if (failure is TekaFirebaseException { IsOfHerDisk: true })
        {
            Register(new("セーブできません", "ディスクの空きを確かめてください。\nこれまでの記録は、そのまま残っています。"), new(CommError.ErrorType.Critical));
            return;
        }
        Row row = rows.GetValueOrDefault(code, unknown);
        // Only a row with a fallback writes it; after other failures the manager keeps the value
        // it had.
        if (row.Fallback is { } fallback)
            UIManager.Instance.FallbackLayout = fallback;
        bool isMaintenance = code is ApiErrorCode.UnderMaintenance or ApiErrorCode.EndMaintenance;
        // NgWord gives a Warning with all four flags false; EndMaintenance gives a Critical with
        // NeedSaveDelete and NeedRestart set, though its popup is FirebaseInvalidToken.
        Register(PopupInfo.Instance.Get(row.Popup)!, new(row.IsWarning ? CommError.ErrorType.Warning : CommError.ErrorType.Critical)
        {
            NeedSaveDelete = isMaintenance,
            NeedRestart = isMaintenance,
            NeedAccountDelete = code == ApiErrorCode.InvalidDevice,
            NeedOpenStore = code == ApiErrorCode.NeedAppUpdate,
        });
    }

    public static void Register(PopupInfo.PopupData texts, CommError error)
    {
        // The texts are stored before the manager hears of the error, so they are in place if it
        // opens the popup at once.
        UIDataStorage.Instance.Set(new PScreenCommonPopupOK { HeaderText = texts.HeaderText, BodyText = texts.BodyText });
        UIManager.Instance.RegisterError(error);
    }

    /// <param name="IsWarning">The player stays logged in.</param>
    sealed record Row(Popup Popup, bool IsWarning = false, LayoutEnumerations? Fallback = null);
}
