namespace Host;

/// <summary>Colours the words on a toggle by its state, since they lie on another paper in each.</summary>
public class ToggleInk : Component, ILateUpdate
{
    Toggle? toggle;

    [Authored] public Colour Lit { get; set; } = Colour.White;

    [Authored] public Colour Unlit { get; set; } = Colour.White;

    // Looks rather than listens: a toggle may be switched without telling anybody.
    public void LateUpdate()
    {
        toggle ??= Object.GetAbove<Toggle>();
        if (toggle != null && Object.Graphic is Label label)
            label.Colour = toggle.IsOn ? Lit : Unlit;
    }
}
