/*
 * Turns a sheet into the C# source of a row class. MemberOf makes a Member of each column, with a
 * legal name and a kind guessed from the cells. WriteXlsxAble then lays out three groups of lines:
 * the stored properties with their keys, the typed views from Derived, and from ListGetter a list
 * for each family of columns whose names differ only in digits. Member.Kind steers all three, so a
 * new kind needs a case in Stored, Derived and ListGetter.
 */
using LumiKDX.DataConversion;

namespace LumiKDX.CodeGeneration;

/// <summary>Writes the class for the rows of a sheet, as those in <c>src/ingame/datalib/records</c> are written. The types are a guess from the cells.</summary>
static class RecordClass
{
    /// <exception cref="WorkbookException">A header gives no name.</exception>
    public static string WriteXlsxAble(RawSheet sheet, string workbook)
    {
        // Names that differ only in case fall together, and the first column wins. Keys are
        // counted after that: MaxHP, maxhp and Cost give Maxhp with key 0 and Cost with key 1.
        Member[] members = [.. sheet.Columns.Select(column => MemberOf(sheet, column)).DistinctBy(member => member.Upper)];
        // Cost, Cost1 and Cost2 are a column of its own and a family of two.
        var families = members.Where(member => member.Family != member.Name).GroupBy(member => member.Family).Where(family => family.Count() > 1);
        string[] lines =
        [
            .. members.Select((member, key) => $"[Key({key})] public {Stored(member.Kind)} {member.Upper} {{ get; set; }}"),
            .. members.SelectMany(Derived),
            .. families.SelectMany(family => ListGetter(family.Key, [.. family])),
        ];
        // With two dollar signs, only double braces are holes and single ones are written as they
        // stand. Empty lines get no indent.
        return $$"""
            using LumiKDX.Serializer;
            using LumiKDX.Utilities;

            namespace {{UtilCodeGen.Namespace}};

            [XlsxAble("{{workbook}}")]
            public class {{sheet.ClassName}}
            {
            {{string.Join('\n', lines.Select(line => line.Length == 0 ? "" : "    " + line))}}
            }

            """;
    }

    /// <summary>"bool" if any cell says yes or no; else the widest number among them; else "string".</summary>
    /// <param name="values">As JSON, in which a text is quoted and so never a number.</param>
    public static string FindTypeName(IReadOnlyCollection<string> values) =>
        values.Any(UtilText.IsBool) ? "bool" : values.Any(value => UtilText.IsFloat(value) && !UtilText.IsInt(value)) ? "float" : values.Any(UtilText.IsInt) ? "int" : "string";

    static Member MemberOf(RawSheet sheet, int column)
    {
        // Blank cells that come as null are left out, so they don't sway the type. A column
        // without any values becomes "string".
        string[] values = [.. sheet.Rows.Select(row => sheet[row, column]).OfType<string>().Select(SheetJson.Token)];
        var member = new Member(UtilCodeGen.LegalizeVariableName(sheet.Header[column].Replace(" ", "")), FindTypeName(values), values);
        // C# forbids a member with the name of its class, so such a header is refused here rather
        // than when the written class is compiled.
        if (member.Name == "_" || member.Upper == sheet.ClassName)
            throw sheet.Fault(-1, column, $"'{sheet.Header[column]}' can't name a column: a header begins in latin letters and is not its sheet's name");
        // Tries the sizes 2, 3 and 4 and takes the first that fits all values; 0 means none. The
        // check for length matters, as All is true for no values and would make an empty column a
        // Vector2.
        int size = member.Kind == "string" && values.Length > 0 ? Enumerable.Range(2, 3).FirstOrDefault(size => values.All(value => UtilText.IsVector(value, size))) : 0;
        return size > 0 ? member with { Kind = $"Vector{size}" } : member;
    }

    /// <summary>
    /// Columns of flags and vectors are strings here, so whatever reads them typed has to parse, as
    /// Derived and ListGetter do.
    /// </summary>
    static string Stored(string kind) => kind is "int" or "float" ? kind : "string?";

    /// <summary>Flags and vectors are stored as the texts that were written.</summary>
    static string[] Derived(Member member)
    {
        string name = member.Upper, lower = name.ToLowerInvariant(), cache = lower + "_as_vector";
        if (member.Kind == "bool")
            return ["", $"public bool Is{name} {{ get => UtilText.StringToBool({name}); set => {name} = UtilText.BoolToString(value); }}"];
        if (!member.IsVector)
            return [];
        // The last character of the kind is its size: for Vector3, '3' - '0' takes X, Y and Z of
        // "XYZW". A cache equal to default counts as not yet parsed.
        return
        [
            "",
            $"System.Numerics.{member.Kind} {cache};",
            $"public System.Numerics.{member.Kind} Get{lower}As{member.Kind}",
            "{",
            $"    get => {cache} != default ? {cache} : {cache} = UtilText.StringTo{member.Kind}({name});",
            $"    set => {name} = UtilText.VectorToString({string.Join(", ", "XYZW".Take(member.Kind[^1] - '0').Select(axis => $"value.{axis}"))});",
            "}",
        ];
    }

    static string[] ListGetter(string family, Member[] members)
    {
        bool areVectors = members.All(member => member.IsVector && member.Kind == members[0].Kind);
        // Columns that aren't vectors of one size get a common type from all their values
        // together: an int Cost1 and a float Cost2 make a list of float, into which C# widens the
        // int by itself.
        string kind = areVectors ? members[0].Kind : FindTypeName([.. members.SelectMany(member => member.Values)]);
        // A flag's column may be stored as a number, hence the interpolation to text before
        // parsing. A blank column among numbers is stored as a string and has to be parsed.
        string Element(Member member) => (kind, Stored(member.Kind)) switch
        {
            ("bool", _) => $"UtilText.StringToBool($\"{{{member.Upper}}}\")",
            ("int", "string?") => $"UtilText.StringToInt({member.Upper})",
            ("float", "string?") => $"UtilText.StringToFloat({member.Upper})",
            _ => areVectors ? $"UtilText.StringTo{kind}({member.Upper})" : member.Upper,
        };
        string type = areVectors ? $"System.Numerics.{kind}" : kind == "string" ? "string?" : kind;
        // The family keeps its case after the first letter, unlike Upper: maxHP1 and maxHP2 give
        // GetMaxHPList.
        return ["", $"public List<{type}> Get{char.ToUpperInvariant(family[0])}{family[1..]}List => field ??= [{string.Join(", ", members.Select(Element))}];"];
    }

    sealed record Member(string Name, string Kind, string[] Values)
    {
        /// <summary>"Maxhp" for "MaxHP".</summary>
        public string Upper => char.ToUpperInvariant(Name[0]) + Name[1..].ToLowerInvariant();
        public string Family => UtilCodeGen.NoDigits(Name);
        public bool IsVector => Kind.StartsWith("Vector", StringComparison.Ordinal);
    }
}
