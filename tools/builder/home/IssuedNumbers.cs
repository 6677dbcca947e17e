using System.Security.Cryptography;
using System.Text;

namespace Builder.HomeTables;

/// <summary>
/// The list of the numbers that players' records hold. Once issued, a number means the same thing for ever: each line bears a seal,
/// and its thing must stay in the tables. <c>tools/number</c> issues those that are missing.
/// </summary>
sealed class IssuedNumbers
{
    public const string FileName = "numbers.txt";

    const string Command = "tools/number";

    /// <summary>Beside the items: a slot keeps its effect's number, which is issued here too, and a player's history the id that a dungeon's row gives it.</summary>
    const string Effects = "StrengthenEffect", Dungeons = "Dungeon";

    readonly string file;
    readonly List<string> remarks = [];
    readonly List<Issue> issued = [];

    public IssuedNumbers(string folder, List<ContentException> faults)
    {
        file = Path.Combine(folder, FileName);
        foreach (var (index, line) in (File.Exists(file) ? File.ReadAllLines(file) : []).Index())
        {
            if (line.Length == 0 || line.StartsWith('#'))
                remarks.Add(line);
            else if (line.Split(' ', 4) is [var id, var seal, var table, var name] && long.TryParse(id, out long number) && new Issue(table, name, number, index + 1) is var issue && issue.Seal == seal)
                issued.Add(issue);
            else
                faults.Add(new(file, index + 1, "this line was changed, and players' records hold its number"));
        }
    }

    public static IEnumerable<string> Tables => ItemTables.Classes.Keys.Append(Effects).Append(Dungeons);

    /// <summary>Gives each row its id.</summary>
    public void Apply(HomeBook book)
    {
        foreach (HomeRow row in Tables.SelectMany(table => book[table]))
        {
            Issue? issue = issued.Find(issue => issue.IsOf(row));
            if (issue == null)
                book.Faults.Add(row.Fault($"'{ItemTables.NameOf(row)}' has no number yet: run {Command}"));
            else if (!issue.Fits(row))
                book.Faults.Add(row.Fault($"players hold '{issue.Name}' as {issue.Id}, which has another type, rarity or number (if no player has it yet: {Command} --forget)"));
            else
                row.Set("ID", issue.Id);
        }
        book.Faults.AddRange(issued.Where(issue => !book[issue.Table].Exists(issue.IsOf))
            .Select(issue => new ContentException(file, issue.Line, $"players hold {issue.Table} '{issue.Name}', and its row is gone (if no player has it yet: {Command} --forget)")));
        book.Faults.AddRange(Repeated().Select(issue => new ContentException(file, issue.Line, $"{issue.Id} or '{issue.Name}' was issued twice, in two branches perhaps: {Command} --forget")));
    }

    /// <summary>Adds a line for each row that has none, and writes the list. Answers how many there were.</summary>
    /// <param name="forgets">Drops the lines that fit no row any more.</param>
    public int Complete(HomeBook book, bool forgets)
    {
        if (forgets)
        {
            issued.RemoveAll(issue => !book[issue.Table].Exists(row => issue.IsOf(row) && issue.Fits(row)));
            issued.RemoveAll(Repeated().ToHashSet().Contains);
        }
        int before = issued.Count;
        // those that ask for their number first, so that no other takes it
        foreach (HomeRow row in Tables.SelectMany(table => book[table]).OrderBy(row => row.Text(ItemTables.No) == null))
        {
            if (!issued.Exists(issue => issue.IsOf(row)))
                issued.Add(new(row.Table, ItemTables.NameOf(row), NextIdOf(row), 0));
        }
        File.WriteAllLines(file, remarks.Concat(issued.OrderBy(issue => issue.Id).Select(issue => $"{issue.Id} {issue.Seal} {issue.Table} {issue.Name}")));
        return issued.Count - before;
    }

    long NextIdOf(HomeRow row)
    {
        if (row.Table == Dungeons)
            return row.Number("ID");
        long id = row.Table == Effects ? 1 : ItemTables.FirstIdOf(row) + row.Number(ItemTables.No);
        while (issued.Exists(issue => issue.Id == id))
            id++;
        return id;
    }

    IEnumerable<Issue> Repeated() => issued.Where((issue, index) => issued.Take(index).Any(earlier => earlier.Id == issue.Id || (earlier.Table, earlier.Name) == (issue.Table, issue.Name)));

    sealed record Issue(string Table, string Name, long Id, int Line)
    {
        public string Seal => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Id} {Table} {Name}")), 0, 2);

        public bool IsOf(HomeRow row) => row.Table == Table && ItemTables.NameOf(row) == Name;

        public bool Fits(HomeRow row) => Table switch
        {
            Effects => true,
            Dungeons => row.Number("ID") == Id,
            _ => Id - ItemTables.FirstIdOf(row) is >= 0 and < ItemTables.MostOfAKind and var number && (row.Text(ItemTables.No) == null || row.Number(ItemTables.No) == number),
        };
    }
}
