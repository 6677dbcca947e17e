namespace ABSystem;

/// <summary>How far a download has come, on the loading screen.</summary>
sealed class ABDownloadProgressBar : Component
{
    [Authored(Required = true)] Image dlBar = null!;
    [Authored(Required = true)] Label text = null!;

    Tween? progress;

    public void Show() => Object.Switch(true);

    public void Hide() => Object.Switch(false);

    /// <param name="target">In percent.</param>
    public void DownloadUpdate(float target)
    {
        target = Math.Clamp(target, 0, 100);
        progress?.Kill();
        progress = Tweens.Value(dlBar.Fill, target / 100, 0.2f, fill => dlBar.Fill = fill, Object).Eased(Ease.OutQuad);
        text.Text = $"{target:0.00}%";
    }
}
