/*
 * Writes a figure to a binary stream and builds it again from a file. Load reads in the order in
 * which Write writes: frame, joints, conditions, poses, threads, parts and last the page of
 * bitmaps, which TextureFile handles on the same writer or reader. The List helpers put a count
 * before the items. Joints must come before poses, because the number of joints tells how many
 * turns a pose has.
 */
using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>Figures as they lie in the content folder.</summary>
static class FigureFile
{
    /// <param name="page">All bitmaps of its parts.</param>
    public static void Write(Stream stream, Vector2 corner, Vector2 size, Joint[] joints, Figure.Condition[] conditions, Pose[] poses, ThreadEnd[] threads, Figure.Part[] parts, SKBitmap page, float density)
    {
        // Disposing the writer closes the caller's stream as well.
        using var to = new BinaryWriter(stream);
        Write(to, corner);
        Write(to, size);
        // The order must survive: Figure.Arrange needs parents before children, and parts, threads
        // and parents name a joint by its index here.
        List(to, joints, joint =>
        {
            to.Write(joint.Name);
            // A signed number, so that -1 for no parent is kept.
            to.Write((short)joint.Parent);
            Write(to, joint.Pivot);
        });
        // A condition's index is its bit in Shown and Needs: the third one is 1 << 2 = 4. Those
        // masks have 64 bits, and reordering this list alone would make them point at other
        // conditions.
        List(to, conditions, condition =>
        {
            to.Write(condition.Kind);
            to.Write(condition.Which);
        });
        List(to, poses, pose =>
        {
            to.Write(pose.Name);
            to.Write(pose.Shown);
            // No count is stored, so a pose needs exactly one turn for each joint. With three
            // joints Load takes 3 * 12 = 36 bytes, whatever was written.
            foreach (JointTurn turn in pose.Turns)
            {
                to.Write(turn.Angle);
                Write(to, turn.Shift);
            }
        });
        List(to, threads, thread =>
        {
            to.Write((short)thread.Joint);
            Write(to, thread.Place);
        });
        // Figure.Draw paints in this order, so later parts cover earlier ones.
        List(to, parts, part =>
        {
            to.Write((short)part.Joint);
            to.Write(part.Needs);
            List(to, part.Views, view =>
            {
                Write(to, view.Light);
                Write(to, view.Place);
                Write(to, new(view.Source.Left, view.Source.Top));
                Write(to, new(view.Source.Width, view.Source.Height));
            });
        });
        TextureFile.Write(to, page, density, shrinks: false);
    }

    public static Figure Load(AssetFile file)
    {
        using var from = new BinaryReader(File.OpenRead(file.Path));
        Vector2 corner = Point(from), size = Point(from);
        Joint[] joints = List(from, () => new Joint(from.ReadString(), from.ReadInt16(), Point(from)));
        Figure.Condition[] conditions = List(from, () => new Figure.Condition(from.ReadString(), from.ReadString()));
        Pose[] poses = List(from, () =>
        {
            string name = from.ReadString();
            ulong shown = from.ReadUInt64();
            var turns = new JointTurn[joints.Length];
            for (int i = 0; i < turns.Length; i++)
                turns[i] = new(from.ReadSingle(), Point(from));
            return new Pose(name, turns, shown);
        });
        ThreadEnd[] threads = List(from, () => new ThreadEnd(from.ReadInt16(), Point(from)));
        Figure.Part[] parts = List(from, () => new Figure.Part(from.ReadInt16(), from.ReadUInt64(), List(from, () =>
        {
            // Place lies before source in the bytes but after it in PartView, so the points are
            // read into variables first.
            Vector2 light = Point(from), place = Point(from), source = Point(from), extent = Point(from);
            return new Figure.PartView(light, SKRect.Create(source.X, source.Y, extent.X, extent.Y), place);
        })));
        return new(corner, size, joints, conditions, poses, threads, parts, TextureFile.Read(from, file.Path));
    }

    static void List<T>(BinaryWriter to, T[] items, Action<T> write)
    {
        // Two bytes hold the count, which limits a list to 65535 items.
        to.Write((ushort)items.Length);
        foreach (T item in items)
            write(item);
    }

    static T[] List<T>(BinaryReader from, Func<T> read)
    {
        var items = new T[from.ReadUInt16()];
        for (int i = 0; i < items.Length; i++)
            items[i] = read();
        return items;
    }

    static void Write(BinaryWriter to, Vector2 point)
    {
        to.Write(point.X);
        to.Write(point.Y);
    }

    static Vector2 Point(BinaryReader from) => new(from.ReadSingle(), from.ReadSingle());
}
