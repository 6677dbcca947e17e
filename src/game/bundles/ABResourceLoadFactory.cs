namespace Teka;

/// <summary>Loads what the content builder made, by asset path: the first piece names the bundle, the last one the asset.</summary>
static class ABResourceLoadFactory
{
    public static T? Load<T>(string? path) where T : class => ValidatePath(path, out string bundle, out string asset) ? Load<T>(bundle, asset) : null;

    /// <summary>The asset, or none where a name is empty or the asset is missing.</summary>
    public static T? Load<T>(string? bundleName, string? assetName) where T : class
        => string.IsNullOrEmpty(bundleName) || string.IsNullOrEmpty(assetName) ? null : Assets.Load<T>(bundleName.ToLowerInvariant(), assetName.ToLowerInvariant());

    public static IReadOnlyList<T> LoadAll<T>(string? bundleName) where T : class
        => string.IsNullOrEmpty(bundleName) ? [] : [.. Assets.Names<T>(bundleName.ToLowerInvariant()).Select(name => Load<T>(bundleName, name)!)];

    public static bool ValidatePath(string? path, out string bundleName, out string assetName)
    {
        string[] pieces = (path ?? "").ToLowerInvariant().Split('/', '\\');
        (bundleName, assetName) = (pieces[0], pieces[^1]);
        if (bundleName != "" && assetName != "")
            return true;
        bundleName = assetName = "";
        return false;
    }
}
