using System.Numerics;

namespace Host;

/// <summary>Moves its content within its rectangle. Drags that began elsewhere can be handed to it.</summary>
public class ScrollView : Component, IDragBegin, IDragMove, IDragEnd
{
    [Authored] public SceneObject? Content { get; set; }

    /// <summary>(0, 1) is the beginning: left and top.</summary>
    public Vector2 NormalizedPosition { get; set; } = new(0, 1);

    /// <summary>Stops what is still rolling.</summary>
    public void StopMovement() { }

    public void OnDragBegin(PointerEvent pointer) { }
    public void OnDragMove(PointerEvent pointer) { }
    public void OnDragEnd(PointerEvent pointer) { }
}
