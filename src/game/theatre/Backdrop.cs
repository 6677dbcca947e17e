using System.Numerics;

namespace Teka.Theatre;

/// <summary>A place made of layers that move against each other as the eye moves: after the pointer, and a little by itself.</summary>
public class Backdrop : Component, IMove
{
    /// <summary>How far the nearest layers go at most.</summary>
    static readonly Vector2 reach = new(26, 8);

    BackdropLayer[] layers = [];
    Vector2 eye;
    float time;

    protected override void OnCreate() => layers = [.. Object.GetAll<BackdropLayer>()];

    public void Move(float seconds)
    {
        time += seconds;
        Vector2 wanted = Vector2.Clamp(Pointer.Position / (Screen.Size / 2), -Vector2.One, Vector2.One) * 0.8f + new Vector2(0.2f * MathF.Sin(time * 0.23f), 0);
        eye += (wanted - eye) * (1 - MathF.Exp(-2.5f * seconds));
        foreach (BackdropLayer layer in layers)
            layer.Object.AnchoredPosition = -eye * reach * layer.Depth;
    }
}

/// <summary>One of the layers of a <see cref="Backdrop"/>.</summary>
public class BackdropLayer : Component
{
    /// <summary>How far it moves when the eye moves by 1: 0 is the horizon, 1 where the figures stand.</summary>
    [Authored] public float Depth { get; set; } = 1;
}
