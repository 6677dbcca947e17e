namespace Outgame.UI.Core;

/// <summary>Finds screens and pages by the names of their files. Nothing has to be registered.</summary>
class ScreenShelf
{
    /// <summary>Here and for screens, the second bundle holds what is needed before the login.</summary>
    public static readonly string[] LayoutBundles = ["layouts", "streaming_layouts"];

    public static ScreenShelf Instance => OutgameContext.Get<ScreenShelf>();

    public static string[] BundlesOf(LayerType type) => [$"screens_{type}s".ToLowerInvariant(), $"streaming_screens_{type}s".ToLowerInvariant()];

    /// <summary>Null where it has none in that layer.</summary>
    public virtual Template? TemplateOf(ScreenEnumerations id, LayerType layer)
        => ScreenEnumUtilities.All.TryGetValue(id, out string? name) ? First<Template>(BundlesOf(layer), name) : null;

    public virtual Layout? LayoutOf(LayoutEnumerations id) => First<Layout>(LayoutBundles, id.ToString());

    static T? First<T>(string[] bundles, string name) where T : class
        => bundles.Select(bundle => ABResourceLoadFactory.Load<T>(bundle, name)).FirstOrDefault(found => found != null);
}
