namespace Host;

public enum ControlState { Normal, Hovered, Pressed, Disabled }

/// <summary>
/// Something that is made to be pressed. It answers a pointer in the very frame: it sinks and darkens under a press, rises a little when
/// the pointer comes near, and lies in shade while it cannot be used.
/// </summary>
public abstract class Control : Component, IMove, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    static readonly Colour darkened = new(0.88f, 0.84f, 0.88f), shaded = new(0.55f, 0.52f, 0.68f);

    readonly Touch touch = new();
    Spring zoom = new() { Value = 1 };
    bool isHeld, isOver;

    /// <summary>Told of every button and toggle that is clicked, before it acts: for their sounds.</summary>
    public static Signal<Control> Used { get; } = new();

    /// <summary>Its own switch; see <see cref="IsUsable"/> for whether it counts.</summary>
    [Authored] public bool Interactable { get; set; } = true;

    /// <summary>The picture that shows its state; its own object's where no other is named.</summary>
    [Authored] public Image? Face { get; set; }

    /// <summary>Shown on the face while it is pressed, in place of a darker tint.</summary>
    [Authored] public Sprite? PressedSprite { get; set; }

    /// <summary>Shown on the face while it cannot be used, in place of shade.</summary>
    [Authored] public Sprite? DisabledSprite { get; set; }

    /// <summary>Off: it does not change its size under a pointer.</summary>
    [Authored] public bool Springs { get; set; } = true;

    /// <summary>Whether it can be pressed: neither it nor a group above is switched off.</summary>
    public bool IsUsable
    {
        get
        {
            if (!Interactable)
                return false;
            for (SceneObject? at = Object; at != null; at = at.Parent)
            {
                if (at.Group is { IsActive: true, Interactable: false })
                    return false;
            }
            return true;
        }
    }

    public ControlState State => !IsUsable ? ControlState.Disabled : isHeld && isOver ? ControlState.Pressed : isOver ? ControlState.Hovered : ControlState.Normal;

    /// <summary>What sinks and darkens, with all below it.</summary>
    protected virtual SceneObject? Moving => Object;

    protected virtual void OnPress(PointerEvent pointer) { }

    protected override void OnEnable() => Show(State, 0);

    protected override void OnDisable()
    {
        isHeld = isOver = false;
        (touch.Zoom, touch.Shade, zoom) = (1, Colour.White, new() { Value = 1 });
    }

    public void Move(float seconds) => Show(State, Clock.RealAdvance);

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        isHeld = true;
        OnPress(pointer);
    }

    public void OnPointerUp(PointerEvent pointer) => isHeld = false;

    public void OnPointerEnter(PointerEvent pointer) => isOver = true;

    public void OnPointerExit(PointerEvent pointer) => isOver = false;

    void Show(ControlState state, float seconds)
    {
        Sprite? other = state switch { ControlState.Pressed => PressedSprite, ControlState.Disabled => DisabledSprite, _ => null };
        if ((Face ?? Object.Graphic as Image) is { } face && (PressedSprite ?? DisabledSprite) != null)
            face.Instead = other;
        if (Moving is not { } moving)
            return;
        moving.Touch = touch;
        Colour shade = other != null ? Colour.White : state switch { ControlState.Pressed => darkened, ControlState.Disabled => shaded, _ => Colour.White };
        float size = !Springs ? 1 : state switch { ControlState.Pressed => 0.95f, ControlState.Hovered => 1.025f, _ => 1 };
        // A press shows at once. Letting go takes its time.
        if (state == ControlState.Pressed || seconds == 0)
        {
            zoom = new() { Value = size };
            touch.Shade = shade;
        }
        else
        {
            zoom.Pull(size, seconds);
            touch.Shade = Near(touch.Shade, shade) ? shade : Colour.Lerp(touch.Shade, shade, 1 - MathF.Exp(-18 * seconds));
        }
        touch.Zoom = zoom.Value;
    }

    static bool Near(Colour a, Colour b) => Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B) < 0.01f;
}
