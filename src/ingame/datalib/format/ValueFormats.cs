/*
 * Holds the formats of single values: int, float, bool, text, enums over int, and nullable
 * structs. Numbers lie in little-endian order with a fixed size, while text brings its length
 * along. The optional format puts a flag before whatever the format of the inner type writes.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace LumiKDX.Serializer;

sealed class IntegerFormat : Format<int>
{
    public override int Read(ref ByteReader input) => input.Integer();

    public override void Write(ByteWriter output, int value) => output.Integer(value);
}

sealed class NumberFormat : Format<float>
{
    public override float Read(ref ByteReader input) => BinaryPrimitives.ReadSingleLittleEndian(input.Take(4));

    public override void Write(ByteWriter output, float value) => BinaryPrimitives.WriteSingleLittleEndian(output.Take(4), value);
}

sealed class FlagFormat : Format<bool>
{
    public override int Smallest => 1;

    /// <summary>
    /// Any byte but 0 counts as true, though Write makes only 0 and 1.
    /// </summary>
    public override bool Read(ref ByteReader input) => input.Take(1)[0] != 0;

    public override void Write(ByteWriter output, bool value) => output.Take(1)[0] = value ? (byte)1 : (byte)0;
}

sealed class TextFormat : Format<string>
{
    public override string? Read(ref ByteReader input) => input.Text();

    public override void Write(ByteWriter output, string? value) => output.Text(value);
}

sealed class EnumerationFormat<T> : Format<T> where T : struct, Enum
{
    /// <summary>
    /// The number isn't checked against the enum's names, so one without a name comes through as it
    /// is. BitCast needs types of equal size, which holds because FormatFinder picks this format
    /// only for enums over int.
    /// </summary>
    public override T Read(ref ByteReader input) => Unsafe.BitCast<int, T>(input.Integer());

    public override void Write(ByteWriter output, T value) => output.Integer(Unsafe.BitCast<T, int>(value));
}

/// <summary>A flag, then the value. An absent number keeps its room, an absent struct takes none.</summary>
sealed class OptionalFormat<T> : Format<T?> where T : struct
{
    /// <summary>
    /// An absent int? takes 1 + 4 = 5 bytes, just like a present one; an absent struct with keyed
    /// properties takes 1, the flag alone.
    /// </summary>
    static readonly int room = KeyedProperty.Of(typeof(T)).Count > 0 ? 0 : Format<T>.Of.Smallest;

    public override int Smallest => 1 + room;

    public override T? Read(ref ByteReader input)
    {
        if (input.Take(1)[0] != 0)
            return Format<T>.Of.Read(ref input);
        input.Take(room);
        return null;
    }

    public override void Write(ByteWriter output, T? value)
    {
        output.Take(1)[0] = value.HasValue ? (byte)1 : (byte)0;
        if (value is { } present)
            Format<T>.Of.Write(output, present);
        else
            output.Take(room);
    }
}
