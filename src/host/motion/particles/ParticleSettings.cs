using System.Numerics;

namespace Host;

/// <summary>What particles look like that have no picture of their own.</summary>
public enum ParticleLook
{
    /// <summary>Torn bits of paper that tumble.</summary>
    Scrap,

    /// <summary>Narrow cut strips that tumble.</summary>
    Strip,
    Dot,
    Star,

    /// <summary>A pointed streak; use it with <see cref="Particles.AlongPath"/>.</summary>
    Spark,

    /// <summary>A soft light.</summary>
    Glow,

    /// <summary>A soft cloud.</summary>
    Smoke,
}

public enum EmitterShape { Point, Line, Circle, Rectangle }

// What a template says about an effect. Lengths are units of the object, times are seconds, angles are degrees, counter-clockwise from the right.
public partial class Particles
{
    /// <summary>Seconds during which particles are let out.</summary>
    [Authored] public float Duration { get; set; } = 1;

    [Authored] public float Delay { get; set; }

    [Authored] public bool Loop { get; set; }

    /// <summary>Whether it starts by itself as soon as its object is shown.</summary>
    [Authored] public bool AutoPlay { get; set; } = true;

    /// <summary>Particles a second.</summary>
    [Authored] public float Rate { get; set; }

    /// <summary>How many are let out at once at the beginning.</summary>
    [Authored] public FromTo Burst { get; set; }

    /// <summary>Seconds after which the burst comes again; 0 is never.</summary>
    [Authored] public float BurstEvery { get; set; }

    /// <summary>Where they begin: at a point, or anywhere within <see cref="Area"/>.</summary>
    [Authored] public EmitterShape Shape { get; set; }

    [Authored] public Vector2 Area { get; set; } = new(100);

    /// <summary>They stay where they were let out when the object moves on, such as the trail of a card.</summary>
    [Authored] public bool Trailing { get; set; }

    [Authored] public FromTo Life { get; set; } = new(0.8f, 1.2f);

    [Authored] public FromTo Speed { get; set; } = 100;

    [Authored] public float Direction { get; set; } = 90;

    /// <summary>The angle within which directions differ; 360 is all round.</summary>
    [Authored] public float Spread { get; set; } = 360;

    /// <summary>Flies away from the middle of the area instead.</summary>
    [Authored] public bool Outwards { get; set; }

    /// <summary>How much faster it falls each second; rises where negative.</summary>
    [Authored] public float Gravity { get; set; }

    /// <summary>How much the air slows it: at 1 two thirds of the speed are lost in a second, at 3 nearly all of it.</summary>
    [Authored] public float Drag { get; set; }

    /// <summary>How far it swings to both sides, as paper does that falls.</summary>
    [Authored] public float Flutter { get; set; }

    /// <summary>How wide it is.</summary>
    [Authored] public FromTo Size { get; set; } = 24;

    /// <summary>How much higher than its picture it is drawn. Anything but 1 costs a drawing for each particle, so use it for few.</summary>
    [Authored] public float Stretch { get; set; } = 1;

    /// <summary>The angle at which it begins.</summary>
    [Authored] public FromTo StartTurn { get; set; }

    /// <summary>Degrees a second.</summary>
    [Authored] public FromTo Spin { get; set; }

    /// <summary>Points where it flies.</summary>
    [Authored] public bool AlongPath { get; set; }

    /// <summary>Each gets one of them.</summary>
    [Authored] public List<Colour> Colours { get; set; } = [];

    /// <summary>Colours through which each goes during its life. They multiply its own.</summary>
    [Authored] public List<Colour> Ageing { get; set; } = [];

    /// <summary>Its size over its life, as a share of its own.</summary>
    [Authored] public Curve? Growth { get; set; }

    /// <summary>Its opacity over its life. Without it, it fades in the last third.</summary>
    [Authored] public Curve? Fading { get; set; }

    /// <summary>Adds its light to what lies behind.</summary>
    [Authored] public bool Shines { get; set; }

    [Authored] public ParticleLook Look { get; set; }

    /// <summary>A picture in place of the look.</summary>
    [Authored] public Sprite? Sprite { get; set; }
}
