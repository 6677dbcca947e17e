/*
 * Plans one job for each page file, in ordinal order of the paths, and none if the folder is
 * missing. When a job runs, Make parses the page, has FaultOf look at each block and copies the
 * file unchanged only if nothing was found. The jobs share one TemplateShelf, but each has its own
 * TemplateLibrary, tied to its own products.
 */
using Outgame.UI.Widget;

namespace Builder;

/// <summary>Checks the pages under <c>content/pages</c> and ships them as they are written.</summary>
sealed class PageMaker : Maker
{
    const int Version = 1;

    /// <summary>A game without a window needs them as it needs its screens.</summary>
    public override string Kind => "templates";

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, TextPage.Bundle);
        if (!Directory.Exists(folder))
            return [];
        var shelf = new TemplateShelf(contentFolder);
        return Directory.EnumerateFiles(folder, $"*{TextPage.Extension}").Order(StringComparer.Ordinal)
            .Select(file => new Job($"{TextPage.Bundle}/{Path.GetFileName(file)}", $"page {Version}", [file], products => Make(file, shelf, products)));
    }

    static void Make(string file, TemplateShelf shelf, Products products)
    {
        var library = new TemplateLibrary(shelf, products.AlsoRead);
        TextPage page = TextPage.Parse(File.ReadAllText(file));
        if (page.Blocks.Count == 0)
            throw new ContentException(file, 1, "the page is empty");
        // Faults are gathered first and thrown together, so an author sees those of the whole page
        // at once.
        List<ContentException> faults = [];
        foreach (TextPage.Block block in page.Blocks)
        {
            if (FaultOf(block, library) is { } fault)
                faults.Add(new(file, block.Line, fault));
        }
        if (faults.Count > 0)
            throw ContentException.AsOne(faults);
        File.Copy(file, products.File(TextPage.Bundle, Path.GetFileName(file)), overwrite: true);
    }

    static string? FaultOf(TextPage.Block block, TemplateLibrary library)
    {
        if (block.Kind == TextPage.Kind.Picture)
            return library.Has(typeof(Host.Sprite), block.Text) ? null : $"there is no picture '{block.Text}'";
        // A mark without its blank, such as "#Title", is still in the text of the block, so a line
        // that begins with #, ! or * is reported.
        return block.Text.Split('\n').FirstOrDefault(line => line is ['#' or '!' or '*', ..]) is { } line
            ? $"'{line}' begins like a mark but is none; there are '# ', '## ', '- ', '1. ', '! ' and '---'"
            : null;
    }
}
