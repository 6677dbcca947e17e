using static ABSystem.AssetBundleMetadata;

namespace ABSystem;

/// <summary>Knows every bundle, shipped or downloaded. A bundle is a folder of built content; its assets are read when they are first asked for.</summary>
sealed partial class ABManager
{
    public enum AvailableCaches { None, Local, Remote }

    readonly OrderedDictionary<string, AssetBundleMetadata> bundleLibrary = [];
    readonly Dictionary<AvailableCaches, bool> isReady = new() { [AvailableCaches.Local] = false, [AvailableCaches.Remote] = false };

    static ABManager() => ProgramScope.OnReset(static () => Instance = new());

    public static ABManager Instance { get; private set; } = new();

    public IReadOnlyDictionary<AvailableCaches, bool> IsReady => isReady;

    /// <summary>Registers the shipped bundles. They are read where they lie, so there is nothing to wait for.</summary>
    public void InitializeOffline()
    {
        if (isReady[AvailableCaches.Local])
            return;
        ABAssetControl.Initialize();
        foreach (string name in Assets.Bundles)
            Register(name).IsKept = ABAssetControl.ESSENTIAL_BUNDLES.Contains(name);
        isReady[AvailableCaches.Local] = true;
    }

    public string[] GetAllArchiveNameArr() => [.. bundleLibrary.Keys];

    public bool BundleIsLoaded(string name) => bundleLibrary.GetValueOrDefault(name)?.IsLoaded ?? false;

    /// <summary>Whether what was made from the bundle is out of date, since it has been replaced.</summary>
    public bool NeedUpdate(string name) => bundleLibrary.GetValueOrDefault(name)?.IsRedownloaded ?? false;

    public void UpdateDone(string name) => bundleLibrary.GetValueOrDefault(name)?.IsRedownloaded = false;

    /// <summary>Marks bundles as kept, and completes once no bundle at all is on its way.</summary>
    public IEnumerator<Wait> LoadArchive(IEnumerable<string> names, Action? onLoaded = null)
    {
        foreach (AssetBundleMetadata bundle in Known(names))
            bundle.IsKept = true;
        yield return Wait.For(WaitOnFinishState(BundleState.NeedLoading));
        onLoaded?.Invoke();
    }

    /// <summary>Lets go of what was read of these bundles. What is still on screen stays there.</summary>
    public void UnloadArchive(IEnumerable<string> names)
    {
        foreach (AssetBundleMetadata bundle in Known(names))
        {
            bundle.IsKept = false;
            Assets.Release(bundle.Name);
        }
    }

    IEnumerator<Wait> WaitOnFinishState(BundleState state)
    {
        while (AnyIs(state))
            yield return default;
    }

    bool AnyIs(BundleState state) => bundleLibrary.Values.Any(bundle => bundle.State.HasFlag(state));

    IEnumerable<AssetBundleMetadata> Known(IEnumerable<string> names) => names.Where(bundleLibrary.ContainsKey).Select(name => bundleLibrary[name]);

    AssetBundleMetadata Register(string name)
    {
        if (bundleLibrary.TryAdd(name, new(name)))
            ABAssetControl.RegisterBundleInfo(AssetBundleInfo.Of(name));
        return bundleLibrary[name];
    }
}
