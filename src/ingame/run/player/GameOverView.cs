namespace Teka;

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
