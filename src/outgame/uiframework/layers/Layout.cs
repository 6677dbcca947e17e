namespace Outgame.UI.Data;

/// <summary>A page: the panels that are shown together. Its file is called like its id.</summary>
sealed class Layout
{
    public LayoutEnumerations ID { get; private set; }

    /// <summary>What the header reads.</summary>
    [Authored(Name = "name")] public string LayoutName { get; private set; } = "";

    /// <summary>Where the return button leads. Without one it leads to where the player came from.</summary>
    [Authored] public LayoutEnumerations Parent { get; private set; }

    /// <summary>In the order in which they open, and from back to front.</summary>
    [Authored] public List<LayoutItem> Items { get; private set; } = [];

    /// <summary>Panels that are made with the page but stay hidden until code shows them.</summary>
    [Authored] public List<ScreenEnumerations> InitOnly { get; private set; } = [];

    /// <summary>Null where there is no file for that id.</summary>
    public static Layout? Of(LayoutEnumerations id)
    {
        Layout? layout = ScreenShelf.Instance.LayoutOf(id);
        layout?.ID = id;
        return layout;
    }

    public bool Has(ScreenEnumerations panel) => Items.Exists(item => item.ID == panel);
}

sealed class LayoutItem
{
    [Authored(Name = "id", Required = true)] public ScreenEnumerations ID { get; private set; }

    /// <summary>Seconds before it is shown, and before it is closed.</summary>
    [Authored] public float InDelay { get; private set; }

    [Authored] public float OutDelay { get; private set; }
}
