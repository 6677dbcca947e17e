/*
 * Stores lists, arrays and dictionaries by handing each element to the format of its type. Reading
 * first lets ByteReader.Count hold the count against the bytes that are left, by the smallest size
 * of an element, and only then reserves memory. Elements follow each other without offsets, so
 * they have to be read in the order and with the types they were written in.
 */
namespace LumiKDX.Serializer;

/// <summary>A count, then the elements. A count of -1 is no list at all.</summary>
sealed class ListFormat<T> : Format<List<T>>
{
    public override List<T>? Read(ref ByteReader input)
    {
        Format<T> element = Format<T>.Of;
        int count = input.Count(element.Smallest);
        if (count == -1)
            return null;
        var list = new List<T>(count);
        for (int i = 0; i < count; i++)
            list.Add(element.Read(ref input)!);
        return list;
    }

    public override void Write(ByteWriter output, List<T>? value)
    {
        // Null writes -1 and then loops over an empty list; an empty list writes 0, so the two
        // stay apart on reading.
        output.Integer(value?.Count ?? -1);
        foreach (T element in value ?? [])
            Format<T>.Of.Write(output, element);
    }
}

sealed class ArrayFormat<T> : Format<T[]>
{
    public override T[]? Read(ref ByteReader input)
    {
        Format<T> element = Format<T>.Of;
        int count = input.Count(element.Smallest);
        if (count == -1)
            return null;
        var array = new T[count];
        for (int i = 0; i < count; i++)
            array[i] = element.Read(ref input)!;
        return array;
    }

    public override void Write(ByteWriter output, T[]? value)
    {
        output.Integer(value?.Length ?? -1);
        foreach (T element in value ?? [])
            Format<T>.Of.Write(output, element);
    }
}

sealed class DictionaryFormat<TKey, TValue> : Format<Dictionary<TKey, TValue>> where TKey : notnull
{
    public override Dictionary<TKey, TValue>? Read(ref ByteReader input)
    {
        // An entry takes at least its key and its value together: for int and bool 4 + 1 = 5
        // bytes, so a count of 3 needs 15 bytes left.
        int count = input.Count(Format<TKey>.Of.Smallest + Format<TValue>.Of.Smallest);
        if (count == -1)
            return null;
        var dictionary = new Dictionary<TKey, TValue>(count);
        for (int i = 0; i < count; i++)
        {
            TKey? key = Format<TKey>.Of.Read(ref input);
            TValue? value = Format<TValue>.Of.Read(ref input);
            // TryAdd and not the indexer, so that a repeated key is reported as damage and doesn't
            // silently replace the earlier value.
            if (key == null || !dictionary.TryAdd(key, value!))
                throw new InvalidDataException(key == null ? "a dictionary has an entry without a key" : $"a dictionary has two entries for '{key}'");
        }
        return dictionary;
    }

    public override void Write(ByteWriter output, Dictionary<TKey, TValue>? value)
    {
        output.Integer(value?.Count ?? -1);
        foreach ((TKey key, TValue element) in value ?? [])
        {
            Format<TKey>.Of.Write(output, key);
            Format<TValue>.Of.Write(output, element);
        }
    }
}
