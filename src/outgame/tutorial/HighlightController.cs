namespace Outgame.UI.Utility;

/// <summary>The light round what a step has lifted, and the hand that points at what is to be pressed.</summary>
sealed class HighlightController : Component, ILateUpdate
{
    /// <summary>Glass: it is only to be looked at.</summary>
    public enum AnimationType { None, Glass, Pointer }

    /// <summary>The side on which the hand is.</summary>
    public enum PointerPosition { Up, Left, Down, Right }

    /// <summary>From the middle of a part to the hand's; from its edge, where the hand would hide a large one.</summary>
    const float Distance = 150, FromEdge = 70;

    [Authored(Required = true)] SceneObject HighlightRect = null!, PointerRect = null!, Pointer = null!, Glass = null!, paper = null!;

    TutorialMarker? marker;

    /// <summary>Where the hand points.</summary>
    public Vector2 Target => Bounds(marker!.ClickEventOwner!).Middle;

    public void Show(TutorialMarker step)
    {
        marker = step;
        Object.Switch(step.HighlightOwner != null);
        Glass.Switch(step.HighlightPointerType == AnimationType.Glass);
        Pointer.Switch(step.HighlightPointerType == AnimationType.Pointer);
        paper.Switch(step.NeedPaper);
        PointerRect.Turn = 90 * (int)step.HighlightPointerPosition;
        LateUpdate();
    }

    /// <summary>It follows its part, which may still be sliding into a list.</summary>
    public void LateUpdate()
    {
        if (marker?.HighlightOwner is not { } lifted)
            return;
        (HighlightRect.Position, HighlightRect.Size) = Bounds(lifted);
        (Vector2 middle, Vector2 size) = Bounds(marker.ClickEventOwner!);
        Vector2 away = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(PointerRect.Turn)));
        PointerRect.Position = middle + away * Math.Max(Distance, Math.Abs(Vector2.Dot(away, size)) / 2 + FromEdge);
    }

    public static (Vector2 Middle, Vector2 Size) Bounds(SceneObject part)
    {
        Vector2 from = Vector2.Transform(part.Corner, part.ToWorld), to = Vector2.Transform(part.Corner + part.Size, part.ToWorld);
        return ((from + to) / 2, Vector2.Abs(to - from));
    }
}
