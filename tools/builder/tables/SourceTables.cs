using Host;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>A row with the places at which its cells were written.</summary>
/// <param name="Record">Such as a <see cref="CardData"/>.</param>
sealed record SourceRow(object Record, string File, int Line, IReadOnlyDictionary<string, int> Lines)
{
    /// <summary>For a row of a workbook, where a line is not enough to find a cell: "RelicData!F3: " for a header.</summary>
    public Func<string?, string> Place { get; init; } = static _ => "";

    /// <param name="column">The header of the cell that is wrong, if it is one cell.</param>
    public ContentException Fault(string message, string? column = null) =>
        column == null ? new(File, Line, Place(null) + message) : new(File, Lines.GetValueOrDefault(column, Line), $"{Place(column)}{column}: {message}");

    /// <summary>What other rows call this one; null when it has no id.</summary>
    public string? Id => Record switch
    {
        DeckData { Character.Length: > 0 } deck => deck.Character + (string.Equals(deck.Decktag, "default", StringComparison.OrdinalIgnoreCase) ? "" : deck.Decktag),
        SkillsData skill => NameIn(skill.Skillid),
        HappeningOptionData option => NameIn(option.Id),
        _ => (string?)KeyedProperty.Of(Record.GetType())[0].Property.GetValue(Record),
    };

    /// <summary>"単体攻撃" of "単体攻撃(6x2)".</summary>
    public static string? NameIn(string? reference) => reference?.IndexOf('(') is > 0 and int bracket ? reference[..bracket] : reference;
}

/// <summary>A cell in which something is written.</summary>
readonly record struct SourceCell(SourceRow Row, string Header, string Text)
{
    /// <summary>"skill" for skill1, skill2 …</summary>
    public string Family => FamilyOf(Header);

    public static string FamilyOf(string header) => header.TrimEnd("0123456789".ToCharArray());

    public ContentException Fault(string message) => Row.Fault(message, Header);
}

/// <summary>Everything that was written, by sheet.</summary>
/// <param name="contentFolder">Where the pictures, effects and sounds lie that rows name.</param>
sealed class SourceTables(IEnumerable<Type> sheets, string contentFolder)
{
    readonly Dictionary<Type, Dictionary<string, SourceRow>> tables = sheets.ToDictionary(sheet => sheet, _ => new Dictionary<string, SourceRow>());

    public IEnumerable<Type> Sheets => tables.Keys;

    /// <summary>What rows can be like, without being a row itself.</summary>
    public Dictionary<(Type Sheet, string Name), SourceRow> Patterns { get; } = [];

    /// <summary>The rows of a sheet, in order.</summary>
    public IReadOnlyCollection<SourceRow> Rows(Type sheet) => tables[sheet].Values;

    /// <summary>Of all sheets.</summary>
    public IEnumerable<SourceCell> Cells(Func<string, bool> isMeant) => Sheets.SelectMany(sheet => Cells(sheet, isMeant));

    /// <summary>The cells that are not blank, column by column.</summary>
    /// <param name="isMeant">Chooses columns by their headers.</param>
    public IEnumerable<SourceCell> Cells(Type sheet, Func<string, bool> isMeant) =>
        from column in Column.Of(sheet)
        let header = column.Header
        where isMeant(header)
        from row in Rows(sheet)
        let text = column.Property.GetValue(row.Record) as string
        where !string.IsNullOrEmpty(text)
        select new SourceCell(row, header, text);

    public SourceRow? Find(Type sheet, string id) => tables[sheet].GetValueOrDefault(id);

    /// <summary>Says that there is no such row.</summary>
    public string Miss(Type sheet, string id) => $"{sheet.Name} has no '{id}'{Spelling.Guess(id, tables[sheet].Keys)}";

    /// <summary>The files that rows have been found to name.</summary>
    public HashSet<string> NamedFiles { get; } = [];

    public bool HasPicture(string bundle, string name) => Has($"art/{bundle}/{name}.svg".ToLowerInvariant());

    /// <param name="path">From the content folder.</param>
    public bool Has(string path)
    {
        string file = Path.Combine(contentFolder, path);
        return NamedFiles.Contains(file) || (File.Exists(file) && NamedFiles.Add(file));
    }

    public void Add(SourceRow row) => tables[row.Record.GetType()].Add(row.Id!, row);
}

/// <summary>Finds what the game would pass over in silence. Checks are found by their type: adding a class is enough.</summary>
abstract class TableCheck
{
    public abstract IEnumerable<ContentException> FindFaults(SourceTables tables);
}
