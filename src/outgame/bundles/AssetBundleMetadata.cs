namespace ABSystem;

/// <summary>What the manager knows of one bundle.</summary>
sealed class AssetBundleMetadata(string name)
{
    [Flags]
    public enum BundleState
    {
        None = 0,

        /// <summary>Its version is being compared with the shipped and the cached one.</summary>
        Busy = 1,

        /// <summary>It is being fetched or put in place.</summary>
        NeedLoading = 2,
    }

    public string Name => name;

    public BundleState State { get; set; }

    /// <summary>The server's version, where that is not the shipped one.</summary>
    public BundleManifest.Entry? Remote { get; set; }

    /// <summary>The current phase keeps it.</summary>
    public bool IsKept { get; set; }

    public bool IsLoaded => IsKept || Assets.Holds(name);

    /// <summary>It was replaced by another version while it was loaded.</summary>
    public bool IsRedownloaded { get; set; }

    /// <summary>It has to be downloaded, and counts for the size that is announced and for the progress.</summary>
    public bool IsTracked { get; set; }

    /// <summary>The request that fetches it, or fetched it last.</summary>
    public WebRequest? Download { get; set; }

    /// <summary>In percent.</summary>
    public float DownloadProgress =>
        !State.HasFlag(BundleState.NeedLoading) ? 100 : Download == null || Remote == null ? 0 : Math.Min(100, 100f * Download.Received / Remote.size);
}
