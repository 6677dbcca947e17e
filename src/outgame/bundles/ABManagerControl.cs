namespace ABSystem;

/// <param name="DownloadSize">In bytes.</param>
sealed record DownloadStartArgs(long DownloadSize);

/// <param name="Progress">In percent.</param>
sealed record DownloadProgressArgs(float Progress);

/// <summary>
/// How a download reaches the player. Whoever hears <see cref="DownloadStart"/> or <see cref="DownloadFailed"/> answers with
/// <see cref="ABManager.OkToDownload"/>.
/// </summary>
sealed class ABManagerControl(EventHandler<DownloadProgressArgs>? onProgress, EventHandler<DownloadStartArgs>? onStart)
{
    public event EventHandler<DownloadProgressArgs>? DownloadProgress = onProgress;

    public event EventHandler<DownloadStartArgs>? DownloadStart = onStart;

    /// <summary>Something did not arrive whole. It is tried once more; if that fails too, the game goes on with what it was shipped with.</summary>
    public event EventHandler? DownloadFailed;

    public void SignalProgress(float progress) => DownloadProgress?.Invoke(this, new(progress));

    public void SignalStart(long size) => DownloadStart?.Invoke(this, new(size));

    /// <returns>Whether anybody was told.</returns>
    public bool SignalFailure()
    {
        DownloadFailed?.Invoke(this, EventArgs.Empty);
        return DownloadFailed != null;
    }
}
