/*
 * Plans one job for each script in the stories folder. A job parses its script, has StoryCheck
 * read it, and copies the file unchanged only if no fault was found.
 */
using TekaTalkPart;

namespace Builder.Stories;

/// <summary>Checks the scripts under <c>content/stories</c> and ships them as they are written.</summary>
sealed class StoryMaker : Maker
{
    /// <summary>A game without a window needs them as it needs its screens.</summary>
    public override string Kind => "templates";

    /// <summary>
    /// A missing folder means no scripts. Ordinal order keeps the list the same on every machine.
    /// </summary>
    public static IEnumerable<string> ScriptsIn(string contentFolder) => Path.Combine(contentFolder, Story.Bundle) is var folder && Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, $"*{Story.Extension}").Order(StringComparer.Ordinal)
        : [];

    public static Story Read(string file) => Story.Parse(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        var shelf = new TemplateShelf(contentFolder);
        // The module's version id changes when the builder is compiled from changed code, and the
        // recipe with it.
        string recipe = $"story {typeof(StoryMaker).Module.ModuleVersionId}";
        return ScriptsIn(contentFolder).Select(file => new Job($"{Story.Bundle}/{Path.GetFileName(file)}", recipe, [file], products =>
        {
            // All faults are thrown together, before the copy.
            if (new StoryCheck(file, new TemplateLibrary(shelf, products.AlsoRead)).FindFaults(Read(file)) is [_, ..] faults)
                throw ContentException.AsOne(faults);
            File.Copy(file, products.File(Story.Bundle, Path.GetFileName(file)), overwrite: true);
        }));
    }
}
