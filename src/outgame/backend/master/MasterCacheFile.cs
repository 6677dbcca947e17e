/*
 * Turns the master tables into the bytes that MasterData encrypts, and back, keeping their order.
 * Write lays the records out by hand: header, library, the class, its map, the comparer and the
 * array of pairs, then the tables' bytes. Records point at one another by numeric id, so an id
 * must change wherever it is used. Read leaves the parsing to NrbfDecoder and finds the pairs by
 * member name, so both methods must agree on the names.
 */
using System.Formats.Nrbf;

namespace TekaFirebaseApi;

/// <summary>
/// The inside of the master data's file: one record, with one map from name to bytes, in the binary format MS-NRBF.
/// The type names in it are only compared: nothing is ever made from them.
/// </summary>
static class MasterCacheFile
{
    /// <summary>
    /// Read compares this full name, which holds no assembly; the library that Write names is not
    /// checked.
    /// </summary>
    const string cacheType = "TekaFirebaseApi.MasterData+Cache";
    const string core = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
    const string keyAndValue = $"[[System.String, {core}],[System.Byte[], {core}]]";
    const string mapType = $"System.Collections.Generic.Dictionary`2{keyAndValue}", pairType = $"System.Collections.Generic.KeyValuePair`2{keyAndValue}";
    const string comparerType = $"System.Collections.Generic.GenericEqualityComparer`1[[System.String, {core}]]";

    /// <summary>The first byte of each record.</summary>
    enum Record : byte { Header = 0, LikeClass = 1, SystemClass = 4, Class = 5, Text = 6, Array = 7, Reference = 9, End = 11, Library = 12, Primitives = 15 }

    enum Member : byte { Primitive = 0, Text = 1, SystemClass = 3, Primitives = 7 }

    enum Primitive : byte { Byte = 2, Int32 = 8 }

    /// <summary>Throws, in one of many ways, at anything but this record.</summary>
    public static OrderedDictionary<string, byte[]> Read(byte[] file)
    {
        ClassRecord cache = NrbfDecoder.DecodeClassRecord(new MemoryStream(file));
        if (cache.TypeName.FullName != cacheType || cache.GetClassRecord("json")?.GetArrayRecord("KeyValuePairs") is not SZArrayRecord<SerializationRecord> pairs)
            throw new InvalidDataException("it holds no master data");
        var json = new OrderedDictionary<string, byte[]>();
        // A name that comes twice keeps its first place but takes the later bytes. A null pair
        // makes GetArray throw.
        foreach (ClassRecord pair in pairs.GetArray(allowNulls: false).Cast<ClassRecord>())
            json[pair.GetString("key")!] = ((SZArrayRecord<byte>)pair.GetArrayRecord("value")!).GetArray();
        return json;
    }

    public static byte[] Write(OrderedDictionary<string, byte[]> json)
    {
        const int cache = 1, library = 2, map = 3, comparer = 4, pairs = 5, firstPair = 6;
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        Put(Record.Header, cache, -1, 1, 0);
        Put(Record.Library, library, typeof(MasterData).Assembly.FullName!);
        Put(Record.Class, cache, cacheType, 1, "json", Member.SystemClass, mapType, library, Record.Reference, map);
        Put(Record.SystemClass, map, mapType, 4, "Version", "Comparer", "HashSize", "KeyValuePairs");
        // The kinds of all four members come first, then the detail that each needs, in the same
        // order.
        Put(Member.Primitive, Member.SystemClass, Member.Primitive, Member.SystemClass, Primitive.Int32, comparerType, Primitive.Int32, $"{pairType}[]");
        Put(json.Count, Record.Reference, comparer, json.Count, Record.Reference, pairs);
        Put(Record.SystemClass, comparer, comparerType, 0);
        Put(Record.Array, pairs, (byte)0, 1, json.Count, Member.SystemClass, pairType);

        // Each pair takes three ids: its own, its name's and its bytes'.
        for (int i = 0, id = firstPair; i < json.Count; i++, id += 3)
        {
            // The first pair spells out its members, and later ones borrow them through its id.
            // Two tables take the ids 6, 7, 8 and 9, 10, 11.
            if (i == 0)
                Put(Record.SystemClass, id, pairType, 2, "key", "value", Member.Text, Member.Primitives, Primitive.Byte);
            else
                Put(Record.LikeClass, id, firstPair);
            Put(Record.Text, id + 1, json.GetAt(i).Key, Record.Reference, id + 2);
        }
        // The bytes wait until all pairs are out, since a record in between would be read as the
        // array's next element.
        for (int i = 0, id = firstPair; i < json.Count; i++, id += 3)
            Put(Record.Primitives, id + 2, json.GetAt(i).Value.Length, Primitive.Byte, json.GetAt(i).Value);
        Put(Record.End);
        return file.ToArray();

        // The runtime type sets the width: an int takes four bytes, an enum or a byte one, hence
        // the cast in (byte)0. Text gets a length prefix; a byte array gets none, so its length is
        // put before it.
        void Put(params ReadOnlySpan<object> values)
        {
            foreach (object value in values)
            {
                switch (value)
                {
                    case int number: writer.Write(number); break;
                    case string text: writer.Write(text); break;
                    case byte[] bytes: writer.Write(bytes); break;
                    default: writer.Write(Convert.ToByte(value)); break;
                }
            }
        }
    }
}
