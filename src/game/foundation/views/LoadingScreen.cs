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
    const float ClosingTime = 0.9f;

    /// <summary>From where she stood to the edge of the stage, before the curtain.</summary>
    static readonly Vector2 toTheFront = new(0, -290);

    [Authored] Theatre.Curtain? curtain;

    protected override void OnShow()
    {
        if (!curtain.Exists())
            return;
        StartRoutine(curtain.Close(ClosingTime));
        if (Player.Hero?.GetTransform() is { } heroine)
            Tweens.MoveLocal(heroine, heroine.LocalPosition + toTheFront, ClosingTime);
    }
}
