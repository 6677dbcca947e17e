using Newtonsoft.Json.Linq;

namespace Builder.HomeTables;

/// <summary>A row of one of the home's tables, with the places at which its cells were written.</summary>
sealed class HomeRow(string table, string file, int line)
{
    readonly Dictionary<string, int> lines = [];

    public string Table => table;
    public JObject Cells { get; private init; } = [];

    /// <summary>It is one of many that a single line stands for, and gives way to a row that is written out.</summary>
    public bool IsOneOfAll { get; set; }

    /// <summary>Null where the cell is blank.</summary>
    public string? Text(string column) => Cells[column] is JValue { Value: not null } value ? value.ToString(null, System.Globalization.CultureInfo.InvariantCulture) : null;

    /// <summary>0 where the cell is blank or holds no whole number.</summary>
    public long Number(string column) => long.TryParse(Text(column), out long number) ? number : 0;

    /// <summary>The numbers of a family of columns, such as EffectID1 to EffectID20, without the blank ones.</summary>
    public IEnumerable<long> Numbers(string family) =>
        Cells.Properties().Where(cell => Tables.SourceCell.FamilyOf(cell.Name) == family).Select(cell => Number(cell.Name)).Where(number => number != 0);

    public void Set(string column, JToken? value, int writtenAt = 0)
    {
        Cells[column] = value;
        if (writtenAt > 0)
            lines[column] = writtenAt;
    }

    public int LineOf(string column) => lines.GetValueOrDefault(column, line);

    public HomeRow Copy(int writtenAt = 0)
    {
        var copy = new HomeRow(table, file, writtenAt > 0 ? writtenAt : line) { Cells = (JObject)Cells.DeepClone() };
        foreach (var (column, at) in lines)
            copy.lines[column] = at;
        return copy;
    }

    /// <param name="column">The cell that is wrong, if it is one cell.</param>
    public ContentException Fault(string message, string? column = null) =>
        column == null ? new(file, line, $"{table}: {message}") : new(file, LineOf(column), $"{table}.{column}: {message}");
}
