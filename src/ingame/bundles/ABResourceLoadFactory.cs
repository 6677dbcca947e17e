namespace Teka.Common;

/// <summary>Loads what the content builder made, by asset path: the first piece names the bundle, the last one the asset.</summary>
static class ABResourceLoadFactory
{
    public static T? Load<T>(string? path) where T : class => ValidatePath(path, out string bundle, out string asset) ? Assets.Load<T>(bundle, asset) : null;

    /// <summary>The asset, or none where a name is empty or the asset is missing.</summary>
    public static T? Load<T>(string? bundleName, string? assetName) where T : class
        => string.IsNullOrEmpty(bundleName) || string.IsNullOrEmpty(assetName) ? null : Assets.Load<T>(bundleName.ToLowerInvariant(), assetName.ToLowerInvariant());

    public static IReadOnlyList<T> LoadAll<T>(string? bundleName) where T : class
    {
        string bundle = (bundleName ?? "").ToLowerInvariant();
        return [.. Assets.Names<T>(bundle).Select(name => Assets.Load<T>(bundle, name)).OfType<T>()];
    }

    /// <summary>Both names in lower case, or false and both empty.</summary>
    public static bool ValidatePath(string? path, out string bundleName, out string assetName)
    {
        path = (path ?? "").ToLowerInvariant();
        (bundleName, assetName) = (ABUtils.GetArchiveName(path), ABUtils.GetFileName(path));
        if (bundleName != "" && assetName != "")
            return true;
        bundleName = assetName = "";
        return false;
    }
}
