using EventType = Outgame.UI.Data.ScriptableNews.EventType;

namespace Outgame.UI.Screens;

sealed class PScreenMainMenuBanner : PanelProperties
{
    public News News = null!;
    public Event Event = null!;
    public GachaTable GachaTable = null!;
    public UserInfo UserInfo = null!;
}

/// <summary>The two painted rolls: the theatre's own news, and what is being played.</summary>
sealed class ScreenMainMenuBanner : PanelController<PScreenMainMenuBanner>
{
    /// <summary>For so long a banner stays, marked as ended.</summary>
    public static readonly TimeSpan BannerExtraTime = TimeSpan.FromDays(7);

    const int TutorialGachaID = 100000;

    [Authored(Required = true)] BannerContentManager newsRow = null!, eventRow = null!;

    protected override void OnPropertiesSet()
    {
        if (!Properties.News.Rows.Any())
            Properties.News.LoadAssets();
        ILookup<ScriptableNews.Position, ScriptableNews> rows = Properties.News.Rows
            .SelectMany(Spread).OrderByDescending(news => news.Priority).ToLookup(news => news.Placement);
        newsRow.Init([.. rows[ScriptableNews.Position.Up]]);
        eventRow.Init([.. rows[ScriptableNews.Position.Down].Where(IsStillShown)]);
    }

    /// <summary>A sheet about no gacha in particular stands for every one whose row names a picture; so with events. What has ended comes last.</summary>
    IEnumerable<ScriptableNews> Spread(ScriptableNews news) => news switch
    {
        { Event: EventType.Gacha, EventID: 0 } => Properties.GachaTable.Rows
            .Where(row => row.ID != TutorialGachaID && IsAnnounced(row, row.BannerPath)).OrderBy(row => row.HasClosed).Select(row => news.About(row.ID, row.Banner)),
        { Event: EventType.DungeonEvent, EventID: 0 } => Properties.Event.Rows
            .Where(row => IsAnnounced(row, row.BannerPath)).OrderBy(row => row.HasClosed).Select(row => news.About(row.ID, row.GetBannerSprite())),
        _ => [news],
    };

    /// <summary>What closed before she came is none of her business.</summary>
    bool IsAnnounced(ITimeItem row, string? picture) => !string.IsNullOrEmpty(picture) && row.IsValidExtendedTime(BannerExtraTime)
        && !(row.HasClosed && row.CloseTime <= GameTime.FromUnixTime(Properties.UserInfo.InstallDate));

    /// <summary>Also notes whether what it announces has ended.</summary>
    bool IsStillShown(ScriptableNews news)
    {
        ITimeItem? row = news switch
        {
            { Event: EventType.Gacha, EventID: >= 1 } => Properties.GachaTable.GetItem(news.EventID),
            { Event: EventType.DungeonEvent, EventID: >= 1 } => Properties.Event.GetItem(news.EventID),
            _ => null,
        };
        news.EventEndBanner = row?.HasClosed == true;
        return row?.IsValidExtendedTime(BannerExtraTime) != false;
    }
}
