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

/// <summary>The curtain that falls when the heroine is defeated.</summary>
class GameOverView : EntityView
{
    [Authored] Theatre.Curtain? curtain;

    protected override void OnShow()
    {
        if (curtain.Exists())
            StartRoutine(curtain.Close(0.9f));
    }
}
