using Builder.Tables;
using Host;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Builder.HomeTables;

/// <summary>Makes the master data that the server hands out, and the tables that only it reads, of what stands in <c>content/tables/Home</c> and in the run's tables.</summary>
sealed class HomeTableMaker(string folder, SourceTables run)
{
    public const string Workbook = "Home", Bundle = "hometables";

    /// <summary>How the names of the tables begin that no client gets.</summary>
    public const string ServerOnly = "Server";

    readonly HomeBook book = new(run);

    /// <exception cref="ContentException">With all that is wrong at the first step that finds anything, since each builds on the one before.</exception>
    public void Make(Products products)
    {
        IssuedNumbers numbers = Read();
        numbers.Apply(book);
        Judge();
        new Shorthand(book).WriteOut();
        Judge();
        foreach (string table in book.Names.Union(Columns.Served.Keys).ToList())
        {
            TableKeys.Settle(table, book);
            book[table].ForEach(Tidy);
            if (Columns.Served.ContainsKey(table))
                Columns.Fit(table, book);
            else if (Columns.Served.Count >= 75 && !table.StartsWith(ServerOnly, StringComparison.Ordinal) && book[table] is [var first, ..])
                book.Faults.Add(first.Fault($"the game has no such table{Spelling.Guess(table, Columns.Served.Keys)}; those of the server alone begin with '{ServerOnly}'"));
        }
        Judge();
        foreach (Type check in typeof(HomeCheck).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(HomeCheck))))
            book.Faults.AddRange(((HomeCheck)Activator.CreateInstance(check)!).FindFaults(book));
        Judge();
        foreach (string table in book.Names)
            File.WriteAllText(products.File(Bundle, $"{table}.json"), JsonOf(table));
    }

    /// <inheritdoc cref="IssuedNumbers.Complete"/>
    public int IssueNumbers(bool forgets) => Read().Complete(book, forgets);

    IssuedNumbers Read()
    {
        foreach (string file in Directory.GetFiles(folder, "*.yaml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            new HomeReader(file, book).Read();
        new RunRows(book).Add();
        var numbers = new IssuedNumbers(folder, book.Faults);
        Judge();
        return numbers;
    }

    /// <summary>The id goes first, since reading it sets what later cells may change; what it was packed from is said by it.</summary>
    static void Tidy(HomeRow row)
    {
        if (row.Cells.Property("ID") is { } id)
        {
            id.Remove();
            row.Cells.AddFirst(id);
        }
        if (!ItemTables.Classes.ContainsKey(row.Table))
            return;
        foreach (string column in (string[])[ItemTables.Type, ItemTables.Rarity, ItemTables.No, ItemTables.Key])
            row.Cells.Remove(column);
    }

    string JsonOf(string table) => new JObject
    {
        ["name"] = table,
        ["container"] = new JArray(book[table].Select(row => row.Cells)),
        ["definitions"] = new JObject { ["primary"] = new JArray(TableKeys.PrimaryOf(table)), ["unique"] = new JArray() },
    }.ToString(Formatting.None);

    void Judge()
    {
        if (book.Faults.Count > 0)
            throw ContentException.AsOne(book.Faults.DistinctBy(fault => fault.ToString()));
    }
}
