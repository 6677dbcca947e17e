namespace ABSystem;

/// <summary>
/// Decides by the game's phase which bundles are kept in memory. It only ever frees memory:
/// whatever is asked of a bundle outside its phases is read all the same.
/// </summary>
static class ABAssetControl
{
    /// <summary>What the home needs from its first frame on. The screens are made anew when one of these has been replaced.</summary>
    public static readonly string[] ESSENTIAL_BUNDLES =
    [
        "animation", "art", "art_dungeon", "dungeon_bg_01", "fonts", "home_bgm", "home_scriptableobjects", "icon_money", "layouts", "news", "particles",
        "screens_customs", "screens_dialogs", "screens_panels", "streaming_art", "streaming_bgm", "streaming_fonts", "streaming_layouts",
        "streaming_screens_customs", "streaming_screens_dialogs", "streaming_screens_panels", "tips",
    ];

    public static readonly Wait Waiter300ms = 0.3f;

    static readonly OrderedDictionary<string, AssetBundleInfo> AssetBundleInfoByName = [];

    static ABAssetControl() => ProgramScope.OnReset(Initialize);

    public static NeedLoaded CurrentPhase { get; private set; }

    public static void Initialize()
    {
        AssetBundleInfoByName.Clear();
        CurrentPhase = NeedLoaded.Nowhere;
    }

    public static void RegisterBundleInfo(AssetBundleInfo info) => AssetBundleInfoByName[info.BundleName.ToLowerInvariant()] = info;

    /// <summary>The bundles of some phases. Nowhere stands for all that are loaded now.</summary>
    public static string[] GatherPhaseBundles(NeedLoaded query) => query == NeedLoaded.Nowhere
        ? [.. ABManager.Instance.GetAllArchiveNameArr().Where(ABManager.Instance.BundleIsLoaded)]
        : [.. AssetBundleInfoByName.Where(bundle => (bundle.Value.WhereToLoad & query) != 0).Select(bundle => bundle.Key)];

    /// <summary>A change of the whole set also lets go of what was read outside its phases.</summary>
    public static void SetPhase(NeedLoaded phases, Action? onLoaded = null) =>
        Switch(GatherPhaseBundles(phases == CurrentPhase ? phases : NeedLoaded.Nowhere), phases, onLoaded);

    public static void AddPhase(NeedLoaded phases, Action? onLoaded = null) => Switch(GatherPhaseBundles(CurrentPhase), CurrentPhase | phases, onLoaded);

    public static void RemovePhase(NeedLoaded phases, Action? onLoaded = null) => Switch(GatherPhaseBundles(CurrentPhase), CurrentPhase & ~phases, onLoaded);

    /// <summary>Frees what was let go and is shown nowhere. It takes some frames' time: call it behind a loading screen.</summary>
    public static void UnloadAndCollect() => GC.Collect();

    static void Switch(string[] old, NeedLoaded phases, Action? onLoaded)
    {
        string[] wanted = GatherPhaseBundles(phases);
        ABManager.Instance.UnloadArchive(old.Except(wanted));
        CurrentPhase = phases;
        Routines.Start(ABManager.Instance.LoadArchive(wanted, onLoaded));
    }
}
