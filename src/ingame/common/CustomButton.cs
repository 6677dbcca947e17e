namespace Teka.Common;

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

    long clickFrame = -1;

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

    protected override void OnCreate()
    {
        base.OnCreate();
        Clicked.Add(() => clickFrame = Clock.FrameCount);
    }
}
