namespace Outgame.UI.Core;

/// <summary>Where something comes from, and goes back to.</summary>
enum TransitionPreset
{
    None = 0,
    Fade = 1,

    /// <summary>Springs up in its place, like a page of a pop-up book.</summary>
    Pop = 2,

    /// <summary>Is let down from the flies.</summary>
    Drop = 3,

    /// <summary>Comes up through the trap.</summary>
    Rise = 4,

    /// <summary>Is pushed in from the wings.</summary>
    Left = 5,
    Right = 6,

    /// <summary>Opens from its fold.</summary>
    Unfold = 7,

    /// <summary>Steps back into the light: a figure that has only been away for a moment.</summary>
    Return = 43,
}

/// <summary>Plays a preset: from its pose away to where the object rests, or the other way.</summary>
sealed class TweenAnime : TransitionComponent
{
    /// <summary>The share of an entrance after which it is opaque: paper is not seen through for long.</summary>
    const float Opaque = 0.45f;

    static readonly Dictionary<TransitionPreset, Away> presets = new()
    {
        [TransitionPreset.Fade] = new(default, Vector2.One, 0, Ease.OutQuad, 0.2f, 0.14f),
        [TransitionPreset.Pop] = new(new(0, -30), new(0.8f), 0, Ease.OutBack, 0.24f, 0.12f),
        [TransitionPreset.Drop] = new(new(0, 220), Vector2.One, 1.5f, Ease.OutBack, 0.28f, 0.14f),
        [TransitionPreset.Rise] = new(new(0, -180), Vector2.One, 0, Ease.OutBack, 0.28f, 0.14f),
        [TransitionPreset.Left] = new(new(-260, 0), Vector2.One, 0, Ease.OutBack, 0.28f, 0.14f),
        [TransitionPreset.Right] = new(new(260, 0), Vector2.One, 0, Ease.OutBack, 0.28f, 0.14f),
        [TransitionPreset.Unfold] = new(default, new(0.55f, 0.97f), 0, Ease.OutCubic, 0.26f, 0.14f),
        [TransitionPreset.Return] = new(new(-90, 0), Vector2.One, 0, Ease.OutCubic, 0.28f, 0.14f),
    };

    [Authored] float delay;

    /// <summary>It takes something away.</summary>
    [Authored] bool isOut;

    [Authored(Name = "preset")] public TransitionPreset ID { get; set; } = TransitionPreset.Fade;

    public static TweenAnime On(SceneObject target, TransitionPreset preset, bool isOut)
    {
        var anime = new TweenAnime { ID = preset, isOut = isOut };
        target.Add(anime);
        return anime;
    }

    public override float GetAnimationTime() => presets.TryGetValue(ID, out Away? away) ? delay + (isOut ? away.OutSeconds : away.InSeconds) : 0;

    public override void Animate(SceneObject target, Action? callWhenFinished)
    {
        Rest rest = target.Force<Rest>();
        rest.Playing?.Kill();
        if (!presets.TryGetValue(ID, out Away? away))
        {
            rest.Pose(presets[TransitionPreset.Fade], 0, 1);
            callWhenFinished?.Invoke();
            return;
        }
        Show(0);
        rest.Playing = Tweens.Value(0, 1, GetAnimationTime() - delay, Show, target).After(delay).Eased(Ease.Linear).Then(() => callWhenFinished?.Invoke());

        void Show(float time)
        {
            if (isOut)
                rest.Pose(away, Ease.InQuad.At(time), 1 - time * time);
            else
                rest.Pose(away, 1 - away.Arrival.At(time), Math.Min(1, time / Opaque));
        }
    }

    sealed record Away(Vector2 Offset, Vector2 Scale, float Turn, Ease Arrival, float InSeconds, float OutSeconds);

    /// <summary>Remembers where an object belongs, so that transitions which cut each other short never leave it elsewhere.</summary>
    sealed class Rest : Component
    {
        (Vector2 Position, Vector2 Scale, float Turn)? own;

        public Tween? Playing { get; set; }

        public void Pose(Away away, float distance, float alpha)
        {
            var (position, scale, turn) = own ??= (Object.AnchoredPosition, Object.Scale, Object.Turn);
            Object.AnchoredPosition = position + away.Offset * distance;
            Object.Scale = scale * Vector2.Lerp(Vector2.One, away.Scale, distance);
            Object.Turn = turn + away.Turn * distance;
            Object.Force<CanvasGroup>().Alpha = alpha;
        }
    }
}
