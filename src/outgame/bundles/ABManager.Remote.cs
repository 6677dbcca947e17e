/*
 * Brings bundles up to the server's versions in two routines, each started once. The warmup
 * registers the shipped bundles, reads the server's manifest and runs one comparison per entry.
 * The online sequence waits for it, switches to copies already cached, asks about the rest,
 * downloads them and gives failures one more round. The routines meet through each bundle's State
 * flags, Remote and IsTracked, which are polled rather than handed over.
 */
using System.Security.Cryptography;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using static ABSystem.AssetBundleMetadata;

namespace ABSystem;

// Bundles that have changed since the game was shipped: finding them, asking the player, fetching them.
sealed partial class ABManager
{
    const string manifestHashKey = "ManifestHash";

    ABManagerControl? controller;
    Routine? warmup, onlineSequence;
    /// <summary>
    /// Base64 MD5 of the manifest's bytes; null until a valid list was read, and then the stored
    /// preference is left alone.
    /// </summary>
    string? manifestHash;
    bool okToDownload, isAsking;

    /// <summary>
    /// Evaluated anew at each use, so it shrinks as downloads succeed. IsTracked is set only after
    /// Remote, which is why Remote! holds.
    /// </summary>
    IEnumerable<AssetBundleMetadata> Tracked => bundleLibrary.Values.Where(bundle => bundle.IsTracked);

    /// <summary>Finds out, as soon as there is a session, which bundles the server has in another version. It runs once.</summary>
    public static void StartWarmup() => Instance.warmup ??= Routines.Start(Instance.Warmup());

    /// <summary>Brings the bundles up to date, once; Remote is ready afterwards, whatever came of it. Without a controller nobody is asked.</summary>
    public void InitializeOnline(ABManagerControl? control)
    {
        // Replaced on every call, so a sequence already running signals to the newest screens.
        controller = control;
        onlineSequence ??= Routines.Start(OnlineSequence());

        // The boot has begun anew, and its first question went with the screens of that time.
        if (isAsking)
            controller?.SignalStart(Tracked.Sum(bundle => bundle.Remote!.size));
    }

    /// <summary>The player agrees.</summary>
    public void OkToDownload() => okToDownload = true;

    IEnumerator<Wait> Warmup()
    {
        InitializeOffline();
        while (!TekaFirebase.Instance.IsValidConnection)
            yield return Wait.Watching;
        ApiResult<BundleManifest> remote = ApiResult<BundleManifest>.Start(FetchManifest);
        yield return remote.Done;
        if (remote.Failure != null)
            Log.Warning($"the server's list of bundles can't be had: {remote.Failure.Message}");
        // Without a list nothing gets compared or tracked, and the shipped bundles stay in use.
        // Register also adds bundles that were not shipped.
        foreach ((string name, BundleManifest.Entry entry) in remote.Response?.bundles ?? [])
            Routines.Start(DecideWhatToDownload(Register(name), entry));
        yield return Wait.For(WaitOnFinishState(BundleState.Busy));
    }

    IEnumerator<Wait> FetchManifest(ApiResult<BundleManifest> result)
    {
        ApiResult<byte[]> file = OnlineStorage.Fetch(BundleManifest.FileName, BundleManifest.Longest);
        yield return file.Done;
        if (file is { Successful: true, Response: null })
            yield break;
        // Parsing comes first, so a malformed list throws before its hash is kept.
        result.Succeed(BundleManifest.Read(file.OrThrow()));
        manifestHash = Convert.ToBase64String(MD5.HashData(file.OrThrow()));
    }

    static IEnumerator<Wait> DecideWhatToDownload(AssetBundleMetadata bundle, BundleManifest.Entry remote)
    {
        // Remote stays null for a version that was shipped, which keeps the bundle out of both the
        // cached and the tracked set.
        if (remote.hash == BundleArchive.HashOf(Assets.Shipped(bundle.Name)))
            yield break;
        bundle.Remote = remote;
        bundle.State |= BundleState.Busy;
        var cache = new BundleCache(bundle.Name);
        Errand<bool> looking = Errand.Start(() => cache.Holds(remote));
        yield return looking.Done;
        // Holds throws when a cached file is missing; that counts as not cached.
        bundle.IsTracked = looking.Error != null || !looking.Result;
        bundle.State &= ~BundleState.Busy;
    }

