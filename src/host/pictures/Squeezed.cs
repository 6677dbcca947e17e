using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Host;

/// <summary>
/// Bitmaps as they lie in the content folder: each pixel as its step from the one before, or as one seen a little earlier, and the whole squeezed.
/// For flat paper with soft shadows this is as small as the best lossless formats and unpacks several times as fast.
/// </summary>
static class Squeezed
{
    // A byte below each of these marks is: a pixel seen before, a small step, a larger step in two bytes, or the length of a run.
    const int Small = 0x40, Large = 0x80, Run = 0xc0, Colour = 0xfe, Pixel = 0xff, LongestRun = Colour - Run;

    public static void Write(Stream to, ReadOnlySpan<byte> bitmap)
    {
        using var zip = new ZLibStream(to, CompressionLevel.Optimal, leaveOpen: true);
        zip.Write(Steps(MemoryMarshal.Cast<byte, uint>(bitmap)));
    }

    // Runs from the first picture on, so it is compiled to the full at once.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Read(Stream from, Span<byte> bitmap)
    {
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap), seen = stackalloc uint[64];
        seen.Clear();
        using var zip = new ZLibStream(from, CompressionMode.Decompress, leaveOpen: true);
        byte[] buffer = new byte[1 << 16];
        int at = 0, end = 0, next = 0;
        uint pixel = 0;
        while (next < pixels.Length)
        {
            // No pixel takes more than five bytes.
            if (end - at < 5)
            {
                buffer.AsSpan(at, end - at).CopyTo(buffer);
                (at, end) = (0, end - at);
                end += zip.ReadAtLeast(buffer.AsSpan(end), Math.Min(5, buffer.Length - end), throwOnEndOfStream: false);
                if (at == end)
                    throw new InvalidDataException("a bitmap ends too early");
            }
            int mark = buffer[at++];
            if (mark >= Run && mark < Colour)
            {
                int length = Math.Min(mark - Run + 1, pixels.Length - next);
                pixels.Slice(next, length).Fill(pixel);
                next += length;
                continue;
            }
            if (mark < Small)
            {
                pixels[next++] = pixel = seen[mark];
                continue;
            }
            if (mark < Large)
            {
                pixel = Step(pixel, (mark >> 4 & 3) - 2, (mark >> 2 & 3) - 2, (mark & 3) - 2);
            }
            else if (mark < Run)
            {
                int green = (mark & 63) - 32, others = buffer[at++];
                pixel = Step(pixel, green + (others >> 4) - 8, green, green + (others & 15) - 8);
            }
            else
            {
                pixel = pixel & 0xff000000 | buffer[at] | (uint)buffer[at + 1] << 8 | (uint)buffer[at + 2] << 16;
                at += 3;
                if (mark == Pixel)
                    pixel = pixel & 0xffffff | (uint)buffer[at++] << 24;
            }
            seen[Slot(pixel)] = pixel;
            pixels[next++] = pixel;
        }
    }

    static ReadOnlySpan<byte> Steps(ReadOnlySpan<uint> pixels)
    {
        byte[] steps = new byte[pixels.Length * 5L < int.MaxValue ? pixels.Length * 5 + 1 : throw new ArgumentException("too large a bitmap")];
        Span<uint> seen = stackalloc uint[64];
        seen.Clear();
        int at = 0, run = 0;
        uint before = 0;
        foreach (uint pixel in pixels)
        {
            if (pixel == before)
            {
                if (++run == LongestRun)
                    EndRun();
                continue;
            }
            EndRun();
            int slot = Slot(pixel);
            int red = (sbyte)(pixel - before), green = (sbyte)((pixel >> 8) - (before >> 8)), blue = (sbyte)((pixel >> 16) - (before >> 16));
            if (seen[slot] == pixel)
            {
                steps[at++] = (byte)slot;
            }
            else if (pixel >> 24 != before >> 24)
            {
                steps[at++] = Pixel;
                MemoryMarshal.Write(steps.AsSpan(at), pixel);
                at += 4;
            }
            else if (red is >= -2 and < 2 && green is >= -2 and < 2 && blue is >= -2 and < 2)
            {
                steps[at++] = (byte)(Small | red + 2 << 4 | green + 2 << 2 | blue + 2);
            }
            else if (green is >= -32 and < 32 && red - green is >= -8 and < 8 && blue - green is >= -8 and < 8)
            {
                steps[at++] = (byte)(Large | green + 32);
                steps[at++] = (byte)(red - green + 8 << 4 | blue - green + 8);
            }
            else
            {
                steps[at++] = Colour;
                MemoryMarshal.Write(steps.AsSpan(at), pixel);
                at += 3;
            }
            seen[slot] = before = pixel;
        }
        EndRun();
        return steps.AsSpan(0, at);

        void EndRun()
        {
            if (run > 0)
                steps[at++] = (byte)(Run + run - 1);
            run = 0;
        }
    }

    static uint Step(uint pixel, int red, int green, int blue) =>
        pixel & 0xff000000 | (pixel + (uint)red) & 255 | ((pixel >> 8) + (uint)green & 255) << 8 | ((pixel >> 16) + (uint)blue & 255) << 16;

    static int Slot(uint pixel) => (int)((pixel & 255) * 3 + (pixel >> 8 & 255) * 5 + (pixel >> 16 & 255) * 7 + (pixel >> 24) * 11 & 63);
}
