using System.Numerics;

namespace Host;

/// <summary>A value between two ends, shown by a fill and moved by a handle. Bars that only show something are not interactable.</summary>
public class Slider : Control, IDragMove, IPointerGate
{
    float value;
    bool isCreated;

    public Signal<float> Changed { get; } = new();

    [Authored] public float Min { get; set { field = value; Value = Value; } }
    [Authored] public float Max { get; set { field = value; Value = Value; } } = 1;

    /// <summary>Kept between both ends; listeners are told at once when it changes.</summary>
    [Authored]
    public float Value
    {
        get => value;
        set
        {
            // While a template is read, the ends may not be known yet.
            float wanted = isCreated ? Kept(value) : value;
            if (this.value == wanted)
                return;
            this.value = wanted;
            Show();
            Changed.Raise(wanted);
        }
    }

    /// <summary>Only whole numbers.</summary>
    [Authored] public bool Whole { get; set; }

    /// <summary>From bottom to top, not from left to right.</summary>
    [Authored] public bool Vertical { get; set; }

    /// <summary>The picture of which the value's share is seen.</summary>
    [Authored] public Image? Fill { get; set; }

    /// <summary>Hangs where the value stands.</summary>
    [Authored] public SceneObject? Handle { get; set; }

    /// <summary>Where the value stands between both ends, from 0 to 1.</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    bool IPointerGate.TakesPointer => Interactable;

    protected override SceneObject? Moving => Handle;

    public void OnDragMove(PointerEvent pointer)
    {
        if (IsUsable)
            Follow(pointer.Position);
    }

    protected override void OnPress(PointerEvent pointer) => Follow(pointer.Position);

    protected override void OnCreate()
    {
        isCreated = true;
        value = Kept(value);
        Show();
    }

    void Follow(Vector2 place)
    {
        Vector2 share = (Object.FromWorld(place) - Object.Corner) / Object.Size;
        Value = Min + (Max - Min) * Math.Clamp(Vertical ? share.Y : share.X, 0, 1);
    }

    float Kept(float wanted)
    {
        if (Whole)
            wanted = MathF.Round(wanted, MidpointRounding.AwayFromZero);
        return float.IsNaN(wanted) ? Min : Math.Clamp(wanted, Min, Math.Max(Min, Max));
    }

    void Show()
    {
        if (Fill != null)
            Fill.Fill = Share;
        if (Handle is not { } handle)
            return;
        Vector2 low = handle.AnchorMin, high = handle.AnchorMax;
        handle.AnchorMin = Vertical ? low with { Y = Share } : low with { X = Share };
        handle.AnchorMax = Vertical ? high with { Y = Share } : high with { X = Share };
    }
}
