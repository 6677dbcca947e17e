using Builder.Tables;

namespace Builder.HomeTables;

/// <summary>All rows of the home by table, and what has been found wrong with them.</summary>
sealed class HomeBook(SourceTables run)
{
    readonly Dictionary<string, List<HomeRow>> tables = [];

    /// <summary>The run's tables, and the way to ask for pictures and other files.</summary>
    public SourceTables Run => run;

    public List<ContentException> Faults { get; } = [];

    public IEnumerable<string> Names => tables.Keys;

    public IEnumerable<HomeRow> All => tables.Values.SelectMany(rows => rows);

    public List<HomeRow> this[string table] => tables.TryGetValue(table, out var rows) ? rows : tables[table] = [];

    /// <summary>The row of that id, of whatever kind of item it is.</summary>
    public HomeRow? FindItem(long id) => ItemTables.Classes.Keys.SelectMany(table => this[table]).FirstOrDefault(row => row.Number("ID") == id);
}

/// <summary>Finds in the finished rows what a screen or the server would stumble over. Checks are found by their type: adding a class is enough.</summary>
abstract class HomeCheck
{
    public abstract IEnumerable<ContentException> FindFaults(HomeBook book);
}
