namespace Outgame.UI.Data;

/// <summary>The home's banners. They are sheets of a bundle, not master data.</summary>
sealed class News : Data<ScriptableNews>
{
    const string Bundle = "news";

    protected override IEnumerable<string?> AssetPaths => [Bundle];

    /// <summary>Of two with the same id the later one stays.</summary>
    public void LoadAssets()
    {
        foreach (ScriptableNews news in ABResourceLoadFactory.LoadAll<ScriptableNews>(Bundle))
            container[news.ID] = news;
    }
}

/// <summary>One banner, and what a press on it opens.</summary>
sealed class ScriptableNews : Sheet
{
    public enum Type { None, WebView, Browser, AppPage }

    public enum Position { Up, Down }

    public enum PageType { None, Gacha, StoneShop, EventScreen, Story, Daily, Free }

    public enum EventType { None, Gacha, DungeonEvent, Dungeon }

    [Authored] public uint ID { get; set; }

    /// <summary>The highest is shown first.</summary>
    [Authored] public int Priority { get; set; }

    [Authored] public Position Placement { get; set; }
    [Authored] public Sprite? BannerImage { get; set; }
    [Authored] public Type ClickReactionType { get; set; }
    [Authored] public string HeaderText { get; set; } = "";
    [Authored] public string BodyText { get; set; } = "";
    [Authored] public string URL { get; set; } = "";
    [Authored] public PageType ShowPage { get; set; }
    [Authored] public EventType Event { get; set; }

    /// <summary>The event, gacha or chapter that it is about.</summary>
    [Authored] public int EventID { get; set; }

    public bool EventEndBanner { get; set; }

    /// <summary>The same banner for another gacha or event.</summary>
    public ScriptableNews About(int eventID, Sprite? picture)
    {
        var copy = (ScriptableNews)MemberwiseClone();
        (copy.EventID, copy.BannerImage) = (eventID, picture);
        return copy;
    }
}
