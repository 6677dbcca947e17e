using System.Collections;
using System.Reflection;
using Newtonsoft.Json;

namespace Outgame.UI.Data;

/// <summary>
/// A table of the home: rows read from master data, found by their ID (by their position where they have none)
/// or along a path of their primary members. All maps keep the order of the master data.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
abstract class Data<T> : NetworkDataStorage.IDataAccess where T : class
{
    readonly NetworkDataStorage.Category infoType;
    readonly Dictionary<int, List<string>> localArchiveNameCache = [];
    List<string>? archiveNameCache;
    IDictionary? primaryMap;

    [JsonProperty("container")] T?[]? rawData;
    [JsonProperty("definitions")] Definitions definitions;

    /// <summary>A table's class is named after its category.</summary>
    protected Data() => infoType = Enum.TryParse(GetType().Name, out NetworkDataStorage.Category named) ? named : NetworkDataStorage.Category.Max;

    public Map<T> container { get; } = [];

    public IReadOnlyList<T> Rows => container.Values;

    public Type RowType => typeof(T);

    /// <summary>The assets that the rows name.</summary>
    protected virtual IEnumerable<string?> AssetPaths => [];

    int Depth => definitions.PrimaryMember?.Length ?? 0;

    public NetworkDataStorage.Category GetInfoType() => infoType;

    public List<NetworkDataStorage.Category> GetInfoTypes() => [infoType];

    public virtual List<IInventoryStorable>? GetItemsContainer() => null;

    public virtual IInventoryStorable? Get(uint id) => null;

    public IInventoryStorable? Get(int id) => Get((uint)id);

    /// <summary>Builds the maps from what was read. Of two rows with the same key the first is kept.</summary>
    public void Initialize()
    {
        if (rawData == null || definitions.primary == null || definitions.unique == null)
            throw new InvalidDataException($"The table {GetType().Name} lacks its rows or their definitions.");
        definitions.PrimaryMember = [.. definitions.primary.Select(name => new Definitions.MemberWrapper(name))];
        definitions.UniqueMember = [.. definitions.unique.Select(name => new Definitions.MemberWrapper(name))];
        T[] rows = [.. rawData.OfType<T>()];
        primaryMap = Depth > 0 ? PrimaryMap(rows, 0) : null;

        container.Clear();
        var id = new Definitions.MemberWrapper("ID");
        for (uint i = 0; i < rows.Length; i++)
            container.TryAdd(id.HasMember ? id.GetValueAsUInt32(rows[i]) : i, rows[i]);
        rawData = null;
    }

    /// <summary>The bundles in which the rows' assets lie.</summary>
    public virtual List<string> GetArchiveNames() => archiveNameCache is { Count: > 0 } ? archiveNameCache : archiveNameCache = BundlesOf(AssetPaths);

    public T? GetItem(int id) => GetItem((uint)id);

    public virtual T? GetItem(uint id) => container.GetValueOrDefault(id);

    /// <summary>The row at the end of a path with one key for each primary member.</summary>
    public T? GetItem(uint[] ids) => ids.Length == Depth ? (T?)Walk(Required(ids)) : null;

    /// <summary>The rows, by their last primary member, at the end of a path that lacks only that key.</summary>
    public Map<T>? GetItems(uint[] ids) => ids.Length == Depth - 1 ? (Map<T>?)Walk(Required(ids)) : null;

    /// <summary>All rows below a path that is shorter than the primary members.</summary>
    public IEnumerable<T> GetEnumerableItems(params uint[] ids) => ids.Length < Depth ? Below(Walk(ids)) : [];

    /// <summary>As <see cref="GetItems"/>, but as a new list, which is empty where a key is absent or unknown.</summary>
    protected List<T> RowsAt(params int?[] keys) => keys.Contains(null) ? [] : [.. GetItems([.. keys.Select(key => (uint)key!)])?.Values ?? Enumerable.Empty<T>()];

    /// <summary>The bundles of the assets that belong to one heroine, costume or skin.</summary>
    protected List<string> BundlesOf(int ownerID, IEnumerable<string?> paths)
        => localArchiveNameCache.TryGetValue(ownerID, out List<string>? known) ? known : localArchiveNameCache[ownerID] = BundlesOf(paths);

    static List<string> BundlesOf(IEnumerable<string?> paths)
        => [.. paths.Where(path => !string.IsNullOrEmpty(path)).Select(path => ABUtils.GetNameFromPathIndex(path!.ToLowerInvariant(), 1)).Distinct()];

    /// <summary>The rows that a list of the player's record names, each with its entry. Ids that this table doesn't know are passed over.</summary>
    protected IEnumerable<(T Row, TEntry Entry)> Listed<TKey, TEntry>(IEnumerable<KeyValuePair<TKey, TEntry>>? list) where TKey : IBinaryInteger<TKey>
    {
        foreach ((TKey id, TEntry entry) in list ?? [])
        {
            if (entry != null && GetItem(uint.CreateTruncating(id)) is { } row)
                yield return (row, entry);
        }
    }

    static uint[] Required(uint[] ids) => ids.Length > 0 ? ids : throw new KeyNotFoundException("NoEntry");

    static IEnumerable<T> Below(object? node) => node switch
    {
        Map<T> rows => rows.Values,
        Map<object> inner => inner.Values.SelectMany(Below),
        _ => [],
    };

    object? Walk(uint[] ids) => ids.Aggregate((object?)primaryMap, (node, id) => ((IDictionary?)node)?[id]);

    IDictionary PrimaryMap(IEnumerable<T> rows, int depth)
    {
        Definitions.MemberWrapper member = definitions.PrimaryMember![depth];
        bool isLast = depth == Depth - 1;
        IDictionary map = isLast ? new Map<T>() : new Map<object>();
        foreach (IGrouping<uint, T> group in member.HasMember ? rows.GroupBy(member.GetValueAsUInt32) : [])
            map.Add(group.Key, isLast ? group.First() : PrimaryMap(group, depth + 1));
        return map;
    }

    public sealed class Map<U> : OrderedDictionary<uint, U>;

    /// <summary>Which members of a row form the look-up path, outermost first, and which are unique.</summary>
    public struct Definitions
    {
        public string[]? primary, unique;

        [JsonIgnore] public MemberWrapper[]? PrimaryMember, UniqueMember;

        /// <summary>A row's public field or property, by its name.</summary>
        public sealed class MemberWrapper(string name)
        {
            readonly FieldInfo? field = typeof(T).GetField(name);
            readonly PropertyInfo? property = typeof(T).GetProperty(name);

            public string Name => name;

            public bool HasMember => Type != null;

            public Type? Type => this.field?.FieldType ?? property?.PropertyType;

            public object? GetValue(T row) => field != null ? field.GetValue(row) : property?.GetValue(row);

            /// <summary>What is absent or no 32-bit number counts as 0; a negative number overflows.</summary>
            public uint GetValueAsUInt32(T row) => GetValue(row) switch
            {
                int signed => checked((uint)signed),
                uint unsigned => unsigned,
                _ => 0,
            };
        }
    }
}
