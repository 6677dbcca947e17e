using System.Numerics;

namespace Host;

/// <summary>Leads its object along a curved path, from where it lies.</summary>
public class PathTween : Component
{
    Tween? tween;

    /// <summary>The places it passes, seen from its anchors.</summary>
    [Authored] public List<Vector2> Path { get; set; } = [];

    [Authored] public float Duration { get; set; } = 0.5f;

    [Authored] public float Delay { get; set; }

    [Authored] public Ease Ease { get; set; } = Ease.InOutSine;

    /// <summary>Whether it starts by itself as soon as its object is shown.</summary>
    [Authored] public bool AutoPlay { get; set; }

    public bool IsPlaying => tween?.IsPlaying == true;

    /// <summary>Plays from the beginning: from where the object lay the first time.</summary>
    public void Restart() => (tween ??= Tweens.Follow(Object, Path, Duration).After(Delay).Eased(Ease)).Restart();

    protected override void OnEnable()
    {
        if (AutoPlay)
            Restart();
    }
}
