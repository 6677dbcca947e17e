using System.Numerics;

namespace Host;

/// <summary>What throws a puppet about as a whole: its own strikes, the hits that it takes, and falling over.</summary>
sealed class PuppetPush
{
    const float Pull = 17, Damping = 0.42f, Step = 1 / 120f;

    /// <summary>It draws back, strikes and returns.</summary>
    static readonly Curve strike = new((0, 0), (0.08f, -0.17f), (0.17f, 1), (0.25f, 0.96f), (0.5f, 0));

    float place, speed, tilt, tilting;
    float sinceStrike = float.MaxValue, struck;
    float toppled;

    /// <summary>Set for a figure that has no pose of its own to lie in: it tips over as the flat piece of card that it is.</summary>
    public bool Topples { get; set; }

    /// <summary>To which side it tips over: 1 is to the right.</summary>
    public float FallsTo { get; set; } = 1;

    /// <summary>From the figure to where it is thrown.</summary>
    public Matrix3x2 Whole { get; private set; } = Matrix3x2.Identity;

    public float Across => Whole.M31;

    /// <param name="way">How far, to the right where positive.</param>
    public void Lunge(float way) => (struck, sinceStrike) = (way, 0);

    /// <inheritdoc cref="Lunge"/>
    public void Throw(float way)
    {
        speed += way * Pull * 1.7f;
        tilting -= Math.Clamp(way * 0.12f, -12, 12) * Pull * 1.7f;
    }

    public void Move(float seconds)
    {
        sinceStrike += seconds;
        for (float left = Math.Min(seconds, 1); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step);
            speed -= (Pull * Pull * place + 2 * Damping * Pull * speed) * step;
            tilting -= (Pull * Pull * tilt + 2 * Damping * Pull * tilting) * step;
            place += speed * step;
            tilt += tilting * step;
        }
        toppled = Topples ? Math.Min(1, toppled + seconds / 0.75f) : Math.Max(0, toppled - seconds / 0.45f);

        float reach = sinceStrike < 0.5f ? struck * strike.At(sinceStrike) : 0;
        float lying = Topples ? Ease.OutBounce.At(toppled) : Ease.InOutSine.At(toppled);
        float angle = tilt - Math.Clamp(reach * 0.07f, -9, 9) - 84 * FallsTo * lying;
        Whole = Matrix3x2.CreateRotation(angle * (MathF.PI / 180));
        Whole = Whole with { M31 = place + reach, M32 = Math.Abs(reach) * 0.06f };
    }
}
