using TekaFirebaseWrapper;

namespace ABSystem;

/// <summary>The downloaded version of one bundle, unpacked in the player's folder with its listing beside it. Any thread may use it.</summary>
sealed class BundleCache(string bundle)
{
    readonly string folder = Path.Combine(PlayerFolder.Path, "cache", TekaFirebase.CURRENT_BUNDLE_VERSION, bundle);

    string ListingFile => folder + ".list";

    /// <summary>Whether that version is here, byte for byte. Throws where a part of it is missing.</summary>
    public bool Holds(BundleManifest.Entry version) => File.Exists(ListingFile) && BundleArchive.DigestOf(BundleArchive.Pack(Files())) == version.digest;

    public List<AssetFile> Files() =>
        [.. BundleArchive.Listing(File.ReadAllBytes(ListingFile)).Items.Select(item => new AssetFile($"{bundle}/{item.Name}",
            Path.Combine(folder, item.Name), item.Digest))];

    /// <summary>Unpacks an archive in place of what was here; or answers false, and touches nothing, if it is not that version.</summary>
    public bool Store(byte[] archive, BundleManifest.Entry version)
    {
        if (BundleArchive.DigestOf(archive) != version.digest)
            return false;
        (List<BundleArchive.Item> items, int listing) = BundleArchive.Listing(archive);
        if (listing + items.Sum(item => (long)item.Size) != archive.Length)
            return false;
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        int at = listing;
        foreach (BundleArchive.Item item in items)
        {
            File.WriteAllBytes(Path.Combine(folder, item.Name), archive.AsSpan(at, item.Size));
            at += item.Size;
        }
        File.WriteAllBytes(ListingFile, archive.AsSpan(0, listing));
        return true;
    }
}
