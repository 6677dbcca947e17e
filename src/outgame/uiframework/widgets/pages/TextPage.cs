using System.Text.RegularExpressions;

namespace Outgame.UI.Widget;

/// <summary>A page to be read, as written under <c>content/pages</c>: headings, paragraphs, lists and pictures.</summary>
sealed partial record TextPage(IReadOnlyList<TextPage.Block> Blocks)
{
    public const string Bundle = "pages", Extension = ".page";

    public enum Kind { Title, Heading, Paragraph, Item, Picture, Rule }

    /// <param name="Text">Of a picture its path.</param>
    /// <param name="Mark">The number before an item of a list; empty for a plain one.</param>
    /// <param name="Line">Where it begins, from 1.</param>
    public sealed record Block(Kind Kind, string Text, int Line, string Mark = "");

    static TextPage() => Assets.Register(Extension, file => Parse(File.ReadAllText(file.Path)));

    /// <summary>
    /// The shipped page that an address ends in: "faq", "faq.html" and "https://host/wv/faq/?1" are all the same one.
    /// It is only ever looked up by name, so no address can lead to another file.
    /// </summary>
    public static TextPage? Find(string? address) =>
        Assets.Load<TextPage>(Bundle, Path.GetFileNameWithoutExtension((address ?? "").Split('?', '#')[0].TrimEnd('/')).ToLowerInvariant());

    /// <summary>Never fails: what is nothing else is a paragraph. Lines that follow each other stay lines of one paragraph or item.</summary>
    public static TextPage Parse(string text)
    {
        var blocks = new List<Block>();
        bool isOpen = false;
        foreach (var (index, line) in text.Split('\n', StringSplitOptions.TrimEntries).Index())
        {
            if (line.StartsWith("//", StringComparison.Ordinal))
                continue;
            Block? block = line == "" ? null : Read(line, index + 1);
            if (isOpen && block is { Kind: Kind.Paragraph })
                blocks[^1] = blocks[^1] with { Text = $"{blocks[^1].Text}\n{line}" };
            else if (block != null)
                blocks.Add(block);
            isOpen = block is { Kind: Kind.Paragraph or Kind.Item };
        }
        return new(blocks);
    }

    static Block Read(string line, int number)
    {
        if (line == "---")
            return new(Kind.Rule, "", number);
        Match marked = Marked().Match(line);
        string mark = marked.Groups[1].Value, rest = marked.Groups[2].Value;
        return mark switch
        {
            "" => new(Kind.Paragraph, line, number),
            "#" => new(Kind.Title, rest, number),
            "##" => new(Kind.Heading, rest, number),
            "!" => new(Kind.Picture, rest, number),
            "-" => new(Kind.Item, rest, number),
            _ => new(Kind.Item, rest, number, mark),
        };
    }

    [GeneratedRegex(@"^(##?|!|-|[0-9]+\.) +(.+)$")]
    private static partial Regex Marked();
}
