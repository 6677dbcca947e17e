using System.Numerics;

namespace Host;

/// <summary>What a pointer did. One record serves a press from its beginning to its end, so a drag can be handed on to another object.</summary>
public sealed class PointerEvent
{
    /// <summary>On the logical screen, whose middle is (0, 0).</summary>
    public Vector2 Position { get; set; }

    /// <summary>Movement since the last event.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>How many clicks followed each other quickly, this one included.</summary>
    public int ClickCount { get; set; }

    /// <summary>Real time of the click, in seconds.</summary>
    public float ClickTime { get; set; }

    /// <summary>What lies under the pointer now.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>Who took the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>Who takes the drag.</summary>
    public SceneObject? Dragged { get; set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Whether somebody took it as a long press, which gives no click any more.</summary>
    public bool IsLong { get; internal set; }

    /// <summary>How far the wheel turned, up being positive.</summary>
    public float Wheel { get; set; }
}

// Pointer events go to the nearest object, from the one that was met upwards, with a component that wants them.

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>Held down for a good half second without a drag.</summary>
public interface ILongPress { void OnLongPress(PointerEvent pointer); }

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }

public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }

public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }

public interface IDragMove { void OnDragMove(PointerEvent pointer); }

/// <summary>Told even if its object was hidden meanwhile.</summary>
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }

public interface IWheel { void OnWheel(PointerEvent pointer); }

/// <summary>For components that want pointers only at times. While it says no, they go on to the next object above.</summary>
public interface IPointerGate { bool TakesPointer { get; } }

/// <summary>Says which of the things below its object the pointer may meet. One that it may not still covers what lies behind.</summary>
public interface IPointerFilter { bool Admits(SceneObject thing); }
