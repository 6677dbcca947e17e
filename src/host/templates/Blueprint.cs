using System.Text;

namespace Host;

/// <summary>
/// A template or a data file, settled: no names are left to look up but those of types and members. The content builder writes it and the game reads it.
/// </summary>
/// <param name="Parts">Everything to make, in the order of the tree; the first one is the whole.</param>
/// <param name="Links">Who gets whom, once all parts are there.</param>
sealed record Blueprint(IReadOnlyList<BlueprintPart> Parts, IReadOnlyList<BlueprintLink> Links)
{
    const byte Version = 1;

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        var names = new Names(writer);
        writer.Write(Version);
        writer.Write7BitEncodedInt(Parts.Count);
        foreach (BlueprintPart part in Parts)
        {
            names.Write(part.Type == null ? "" : $"{part.Type.FullName}, {part.Type.Assembly.GetName().Name}");
            names.Write(part.Name);
            writer.Write7BitEncodedInt(part.Owner + 1);
            writer.Write(part.IsOn);
            writer.Write7BitEncodedInt(part.Values.Count);
            foreach (BlueprintValue value in part.Values)
            {
                names.Write(value.Member);
                writer.Write7BitEncodedInt(value.Texts.Length);
                foreach (string text in value.Texts)
                    names.Write(text);
            }
        }
        writer.Write7BitEncodedInt(Links.Count);
        foreach (BlueprintLink link in Links)
        {
            writer.Write7BitEncodedInt(link.Part);
            names.Write(link.Member);
            writer.Write7BitEncodedInt(link.To.Length);
            for (int i = 0; i < link.To.Length; i++)
            {
                writer.Write7BitEncodedInt(link.To[i]);
                names.Write(link.Keys.Length > 0 ? link.Keys[i] : "");
            }
        }
    }

    public static Blueprint Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        if (reader.ReadByte() != Version)
            throw new InvalidDataException("made by another version of the content builder");
        var names = new List<string>();
        var parts = new BlueprintPart[reader.Read7BitEncodedInt()];
        for (int i = 0; i < parts.Length; i++)
        {
            string type = Name();
            parts[i] = new(type == "" ? null : Type.GetType(type, throwOnError: true), Name(), reader.Read7BitEncodedInt() - 1, reader.ReadBoolean(), Values());
        }
        var links = new BlueprintLink[reader.Read7BitEncodedInt()];
        for (int i = 0; i < links.Length; i++)
        {
            int part = reader.Read7BitEncodedInt();
            string member = Name();
            var (to, keys) = (new int[reader.Read7BitEncodedInt()], new List<string>());
            for (int k = 0; k < to.Length; k++)
            {
                to[k] = reader.Read7BitEncodedInt();
                if (Name() is { Length: > 0 } key)
                    keys.Add(key);
            }
            links[i] = new(part, member, to, [.. keys]);
        }
        return new(parts, links);

        string Name()
        {
            int index = reader.Read7BitEncodedInt();
            if (index == names.Count)
                names.Add(reader.ReadString());
            return names[index];
        }

        BlueprintValue[] Values()
        {
            var values = new BlueprintValue[reader.Read7BitEncodedInt()];
            for (int i = 0; i < values.Length; i++)
            {
                string member = Name();
                var texts = new string[reader.Read7BitEncodedInt()];
                for (int k = 0; k < texts.Length; k++)
                    texts[k] = Name();
                values[i] = new(member, texts);
            }
            return values;
        }
    }

    /// <summary>Each text is written out where it first occurs, and from then on only its number.</summary>
    sealed class Names(BinaryWriter writer)
    {
        readonly Dictionary<string, int> known = [];

        public void Write(string text)
        {
            if (known.TryGetValue(text, out int index))
            {
                writer.Write7BitEncodedInt(index);
                return;
            }
            writer.Write7BitEncodedInt(known.Count);
            known[text] = known.Count;
            writer.Write(text);
        }
    }
}

/// <summary>One thing to make.</summary>
/// <param name="Type">A component or a record of plain values; none is an object.</param>
/// <param name="Owner">The object that it lies or sits on; -1 for none.</param>
sealed record BlueprintPart(Type? Type, string Name, int Owner, bool IsOn, IReadOnlyList<BlueprintValue> Values);

/// <param name="Texts">One for a plain value; one for each item of a list, which a colon may part from its key.</param>
readonly record struct BlueprintValue(string Member, string[] Texts);

/// <summary>Fills a member with other parts of the same blueprint.</summary>
/// <param name="Keys">Empty unless the member is a map.</param>
readonly record struct BlueprintLink(int Part, string Member, int[] To, string[] Keys);
