using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>Textures as they lie at the end of a picture's file, each behind its size and length.</summary>
static class TextureFile
{
    const int Largest = 16384;

    /// <summary>Writes the pixels, and those of half the size beside them: most windows need no others, and unpacking them takes a quarter of the time.</summary>
    public static void Write(BinaryWriter to, SKBitmap bitmap, float density, bool shrinks)
    {
        to.Write(bitmap.Width);
        to.Write(bitmap.Height);
        to.Write(density);
        to.Write(shrinks);
        to.Write(IsOpaque(bitmap));
        WritePixels(to, bitmap);
        if (density <= 1)
            return;
        using SKBitmap half = Print.Halved(bitmap);
        WritePixels(to, half);
    }

    /// <summary>Reads where a texture lies and passes over it; its pixels are read when they are wanted.</summary>
    public static Texture Read(BinaryReader from, string path)
    {
        int width = from.ReadInt32(), height = from.ReadInt32();
        float finest = from.ReadSingle();
        bool shrinks = from.ReadBoolean(), isOpaque = from.ReadBoolean();
        if (width is < 1 or > Largest || height is < 1 or > Largest || finest is not (1 or 2))
            throw new InvalidDataException($"{path} is damaged");
        var whole = Pass(from, path);
        var half = finest > 1 ? Pass(from, path) : whole;
        return new(finest, shrinks, density => density < finest
            ? ReadPixels(path, half, (width + 1) / 2, (height + 1) / 2, isOpaque)
            : ReadPixels(path, whole, width, height, isOpaque));
    }

    static void WritePixels(BinaryWriter to, SKBitmap bitmap)
    {
        using var squeezed = new MemoryStream();
        Squeezed.Write(squeezed, bitmap.GetPixelSpan());
        to.Write((int)squeezed.Length);
        to.Write(squeezed.GetBuffer().AsSpan(0, (int)squeezed.Length));
    }

    static (long Start, int Length) Pass(BinaryReader from, string path)
    {
        int length = from.ReadInt32();
        long start = from.BaseStream.Position;
        if (length < 0 || start + length > from.BaseStream.Length)
            throw new InvalidDataException($"{path} is damaged");
        from.BaseStream.Position = start + length;
        return (start, length);
    }

    static SKBitmap ReadPixels(string path, (long Start, int Length) place, int width, int height, bool isOpaque)
    {
        byte[] squeezed = new byte[place.Length];
        using (var file = File.OpenHandle(path))
            RandomAccess.Read(file, squeezed, place.Start);
        SKBitmap bitmap = Print.Blank(width, height, isOpaque);
        Squeezed.Read(new MemoryStream(squeezed), bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>What hides all that lies beneath is drawn faster.</summary>
    static bool IsOpaque(SKBitmap bitmap)
    {
        foreach (uint pixel in MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()))
        {
            if (pixel >> 24 != 255)
                return false;
        }
        return true;
    }
}
