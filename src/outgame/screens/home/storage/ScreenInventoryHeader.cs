/*
 * Keeps a two-way toggle and the current layout in step: a changed toggle shows the matching
 * layout, and a changed layout sets the toggle.
 */
namespace Outgame.UI.Screens;

sealed class PScreenInventoryHeader : PanelProperties;

/// <summary>The switch between storage and library, which stays while the page turns.</summary>
sealed class ScreenInventoryHeader : PanelController<PScreenInventoryHeader>
{
    /// <summary>
    /// The index in this array is the number of the toggle, so the order must match the toggles.
    /// </summary>
    static readonly LayoutEnumerations[] pages = [LayoutEnumerations.FooterInventory, LayoutEnumerations.FooterLibrary];

    [Authored(Required = true)] WidgetToggle toggles = null!;

    protected override void OnCreate()
    {
        toggles.Changed.Add(ToggleChanged);
        UI.LayoutChanged.Add(OnLayoutChanged);
    }

    protected override void OnDestroy() => UI.LayoutChanged.Remove(OnLayoutChanged);

    protected override void OnPropertiesSet() => ShowPage();

    void OnLayoutChanged(SignalUpdateLayoutInfo layout) => ShowPage();

    void ShowPage()
    {
        // A layout outside the two pages gives -1 and leaves the toggle as it was.
        if (Array.IndexOf(pages, UI.CurrentLayoutID) is >= 0 and var page)
            toggles.Set(page);
    }

    void ToggleChanged(int page)
    {
        // Stops the circle when ShowPage has set the toggle to the page already shown.
        if (pages[page] != UI.CurrentLayoutID)
            UI.ShowLayout(pages[page]);
    }
}
