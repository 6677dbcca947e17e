namespace Teka;

/// <summary>An invisible area that moves its content in steps while it is dragged, up to the content's ends.</summary>
class ViewScroller : Component
{
    public Vector2 ScrollSpeed { get; set; } = new(0, 50);
    public SceneObject? ScrollableTransform { get; set; }
    public bool Endless { get; set; }
    public Vector2 Rigidity { get; set; } = new(200, 200);

    public void ResetScroll() { }
}

/// <summary>Moves its content up or down while it is dragged, without any limit.</summary>
class ScrollableView : Component;
