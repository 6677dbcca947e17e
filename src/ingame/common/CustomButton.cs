namespace Teka.Common;

/// <summary>The game's button: a change of its state also recolours the pictures and texts on it. Of all of them, one is clicked in a frame at most.</summary>
class CustomButton : Button, IPointerGate
{
    public enum Status
    {
        Normal = 0,
        Highlighted = 1,
        Pressed = 2,
        Disabled = 3,
    }

    static CustomButton? clickedLast;

    long clickFrame = -1;

    /// <summary>The corners within which it can be pressed, seen from its pivot; without any, all over.</summary>
    [Authored] public List<Vector2> PolygonCollider { get; set; } = [];

    bool IPointerGate.TakesPointer => PolygonCollider.Count == 0 || Encloses(Object.FromWorld(Pointer.Position));

    public new Status State => (Status)(int)base.State;
    /// <summary>It was clicked in this very frame.</summary>
    public bool IsClicked => clickFrame == Clock.FrameCount;

    public void SetActive(bool enable)
    {
        clickFrame = -1;
        Object.Switch(enable);
    }

    public void SetParentColor(Colour colour) => Get<Image>().Tint(colour);

    public void SetColor(Colour colour)
    {
        foreach (Graphic graphic in Object.GetAll<Graphic>())
            graphic.Tint = colour;
    }

    public void SetAlpha(float alpha)
    {
        if (Get<Image>() is { } face)
            face.Tint = face.Tint.WithAlpha(alpha);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable || (clickedLast.Exists() && clickedLast.IsClicked))
            return;
        (clickedLast, clickFrame) = (this, Clock.FrameCount);
        base.OnPointerClick(pointer);
    }

    /// <summary>From inside, a ray crosses the outline an odd number of times.</summary>
    bool Encloses(Vector2 point)
    {
        bool isInside = false;
        Vector2 from = PolygonCollider[^1];
        foreach (Vector2 to in PolygonCollider)
        {
            if (from.Y > point.Y != to.Y > point.Y && point.X < from.X + (point.Y - from.Y) / (to.Y - from.Y) * (to.X - from.X))
                isInside = !isInside;
            from = to;
        }
        return isInside;
    }
}