    IEnumerator<Wait> OnlineSequence()
    {
        StartWarmup();
        yield return Wait.For(warmup);
        foreach (AssetBundleMetadata cached in bundleLibrary.Values.Where(bundle => bundle is { Remote: not null, IsTracked: false }))
            Use(cached);
        if (Tracked.Any())
        {
            // Set before the signal, since a handler may answer at once and a later reset would
            // lose that answer.
            okToDownload = controller == null;
            controller?.SignalStart(Tracked.Sum(bundle => bundle.Remote!.size));
            yield return Wait.For(WaitOnUserInput());
            yield return Wait.For(DownloadAllWaiting());
        }
        if (Tracked.Any())
        {
            okToDownload = false;
            if (controller?.SignalFailure() == true)
                yield return Wait.For(WaitOnUserInput());
            yield return Wait.For(DownloadAllWaiting());
        }
        foreach (AssetBundleMetadata bundle in bundleLibrary.Values)
            bundle.IsTracked = false;
        if (manifestHash != null)
            Preferences.Set(manifestHashKey, manifestHash);
        isReady[AvailableCaches.Remote] = true;
    }

    IEnumerator<Wait> WaitOnUserInput()
    {
        isAsking = true;
        while (!okToDownload)
            yield return ABAssetControl.Waiter300ms;
        isAsking = false;
    }

    IEnumerator<Wait> DownloadAllWaiting()
    {
        // A fixed copy, because finished bundles leave Tracked and would drop out of the average.
        AssetBundleMetadata[] waiting = [.. Tracked];
        foreach (AssetBundleMetadata bundle in waiting)
            Routines.Start(Downloader(bundle, bundle.Remote!));
        while (AnyIs(BundleState.NeedLoading))
        {
            // Bundles weigh the same whatever their size: one finished and one at 25% give 62.5.
            controller?.SignalProgress(waiting.Average(bundle => bundle.DownloadProgress));
            yield return ABAssetControl.Waiter300ms;
        }
        // DownloadProgress reads 100 for a failed bundle too, so the last figure goes by
        // IsTracked: three of four arrived gives 75.
        controller?.SignalProgress(waiting.Average(bundle => bundle.IsTracked ? 0f : 100f));
    }

    /// <summary>A bundle that does not arrive whole stays tracked, and as it was.</summary>
    static IEnumerator<Wait> Downloader(AssetBundleMetadata bundle, BundleManifest.Entry remote)
    {
        bundle.State |= BundleState.NeedLoading;
        // A retry would otherwise begin with the byte count of the failed request.
        bundle.Download = null;
        ApiResult<Unread> download = ApiResult<Unread>.Start(Steps, failure => Log.Warning($"the bundle {bundle.Name} did not arrive: {failure.Message}"));
        yield return download.Done;
        bundle.State &= ~BundleState.NeedLoading;

        IEnumerator<Wait> Steps(ApiResult<Unread> _)
        {
            ApiResult<byte[]> file = OnlineStorage.Fetch(bundle.Name, remote.size, request => bundle.Download = request);
            yield return file.Done;
            byte[] archive = file.Response ?? throw file.Failure ?? new FileNotFoundException("the server does not have it");
            var cache = new BundleCache(bundle.Name);
            Errand<bool> storing = Errand.Start(() => cache.Store(archive, remote));
            yield return storing.Done;
            if (!storing.Result)
                throw new InvalidDataException("it does not match its digest");
            // Needs the listing that Store has just written. IsTracked is cleared last, so a
            // failure here leaves the bundle for the retry.
            Use(bundle);
            bundle.IsTracked = false;
        }
    }

    static void Use(AssetBundleMetadata bundle)
    {
        // Read before Replace, because IsLoaded asks Assets what it holds. An earlier mark
        // survives until UpdateDone.
        bundle.IsRedownloaded |= bundle.IsLoaded;
        Assets.Replace(bundle.Name, new BundleCache(bundle.Name).Files());
    }
}
