using System.Numerics;

namespace Host;

/// <summary>Keeps its object on a joint of the puppet right above it: a speech bubble at the head, sparks in a hand. Where the figure has no such joint, it stays where it was put.</summary>
public class PuppetSlot : Component, ILateUpdate
{
    [Authored] public string Joint { get; set; } = "";

    /// <summary>Seen from the joint, and carried round with it where this turns.</summary>
    [Authored] public Vector2 Offset { get; set; }

    /// <summary>Whether it turns with the joint.</summary>
    [Authored] public bool Turns { get; set; }

    public void LateUpdate()
    {
        if (Object.Parent?.Graphic is not Puppet puppet || puppet.Place(Joint) is not { } place)
            return;
        Object.LocalPosition = place.Translation + (Turns ? Vector2.TransformNormal(Offset, place) : Offset);
        if (Turns)
            Object.Turn = MathF.Atan2(place.M12, place.M11) * (180 / MathF.PI);
    }
}
