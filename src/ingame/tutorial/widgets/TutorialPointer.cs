namespace Teka.TutorialSystem;

/// <summary>How something that is lifted is pointed at. The pointer finds its place and size by the thing itself.</summary>
/// <param name="Angle">Where it comes from: 0 above, 90 the left, 180 below, 270 the right.</param>
/// <param name="Part">The name of the part that is meant, where it is not the whole.</param>
sealed record PointerOption(PointerOption.Types Type, float Angle = 0, string? Part = null)
{
    public enum Types
    {
        /// <summary>A hand: press this.</summary>
        Tap = 0,

        /// <summary>A frame with a marker: look at this.</summary>
        Look = 1,
    }
}

class TutorialPointerModel() : EntityModel("TutorialPointer", "TutorialPointer");

class TutorialPointer(PointerOption option, SceneObject thing) : Entity<TutorialPointerModel, TutorialPointerView>(new())
{
    readonly SceneObject part = (option.Part == null ? null : thing.Find(option.Part)) ?? thing;

    /// <summary>What may be pressed: the part where that is a button, else the whole.</summary>
    public SceneObject Aim => part.Get<Button>() != null ? part : thing;

    public bool IsHand => option.Type == PointerOption.Types.Tap;

    /// <summary>What it points at.</summary>
    public ScreenArea Area => ScreenArea.Of(part);

    /// <summary>What its hand or marker covers.</summary>
    public ScreenArea MarkArea => AttachedView?.MarkArea ?? default;

    public override void ShowView(SceneObject? parent = null)
    {
        EnableSorting(ESortingLayer.Tutorial, TutorialPointerView.Order);
        base.ShowView(parent);
        AttachedView?.ShowContent(option, part);
    }

    public override void RefreshView() { }

    public void Hide() => AttachedView?.HideContent();

    /// <summary>A point at which a press would meet its aim now, as near to the middle as may be.</summary>
    public Vector2? FindPress()
    {
        ScreenArea area = Area;
        foreach (float x in (ReadOnlySpan<float>)[0, -0.2f, 0.2f])
        {
            foreach (float y in (ReadOnlySpan<float>)[0, 0.2f, -0.2f])
            {
                Vector2 at = area.Middle + area.Size * new Vector2(x, y);
                if (Pointer.Find(at)?.IsUnder(Aim) == true)
                    return at;
            }
        }
        return null;
    }
}

/// <summary>Follows its aim, wherever that moves and however large it is drawn.</summary>
class TutorialPointerView : EntityView, ILateUpdate
{
    public const int Order = 150;

    const float FrameMargin = 14, MarkLength = 150;

    /// <summary>The share of the way from the rim to the middle by which a finger reaches over what it means.</summary>
    const float FingerReach = 0.3f;

    [Authored(Required = true)] Animator pointerAnimator = null!;

    /// <summary>Holds hand and marker, whose tips lie on it and point down.</summary>
    [Authored(Required = true)] SceneObject tip = null!, hand = null!, marker = null!, frame = null!;

    SceneObject? aim;
    Vector2 side;

    public ScreenArea MarkArea => hand.IsOn || marker.IsOn ? ScreenArea.Around(tip.Position + side * MarkLength / (hand.IsOn ? 2 : 4), new(hand.IsOn ? MarkLength : MarkLength / 2)) : default;

    public void ShowContent(PointerOption option, SceneObject at)
    {
        bool isHand = option.Type == PointerOption.Types.Tap;
        hand.Switch(isHand);
        marker.Switch(!isHand);
        frame.Switch(!isHand);
        pointerAnimator.Play(isHand ? "Animation_Tutorial_Move" : "Animation_Tutorial_Flashing");
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(option.Angle));
        (aim, side, tip.Turn) = (at, new(-sin, cos), option.Angle);
        LateUpdate();
    }

    public void HideContent()
    {
        hand.Switch(false);
        marker.Switch(false);
    }

    public void LateUpdate()
    {
        if (!aim.Exists())
            return;
        ScreenArea area = ScreenArea.Of(aim);
        if (frame.IsOn)
            area = area.Grown(FrameMargin).Within(ScreenArea.Whole);
        (frame.Position, frame.Size) = (area.Middle, area.Size);
        Vector2 toRim = area.Size / 2 / Vector2.Max(Vector2.Abs(side), new(0.001f));
        tip.Position = area.Middle + side * Math.Min(toRim.X, toRim.Y) * (frame.IsOn ? 1 : 1 - FingerReach);
    }
}
