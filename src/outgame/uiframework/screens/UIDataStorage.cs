namespace Outgame.UI.Data;

/// <summary>One record for each screen. A record stays after its screen has closed, with whatever its last user left in it.</summary>
sealed class UIDataStorage
{
    readonly Dictionary<ScreenEnumerations, ScreenProperties> propertiesDataBase = [];

    public static UIDataStorage Instance => OutgameContext.Get<UIDataStorage>();

    /// <summary>The stored record of that class, to be edited. A new one where there was none.</summary>
    public T Get<T>() where T : ScreenProperties, new() => Get<T>(ScreenProperties.IdOf(typeof(T)));

    /// <summary>For a class of records that serves several screens.</summary>
    public T Get<T>(ScreenEnumerations id) where T : ScreenProperties, new() => Get(id) as T ?? Set(id, new T());

    /// <summary>Null where none was stored yet.</summary>
    public ScreenProperties? Get(ScreenEnumerations id) => propertiesDataBase.TryGetValue(id, out ScreenProperties? record) ? RecordTables.Fill(record) : null;

    /// <summary>Replaces the stored record. Its screen gets it at the next show or update.</summary>
    public T Set<T>(T properties) where T : ScreenProperties => Set(properties.ID, properties);

    public T Set<T>(ScreenEnumerations id, T properties) where T : ScreenProperties
    {
        if (id == ScreenEnumerations.None)
            throw new ArgumentException($"{properties.GetType().Name} is not called like a screen: mark it with [RecordOf], or name the screen");
        properties.ID = id;
        propertiesDataBase[id] = properties;
        return RecordTables.Fill(properties);
    }

    public void Remove(ScreenEnumerations id) => propertiesDataBase.Remove(id);
}
