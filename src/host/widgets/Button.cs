namespace Host;

public class Button : Control, IPointerClick
{
    /// <summary>Raised when it was pressed and released. An object, so that another button can take it over.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Raised at the moment of the press.</summary>
    public Signal Pressed { get; set; } = new();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Clicked.Raise();
    }

    protected override void OnPress(PointerEvent pointer) => Pressed.Raise();
}
