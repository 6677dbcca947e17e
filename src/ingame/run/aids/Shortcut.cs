#if DEBUG
namespace Teka.TestDebug;

/// <summary>
/// Ways past the home for developers: <c>./play --sample hero=Nimsa cardlist=盾,薬 deckMode=Expand</c> begins a run with the fields of <see cref="InGame_SampleLoader"/>,
/// <c>./play --battle GROUP --hero Nimsa</c> a single fight. <c>--tables FOLDER</c> plays with the tables that lie there.
/// </summary>
static class Shortcut
{
    /// <summary>Answers whether the arguments ask for one.</summary>
    public static bool TryTake(string[] arguments)
    {
        if (After(arguments, "--tables") is [var folder, ..])
        {
            GameDebug.TableFolder = Directory.Exists(folder) ? folder : throw new DirectoryNotFoundException($"there are no tables in {folder}");
            GameDebug.ReloadTables();
        }
        if (After(arguments, "--battle") is [var group, ..])
        {
            BattleTrial.Begin(group, UtilEnum.TryParse(After(arguments, "--hero")?.FirstOrDefault(), out EHero chosen) ? chosen : EHero.Avrel);
            return true;
        }
        if (After(arguments, "--sample") is not { } options)
            return false;
        Scenes.Define(InGame_SampleLoader.Scene, () =>
        {
            var loader = new SceneObject(InGame_SampleLoader.Scene).Add<InGame_SampleLoader>();
            foreach (string option in options)
                loader.Set(option);
        });
        Scenes.Load(InGame_SampleLoader.Scene);
        return true;
    }

    /// <summary>What stands between this word and the next one that begins with a dash; null where it is missing.</summary>
    static string[]? After(string[] arguments, string word) =>
        Array.IndexOf(arguments, word) is >= 0 and var at ? [.. arguments.Skip(at + 1).TakeWhile(argument => !argument.StartsWith('-'))] : null;
}
#endif
