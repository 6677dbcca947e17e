using System.Numerics;

namespace Host;

/// <summary>
/// Moves its content within its rectangle: by drags, which may have begun elsewhere and are handed to it, by the wheel and by a bar.
/// It rolls on when it is let go, and gives a little at both ends. A <see cref="Mask"/> beside it cuts the content off.
/// </summary>
public class ScrollView : Component, IMove, ILayout, IDragBegin, IDragMove, IDragEnd, IWheel, IPointerGate
{
    /// <summary>How fast it slows down, how hard its ends pull back, and how far one notch of the wheel goes.</summary>
    const float Friction = 4, Pull = 14, Notch = 160;

    Vector2 speed, grip, offsetAtGrip, lastOffset;
    Vector2? wanted = new(0, 1);
    bool isDragged, isTellingBar;

    [Authored(Required = true)] public SceneObject? Content { get; set; }

    [Authored] public bool Vertical { get; set; } = true;

    [Authored] public bool Horizontal { get; set; }

    /// <summary>Shows the place in the content and moves it; away while everything can be seen.</summary>
    [Authored] public Slider? Bar { get; set; }

    /// <summary>(0, 1) is the beginning: left and top. Beyond 0 and 1 while it is pulled over its ends.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Vector2 room = Room, offset = Offset;
            return new(room.X > 0 ? offset.X / room.X : 0, room.Y > 0 ? 1 - offset.Y / room.Y : 1);
        }
        set
        {
            StopMovement();
            // The content may get its final size only at the end of this frame.
            wanted = value;
            Offset = new Vector2(value.X, 1 - value.Y) * Room;
        }
    }

    /// <summary>One that has nothing to scroll leaves drags and the wheel to the view around it.</summary>
    bool IPointerGate.TakesPointer => (Vertical && Room.Y > 0.5f) || (Horizontal && Room.X > 0.5f) || Object.Parent?.GetAbove<ScrollView>() == null;

    /// <summary>Stops what is still rolling.</summary>
    public void StopMovement() => speed = default;

    /// <summary>Moves no further than it takes to see the whole of something in the content.</summary>
    public void Reveal(SceneObject thing)
    {
        StopMovement();
        Layouts.ArrangeNow(Object);
        Matrix3x2 toWorld = thing.ToWorld;
        Vector2 low = Object.FromWorld(Vector2.Transform(thing.Corner, toWorld)) - Object.Corner;
        Vector2 high = Object.FromWorld(Vector2.Transform(thing.Corner + thing.Size, toWorld)) - Object.Corner - Object.Size;
        Vector2 beyond = Vector2.Min(low, default) + Vector2.Max(high, default);
        Offset = Inside(Offset + new Vector2(beyond.X, -beyond.Y));
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        isDragged = true;
        StopMovement();
        // A fast drag has already gone some way when it is seen to be one.
        grip = Object.FromWorld(pointer.Position - pointer.Delta);
        offsetAtGrip = lastOffset = Offset;
    }

    public void OnDragMove(PointerEvent pointer)
    {
        if (!isDragged)
            OnDragBegin(pointer);
        Vector2 way = Object.FromWorld(pointer.Position) - grip, offset = offsetAtGrip + new Vector2(-way.X, way.Y), inside = Inside(offset), size = Object.Size;
        Offset = new(inside.X + Given(offset.X - inside.X, size.X), inside.Y + Given(offset.Y - inside.Y, size.Y));
    }

    public void OnDragEnd(PointerEvent pointer) => isDragged = false;

    public void OnWheel(PointerEvent pointer)
    {
        if (isDragged)
            return;
        float way = -pointer.Wheel * Notch * Friction;
        // Turning back takes effect at once.
        if (way * (Vertical ? speed.Y : speed.X) < 0)
            StopMovement();
        speed += Vertical ? new Vector2(0, way) : new Vector2(way, 0);
    }

    public void Move(float seconds)
    {
        float time = Clock.RealAdvance;
        if (time <= 0 || !Content.Exists())
            return;
        Vector2 offset = Offset;
        if (isDragged)
        {
            speed = Vector2.Lerp(speed, (offset - lastOffset) / time, 0.4f);
            lastOffset = offset;
            return;
        }
        if (speed != default && Pointer.HasGoneDown && Object.Contains(Pointer.Position))
            StopMovement();
        Vector2 beyond = offset - Inside(offset);
        if (speed == default && beyond == default)
            return;
        // The way under friction, exact for frames of any length.
        offset += speed * ((1 - MathF.Exp(-Friction * time)) / Friction);
        speed *= MathF.Exp(-Friction * time);
        if (speed.LengthSquared() < 25)
            StopMovement();
        Vector2 inside = Inside(offset);
        beyond = offset - inside;
        speed = new(beyond.X == 0 ? speed.X : speed.X * MathF.Exp(-20 * time), beyond.Y == 0 ? speed.Y : speed.Y * MathF.Exp(-20 * time));
        beyond *= MathF.Exp(-Pull * time);
        Offset = inside + (beyond.LengthSquared() < 0.1f ? default : beyond);
    }

    public void Arrange()
    {
        if (!Content.Exists())
            return;
        if (wanted is { } place)
            Offset = new Vector2(place.X, 1 - place.Y) * Room;
        wanted = null;
        ShowBar();
    }

    protected override void OnEnable() => Bar?.Changed.Add(FollowBar);

    protected override void OnDisable()
    {
        Bar?.Changed.Remove(FollowBar);
        isDragged = false;
        StopMovement();
    }

    /// <summary>How far the content has moved from its beginning, to the left and upwards.</summary>
    Vector2 Offset
    {
        get
        {
            if (!Content.Exists())
                return default;
            Vector2 away = Content.LocalPosition - Beginning;
            return new(Horizontal ? -away.X : 0, Vertical ? away.Y : 0);
        }
        set
        {
            if (!Content.Exists())
                return;
            Vector2 begin = Beginning, now = Content.LocalPosition;
            Content.LocalPosition = new(Horizontal ? begin.X - value.X : now.X, Vertical ? begin.Y + value.Y : now.Y);
        }
    }

    /// <summary>Where the content's pivot lies when its upper left corner is in that of the view.</summary>
    Vector2 Beginning
    {
        get
        {
            Vector2 size = Content!.Size * Content.Scale, corner = Window.Corner + new Vector2(0, Window.Size.Y);
            return corner + new Vector2(Content.Pivot.X * size.X, (Content.Pivot.Y - 1) * size.Y);
        }
    }

    /// <summary>How much of the content does not fit.</summary>
    Vector2 Room => Content.Exists() ? Vector2.Max(default, Content.Size * Content.Scale - Window.Size) : default;

    /// <summary>What the content lies in: its own object, or a masked part of it.</summary>
    SceneObject Window => Content?.Parent ?? Object;

    Vector2 Inside(Vector2 offset) => Vector2.Clamp(offset, default, Room);

    /// <summary>The further it is pulled over an end, the less it gives.</summary>
    static float Given(float pulled, float size) => pulled == 0 ? 0 : pulled * size / (size + 2 * Math.Abs(pulled)) * 0.6f;

    void ShowBar()
    {
        if (!Bar.Exists())
            return;
        Vector2 room = Room, place = NormalizedPosition;
        isTellingBar = true;
        Bar.Object.Switch((Bar.Vertical ? room.Y : room.X) > 0.5f);
        Bar.Value = Bar.Vertical ? place.Y : place.X;
        isTellingBar = false;
    }

    void FollowBar(float value)
    {
        if (!isTellingBar)
            NormalizedPosition = Bar!.Vertical ? NormalizedPosition with { Y = value } : NormalizedPosition with { X = value };
    }
}
