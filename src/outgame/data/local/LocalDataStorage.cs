using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Outgame.UI.Data;

/// <summary>The settings that stay on this device, in one file. To save: change a record, Set it, Serialize.</summary>
sealed class LocalDataStorage
{
    public const string FileName = "local_data.json";
    const string RootKey = "root";

    /// <summary>The file names its records by class; no other class is ever made from it.</summary>
    static readonly Type[] recordTypes = [typeof(GameSettings), typeof(EquipmentLayout)];

    readonly Dictionary<Category, ILocalData> records = [];

    /// <summary>What the file is written from. Entries that this version doesn't know stay in it.</summary>
    JObject root = [];

    public enum Category { GameSettings, EquipmentLayout, Max }

    public interface ILocalData
    {
        Category GetInfoType();
    }

    public static LocalDataStorage Instance => OutgameContext.Get<LocalDataStorage>(static store => store.Initialize());

    public bool isInitialized { get; private set; }

    public GameSettings Settings => (GameSettings)records[Category.GameSettings];

    public EquipmentLayout Layout => (EquipmentLayout)records[Category.EquipmentLayout];

    /// <summary>Becomes the current store and reads the file; a missing or damaged one is replaced by the defaults.</summary>
    public void Initialize()
    {
        OutgameContext.Set(this);
        Open(ReadFile());
    }

    public void DestroyAllData() => Open(null);

    public ILocalData? Get(Category category) => records.GetValueOrDefault(category);

    /// <summary>Takes the record, as it is now, into the next save.</summary>
    public T Set<T>(Category category, T record) where T : ILocalData
    {
        records[category] = record;
        string key = JsonClassSerializer.SerializeName(record, assemblyName: true);
        JToken members = JToken.Parse(JsonClassSerializer.SerializeObjectFieldsIgnoreNullValues(record));
        if (root.ContainsKey(key))
            root[key] = members;
        else
            root.AddFirst(new JProperty(key, members));
        return record;
    }

    public void Serialize() => PlayerFolder.Write(FileName, Encoding.UTF8.GetBytes(root.Root.ToString(Formatting.Indented)));

    /// <summary>Set and Serialize in one.</summary>
    public void Save(ILocalData record)
    {
        Set(record.GetInfoType(), record);
        Serialize();
    }

    static JObject? ReadFile()
    {
        if (PlayerFolder.Read(FileName) is not { } bytes)
            return null;
        try
        {
            return JObject.Parse(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'))[RootKey] as JObject;
        }
        catch (JsonException damage)
        {
            Log.Warning($"{FileName} is damaged and gives way to the defaults: {damage.Message}");
            return null;
        }
    }

    void Open(JObject? saved)
    {
        records.Clear();
        root = saved ?? (JObject)new JObject { [RootKey] = new JObject() }[RootKey]!;
        foreach (Type type in recordTypes)
        {
            if (root[type.FullName!] is JObject members && JsonClassSerializer.DeserializeObject(members.ToString(Formatting.None), type) is ILocalData read)
                records[read.GetInfoType()] = read;
            else if (Activator.CreateInstance(type) is ILocalData fresh)
                Set(fresh.GetInfoType(), fresh);
        }
        if (saved == null)
            Serialize();
        isInitialized = true;
    }
}
