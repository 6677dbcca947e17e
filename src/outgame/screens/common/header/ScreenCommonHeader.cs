namespace Outgame.UI.Common;

sealed class PScreenCommonHeader : PanelProperties
{
    public string? HeaderText;

    /// <summary>Switches the header's buttons on and off. The header puts it here.</summary>
    public Action<bool>? SetEnableGraphicRaycasterCallback;
}

/// <summary>The bar over a page, with its title and the return button.</summary>
sealed class ScreenCommonHeader : PanelController<PScreenCommonHeader>
{
    [Authored(Required = true)] Label headerName = null!;

    /// <summary>Another title than the page's own.</summary>
    public static void SetTitle(string title)
    {
        UI.Record<PScreenCommonHeader>().HeaderText = title;
        UI.UpdateScreen(ScreenEnumerations.ScreenCommonHeader);
    }

    protected override void OnCreate() => UI.LayoutChanged.Add(OnLayoutChanged);

    protected override void OnDestroy() => UI.LayoutChanged.Remove(OnLayoutChanged);

    protected override void OnPropertiesSet()
    {
        // Each time, since anybody may have stored a new record.
        Properties.SetEnableGraphicRaycasterCallback = isOn => Canvas?.TakesPointer = isOn;
        headerName.Text = Properties.HeaderText ?? "";
    }

    protected override void CheckProperties()
    {
        headerName.Text = "";
        Canvas?.TakesPointer = true;
    }

    void OnLayoutChanged(SignalUpdateLayoutInfo layout)
    {
        if (layout.layoutName != "")
            headerName.Text = UI.Record<PScreenCommonHeader>().HeaderText = layout.layoutName;
    }
}
