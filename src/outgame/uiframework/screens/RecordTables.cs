using System.Collections.Concurrent;
using System.Reflection;

namespace Outgame.UI.Core;

/// <summary>
/// Hands a record the tables and the local settings for which it has fields or properties. Anew each time, since tables are replaced with the master data.
/// </summary>
static class RecordTables
{
    static readonly ConcurrentDictionary<Type, (FieldInfo Field, Func<object?> Source)[]> wanted = new();

    public static T Fill<T>(T record) where T : ScreenProperties
    {
        foreach (var (field, source) in wanted.GetOrAdd(record.GetType(), static type => [.. Wanted(type)]))
            field.SetValue(record, source());
        return record;
    }

    static IEnumerable<(FieldInfo, Func<object?>)> Wanted(Type record)
    {
        for (Type? at = record; at != null; at = at.BaseType)
        {
            foreach (FieldInfo field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (SourceOf(field.FieldType) is { } source)
                    yield return (field, source);
            }
        }
    }

    /// <summary>Both stores call a category like its class.</summary>
    static Func<object?>? SourceOf(Type type)
    {
        if (type.IsAssignableTo(typeof(NetworkDataStorage.IDataAccess)) && Enum.TryParse(type.Name, out NetworkDataStorage.Category table))
            return () => NetworkDataStorage.Instance.Get(table);
        if (type.IsAssignableTo(typeof(LocalDataStorage.ILocalData)) && Enum.TryParse(type.Name, out LocalDataStorage.Category settings))
            return () => LocalDataStorage.Instance.Get(settings);
        return null;
    }
}
