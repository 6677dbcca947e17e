namespace Host;

/// <summary>Plays the states of an authored animation: triggers lead from one to the next, key frames call methods of the object's components by name.</summary>
public class Animator : Component, IMove
{
    /// <summary>The asset that holds states, parameters and clips. Without one nothing plays and every question is answered with no.</summary>
    [Authored] public Animation? Animation { get; set; }

    /// <summary>Seconds that the state takes which plays now.</summary>
    public float StateLength => 0;

    /// <summary>How far the state has played, from 0 to 1; goes on beyond where it repeats.</summary>
    public float StateProgress => 0;

    public string State => "";

    public bool HasParameter(string name) => false;

    public void SetTrigger(string name) { }

    public void SetInteger(string name, int value) { }

    public void SetFlag(string name, bool value) { }

    /// <summary>Starts a state at its beginning.</summary>
    public void Play(string state) { }

    public void Move(float seconds) { }
}

/// <summary>States, parameters and clips, as written in a template's neighbour file.</summary>
public sealed class Animation;

/// <summary>Plays one clip by hand: it can be set to a time, run at any speed, backwards too, and be stopped.</summary>
public class ClipPlayer : Component, IMove
{
    public string Clip { get; set; } = "";
    public float Time { get; set; }
    public float Speed { get; set; } = 1;
    public float Length => 0;
    public bool IsPlaying => false;

    public void Play(string clip) { }

    /// <summary>Shows the clip as it is at its present time, without playing.</summary>
    public void Sample() { }

    public void Stop() { }

    public void Move(float seconds) { }
}
