namespace Host;

/// <summary>Scraps, sparks and smoke.</summary>
public class Particles : Graphic, IMove
{
    public float Duration => 0;

    public bool IsPlaying => false;

    /// <summary>Starts anew, with all particles below its object.</summary>
    public void Play() { }

    /// <summary>Lets no more out; those in the air fly on.</summary>
    public void Stop() { }

    /// <summary>Takes away those in the air.</summary>
    public void Clear() { }

    public void Move(float seconds) { }

    public override void Draw(Painter painter) { }
}
