/*
 * Turns a Drawing into a flat run of bytes and back. Write and Read walk the same tree, from a
 * header through pieces and shapes down to paths, with a reading method for each writing one. The
 * bytes hold no field names and no version, so both sides must agree on order and width: a change
 * to one needs the same change in the other, and bytes written earlier no longer fit. Missing
 * values are stored as marks that the reader turns back into null.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>Drawings as bytes, for the pieces that the game paints itself.</summary>
static class DrawingFile
{
    public static byte[] Write(Drawing drawing)
    {
        using var bytes = new MemoryStream();
        using var to = new BinaryWriter(bytes);
        to.Write(drawing.Px);
        // With Px in front, six floats of four bytes open the data. ReadRoom relies on Px being
        // the first and Room the sixth: Px 2 and Room 8 give 16 pixels.
        foreach (float value in (float[])[drawing.Frame.Left, drawing.Frame.Top, drawing.Frame.Width, drawing.Frame.Height, drawing.Room])
            to.Write(value);
        Write(to, drawing.Pieces);
        return bytes.ToArray();
    }

    /// <summary>How much is painted all round the frame, in pixels of the logical screen. It stands in front, so the rest need not be read.</summary>
    public static float ReadRoom(ReadOnlySpan<byte> bytes) => MemoryMarshal.Read<float>(bytes) * MemoryMarshal.Read<float>(bytes[(5 * sizeof(float))..]);

    public static Drawing Read(byte[] bytes)
    {
        using var from = new BinaryReader(new MemoryStream(bytes));
        // Arguments are evaluated from left to right, so their order here is the order of the
        // bytes. The same goes for the other calls that read inside their arguments.
        return new(from.ReadSingle(), SKRect.Create(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle()), from.ReadSingle(), ReadPieces(from));
    }

    static void Write(BinaryWriter to, IReadOnlyList<Piece> pieces)
    {
        // Two bytes hold the count, so a list has room for 65535 pieces.
        to.Write((ushort)pieces.Count);
        foreach (Piece piece in pieces)
        {
            // This flag tells the reader which layout follows. A framed piece goes on with its
            // window and a list of its own, so frames may nest.
            to.Write(piece is Framed);
            if (piece is Framed framed)
            {
                Write(to, framed.Window);
                Write(to, framed.Pieces);
            }
            else if (piece is Paper paper)
            {
                // No depth is written as five zeros, which ReadPieces turns back into null. A
                // depth made only of zeros therefore also comes back as null.
                Depth depth = paper.Depth ?? default;
                foreach (float value in (float[])[depth.Right, depth.Down, depth.Blur, depth.Opacity, depth.Edge])
                    to.Write(value);
                to.Write(paper.Whole);
                to.Write((ushort)paper.Shapes.Count);
                foreach (Shape shape in paper.Shapes)
                    Write(to, shape);
            }
        }
    }

    static IReadOnlyList<Piece> ReadPieces(BinaryReader from)
    {
        var pieces = new Piece[from.ReadUInt16()];
        for (int i = 0; i < pieces.Length; i++)
        {
            if (from.ReadBoolean())
            {
                pieces[i] = new Framed(ReadPath(from), ReadPieces(from));
                continue;
            }
            var depth = new Depth(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
            bool whole = from.ReadBoolean();
            var shapes = new Shape[from.ReadUInt16()];
            for (int k = 0; k < shapes.Length; k++)
                shapes[k] = ReadShape(from);
            pieces[i] = new Paper(depth == default ? null : depth, whole, shapes);
        }
        return pieces;
    }

    static void Write(BinaryWriter to, Shape shape)
    {
        Write(to, shape.Outline);
        SKMatrix m = shape.Place;
        // The matrix's bottom row is left out and ReadShape sets it to 0 0 1, so a place can't
        // carry perspective. NaN as the anchor's x marks a shape without an anchor, since 0 is a
        // real coordinate.
        foreach (float value in (float[])[m.ScaleX, m.SkewX, m.TransX, m.SkewY, m.ScaleY, m.TransY, shape.Stroke, shape.Opacity, shape.Anchor?.X ?? float.NaN, shape.Anchor?.Y ?? 0])
            to.Write(value);
        to.Write(shape.Upright);
        // SKColor.Empty stands for no edge, so an edge of exactly that colour reads back as null.
        to.Write((uint)(shape.Edge ?? SKColor.Empty));
        // The blend is stored as its number in the enum: reordering the names would change what
        // stored drawings mean.
        to.Write((byte)shape.Ink.Blend);
        // One byte holds the count, here and for the dashes: 255 at most.
        to.Write((byte)shape.Ink.Colours.Length);
        foreach (SKColor colour in shape.Ink.Colours)
            to.Write((uint)colour);
        to.Write((byte)shape.Dashes.Length);
        foreach (float dash in shape.Dashes)
            to.Write(dash);
    }

    static Shape ReadShape(BinaryReader from)
    {
        SKPath outline = ReadPath(from);
        var place = new SKMatrix(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), 0, 0, 1);
        float stroke = from.ReadSingle(), opacity = from.ReadSingle();
        var anchor = new SKPoint(from.ReadSingle(), from.ReadSingle());
        bool upright = from.ReadBoolean();
        var edge = new SKColor(from.ReadUInt32());
        var blend = (Blend)from.ReadByte();
        var colours = new SKColor[from.ReadByte()];
        for (int i = 0; i < colours.Length; i++)
            colours[i] = new(from.ReadUInt32());
        float[] dashes = new float[from.ReadByte()];
        for (int i = 0; i < dashes.Length; i++)
            dashes[i] = from.ReadSingle();
        return new(outline, place, new(blend, colours))
        {
            Edge = edge == SKColor.Empty ? null : edge,
            Stroke = stroke,
            Dashes = dashes,
            Opacity = opacity,
            Anchor = float.IsNaN(anchor.X) ? null : anchor,
            Upright = upright,
        };
    }

    static void Write(BinaryWriter to, SKPath path)
    {
        // SVG path data says nothing of the fill rule, so even-odd gets a flag of its own.
        to.Write(path.FillType == SKPathFillType.EvenOdd);
        to.Write(path.ToSvgPathData());
    }

    static SKPath ReadPath(BinaryReader from)
    {
        bool evenOdd = from.ReadBoolean();
        // Text that can't be parsed gives an empty path, so the shape or frame is still built.
        SKPath path = SKPath.ParseSvgPathData(from.ReadString()) ?? new SKPath();
        return evenOdd ? new SKPath(path) { FillType = SKPathFillType.EvenOdd } : path;
    }
}
