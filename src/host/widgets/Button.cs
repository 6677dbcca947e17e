namespace Host;

public class Button : Control, IPointerClick
{
    /// <summary>Raised when it was pressed and released. An object, so that another button can take it over.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Raised at the moment of the press.</summary>
    public Signal Pressed { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        Used.Raise(this);
        Clicked.Raise();
    }

    protected override void OnPress(PointerEvent pointer) => Pressed.Raise();
}
