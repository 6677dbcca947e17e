/*
 * Collects the bytes of a value in an array that grows as needed. Formats take room at the end, or
 * reserve it and fill it in later by position, and ToArray copies out the used part.
 */
using System.Buffers.Binary;
using System.Text;

namespace LumiKDX.Serializer;

sealed class ByteWriter
{
    byte[] bytes = new byte[256];

    public int Length { get; private set; }

    public int Depth { get; set; }

    /// <summary>
    /// The span points into the current array, so fill it before the next Take, which may replace
    /// that array. Room left unwritten stays zero, and the object and optional formats rely on
    /// that.
    /// </summary>
    public Span<byte> Take(int count)
    {
        int needed = checked(Length + count);
        // Doubles the array, or goes straight to what is needed if that is more: 256 bytes become
        // 512 when 260 are needed, but 1000 when 1000 are.
        if (needed > bytes.Length)
            Array.Resize(ref bytes, (int)Math.Clamp(2L * bytes.Length, needed, Math.Max(needed, Array.MaxLength)));
        Span<byte> taken = bytes.AsSpan(Length, count);
        Length = needed;
        return taken;
    }

    public void Integer(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void IntegerAt(int position, int value) => BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(position), value);

    public void Text(string? value)
    {
        if (value == null)
        {
            Integer(-1);
            return;
        }
        int length = Encoding.UTF8.GetByteCount(value);
        Integer(length);
        Encoding.UTF8.GetBytes(value, Take(length));
    }

    public byte[] ToArray() => bytes[..Length];
}
