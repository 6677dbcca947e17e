/*
 * Writes a drawing as a sprite that is already painted, and reads it back. The fields carry no
 * names or tags, so Write and Load have to keep the same order and types. The leading string
 * decides whether a sprite follows or the name of another one, as WriteSame leaves it. Measures
 * are stored in pixels of the logical screen, seen from the frame's upper left corner.
 */
using SkiaSharp;

namespace Host;

/// <summary>Sprites as they lie in the content folder.</summary>
static class SpriteFile
{
    public static void Write(Stream stream, Drawing drawing, IReadOnlyList<Slot> slots, float density, bool inAnySize)
    {
        SKRect frame = drawing.Frame, window = frame;
        // Shadows may reach beyond the frame by this room; the rest is cut off. The frame itself
        // is a copy and keeps its size.
        window.Inflate(drawing.Room, drawing.Room);
        Print? print = Print.Of(drawing.Pieces, drawing.Px, density, window);
        // Closes the caller's stream too when it is disposed.
        using var to = new BinaryWriter(stream);
        to.Write("");
        to.Write(frame.Width * drawing.Px);
        to.Write(frame.Height * drawing.Px);
        // The drawing's 0 0 seen from the corner: a frame that begins at -50 with Px 2 gives 100.
        to.Write(-frame.Left * drawing.Px);
        to.Write(-frame.Top * drawing.Px);
        // One byte holds the count, so 255 slots are the most.
        to.Write((byte)slots.Count);
        foreach (Slot slot in slots)
            slot.Write(to);
        // A length above 0 is what later makes the sprite come in any size.
        byte[] bytes = inAnySize ? DrawingFile.Write(drawing) : [];
        to.Write(bytes.Length);
        to.Write(bytes);
        to.Write(print != null);
        if (print == null)
            return;
        // The print's place is counted from the drawing's 0 0, so the frame's corner is taken off:
        // -104 with a corner at -100 gives -4, a shadow that sticks out by 4.
        to.Write(print.Place.X - frame.Left * drawing.Px);
        to.Write(print.Place.Y - frame.Top * drawing.Px);
        to.Write(print.Bitmap.Width / density);
        to.Write(print.Bitmap.Height / density);
        // Sprite.Draw uses the same numbers for pixels of the bitmap and of the logical screen,
        // which does not hold for finer bitmaps; those are drawn whole.
        SKRectI[] cover = density > 1 ? [] : Cover.Of(print.Bitmap);
        to.Write((ushort)cover.Length);
        foreach (SKRectI one in cover)
        {
            foreach (int value in (int[])[one.Left, one.Top, one.Right, one.Bottom])
                to.Write((ushort)value);
        }
        TextureFile.Write(to, print.Bitmap, density, shrinks: density > 1);
        print.Bitmap.Dispose();
    }

    /// <summary>Another name for a sprite of the same bundle.</summary>
    public static void WriteSame(Stream stream, string asset)
    {
        using var to = new BinaryWriter(stream);
        to.Write(asset);
    }

    public static Sprite Load(AssetFile file)
    {
        using var from = new BinaryReader(File.OpenRead(file.Path));
        string name = Path.GetFileNameWithoutExtension(file.Name), same = from.ReadString();
        if (same != "")
            return Assets.Load<Sprite>(file.Name[..file.Name.IndexOf('/')], same) ?? throw new InvalidDataException($"{file.Name} stands for {same}, which is missing");
        var size = new SKSize(from.ReadSingle(), from.ReadSingle());
        var origin = new SKPoint(from.ReadSingle(), from.ReadSingle());
        var slots = new Slot[from.ReadByte()];
        for (int i = 0; i < slots.Length; i++)
            slots[i] = Slot.Read(from);
        byte[] drawing = from.ReadBytes(from.ReadInt32());
        // Nothing can be seen of it, but its size, slots and drawing still count.
        if (!from.ReadBoolean())
            return new(size, origin, slots, null, default, [], drawing) { Name = name };
        SKRect bitmap = SKRect.Create(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
        var cover = new SKRect[from.ReadUInt16()];
        for (int i = 0; i < cover.Length; i++)
            cover[i] = new(from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16());
        return new(size, origin, slots, TextureFile.Read(from, file.Path), bitmap, cover, drawing) { Name = name };
    }
}
