using System.Collections.Concurrent;
using System.Reflection;

namespace LumiKDX.Serializer;

/// <summary>Makes a property part of its object's stored form. The number finds it again in files of older and newer versions: never reuse one.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class KeyAttribute(int number) : Attribute
{
    public int Number => number;
}

/// <summary>Moves the keys of all that a class inherits, so that sheets can share columns that stand at different places.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class InheritedKeysFromAttribute(int first) : Attribute
{
    public int First => first;
}

/// <summary>A stored property with the key that it has in one particular class.</summary>
readonly record struct KeyedProperty(int Key, PropertyInfo Property)
{
    static readonly ConcurrentDictionary<Type, IReadOnlyList<KeyedProperty>> known = [];

    /// <summary>What is stored of a type, inherited properties included, by key. Empty for a type that is not stored.</summary>
    public static IReadOnlyList<KeyedProperty> Of(Type type) => known.GetOrAdd(type, Find);

    static IReadOnlyList<KeyedProperty> Find(Type type)
    {
        var found = new SortedList<int, KeyedProperty>();
        int first = 0;
        for (Type? at = type; at != null; at = at.BaseType)
        {
            foreach (PropertyInfo property in at.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            {
                if (property.GetCustomAttribute<KeyAttribute>() is not { } key)
                    continue;
                if (property.SetMethod == null || !found.TryAdd(first + key.Number, new(first + key.Number, property)))
                    throw new InvalidOperationException($"{type.Name}.{property.Name} cannot be stored: it has no setter, or the key {first + key.Number} is taken");
            }
            first += at.GetCustomAttribute<InheritedKeysFromAttribute>()?.First ?? 0;
        }
        return [.. found.Values];
    }
}
