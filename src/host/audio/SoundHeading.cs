using System.Buffers;
using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Host;

/// <summary>
/// What an Ogg Vorbis file says about itself: its rate, its length and its comments. Only its first pages and its last one are looked at:
/// a decoder would first set itself up, which takes longer than a frame.
/// </summary>
sealed class SoundHeading
{
    /// <summary>No page is longer.</summary>
    const int LongestPage = 27 + 255 + 255 * 255;

    readonly Dictionary<string, int> numbers = new(StringComparer.OrdinalIgnoreCase);

    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public SoundHeading(string path)
    {
        using var file = File.OpenHandle(path);
        byte[] page = ArrayPool<byte>.Shared.Rent(LongestPage);
        try
        {
            ReadBeginning(page.AsSpan(0, RandomAccess.Read(file, page.AsSpan(0, LongestPage), 0)));
            long length = RandomAccess.GetLength(file), from = Math.Max(0, length - LongestPage);
            ReadEnd(page.AsSpan(0, RandomAccess.Read(file, page.AsSpan(0, LongestPage), from)));
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new InvalidDataException($"{path} is no sound");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(page);
        }
    }

    public int Rate { get; private set; }

    /// <summary>Samples of each side.</summary>
    public int Samples { get; private set; }

    /// <summary>A comment that is a number.</summary>
    public int Number(string about, int otherwise) => numbers.GetValueOrDefault(about, otherwise);

    /// <summary>The first page holds what the sound is like, the second one begins with the comments.</summary>
    void ReadBeginning(ReadOnlySpan<byte> bytes)
    {
        ReadOnlySpan<byte> about = Content(ref bytes), comments = Content(ref bytes);
        Rate = BinaryPrimitives.ReadInt32LittleEndian(about[12..]);
        comments = comments[7..];
        _ = Text(ref comments);
        int count = BinaryPrimitives.ReadInt32LittleEndian(comments);
        comments = comments[4..];
        for (; count > 0; count--)
        {
            string[] words = Text(ref comments).Split('=', 2);
            if (words.Length == 2 && int.TryParse(words[1], NumberStyles.None, CultureInfo.InvariantCulture, out int number))
                numbers[words[0]] = number;
        }
    }

    /// <summary>Each page counts the samples up to its end.</summary>
    void ReadEnd(ReadOnlySpan<byte> bytes)
    {
        long samples = BinaryPrimitives.ReadInt64LittleEndian(bytes[bytes.LastIndexOf("OggS\0"u8)..][6..]);
        Samples = samples is >= 0 and < int.MaxValue / 2 ? (int)samples : throw new ArgumentOutOfRangeException(nameof(bytes));
    }

    static ReadOnlySpan<byte> Content(ref ReadOnlySpan<byte> bytes)
    {
        int begin = 27 + bytes[..27][26], end = begin;
        foreach (byte piece in bytes[27..begin])
            end += piece;
        ReadOnlySpan<byte> content = bytes[begin..end];
        bytes = bytes[end..];
        return content;
    }

    static string Text(ref ReadOnlySpan<byte> bytes)
    {
        int length = BinaryPrimitives.ReadInt32LittleEndian(bytes);
        string text = Encoding.UTF8.GetString(bytes.Slice(4, length));
        bytes = bytes[(4 + length)..];
        return text;
    }
}
