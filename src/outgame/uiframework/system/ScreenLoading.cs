/*
 * Covers a change of page with a tip, a picture or a progress bar, then opens what comes next and
 * withdraws. Each show or update lands in OnPropertiesSet, which redraws the view until the record
 * says LoadingFinished, and then starts Finish. The stored record outlives the showing, so
 * CheckProperties clears its targets and flags as the screen begins to go; OnFinished stays until
 * the exit has played.
 */
using ABSystem;

namespace Outgame.UI.Core;

/// <summary>The closed curtain, with something to read. <see cref="PScreenLoading"/> says how it is driven.</summary>
sealed class ScreenLoading : PanelController<PScreenLoading>
{
    const float StartDelay = 1, CloseTimer = 0.1f;

    [Authored(Required = true)] ABDownloadProgressBar abDownloadView = null!;
    [Authored(Required = true)] Label TipsName = null!, TipHeader = null!, TipDescription = null!;
    [Authored(Required = true)] SceneObject Tips = null!, KeyVisual = null!, picturePage = null!;
    [Authored(Required = true)] Image Manga = null!;

    Tips? tip;
    Routine? starting, finishing;

    protected override void OnPropertiesSet()
    {
        // The tip is drawn once and kept, so progress updates don't swap it under the reader;
        // CheckProperties drops it for the next showing.
        ShowTip(Properties.Show.HasFlag(PScreenLoading.NeedToShow.Tips) ? tip ??= TipsManager.Instance.GetTip(Properties.TipPlace) : null);
        KeyVisual.Switch(Properties.Show.HasFlag(PScreenLoading.NeedToShow.KeyVisual));
        if (Properties.LoadingFinished)
        {
            // True when no routine was started or the last has ended, so repeated updates with the
            // flag set start only one.
            if (finishing is not { HasEnded: false })
                finishing = UI.StartRoutine(Finish());
            return;
        }
        Properties.IsActive = true;
        abDownloadView.Object.Switch(Properties.needProgressBar);
        abDownloadView.DownloadUpdate(Properties.percents);
    }

    protected override void OnShowAnimationEnd() => starting = UI.StartRoutine(Start());

    /// <summary>Nothing of this loading is left for the next one that takes the stored record.</summary>
    protected override void CheckProperties()
    {
        // A screen that goes within StartDelay never runs OnStarted.
        starting?.Stop();
        finishing?.Stop();
        tip = null;
        Properties.IsActive = Properties.LoadingFinished = false;
        Properties.OnStarted = null;
        Properties.OpenLayout = Properties.CloseLayout = LayoutEnumerations.None;
        Properties.OpenScreen = Properties.CloseScreen = ScreenEnumerations.None;
    }

    protected override void OnHideAnimationEnd()
    {
        // Emptied before the call, so that a callback may store another OnFinished without losing
        // it.
        Action? finished = Properties.OnFinished;
        Properties.OnFinished = null;
        if (finished != null)
            Log.Attempt(finished, "after loading");
        UI.LoadingHasGone();
    }

    void ShowTip(Tips? shown)
    {
        // Without a tip both comparisons are false, and both areas go off.
        Tips.Switch(shown?.DisplayType == Data.Tips.Type.Text);
        picturePage.Switch(shown?.DisplayType == Data.Tips.Type.Picture);
        if (shown == null)
            return;
        TipsName.Text = shown.TipsName == "" ? "Tips" : shown.TipsName;
        (TipHeader.Text, TipDescription.Text, Manga.Sprite) = (shown.Header, shown.Description, shown.Picture);
    }

    IEnumerator<Wait> Start()
    {
        yield return StartDelay;
        Properties.OnStarted?.Invoke();
    }

    IEnumerator<Wait> Finish()
    {
        // Not within the update that asked for it: turning to a page updates this screen.
        yield return default;
        while (IsTransitioning)
            yield return CloseTimer;
        // Read after the wait, since an update meanwhile may have brought another record or taken
        // the flag back.
        PScreenLoading record = Properties;
        if (!record.LoadingFinished)
            yield break;
        if (record.OpenLayout > 0)
            UI.ShowLayout(record.OpenLayout);
        if (record.OpenScreen > 0)
            UI.Show(record.OpenScreen);
        UI.CloseLayout(record.CloseLayout);
        UI.Close(record.CloseScreen);
        // Last, because leaving runs CheckProperties, which stops this routine and clears the
        // targets read above.
        Close();
    }
}
