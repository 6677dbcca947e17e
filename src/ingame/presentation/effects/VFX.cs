namespace Teka;

/// <summary>
/// An effect on screen: particles, and whatever else its template moves. It is lent from a pool, played somewhere and given back when it is over.
/// This file is one effect; the other one plays them by name.
/// </summary>
partial class VFX : EntityView
{
    /// <summary>Keeps the size that was asked for, however large the run is shown.</summary>
    [Authored] bool autoScaleToCanvas;
    [Authored] bool autoCooldown;
    /// <summary>Seconds for which whoever plays it is held.</summary>
    [Authored] public float Cooldown { get; private set; }
    /// <summary>Seconds that it stays when it has let out its last particles.</summary>
    [Authored] float lingeringDelay;
    /// <summary>Plays with every repeat of an action, not only with the first.</summary>
    [Authored] public bool MultiEffect { get; private set; } = true;
    /// <summary>Whose runs have it ready from the beginning.</summary>
    [Authored] EHero preloadMode;

    Particles? main;
    Routine? playing;
    ObjectPool<VFX>? pool;
    bool isDirty;

    public void PlayAt(SceneObject? center, Vector3 offset) => PlayAt(center, offset, Vector3.One, false, ESortingLayer.Default, 0);

    /// <summary>Without a place, or while the machine is too slow for it, it goes straight back to its pool.</summary>
    public void PlayAt(SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order)
    {
        if (GameTick.IsCriticalFps() || IsDestroyed || !center.Exists())
        {
            Trash();
            return;
        }
        float turn = Object.Turn, canvas = autoScaleToCanvas ? GameView.CanvasScale : 1;
        Show();
        Object.SetParent(center, keepPlace: false);
        Object.Scale = new Vector2(scale.X, scale.Y) / canvas;
        Object.LocalPosition = new(offset.X, offset.Y);
        Object.Turn = turn;
        OverrideSorting(overrideSorting ? layer : ESortingLayer.VFX, overrideSorting ? order : 0);
        isDirty = true;
        if (Object.IsActive)
            playing = GameTick.RunCoroutine(Play(this));
    }

    public void OverrideSorting(ESortingLayer layer, int order) => EnableSorting(layer, order);

    /// <summary>Starts its particles anew.</summary>
    public void Play()
    {
        if (Object.GetBelow<Particles>() is { } particles)
            (main = particles).Play();
    }

    public void Stop()
    {
        active.Remove(this);
        if (main.Exists())
            main.Stop();
    }

    public void StopAndHide()
    {
        Stop();
        Hide();
    }

    /// <summary>Ends it and gives it back.</summary>
    public virtual void Trash()
    {
        isDirty = false;
        playing?.Stop();
        playing = null;
        StopAndHide();
        if (!IsDestroyed)
            pool?.Return(this);
    }

    public void TrashDelayed() => TrashDelayed(lingeringDelay);

    public void TrashDelayed(float delay) => playing = GameTick.RunCoroutine(TrashAfter(delay));

    /// <summary>Was put where nothing could be seen, and would begin too late.</summary>
    protected override void OnLateEnable() => TrashSoon();

    /// <summary>The place where it played is hidden.</summary>
    protected override void OnDisable() => TrashSoon();

    protected override void OnDestroy() => active.Remove(this);

    /// <summary>In the next frame, since now the tree is just being switched.</summary>
    void TrashSoon()
    {
        if (!isDirty || Object.IsDestroyed)
            return;
        isDirty = false;
        playing?.Stop();
        playing = GameTick.RunCoroutine(TrashAfter(0));
    }

    IEnumerator<Wait> TrashAfter(float delay)
    {
        yield return delay;
        Trash();
    }
}
