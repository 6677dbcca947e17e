namespace Host;

/// <summary>The tweens that a template wrote on an object, by id.</summary>
public class TweenPlayer : Component
{
    /// <summary>Seconds that the tween of that id takes with its delay, or the longest of all; without its repeats.</summary>
    public float Duration(string? id = null) => 0;

    public bool IsPlaying(string? id = null) => false;

    public void Restart(string? id = null) { }

    public void Rewind(string? id = null) { }

    public void Pause(string? id = null) { }
}

/// <summary>Leads its object along a curved path.</summary>
public class PathTween : Component
{
    [Authored] public float Duration { get; set; } = 0.5f;

    public bool IsPlaying => false;

    public void Restart() { }
}
