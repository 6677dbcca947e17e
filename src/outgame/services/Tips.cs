namespace Outgame.UI.Data;

/// <summary>Something to read while the loading screen is up.</summary>
sealed class Tips
{
    [Flags]
    public enum ShowPlace { Any = 0, GameStart = 1, MainMenu = 2, Floor = 4, Battle = 8 }

    public enum Type { Text = 0, Picture = 1 }

    [Authored(Name = "name")] public string TipsName { get; set; } = "Tips";
    [Authored] public string Header { get; set; } = "";
    [Authored] public string Description { get; set; } = "";
    [Authored] public Sprite? Picture { get; set; }
    [Authored(Name = "type")] public Type DisplayType { get; set; }
    [Authored(Name = "place")] public ShowPlace DisplayPlace { get; set; }

    /// <summary>Its weight among the tips of a place.</summary>
    [Authored(Name = "ratio")] public int DisplayRatio { get; set; } = 100;
}
