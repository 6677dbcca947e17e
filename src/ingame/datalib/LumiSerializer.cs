namespace LumiKDX.Serializer;

/// <summary>Turns values into bytes and back: the tables, and a saved run. What a class stores are its properties with a <see cref="KeyAttribute"/>.</summary>
public static class LumiSerializer
{
    /// <summary>Works out now how a type is stored, which would else happen at its first use.</summary>
    /// <exception cref="InvalidOperationException">It can't be stored.</exception>
    public static void Register<T>() => _ = Format<T>.Of;

    public static byte[] SerializeToByteArray<T>(T? value)
    {
        var output = new ByteWriter();
        Format<T>.Of.Write(output, value);
        return output.ToArray();
    }

    /// <summary>The value that the bytes begin with. They may come from anywhere.</summary>
    /// <exception cref="InvalidDataException">The bytes are damaged or no <typeparamref name="T"/>.</exception>
    public static T? DeserializeFromByteArray<T>(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        var input = new ByteReader(bytes);
        return Format<T>.Of.Read(ref input);
    }
}
