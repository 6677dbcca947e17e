namespace Teka;

/// <summary>How a trail flies. Lengths are units of the screen.</summary>
class TrailData
{
    static readonly Curve even = new((0, 1), (1, 1));

    /// <summary>Height of the way above the straight line, over its progress.</summary>
    [Authored] public Curve TrailCurve { get; set; } = new((0, 0));
    /// <summary>A factor of the speed over its progress.</summary>
    [Authored] public Curve SpeedCurve { get; set; } = even;
    /// <summary>Into how many steps the way is parted.</summary>
    [Authored] public int TrailAccuracy { get; set; } = 100;
    /// <summary>The most steps in one frame, so that a slow one does not leap over the way.</summary>
    [Authored] public int MaxOverSteps { get; set; } = 5;
    /// <summary>Steps a second.</summary>
    [Authored] public float BaseSpeed { get; set; } = 60;
    /// <summary>Steps shorter than this are left out.</summary>
    [Authored] public float MinimumGap { get; set; } = 10;
}

/// <summary>A streak of sparks that flies from one place to another in a bow.</summary>
class CardTrailView : VFX
{
    /// <summary>What would stand still still moves at this part of its speed.</summary>
    const float SlowestFactor = 0.1f;

    [Authored] TrailData trailData = new();

    public IEnumerator<Wait> Fly(SceneObject? start, SceneObject goal)
    {
        if (!start.Exists() || GameView.CanvasTransform is not { } canvas)
        {
            Trash();
            yield break;
        }
        Show();
        Object.SetParent(canvas, keepPlace: false);
        Object.Position = start.Position;
        EnableSorting(ESortingLayer.VFX, 0);
        Play();
        List<Vector2> way = [start.Position, .. Curves.AnimCurveToPath(start.Position, goal.Position, trailData.TrailCurve.At, trailData.TrailAccuracy, trailData.MinimumGap)];
        for (float at = 0; at < way.Count - 1 && Object.IsActive && goal.Exists() && !GameTick.IsCriticalFps();)
        {
            float factor = trailData.SpeedCurve.At(at / way.Count);
            at += Math.Min(trailData.MaxOverSteps, Clock.FrameTime * trailData.BaseSpeed * (factor == 0 ? SlowestFactor : factor));
            int step = Math.Min((int)at, way.Count - 2);
            Object.Position = Vector2.Lerp(way[step], way[step + 1], Math.Min(1, at - step));
            yield return default;
        }
        if (Object.IsActive && goal.Exists())
            Object.Position = goal.Position;
        Stop();
        TrashDelayed();
    }
}
