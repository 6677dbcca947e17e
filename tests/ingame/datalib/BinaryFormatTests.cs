/*
 * Holds LumiSerializer and LKDX to an exact byte layout and to refusing damaged input. Values are
 * written, compared with spelled-out hex, read back and written again. Classes with different keys
 * read each other's bytes, as happens between versions. The remaining tests feed in broken sizes,
 * offsets, counts and nesting, and expect an InvalidDataException without large allocations or
 * endless recursion.
 */
using LumiKDX;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Tests.DataLibrary;

/// <summary>The bytes of the tables and of saved runs. Files outlive versions of the game, so these hold to the byte.</summary>
public class BinaryFormatTests
{
    /// <summary>
    /// Little-endian numbers: the size of 34 bytes, the highest key 2, then an offset for each key
    /// from 0 to 2. The header takes 8 + 3 * 4 = 20 bytes, so the text starts at 20 (14), the
    /// numbers at 26 (1A) and 30 (1E). Offsets count from the start of the object.
    /// </summary>
    const string Floor = "22000000 02000000 14000000 1A000000 1E000000 02000000 6162 03000000 05000000";

    [Fact]
    public void Values_are_written_as_the_files_have_them()
    {
        var floor = new GroundFloorData { Groundfloorid = "ab", Minrooms = 3, Maxrooms = 5 };
        AssertBytes(Floor, floor);
        // Key 0 is not used and has the offset 0. The list starts at 16 with its count, and 16 + 4
        // + 34 gives the size of 54 (36).
        AssertBytes($"36000000 01000000 00000000 10000000 01000000 {Floor}", new GroundFloorData_xlsx { Records = [floor] });
        AssertBytes("14000000 01000000 00000000 10000000 00000000", new GroundFloorData_xlsx { Records = [] });
        // A null list is written as -1, which keeps it apart from the empty one above.
        AssertBytes("14000000 01000000 00000000 10000000 FFFFFFFF", new GroundFloorData_xlsx());
        AssertBytes("FFFFFFFF", (GroundFloorData?)null);
        AssertBytes("FFFFFFFF", (string?)null);
        AssertBytes("00000000", "");
        // The length counts UTF-8 bytes, not characters: two characters take six.
        AssertBytes("06000000 E7B499E381AE", "紙の");
        AssertBytes("02000000 0000C03F 000080BF", new[] { 1.5f, -1f });
        AssertBytes("01000000 01000000 61 01000000 FFFFFFFF", new Dictionary<string, List<string?>> { ["a"] = [null] });
        AssertBytes("02000000 01000000 07000000 09000000 FFFFFFFF", new List<Place[]?> { new Place[] { new(7, 9) }, null });
        // A missing int still takes its four bytes behind the flag, while a missing Place below is
        // the flag alone.
        AssertBytes("03000000 01 05000000 00 00000000 01 FFFFFFFF", new List<int?> { 5, null, -1 });
        AssertBytes("02000000 00 01 02000000 03000000", new List<Place?> { null, new(2, 3) });
        AssertBytes("02000000", Weekday.Second);
    }

    [Fact]
    public void A_class_stores_what_it_inherits_beside_its_own()
    {
        byte[] bytes = LumiSerializer.SerializeToByteArray(new Dear { Name = "鴉", Price = 4 });
        // Size and highest key, 1001 offsets for the keys 0 to 1000, the text with its length and
        // three bytes, and the price. Gaps between keys cost four bytes each.
        Assert.Equal(8 + 4 * 1001 + (4 + 3) + 4, bytes.Length);
        Assert.Equal(1000, BitConverter.ToInt32(bytes, 4));
        Dear read = LumiSerializer.DeserializeFromByteArray<Dear>(bytes)!;
        Assert.Equal(("鴉", 4), (read.Name, read.Price));
    }

    [Fact]
    public void Older_and_newer_classes_read_what_they_know()
    {
        // Two items show that the reader gets from one object to the next by its size, even past a
        // key it does not know. A key missing from the bytes leaves the default, here a price of
        // 0.
        byte[] newer = LumiSerializer.SerializeToByteArray(new List<Dear> { new() { Name = "a", Price = 1 }, new() { Name = "b", Price = 2 } });
        Assert.Equal(["a", "b"], LumiSerializer.DeserializeFromByteArray<List<Plain>>(newer)!.Select(plain => plain.Name));
        byte[] older = LumiSerializer.SerializeToByteArray(new List<Plain> { new() { Name = "a" }, new() { Name = "b" } });
        Assert.Equal([("a", 0), ("b", 0)], LumiSerializer.DeserializeFromByteArray<List<Dear>>(older)!.Select(dear => (dear.Name, dear.Price)));
    }

