namespace Outgame.UI.Screens;

/// <summary>The theatre's site on the web, if whoever runs the game has one. Its pages are shipped too, and read without it.</summary>
sealed class ServiceSite
{
    /// <summary>Empty: there is none, and nothing offers to open a browser.</summary>
    public string Address { get; set; } = Environment.GetEnvironmentVariable("TEKA_SITE")?.TrimEnd('/') ?? "";

    public static ServiceSite Instance => OutgameContext.Get<ServiceSite>();

    public static bool Exists => Browser.CanOpen(Instance.Address);

    public static string Notices => Page("notices");

    public static string Page(string name) => $"{Instance.Address}/wv/{name}/";
}
