namespace Teka;

/// <summary>The cover over a run while something is fetched.</summary>
class LoadingScreen : EntityView
{
    [Authored] Graphic? backgroundImage;

    public void SetAlpha(float alpha)
    {
        if (backgroundImage.Exists())
            backgroundImage.Tint = backgroundImage.Tint.WithAlpha(alpha);
    }
}