    /// <summary>
    /// All but the first three rows are the floor from above with one number changed. An offset of
    /// 32 (20), for instance, leaves two of the 34 bytes for a number that needs four.
    /// </summary>
    [Theory]
    [InlineData("", "nothing at all")]
    [InlineData("FEFFFFFF", "a size below null's")]
    [InlineData("07000000 00000000", "an object smaller than its header")]
    [InlineData("23000000 02000000 14000000 1A000000 1E000000 02000000 6162 03000000 05000000", "an object larger than the input")]
    [InlineData("22000000 07000000 14000000 1A000000 1E000000 02000000 6162 03000000 05000000", "more members than fit")]
    [InlineData("22000000 02000000 04000000 1A000000 1E000000 02000000 6162 03000000 05000000", "a member inside the header")]
    [InlineData("22000000 02000000 14000000 22000000 1E000000 02000000 6162 03000000 05000000", "a member behind the object")]
    [InlineData("22000000 02000000 14000000 1A000000 1E000000 0F000000 6162 03000000 05000000", "a text longer than the object")]
    [InlineData("22000000 02000000 14000000 1A000000 20000000 02000000 6162 03000000 05000000", "a number cut in two")]
    [InlineData("22000000 02000000 14000000 1A000000 1E000000 FEFFFFFF 6162 03000000 05000000", "a text of negative length")]
    public void Damaged_bytes_are_refused(string bytes, string why)
    {
        Assert.True(Record.Exception(() => LKDX.FromKDX<GroundFloorData>(Bytes(bytes))) is InvalidDataException, why);
        // Inside a list the same damage has to be noticed too, where the object is no longer the
        // whole input.
        byte[] inAList = [.. Bytes("01000000"), .. Bytes(bytes)];
        Assert.True(Record.Exception(() => LKDX.FromKDX<List<GroundFloorData>>(inAList)) is InvalidDataException, why);
    }

    [Fact]
    public void A_count_reserves_no_more_than_the_bytes_can_hold()
    {
        // Counted for this thread only, so tests running beside it do not disturb the sum.
        long before = GC.GetAllocatedBytesForCurrentThread();
        foreach (string count in new[] { "FFFFFF7F", "01000004", "00000004", "FEFFFFFF" })
        {
            // The counts go up to 2,147,483,647 and down to -2, with four bytes behind them.
            // Reserving space by the count alone would break the limit below.
            Assert.Throws<InvalidDataException>(() => LKDX.FromKDX<List<string>>(Bytes(count + "FFFFFFFF")));
            Assert.Throws<InvalidDataException>(() => LKDX.FromKDX<Dictionary<string, int>>(Bytes(count + "FFFFFFFF")));
            Assert.Throws<InvalidDataException>(() => LKDX.FromKDX<int[]>(Bytes(count + "FFFFFFFF")));
        }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void Objects_nest_only_so_deep()
    {
        Assert.Equal(100, Depth(LumiSerializer.DeserializeFromByteArray<Doll>(LumiSerializer.SerializeToByteArray(Nest(100)))));
        Assert.Throws<InvalidOperationException>(() => LumiSerializer.SerializeToByteArray(Nest(101)));
        // A doll inside itself has no end, so only the depth limit stops the writer.
        var endless = new Doll();
        endless.Inner = endless;
        Assert.Throws<InvalidOperationException>(() => LumiSerializer.SerializeToByteArray(endless));

        // 100,000 dolls in each other, as only a forger would make them
        const int dolls = 100_000, header = 12;
        var forged = new byte[dolls * header + 4];
        for (int i = 0; i < dolls; i++)
        {
            // Each doll claims all the bytes that are left: 1,200,004 for the first, 12 fewer for
            // the next. Its offset of 12 points right behind its own header, where the next doll
            // begins. The highest key stays 0.
            BitConverter.TryWriteBytes(forged.AsSpan(i * header), forged.Length - i * header);
            BitConverter.TryWriteBytes(forged.AsSpan(i * header + 8), header);
        }
        Assert.Throws<InvalidDataException>(() => LKDX.FromKDX<Doll>(forged));

        static Doll Nest(int depth) => new() { Inner = depth > 1 ? Nest(depth - 1) : null };
        static int Depth(Doll? doll) => doll == null ? 0 : 1 + Depth(doll.Inner);
    }

    [Fact]
    public void What_has_no_keys_cannot_be_stored()
    {
        Assert.Throws<InvalidOperationException>(() => LumiSerializer.SerializeToByteArray(new object()));
        // The list is empty, so the refusal comes from the type and not from an item.
        Assert.Throws<InvalidOperationException>(() => LumiSerializer.DeserializeFromByteArray<List<DateTime>>(Bytes("00000000")));
        Assert.Throws<ArgumentNullException>(() => LKDX.FromKDX<CardData_xlsx>(null!));
    }

    [Fact]
    public void Made_up_bytes_do_no_harm()
    {
        FormatFuzzer.Report report = FormatFuzzer.Run(TimeSpan.FromSeconds(1), seed: 1);
        Assert.Null(report.Fault);
        // Both counts must pass 100; otherwise the run would show only that everything is refused,
        // or that nothing is.
        Assert.True(report is { Read: > 100, Refused: > 100 }, report.ToString());
    }

    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    static void AssertBytes<T>(string hex, T value)
    {
        byte[] bytes = LumiSerializer.SerializeToByteArray(value);
        Assert.Equal(Convert.ToHexString(Bytes(hex)), Convert.ToHexString(bytes));
        // Compares bytes instead of values, so T needs no equality of its own.
        Assert.Equal(bytes, LumiSerializer.SerializeToByteArray(LumiSerializer.DeserializeFromByteArray<T>(bytes)));
    }

    /// <summary>
    /// The gap makes the number differ from the position, so the bytes show which of them is
    /// stored.
    /// </summary>
    enum Weekday { First, Second = 2 }

    /// <summary>
    /// Without "property:" the keys would be attached to the constructor parameters. As a struct it
    /// is written without size or offsets, just its values.
    /// </summary>
    readonly record struct Place([property: Key(0)] int Column, [property: Key(1)] int Row);

    class Plain
    {
        [Key(10)] public string? Name { get; set; }
    }

    class Dear : Plain
    {
        [Key(1000)] public int Price { get; set; }
    }

    class Doll
    {
        [Key(0)] public Doll? Inner { get; set; }
    }
}
