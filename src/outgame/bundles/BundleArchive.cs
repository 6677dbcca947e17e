using System.Security.Cryptography;
using System.Text;

namespace ABSystem;

/// <summary>
/// A bundle as one file: a line "NAME SIZE DIGEST" for each asset, an empty line, then their bytes one after the other.
/// Nothing is compressed, since pictures and sounds are already; and the same assets always give the same bytes.
/// </summary>
static class BundleArchive
{
    /// <summary>One line of the listing.</summary>
    /// <param name="Digest">Of the asset's sources, as the content builder noted it.</param>
    public readonly record struct Item(string Name, int Size, string Digest);

    /// <summary>A bundle's version, 128 bits. It follows from the sources, so two builds of the same content agree.</summary>
    public static string HashOf(IEnumerable<AssetFile> files) =>
        DigestOf(Encoding.UTF8.GetBytes(string.Concat(InOrder(files).Select(file => $"{file.Name} {file.Digest}\n"))))[..32];

    public static string DigestOf(byte[] archive) => Convert.ToHexStringLower(SHA256.HashData(archive));

    public static byte[] Pack(IEnumerable<AssetFile> files)
    {
        var contents = InOrder(files).Select(file => (File: file, Bytes: File.ReadAllBytes(file.Path))).ToList();
        var archive = new MemoryStream();
        archive.Write(Encoding.UTF8.GetBytes(string.Concat(contents.Select(item => $"{Path.GetFileName(item.File.Name)} {item.Bytes.Length} {item.File.Digest}\n")) + "\n"));
        contents.ForEach(item => archive.Write(item.Bytes));
        return archive.ToArray();
    }

    /// <summary>The listing with which an archive begins, and how many bytes it takes.</summary>
    /// <exception cref="InvalidDataException">There is none, or a name in it is not that of a plain file.</exception>
    public static (List<Item> Items, int Length) Listing(ReadOnlySpan<byte> archive)
    {
        int end = archive.IndexOf("\n\n"u8);
        if (end < 0)
            throw new InvalidDataException("an archive without a listing");
        return ([.. Encoding.UTF8.GetString(archive[..end]).Split('\n').Select(Line)], end + 2);

        static Item Line(string line) => line.Split(' ') is [var name, var size, var digest] && IsPlain(name) && int.TryParse(size, out int bytes) && bytes >= 0
            ? new(name, bytes, digest)
            : throw new InvalidDataException($"an archive lists '{line}'");

        static bool IsPlain(string name) => name is [not '.', ..] && !name.Any(c => c is '/' or '\\' or ':' || char.IsControl(c));
    }

    static IEnumerable<AssetFile> InOrder(IEnumerable<AssetFile> files) => files.OrderBy(file => file.Name, StringComparer.Ordinal);
}
