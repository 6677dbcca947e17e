using System.Numerics;

namespace Host;

/// <summary>
/// What moves a puppet as a whole: its own strikes, the hits that it takes, being turned over and falling flat. It leans from the ground up,
/// so that whatever stands on the floor stays there.
/// </summary>
sealed class PuppetPush
{
    const float Pull = 17, Damping = 0.42f, Step = 1 / 120f, TurnTime = 0.24f;

    /// <summary>How much of its height is still seen of a flat figure on the floor.</summary>
    const float Lying = 0.13f;

    /// <summary>It draws back, strikes and returns.</summary>
    static readonly Curve strike = new((0, 0), (0.08f, -0.17f), (0.17f, 1), (0.25f, 0.96f), (0.5f, 0));

    float place, speed, lean, leaning;
    float sinceStrike = float.MaxValue, struck;
    float toppled, turned;
    bool hasMoved;

    /// <summary>Set for a figure that has no pose of its own to lie in: it tips over backwards as the flat piece of card that it is.</summary>
    public bool Topples { get; set; }

    /// <summary>Shows its other side.</summary>
    public bool IsTurned { get; set; }

    /// <summary>From the figure to where it is.</summary>
    public Matrix3x2 Whole { get; private set; } = Matrix3x2.Identity;

    /// <summary>Ends all that can be seen to end.</summary>
    public void Settle()
    {
        (place, speed, lean, leaning, sinceStrike) = (0, 0, 0, 0, float.MaxValue);
        (toppled, turned) = (Topples ? 1 : 0, IsTurned ? 1 : 0);
        Move(0);
    }

    /// <param name="way">How far, to the right where positive.</param>
    public void Lunge(float way) => (struck, sinceStrike) = (way, 0);

    /// <inheritdoc cref="Lunge"/>
    public void Throw(float way)
    {
        speed += way * Pull * 1.7f;
        leaning += Math.Clamp(way * 0.0022f, -0.22f, 0.22f) * Pull * 1.7f;
    }

    public void Move(float seconds)
    {
        if (!hasMoved)
            turned = IsTurned ? 1 : 0;
        hasMoved |= seconds > 0;
        sinceStrike += seconds;
        for (float left = Math.Min(seconds, 1); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step);
            speed -= (Pull * Pull * place + 2 * Damping * Pull * speed) * step;
            leaning -= (Pull * Pull * lean + 2 * Damping * Pull * leaning) * step;
            place += speed * step;
            lean += leaning * step;
        }
        toppled = Topples ? Math.Min(1, toppled + seconds / 0.75f) : Math.Max(0, toppled - seconds / 0.45f);
        turned = IsTurned ? Math.Min(1, turned + seconds / TurnTime) : Math.Max(0, turned - seconds / TurnTime);

        float reach = sinceStrike < 0.5f ? struck * strike.At(sinceStrike) : 0;
        float fallen = Topples ? Ease.OutBounce.At(toppled) : Ease.InOutSine.At(toppled);
        float height = 1 - (1 - Lying) * fallen;
        // A sheet that is turned over is seen from its edge half way.
        float width = MathF.Cos(MathF.PI * Ease.InOutSine.At(turned));
        Whole = new(width, 0, (lean + Math.Clamp(reach * 0.0013f, -0.16f, 0.16f)) * height, height, place + reach, 0);
    }
}
