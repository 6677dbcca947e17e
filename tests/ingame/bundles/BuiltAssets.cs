/*
 * Sets up a temporary asset folder with a manifest, and a loader for ".blank" files that makes
 * empty sprites and remembers their names for NameOf. Assets.Folder is shared by the whole
 * program, so an instance must be disposed to put the former path back.
 */
using System.Runtime.CompilerServices;

namespace Tests.Bundles;

/// <summary>A folder of built assets that holds what a test names, with empty pictures.</summary>
sealed class BuiltAssets : IDisposable
{
    readonly string before = Assets.Folder;
    readonly Dictionary<Sprite, string> names = [];

    public BuiltAssets(params string[] pictures)
    {
        Assets.Folder = Directory.CreateTempSubdirectory("assets").FullName;
        Add(pictures);
        Assets.Register(".blank", file =>
        {
            var sprite = (Sprite)RuntimeHelpers.GetUninitializedObject(typeof(Sprite));
            names[sprite] = Path.ChangeExtension(file.Name, null);
            return sprite;
        });
    }

    /// <summary>Names further pictures; all are read anew.</summary>
    public void Add(params string[] pictures)
    {
        File.AppendAllLines(Path.Combine(Assets.Folder, "manifest"), pictures.Select(name => $"{name}.blank 0 0"));
        // Looks idle, but the setter is what makes the longer manifest count.
        Assets.Folder = Assets.Folder;
    }

    public string? NameOf(Sprite? sprite) => sprite == null ? null : names[sprite];

    public void Dispose()
    {
        // Must come before the path is put back, or the former folder would be deleted instead.
        Directory.Delete(Assets.Folder, recursive: true);
        Assets.Folder = before;
        Pictures.Register();
    }
}
