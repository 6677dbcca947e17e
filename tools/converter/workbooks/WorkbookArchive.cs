using System.IO.Compression;
using System.Xml.Linq;

namespace LumiKDX.DataConversion;

/// <summary>Looks into the file itself for what the reader takes for blank: a part that is missing, a formula that has failed or was never worked out.</summary>
static class WorkbookArchive
{
    /// <summary>What is wrong with such formulas, by sheet and cell.</summary>
    /// <exception cref="InvalidDataException">The file is not whole.</exception>
    public static Dictionary<(string Sheet, string Cell), string> FailedFormulas(Stream file)
    {
        using var archive = new ZipArchive(file, ZipArchiveMode.Read, leaveOpen: true);
        var parts = Find(Load(archive, "_rels/workbook.xml.rels"), "Relationship").Where(link => Value(link, "TargetMode") != "External")
            .ToLookup(link => Value(link, "Id"), link => Value(link, "Target"));
        foreach (string part in parts.SelectMany(targets => targets))
            Entry(archive, part);

        var failed = new Dictionary<(string, string), string>();
        foreach (XElement sheet in Find(Load(archive, "workbook.xml"), "sheet"))
        {
            string name = Value(sheet, "name"), part = parts[Value(sheet, "id")].FirstOrDefault() ?? throw new InvalidDataException($"the sheet '{name}' is missing");
            foreach (XElement cell in Find(Load(archive, part), "c"))
            {
                string kind = Value(cell, "t"), result = Find(cell, "v").FirstOrDefault()?.Value ?? "";
                if (kind == "e")
                    failed[(name, Value(cell, "r"))] = $"the formula gives {result}";
                else if (result == "" && kind is not ("str" or "inlineStr") && Find(cell, "f").Any())
                    failed[(name, Value(cell, "r"))] = "the formula has no result yet; open the workbook and save it";
            }
        }
        return failed;
    }

    /// <param name="target">From the workbook's own folder in the archive, or from its root.</param>
    static ZipArchiveEntry Entry(ZipArchive archive, string target) =>
        archive.GetEntry(Uri.UnescapeDataString(new Uri(new Uri("zip://archive/xl/"), target).AbsolutePath[1..])) ?? throw new InvalidDataException($"its part {target} is missing");

    static XElement Load(ZipArchive archive, string target)
    {
        using Stream part = Entry(archive, target).Open();
        return XElement.Load(part);
    }

    static IEnumerable<XElement> Find(XElement within, string name) => within.Descendants().Where(element => element.Name.LocalName == name);

    static string Value(XElement element, string name) => element.Attributes().FirstOrDefault(attribute => attribute.Name.LocalName == name)?.Value ?? "";
}
