using System.Buffers.Binary;
using System.Text;

namespace LumiKDX.Serializer;

/// <summary>
/// Reads bytes that may be damaged or made up. Every byte counts once and no value leaves the object around it,
/// so that neither time nor memory can outgrow the input; all else ends in an <see cref="InvalidDataException"/>.
/// </summary>
ref struct ByteReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>Objects within objects. A saved run has about ten.</summary>
    public const int DeepestObject = 100;
    const int MostElements = 64 * 1024 * 1024;

    readonly ReadOnlySpan<byte> bytes = bytes;
    int position, end = bytes.Length, unread = bytes.Length, depth;

    public ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > end - position)
            throw new InvalidDataException($"a value at byte {position} reaches beyond the object that holds it");
        if (count > unread)
            throw new InvalidDataException($"the values at byte {position} belong to several objects at once");
        ReadOnlySpan<byte> taken = bytes.Slice(position, count);
        position += count;
        unread -= count;
        return taken;
    }

    public int Integer() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public string? Text()
    {
        int length = Integer();
        return length == -1 ? null : Encoding.UTF8.GetString(Take(length));
    }

    /// <summary>The number of elements that follow, or -1 for no list at all.</summary>
    /// <param name="smallest">The fewest bytes an element takes: a count that cannot be true reserves no room.</param>
    public int Count(int smallest)
    {
        int count = Integer();
        if (count < -1 || count > MostElements || (long)count * smallest > Math.Min(end - position, unread))
            throw new InvalidDataException($"the list at byte {position - 4} cannot have {count} elements");
        return count;
    }

    /// <summary>Goes into the object at the current place. False for a null.</summary>
    public bool Enter(out ObjectFrame frame)
    {
        int start = position, size = Integer();
        frame = default;
        if (size == -1)
            return false;
        if (size < 8 || size > end - start)
            throw new InvalidDataException($"the object at byte {start} cannot have {size} bytes");
        int lastKey = Integer();
        if (lastKey < -1 || lastKey >= size / 4 - 2)
            throw new InvalidDataException($"the object at byte {start} has no room for {lastKey + 1L} members");
        if (++depth > DeepestObject)
            throw new InvalidDataException($"the object at byte {start} lies in {DeepestObject} others");
        frame = new(start, end, Take(4 * (lastKey + 1)));
        end = start + size;
        return true;
    }

    /// <summary>Goes to a member of the object that was entered last. False when it holds none under that key.</summary>
    public bool Find(int key, in ObjectFrame frame)
    {
        int offset = 4 * key < frame.Offsets.Length ? BinaryPrimitives.ReadInt32LittleEndian(frame.Offsets[(4 * key)..]) : 0;
        if (offset == 0)
            return false;
        if (offset < 8 + frame.Offsets.Length || offset >= end - frame.Start)
            throw new InvalidDataException($"member {key} of the object at byte {frame.Start} lies outside it");
        position = frame.Start + offset;
        return true;
    }

    /// <summary>Goes on behind an object, whatever was read of it.</summary>
    public void Leave(in ObjectFrame frame)
    {
        position = end;
        end = frame.OuterEnd;
        depth--;
    }
}

readonly ref struct ObjectFrame(int start, int outerEnd, ReadOnlySpan<byte> offsets)
{
    public int Start => start;
    public int OuterEnd => outerEnd;
    public ReadOnlySpan<byte> Offsets { get; } = offsets;
}
