using Protocol;

namespace Outgame.UI.Data;

/// <summary>All that the home knows of the server's state: one table for each category, filled from master data and then from the player's record.</summary>
sealed partial class NetworkDataStorage
{
    static readonly Dictionary<Category, Type> tableTypes = Enum.GetValues<Category>().Except([Category.Max])
        .ToDictionary(category => category, category => Type.GetType($"{typeof(NetworkDataStorage).Namespace}.{category}", throwOnError: true)!);

    static readonly Dictionary<Type, Category> categories = tableTypes.ToDictionary(table => table.Value, table => table.Key);

    readonly Dictionary<Category, IDataAccess> database = [];

    public static NetworkDataStorage Instance => OutgameContext.Get<NetworkDataStorage>(static store => store.Initialize());

    /// <summary>The categories that have master data, each with its table's name there.</summary>
    public static IReadOnlyDictionary<Category, string> netAccessAPI { get; } = Enum.GetValues<Category>()
        .Except([Category.UserInfo, Category.News, Category.Storage, Category.Max])
        .ToDictionary(category => category, category => category.ToString());

    public bool isInitialized { get; private set; }

    public bool MasterIsInitialized { get; set; }

    /// <summary>The table of that class in the current store. Ask anew each time: tables are replaced with the master data.</summary>
    public static T Table<T>() where T : class, IDataAccess => Instance.Get<T>();

    /// <summary>The class of a category's rows.</summary>
    public static Type RowTypeOf(Category category) => Create(category).RowType;

    /// <summary>The table that holds the items of a class.</summary>
    public static Category? CategoryOf(DataClass itemClass) => itemClass switch
    {
        DataClass.Title => Category.Degree,
        _ when Enum.IsDefined(itemClass) && Enum.TryParse(itemClass.ToString(), ignoreCase: true, out Category sameName) => sameName,
        _ => null,
    };

    /// <summary>Becomes the current store, with every table empty.</summary>
    public void Initialize()
    {
        OutgameContext.Set(this);
        InitBaseClasses();
        isInitialized = true;
    }

    /// <summary>Replaces every table by an empty one.</summary>
    public void InitBaseClasses()
    {
        foreach (Category category in tableTypes.Keys)
            Set(category, Create(category));
    }

    /// <summary>
    /// Replaces the tables whose master data is given, by name; the others stay.
    /// A table that cannot be built throws, and then nothing was replaced.
    /// </summary>
    /// <param name="jsonOf">The JSON of the table with that name, or null.</param>
    public void LoadMasterData(Func<string, string?> jsonOf) => TakeMasterData(ReadMasterData(jsonOf));

    /// <summary>The slow half of <see cref="LoadMasterData"/>, which any thread may do.</summary>
    public static List<IDataAccess> ReadMasterData(Func<string, string?> jsonOf)
    {
        // Side by side: most of the time goes into meeting each table's types for the first time.
        List<(string Name, object? Table)> read =
        [
            .. netAccessAPI.AsParallel().AsOrdered().Select(entry => (Category: entry.Key, Name: entry.Value, Json: jsonOf(entry.Value)))
                .Where(entry => entry.Json != null)
                .Select(entry => (entry.Name, JsonClassSerializer.DeserializeObject(entry.Json!, tableTypes[entry.Category]))),
        ];
        return read.ConvertAll(entry => (IDataAccess?)entry.Table ?? throw new InvalidDataException($"The table {entry.Name} is unreadable."));
    }

    public void TakeMasterData(List<IDataAccess> read)
    {
        read.ForEach(table => table.Initialize());
        read.ForEach(Set);
        MasterIsInitialized = true;
    }

    public void Set(Category category, IDataAccess table) => database[category] = table;

    public void Set(IDataAccess table) => Set(table.GetInfoType(), table);

    public void Remove(Category category) => database.Remove(category);

    public IDataAccess? Get(Category category) => database.GetValueOrDefault(category);

    public T Get<T>() where T : class, IDataAccess => (T)database[categories[typeof(T)]];

    /// <summary>The row of any item: its name, picture, rarity and holding. Null for an id that names none.</summary>
    public IInventoryStorable? GetByID(uint itemID)
        => CategoryOf(PackedId.ClassOf(itemID)) is { } category && Get(category)?.Get(itemID) is { } row && row.GetID() == itemID ? row : null;

    public IInventoryStorable? GetByID(int itemID) => GetByID((uint)itemID);

    static IDataAccess Create(Category category) => (IDataAccess)Activator.CreateInstance(tableTypes[category])!;
}
