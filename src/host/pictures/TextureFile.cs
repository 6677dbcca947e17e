using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>Textures as they lie at the end of a picture's file, each behind its size and length.</summary>
static class TextureFile
{
    const int Largest = 16384;

    public static void Write(BinaryWriter to, SKBitmap bitmap, float density, bool shrinks)
    {
        to.Write(bitmap.Width);
        to.Write(bitmap.Height);
        to.Write(density);
        to.Write(shrinks);
        to.Write(IsOpaque(bitmap));
        using var squeezed = new MemoryStream();
        Squeezed.Write(squeezed, bitmap.GetPixelSpan());
        to.Write((int)squeezed.Length);
        to.Write(squeezed.GetBuffer().AsSpan(0, (int)squeezed.Length));
    }

    /// <summary>Reads where a texture lies and passes over it; its pixels are read when they are wanted.</summary>
    public static Texture Read(BinaryReader from, string path)
    {
        int width = from.ReadInt32(), height = from.ReadInt32();
        float finest = from.ReadSingle();
        bool shrinks = from.ReadBoolean(), isOpaque = from.ReadBoolean();
        int length = from.ReadInt32();
        long start = from.BaseStream.Position;
        if (width is < 1 or > Largest || height is < 1 or > Largest || length < 0 || start + length > from.BaseStream.Length || finest is not (1 or 2))
            throw new InvalidDataException($"{path} is damaged");
        from.BaseStream.Position = start + length;
        return new(finest, shrinks, density =>
        {
            byte[] squeezed = new byte[length];
            using (var file = File.OpenHandle(path))
                RandomAccess.Read(file, squeezed, start);
            SKBitmap bitmap = Print.Blank(width, height, isOpaque);
            Squeezed.Read(new MemoryStream(squeezed), bitmap.GetPixelSpan());
            if (density >= finest)
                return bitmap;
            using (bitmap)
                return Halved(bitmap);
        });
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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static SKBitmap Halved(SKBitmap bitmap)
    {
        SKBitmap half = Print.Blank((bitmap.Width + 1) / 2, (bitmap.Height + 1) / 2, bitmap.AlphaType == SKAlphaType.Opaque);
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(half.GetPixelSpan());
        for (int y = 0; y < half.Height; y++)
        {
            ReadOnlySpan<uint> above = from.Slice(2 * y * bitmap.Width, bitmap.Width);
            ReadOnlySpan<uint> below = 2 * y + 1 < bitmap.Height ? from.Slice((2 * y + 1) * bitmap.Width, bitmap.Width) : above;
            Span<uint> row = to.Slice(y * half.Width, half.Width);
            for (int x = 0; x < row.Length; x++)
            {
                int left = 2 * x, right = Math.Min(left + 1, bitmap.Width - 1);
                row[x] = Mean(above[left], above[right], below[left], below[right]);
            }
        }
        return half;
    }

    /// <summary>The mean of four pixels, two channels at a time.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Two = 0x00ff00ff, Half = 0x00020002;
        uint even = ((a & Two) + (b & Two) + (c & Two) + (d & Two) + Half) >> 2 & Two;
        uint odd = ((a >> 8 & Two) + (b >> 8 & Two) + (c >> 8 & Two) + (d >> 8 & Two) + Half) >> 2 & Two;
        return even | odd << 8;
    }
}
