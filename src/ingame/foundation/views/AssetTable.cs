using System.Collections;

namespace Teka;

/// <summary>Assets of one folder by what they stand for. One that cannot be had yet is asked for again the next time.</summary>
sealed class AssetTable<TKey, TAsset>(string folder) : IEnumerable<KeyValuePair<TKey, string>> where TKey : notnull where TAsset : class
{
    readonly Dictionary<TKey, string> names = [];
    readonly Dictionary<TKey, TAsset> loaded = [];

    /// <summary>What has been loaded so far.</summary>
    public IReadOnlyDictionary<TKey, TAsset> Loaded => loaded;

    public void Add(string name, params TKey[] keys)
    {
        foreach (TKey key in keys)
            names.Add(key, name);
    }

    public IReadOnlyDictionary<TKey, TAsset> Load()
    {
        if (loaded.Count == names.Count)
            return loaded;
        foreach (var (key, name) in names)
        {
            if (!loaded.ContainsKey(key) && ABResourceLoadFactory.Load<TAsset>(folder + name) is { } asset)
                loaded.Add(key, asset);
        }
        return loaded;
    }

    public void Clear() => loaded.Clear();

    public IEnumerator<KeyValuePair<TKey, string>> GetEnumerator() => names.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
