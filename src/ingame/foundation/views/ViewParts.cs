namespace Teka;

/// <summary>Writes into the parts of a view. A template may leave any part out; nothing happens then.</summary>
static class ViewParts
{
    public static void Write(this Label? label, string? text)
    {
        if (label.Exists())
            label.Text = text ?? "";
    }

    /// <summary>On light paper the light blue of names becomes ink that can be read there.</summary>
    public static void WriteOnPaper(this Label? label, string? text) => label.Write(text?.Replace("#82FAFF", "#1f6f96", StringComparison.OrdinalIgnoreCase));

    public static void Picture(this Image? image, Sprite? sprite)
    {
        if (image.Exists())
            image.Sprite = sprite;
    }

    public static void Tint(this Image? image, Colour colour)
    {
        if (image.Exists())
            image.Tint = colour;
    }

    public static void Tint(this Label? label, Colour colour)
    {
        if (label.Exists())
            label.Tint = colour;
    }

    /// <summary>Shows a part of a whole on a bar.</summary>
    public static void Show(this Slider? bar, int part, int whole)
    {
        if (bar.Exists())
            bar.Value = whole > 0 ? Math.Clamp((float)part / whole, 0, 1) : 0;
    }

    /// <summary>Shows a part of what another bar shows, at its end.</summary>
    public static void ShowWithin(this Slider? bar, Slider? whole, int part, int all)
    {
        bar.Show(part, all);
        if (!bar.Exists() || !whole.Exists())
            return;
        // Both lie in the same frame.
        SceneObject strip = bar.Object, frame = whole.Object;
        strip.AnchorMin = frame.AnchorMin;
        strip.AnchorMax = new(frame.AnchorMin.X + (frame.AnchorMax.X - frame.AnchorMin.X) * whole.Share, frame.AnchorMax.Y);
        float margin = frame.SizeOffset.X;
        strip.SizeOffset = new(margin * whole.Share, frame.SizeOffset.Y);
        strip.AnchoredPosition = new(-margin / 2 * (1 - whole.Share), frame.AnchoredPosition.Y);
    }

    /// <summary>Opens a panel on the side of its view where it is to hang.</summary>
    public static void OpenAt(this SceneObject panel, SceneObject? side)
    {
        panel.Switch(true);
        if (side.Exists())
        {
            side.Switch(true);
            panel.SetParent(side);
        }
        panel.LocalPosition = default;
    }

    public static void Turn(this SceneObject? part, bool on)
    {
        if (part.Exists())
            part.Switch(on);
    }

    /// <summary>Switches the object of a component on or off.</summary>
    public static void Turn(this Component? part, bool on)
    {
        if (part.Exists())
            part.Object.Switch(on);
    }
}
