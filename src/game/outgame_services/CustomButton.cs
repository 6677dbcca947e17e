namespace Teka;

/// <summary>The game's button: a change of its state also recolours the pictures and texts on it.</summary>
class CustomButton : Button
{
    public enum Status
    {
        Normal = 0,
        Highlighted = 1,
        Pressed = 2,
        Disabled = 3,
    }

    public new Status State => Status.Normal;
    /// <summary>It was clicked in this very frame.</summary>
    public bool IsClicked => false;

    public void SetActive(bool enable) { }
    public void SetParentColor(Colour colour) { }
    public void SetColor(Colour colour) { }
    public void SetAlpha(float alpha) { }
}
