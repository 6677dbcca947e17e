/*
 * Turns the short notation in the rows of a HomeBook into plain cells, in place. For each table,
 * Multiply first replaces a row that holds an "all" choice by one row for each match. The private
 * WriteOut then goes through the cells of the resulting rows: Count and Spread make numbered
 * columns, and Resolve and IdOf turn names into ids. The index of names is built with the object,
 * so the book has to be filled before that. A name that cannot be settled becomes a fault in the
 * book, and the work goes on.
 */
using System.Text.RegularExpressions;
using Builder.Tables;
using Host;
using Newtonsoft.Json.Linq;

namespace Builder.HomeTables;

/// <summary>Writes out what rows say briefly: names become ids, lists numbered columns, and "all of a kind" one row for each.</summary>
sealed partial class Shorthand(HomeBook book)
{
    const string All = "all", Materials = "UseMaterial", Deck = "Deck";

    /// <summary>
    /// Each row stands under its bare name and under "Table/name", so a name that two tables share
    /// can still be told apart by the longer form. Rows of EnemyGroup are added under the longer
    /// form. The index holds the rows themselves, and their ids are read only when a name is met.
    /// </summary>
    readonly ILookup<string, HomeRow> named = IssuedNumbers.Tables.SelectMany(table => book[table])
        .SelectMany(row => new[] { ItemTables.NameOf(row), $"{row.Table}/{ItemTables.NameOf(row)}" }, (row, name) => (row, name))
        .Concat(book["EnemyGroup"].Select(row => (row, name: $"{row.Table}/{ItemTables.NameOf(row)}"))).ToLookup(pair => pair.name, pair => pair.row);

    public void WriteOut()
    {
        foreach (string table in book.Names.ToList())
        {
            // The new rows are complete before the table is cleared, because Multiply is lazy and
            // Choose may search this very table.
            List<HomeRow> rows = [.. book[table].SelectMany(Multiply)];
            book[table].Clear();
            book[table].AddRange(rows);
            rows.ForEach(WriteOut);
        }
    }

    IEnumerable<HomeRow> Multiply(HomeRow row)
    {
        if (row.Cells.Properties().FirstOrDefault(cell => cell.Value is JObject choice && choice.ContainsKey(All)) is not { } cell)
            return [row];
        // Each pass settles one cell and calls itself for the next, so choices with 3 and 2
        // matches give 6 rows. A choice without a match leaves no row at all.
        return Choose(row, cell.Name, (JObject)cell.Value).SelectMany(item =>
        {
            HomeRow one = row.Copy();
            one.Set(cell.Name, item.Number("ID"));
            return Multiply(one);
        }).Select(one =>
        {
            // TableKeys.Settle drops a marked row whose keys another row has already; for an
            // unmarked one it reports a fault.
            one.IsOneOfAll = true;
            return one;
        });
    }

    /// <summary>The rows of a table whose cells are as wanted; a list means any of its values, null a blank cell.</summary>
    List<HomeRow> Choose(HomeRow row, string column, JObject choice)
    {
        string table = $"{choice[All]}";
        if (!IssuedNumbers.Tables.Contains(table))
        {
            book.Faults.Add(row.Fault($"'{table}' is no table of things with names{Spelling.Guess(table, IssuedNumbers.Tables)}", column));
            return [];
        }
        // Values are compared as text, so null equals a missing cell, since both give "".
        return book[table].FindAll(item => choice.Properties().Where(test => test.Name != All)
            .All(test => (test.Value as JArray ?? [test.Value]).Any(value => $"{value}" == $"{item.Cells[test.Name]}")));
    }

    void WriteOut(HomeRow row)
    {
        bool isServed = !row.Table.StartsWith(HomeTableMaker.ServerOnly, StringComparison.Ordinal);
        foreach (JProperty cell in row.Cells.Properties().ToList())
        {
            string column = cell.Name;
            if (isServed && cell.Value is JObject counts && column is Materials or Deck)
                Count(row, cell, counts);
            else if (isServed && cell.Value is JArray list && !JoinedColumn().IsMatch(column))
                Spread(row, cell, list.Select((value, index) => ($"{column}{index + 1}", Resolve(row, column, column, value))));
            else if (isServed && cell.Value is JArray pieces)
                cell.Value = string.Join(',', pieces.Select(value => Resolve(row, column, column, value)));
            else
                cell.Value = Resolve(row, column, column, cell.Value);
        }
    }

    /// <summary>Materials or cards, each with how many of it.</summary>
    void Count(HomeRow row, JProperty cell, JObject counts) => Spread(row, cell, counts.Properties().Index().SelectMany(entry =>
    {
        // Numbers start at 1 in the order of the map: a first entry "X+": 2 in Deck gives CardID1
        // with the id of Card/X, Num1 = 2 and IsPlus1 = true.
        var (number, name, count) = (entry.Index + 1, entry.Item.Name, entry.Item.Value);
        return cell.Name == Materials
            ? [($"UseMaterialID{number}", IdOf(row, cell.Name, $"Material/{name}")), ($"UseMaterialNum{number}", count)]
            : new (string, JToken)[] { ($"CardID{number}", IdOf(row, cell.Name, $"Card/{name.TrimEnd('+')}")), ($"Num{number}", count), ($"IsPlus{number}", name.EndsWith('+')) };
    }));

    static void Spread(HomeRow row, JProperty cell, IEnumerable<(string Column, JToken Value)> cells)
    {
        foreach (var (column, value) in cells.ToList())
            row.Set(column, value, row.LineOf(cell.Name));
        cell.Remove();
    }

    /// <param name="key">Under which the value stands: its column, or its name in a map inside a cell.</param>
    JToken Resolve(HomeRow row, string column, string key, JToken value) => value switch
    {
        JArray list => new JArray(list.Select(one => Resolve(row, column, key, one))),
        JObject map => new JObject(map.Properties().Select(pair => new JProperty(pair.Name, Resolve(row, column, pair.Name, pair.Value)))),
        { Type: JTokenType.String } when NamingColumn().IsMatch(SourceCell.FamilyOf(key)) && $"{value}" is { Length: > 0 } name && !long.TryParse(name, out _) => IdOf(row, column, name),
        _ => value,
    };

    JToken IdOf(HomeRow row, string column, string name)
    {
        // Only a single match counts. None or several give a fault and the id 0.
        List<HomeRow> found = [.. named[name]];
        if (found is [var only])
            return only.Number("ID");
        book.Faults.Add(row.Fault(found.Count == 0
            ? $"nothing is called '{name}'{Spelling.Guess(name, named.Select(same => same.Key))}"
            : $"'{name}' may be {string.Join(" or ", found.Select(one => $"{one.Table}/{ItemTables.NameOf(one)}"))}", column));
        return 0;
    }

    /// <summary>Columns of ids, but for those whose ids are texts or the names of an enumeration.</summary>
    [GeneratedRegex("^(?!InGame|Campaign|Scenario|Product|Firebase|TypeID|PositionID|CategoryID)(.*(ID|Id)s?|Hero|PostProcess)$")] private static partial Regex NamingColumn();

    /// <summary>Lists that the game reads as one text with commas.</summary>
    [GeneratedRegex("(List|PartsName|CurrencyID)$")] private static partial Regex JoinedColumn();
}
