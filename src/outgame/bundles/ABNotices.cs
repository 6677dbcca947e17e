namespace ABSystem;

/// <summary>What the player is told of a download.</summary>
static class ABNotices
{
    const string errorHeader = "エラー";

    /// <summary>For <see cref="ABManager.InitializeOnline"/>: asks before a download, shows its progress on the loading screen, and offers to try again.</summary>
    public static ABManagerControl CreateController()
    {
        var controller = new ABManagerControl(
            static (_, download) => ShowProgress(download.Progress),
            static (_, download) => ShowDLConfirmPopup(download.DownloadSize, ABManager.Instance.OkToDownload));
        controller.DownloadFailed += static (_, _) => ShowErrorRetryPopup(ABManager.Instance.OkToDownload);
        return controller;
    }

    /// <param name="size">In bytes. The smallest download still says 0.01MB, not 0MB.</param>
    public static void ShowDLConfirmPopup(double size, Action onYes) =>
        Show("追加データのダウンロード", $"データのダウンロードを行います。\n{Math.Max(0.01, Math.Round(size / (1 << 20), 2, MidpointRounding.ToEven))}MB", onYes);

    public static void ShowErrorRetryPopup(Action onYes) => Show(errorHeader, "通信エラーが発生しました。\nリトライしますか？", onYes);

    public static void ShowCriticalErrorPopup(Action onYes) => Show(errorHeader, "原因不明のエラーが検出されました。アプリを立ち上げなおしてください。", onYes);

    static void Show(string header, string body, Action onYes) => UIManager.Instance.Show(
        new PScreenCommonPopupOK { HeaderText = header, BodyText = body, YesButtonCallback = onYes, IsCloseButtonHidden = true, clickBackgroundToClose = false });

    static void ShowProgress(float percent)
    {
        PScreenLoading loading = UIManager.Instance.Record<PScreenLoading>();
        (loading.needProgressBar, loading.percents) = (true, percent);
        UIManager.Instance.UpdateScreen(ScreenEnumerations.ScreenLoading);
    }
}
