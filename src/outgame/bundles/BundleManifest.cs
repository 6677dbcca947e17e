using System.Text.Json;
using TekaFirebaseApi;

namespace ABSystem;

/// <summary>The list of the bundles that a server offers, as JSON. Each lies beside it, as a <see cref="BundleArchive"/> under the bundle's name.</summary>
sealed class BundleManifest
{
    public const string FileName = "and";
    public const int Longest = 1 << 20;

    const int longestArchive = 1 << 30;

    public OrderedDictionary<string, Entry> bundles = [];

    public sealed class Entry
    {
        /// <summary>Which version it is: <see cref="BundleArchive.HashOf"/>.</summary>
        public string? hash;

        /// <summary>What the archive's bytes must be: <see cref="BundleArchive.DigestOf"/>.</summary>
        public string? digest;

        public long size;
    }

    /// <summary>A bundle's name becomes part of an address and of a path.</summary>
    public static bool IsBundleName(string name) =>
        name is { Length: > 0 and <= 100 } and not FileName && name.All(c => char.IsAsciiLetterLower(c) || char.IsAsciiDigit(c) || c is '_' or '-');

    /// <exception cref="JsonException">It is no such list, or names something that can be no bundle.</exception>
    public static BundleManifest Read(byte[] file) =>
        JsonSerializer.Deserialize<BundleManifest>(file, WireJson.Plain) is { bundles: not null } manifest
        && manifest.bundles.All(bundle => IsBundleName(bundle.Key) && bundle.Value is { hash: not null, digest: not null, size: > 0 and <= longestArchive })
            ? manifest
            : throw new JsonException("no list of bundles");

    /// <summary>Puts bundles of the built content into a server's storage folder, beside those that were published before.</summary>
    /// <exception cref="ArgumentException">There is no such bundle.</exception>
    public static BundleManifest Publish(string storageFolder, params IEnumerable<string> names)
    {
        if (names.FirstOrDefault(name => !IsBundleName(name) || Assets.Shipped(name).Count == 0) is { } unknown)
            throw new ArgumentException($"there is no bundle '{unknown}' in {Assets.Folder}");
        string folder = Directory.CreateDirectory(Path.Combine(storageFolder, Routes.Archives)).FullName, list = Path.Combine(folder, FileName);
        BundleManifest manifest = File.Exists(list) ? Read(File.ReadAllBytes(list)) : new();
        foreach (string name in names)
        {
            IReadOnlyList<AssetFile> files = Assets.Shipped(name);
            byte[] archive = BundleArchive.Pack(files);
            Swap(Path.Combine(folder, name), archive);
            manifest.bundles[name] = new() { hash = BundleArchive.HashOf(files), digest = BundleArchive.DigestOf(archive), size = archive.Length };
        }
        Swap(list, JsonSerializer.SerializeToUtf8Bytes(manifest, WireJson.Plain));
        return manifest;

        // The server goes on serving meanwhile, and must never hand out half a file.
        static void Swap(string path, byte[] content)
        {
            File.WriteAllBytes(path + ".new", content);
            File.Move(path + ".new", path, overwrite: true);
        }
    }
}
