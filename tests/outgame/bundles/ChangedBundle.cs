/*
 * Copies the shipped animation files into a temporary folder, adds a duplicate of the first under
 * a new name, writes a manifest for them and publishes the result. Publish works from
 * Assets.Folder, so the constructor points that at the copy for the second call only and then puts
 * it back.
 */
using ABSystem;

namespace Outgame.Tests;

/// <summary>Publishes the animators with one more among them, as a later build would have them, and one bundle just as it was shipped.</summary>
sealed class ChangedBundle : IDisposable
{
    public const string Name = "animation", Unchanged = "vfx";

    readonly string later = Directory.CreateTempSubdirectory("later").FullName;

    public ChangedBundle(string storageFolder)
    {
        string shipped = Assets.Folder;
        AssetFile model = Assets.Shipped(Name)[0];
        AssetFile[] files = [.. Assets.Shipped(Name), model with { Name = $"{Name}/新作{Path.GetExtension(model.Name)}" }];
        Directory.CreateDirectory(Path.Combine(later, Name));
        foreach (AssetFile file in files)
            File.Copy(file.Path, Path.Combine(later, file.Name));
        File.WriteAllLines(Path.Combine(later, "manifest"), files.Select(file => $"{file.Name} 0 {file.Digest}"));

        BundleManifest.Publish(storageFolder, Unchanged);
        Assets.Folder = later;
        Size = BundleManifest.Publish(storageFolder, Name).bundles[Name].size;
        Assets.Folder = shipped;
    }

    /// <summary>
    /// No shipped bundle has this file, so it loads only once the downloaded one is in use.
    /// </summary>
    public static bool IsInUse => ABResourceLoadFactory.Load<object>($"{Name}/新作") != null;

    public long Size { get; }

    public void Dispose() => Directory.Delete(later, recursive: true);
}
