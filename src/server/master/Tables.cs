using System.Collections.Concurrent;

namespace Server;

/// <summary>
/// The master data of one day. A table is read through a record that is named like it with "Row" behind and has the columns that are needed:
/// <c>record MaterialRow(int ID, int SellingPrice)</c>. A table that the content lacks is empty.
/// </summary>
sealed class Tables(long day, Calendar calendar, IEnumerable<Table> tables)
{
    readonly Dictionary<string, Table> byName = tables.ToDictionary(table => table.Name);
    readonly ConcurrentDictionary<Type, object> derived = [];

    public long Day => day;

    public Calendar Calendar => calendar;

    public IEnumerable<Table> Served => byName.Values.Where(table => table.IsServed);

    public IReadOnlyList<T> All<T>() => byName.GetValueOrDefault(NameOf<T>.Table)?.As<T>().Rows ?? [];

    public T? Find<T>(long id) where T : class => Find<T>(NameOf<T>.Table, id);

    /// <summary>Refuses the call if there is no such row.</summary>
    public T Get<T>(long id) where T : class => Find<T>(id) ?? throw new Refusal($"there is no {NameOf<T>.Table} {id}");

    /// <summary>Something that is worked out of the tables once a day, such as an index. It is known by its type, and shared by all threads.</summary>
    public T Derived<T>(Func<Tables, T> make) where T : class => (T)derived.GetOrAdd(typeof(T), _ => make(this));

    public bool HasItem(long id) => Find<ItemRow>(TableOf(PackedId.ClassOf(id)), id) != null;

    T? Find<T>(string table, long id) where T : class => byName.GetValueOrDefault(table)?.As<T>().ByID.GetValueOrDefault(id);

    /// <summary>The ids of all items of a class.</summary>
    public IEnumerable<int> Items(DataClass itemClass) => byName.GetValueOrDefault(TableOf(itemClass))?.As<ItemRow>().Rows.Select(row => row.ID) ?? [];

    static string TableOf(DataClass itemClass) => itemClass switch
    {
        DataClass.Title => "Degree",
        DataClass.Researchticket => "ResearchTicket",
        DataClass.Strengthenticket => "StrengthenTicket",
        _ => itemClass.ToString(),
    };

    sealed record ItemRow(int ID);

    static class NameOf<T>
    {
        public static readonly string Table = typeof(T).Name.EndsWith("Row", StringComparison.Ordinal)
            ? typeof(T).Name[..^3]
            : throw new InvalidOperationException($"{typeof(T).Name} should be named like its table, with \"Row\" behind");
    }
}

/// <summary>A row that holds between two times, either of which may be missing.</summary>
abstract record TimedRow
{
    /// <summary>The rule of the calendar that gives the row its dates, if one does.</summary>
    public string? Calendar { get; init; }

    public long OpenAt { get; init; }
    public long CloseAt { get; init; }

    public bool IsOpen(long now) => now >= OpenAt && (CloseAt == 0 || now < CloseAt);
}
