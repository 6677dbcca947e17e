/*
 * Publishes the named bundles from the asset folder to a storage folder and prints what the
 * resulting manifest lists. Expected failures become one line and exit code 1; others escape.
 */
using System.Text.Json;
using ABSystem;

namespace Builder;

/// <summary>Behind <c>tools/publish</c>.</summary>
static class Publisher
{
    public static int Run(string assetFolder, string[] arguments)
    {
        if (arguments is not [var storage, _, ..])
        {
            Console.Error.WriteLine("usage: tools/publish STORAGE-FOLDER BUNDLE…\n  BUNDLE  a folder of artifacts/content");
            return 2;
        }
        Host.Assets.Folder = Path.GetFullPath(assetFolder);
        try
        {
            // The manifest also holds bundles not named this time; they are marked "(as before)".
            foreach ((string name, BundleManifest.Entry bundle) in BundleManifest.Publish(storage, arguments[1..]).bundles)
                Console.WriteLine($"{name}: {bundle.size} bytes, version {bundle.hash}{(arguments[1..].Contains(name) ? "" : " (as before)")}");
            return 0;
        }
        catch (Exception fault) when (fault is ArgumentException or IOException or UnauthorizedAccessException or JsonException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }
}
