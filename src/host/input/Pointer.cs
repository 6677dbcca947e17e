using System.Numerics;

namespace Host;

public enum PointerLook { Arrow, Hand, Text }

/// <summary>
/// The mouse, or the first finger. Drivers report what happened; at the beginning of a frame the objects under it are told.
/// </summary>
public static class Pointer
{
    /// <summary>A press that moves further than this becomes a drag.</summary>
    const float DragDistance = 10;

    /// <summary>Clicks closer together than this count up.</summary>
    const double ClickPause = 0.3;

    /// <summary>Seconds that a press lasts before it is a long one.</summary>
    const double LongPress = 0.55;

    enum Change { Move, Press, Release, Wheel, Leave }

    static readonly Queue<(Change What, Vector2 At, float Wheel)> reported = new();
    static readonly List<SceneObject> entered = [], under = [];
    static PointerEvent press = new();
    static SceneObject? clickable, holdable, lastClicked;
    static double lastClick = -1, pressedAt;
    static int clicks;
    static bool isInWindow;

    /// <summary>On the logical screen, whose middle is (0, 0).</summary>
    public static Vector2 Position { get; private set; }

    public static bool IsDown { get; private set; }

    /// <summary>Whether a press began in this frame.</summary>
    public static bool HasGoneDown { get; private set; }

    /// <summary>Whether a press ended in this frame.</summary>
    public static bool HasGoneUp { get; private set; }

    /// <summary>A hand over what can be pressed, but not over what merely catches a press anywhere on the screen.</summary>
    public static PointerLook Look
    {
        get
        {
            if (press.IsDragging || (Taker<IPointerClick>(press.Over) ?? Taker<IPointerDown>(press.Over)) is not { } taker || taker.Size.X >= Screen.Size.X)
                return PointerLook.Arrow;
            return taker.Get<Control>() switch { { IsUsable: false } => PointerLook.Arrow, TextInput => PointerLook.Text, _ => PointerLook.Hand };
        }
    }

    /// <summary>While it is set the pointer meets nothing. Who was pressed before is still let go.</summary>
    public static bool IsBlocked { get; set; }

    /// <summary>Whether something is going on that time must not leap over.</summary>
    internal static bool HoldsClock => IsDown || reported.Count > 0;

    // What drivers and tests report

    public static void Move(Vector2 to) => reported.Enqueue((Change.Move, to, 0));

    public static void Press(Vector2 at) => reported.Enqueue((Change.Press, at, 0));

    public static void Release(Vector2 at) => reported.Enqueue((Change.Release, at, 0));

    public static void Turn(Vector2 at, float wheel) => reported.Enqueue((Change.Wheel, at, wheel));

    /// <summary>A press for which the pointer does not have to be there.</summary>
    internal static void Tap(Vector2 at)
    {
        if (IsDown)
            return;
        (bool wasInWindow, Vector2 back) = (isInWindow, Position);
        Press(at);
        Release(at);
        if (wasInWindow)
            Move(back);
        else
            Leave();
    }

    /// <summary>The pointer has left the window.</summary>
    public static void Leave() => reported.Enqueue((Change.Leave, new(float.MaxValue), 0));

    /// <summary>The front-most object that takes a pointer at a point of the logical screen.</summary>
    public static SceneObject? Find(Vector2 at)
    {
        SceneObject? found = Sheets.Find(at);
        for (SceneObject? above = found; above != null; above = above.Parent)
            if (above.Get<IPointerFilter>()?.Admits(found!) == false)
                return null;
        return found;
    }

    internal static void Tick()
    {
        HasGoneDown = HasGoneUp = false;
        for (int left = reported.Count; left > 0; left--)
        {
            var (what, at, wheel) = reported.Dequeue();
            // A fast mouse reports many moves a frame; only where they lead counts.
            if (what == Change.Move && left > 1 && reported.Peek().What == Change.Move)
                continue;
            isInWindow = what != Change.Leave;
            press.Delta = isInWindow ? at - Position : default;
            if (isInWindow)
                press.Position = Position = at;
            Hover();
            switch (what)
            {
                case Change.Move:
                    Drag();
                    break;
                case Change.Press:
                    Down();
                    break;
                case Change.Release:
                    Drag();
                    Up();
                    break;
                case Change.Wheel:
                    press.Wheel = wheel;
                    Tell<IWheel>(Taker<IWheel>(press.Over), static (taker, e) => taker.OnWheel(e));
                    break;
            }
        }
        // What lies under a resting pointer changes too when things move.
        if (isInWindow)
            Hover();
        if (IsDown && !press.IsLong && !press.IsDragging && Clock.RealNow - pressedAt >= LongPress)
            Hold();
    }

