namespace Outgame.UI.Widget;

/// <summary>On the content of a strip that scrolls sideways: its entries fade and sink back as they near the edges of the window.</summary>
class CarouselView : Component, ILateUpdate
{
    /// <summary>The distance from an edge within which an entry fades.</summary>
    [Authored] public float Spacing { get; set; } = 200;

    /// <summary>How much smaller an entry is when it has faded.</summary>
    [Authored] public float Sinking { get; set; } = 0.2f;

    [Authored] public bool IsOff { get; set; }

    public void LateUpdate()
    {
        if (!IsOff)
            ProcessCarousel();
    }

    public void ProcessCarousel()
    {
        if (Object.Parent is not { } viewport)
            return;
        float half = (viewport.Size.X + Spacing) / 2, middle = viewport.Corner.X + viewport.Size.X / 2;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject entry = Object.Children[i];
            if (!entry.IsOn)
                continue;
            float seen = Math.Clamp((half - Math.Abs(Object.LocalPosition.X + entry.LocalPosition.X - middle)) / Spacing, 0, 1);
            entry.Force<CanvasGroup>().Alpha = seen;
            entry.Scale = new(1 - (1 - seen) * Sinking);
        }
    }
}
