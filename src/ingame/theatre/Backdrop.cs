using System.Numerics;

namespace Teka.Theatre;

/// <summary>A place made of layers that move against each other as the eye follows the pointer.</summary>
class Backdrop : Component, IMove
{
    /// <summary>How far the nearest layers go at most.</summary>
    static readonly Vector2 reach = new(24, 8);

    /// <summary>How fast it trembles, and how fast that dies away.</summary>
    const float TremorSpeed = 58, TremorLoss = 8;

    BackdropLayer[] layers = [];
    Vector2 eye;
    float tremor, tremorTime;

    /// <summary>Lets something that lies elsewhere move with the place.</summary>
    public void Carry(BackdropLayer? layer)
    {
        if (layer.Exists())
            layers = [.. layers, layer];
    }

    /// <summary>Something heavy has struck: all of it trembles, what is near the most.</summary>
    /// <param name="strength">How far at most, in units of the screen.</param>
    public void Shake(float strength)
    {
        if (strength > tremor)
            (tremor, tremorTime) = (strength, 0);
    }

    protected override void OnCreate() => layers = [.. Object.GetAll<BackdropLayer>(), .. layers];

    public void Move(float seconds)
    {
        Vector2 wanted = Vector2.Clamp(Pointer.Position / (Screen.Size / 2), -Vector2.One, Vector2.One);
        bool rests = Vector2.DistanceSquared(eye, wanted) < 0.0001f;
        if (!rests)
            eye += (wanted - eye) * (1 - MathF.Exp(-2.5f * seconds));
        Vector2 shaken = Tremble(seconds);
        foreach (BackdropLayer layer in layers)
        {
            // At rest the layers lie on whole pixels: that is crisp, and quick to draw.
            Vector2 place = (shaken - eye * reach) * layer.Depth;
            layer.Object.AnchoredPosition = rests ? new(MathF.Round(place.X), MathF.Round(place.Y)) : place;
        }
    }

    Vector2 Tremble(float seconds)
    {
        if (tremor < 0.5f)
        {
            tremor = 0;
            return default;
        }
        tremorTime += seconds;
        tremor *= MathF.Exp(-TremorLoss * seconds);
        return new Vector2(0.6f * MathF.Sin(tremorTime * TremorSpeed * 0.7f), MathF.Cos(tremorTime * TremorSpeed)) * tremor;
    }
}

/// <summary>One of the layers of a <see cref="Backdrop"/>.</summary>
class BackdropLayer : Component
{
    /// <summary>How far it moves when the eye moves by 1: 0 is the horizon, 1 where the figures stand.</summary>
    [Authored] public float Depth { get; set; } = 1;
}