    internal static void Reset()
    {
        reported.Clear();
        entered.Clear();
        press = new();
        IsBlocked = false;
        clickable = holdable = lastClicked = null;
        (IsDown, HasGoneDown, HasGoneUp, isInWindow, lastClick, clicks, Position) = (false, false, false, false, -1, 0, default);
    }

    static void Down()
    {
        if (IsDown)
            return;
        IsDown = HasGoneDown = true;
        press = new() { Position = Position, PressPosition = Position, Over = press.Over };
        pressedAt = Clock.RealNow;
        clickable = Taker<IPointerClick>(press.Over);
        holdable = Taker<ILongPress>(press.Over);
        press.Pressed = Taker<IPointerDown>(press.Over) ?? clickable;
        press.Dragged = Taker<IDragMove>(press.Over) ?? Taker<IDragBegin>(press.Over);
        Tell<IPointerDown>(Taker<IPointerDown>(press.Over), static (taker, e) => taker.OnPointerDown(e));
    }

    /// <summary>A press has become a long one. As with a click, it counts for who was met at its beginning and still is.</summary>
    static void Hold()
    {
        if (holdable == null || holdable != Taker<ILongPress>(press.Over))
            return;
        press.IsLong = true;
        Tell<ILongPress>(holdable, static (taker, e) => taker.OnLongPress(e));
    }

    static void Drag()
    {
        if (!IsDown)
            return;
        if (!press.IsDragging && press.Dragged.Exists() && Vector2.Distance(press.PressPosition, Position) > DragDistance)
        {
            press.IsDragging = true;
            // Whoever was pressed lets go when another takes the pointer away with it.
            if (press.Pressed != press.Dragged)
            {
                Tell<IPointerUp>(press.Pressed, static (taker, e) => taker.OnPointerUp(e));
                press.Pressed = null;
            }
            Tell<IDragBegin>(press.Dragged, static (taker, e) => taker.OnDragBegin(e));
        }
        if (press.IsDragging && press.Delta != default)
            Tell<IDragMove>(press.Dragged, static (taker, e) => taker.OnDragMove(e));
    }

    static void Up()
    {
        if (!IsDown)
            return;
        IsDown = false;
        HasGoneUp = true;
        Tell<IPointerUp>(press.Pressed, static (taker, e) => taker.OnPointerUp(e));
        SceneObject? clicked = Taker<IPointerClick>(press.Over);
        if (!press.IsDragging && !press.IsLong && clicked != null && clicked == clickable)
        {
            clicks = clicked == lastClicked && Clock.RealNow - lastClick < ClickPause ? clicks + 1 : 1;
            (lastClicked, lastClick) = (clicked, Clock.RealNow);
            (press.ClickCount, press.ClickTime) = (clicks, (float)Clock.RealNow);
            Tell<IPointerClick>(clicked, static (taker, e) => taker.OnPointerClick(e));
        }
        if (press.IsDragging)
            Tell<IDragEnd>(press.Dragged, static (taker, e) => taker.OnDragEnd(e));
        press.IsDragging = false;
        press.Pressed = press.Dragged = clickable = holdable = null;
    }

    /// <summary>Tells who was left and who was entered, up the tree.</summary>
    static void Hover()
    {
        press.Over = isInWindow && !IsBlocked ? Find(Position) : null;
        under.Clear();
        for (SceneObject? at = press.Over; at != null; at = at.Parent)
            under.Add(at);
        for (int i = entered.Count - 1; i >= 0; i--)
        {
            SceneObject left = entered[i];
            if (under.Contains(left))
                continue;
            entered.RemoveAt(i);
            Tell<IPointerExit>(left, static (taker, e) => taker.OnPointerExit(e));
        }
        for (int i = under.Count - 1; i >= 0 && i < under.Count; i--)
        {
            SceneObject now = under[i];
            if (entered.Contains(now))
                continue;
            entered.Add(now);
            Tell<IPointerEnter>(now, static (taker, e) => taker.OnPointerEnter(e));
        }
    }

    static SceneObject? Taker<T>(SceneObject? from) where T : class
    {
        for (SceneObject? at = from; at != null; at = at.Parent)
        {
            for (int i = 0; i < at.Components.Count; i++)
            {
                Component component = at.Components[i];
                if (component is T && component.Enabled && component is not IPointerGate { TakesPointer: false })
                    return at;
            }
        }
        return null;
    }

    static void Tell<T>(SceneObject? to, Action<T, PointerEvent> how) where T : class
    {
        if (!to.Exists())
            return;
        foreach (Component component in to.Components)
        {
            if (component is not T taker || !component.Enabled || component.IsDestroyed)
                continue;
            try
            {
                how(taker, press);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{typeof(T).Name} on {to.Name}");
            }
        }
    }
}
