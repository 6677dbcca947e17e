/*
 * Decides which texts can be C# names, repairs those that can't, and renders the sources that go
 * with a row class. The check and the repair both rest on IsOfName, so they agree on what a name
 * may hold. The two generators insert names exactly as given, so callers have to check or legalize
 * them first.
 */
using LumiKDX.DataConversion;

namespace LumiKDX.CodeGeneration;

/// <summary>What may be a name in code, and the sources around a row class.</summary>
static class UtilCodeGen
{
    public const string Namespace = "LumiKDX.DataConversion";

    /// <summary>
    /// Empty text is refused before its first sign is read: "_1st" passes, while "1st" and ""
    /// don't.
    /// </summary>
    public static bool IsLegalVariableName(string name) => name.Length > 0 && !char.IsAsciiDigit(name[0]) && name.All(IsOfName);

    /// <summary>Cut before the first sign that no name may hold: "1st(best)" is "_1st".</summary>
    public static string LegalizeVariableName(string name) => (name is [var first, ..] && (char.IsAsciiLetter(first) || first == '_') ? "" : "_") + string.Concat(name.TakeWhile(IsOfName));

    /// <summary>
    /// Minus signs go too, so "-12a-3" becomes "a".
    /// </summary>
    public static string NoDigits(string text) => string.Concat(text.Where(sign => !char.IsAsciiDigit(sign) && sign != '-'));

    public static string GenerateXlsxClass(string name) => $"""
        namespace {Namespace};

        public class {name}{Containers.Suffix} : JsonXlsxAbleList<{name}>;

        """;

    /// <summary>The classes first, then their lists.</summary>
    public static string GenerateSerializerExtension(IReadOnlyList<string> records)
    {
        // Spreading reads the old sequence in full before the variable is assigned anew. For the
        // record "A" this gives A, A_xlsx and last List<A>.
        IEnumerable<string> types = [.. records, .. records.Select(name => name + Containers.Suffix)];
        types = [.. types.Select(name => $"global::{Namespace}.{name}"), .. records.Select(name => $"System.Collections.Generic.List<global::{Namespace}.{name}>")];
        // With two dollar signs only doubled braces are filled in; single ones are braces of the
        // generated code.
        return $$"""
            // Written by tools/convert; "tools/convert register" writes it anew.
            namespace LumiKDX.CodeGeneration;

            public static class SerializerGeneratedExtension
            {
            #pragma warning disable CA2255 // a class that can't be stored is to fail at the start, not when its table is first read
                [System.Runtime.CompilerServices.ModuleInitializer]
                public static void Register()
                {
            {{string.Concat(types.Select(type => $"        Serializer.LumiSerializer.Register<{type}>();\n"))}}    }
            #pragma warning restore CA2255
            }

            """;
    }

    static bool IsOfName(char sign) => char.IsAsciiLetterOrDigit(sign) || sign == '_';
}
