namespace Custom.Utilities;

/// <summary>Reads the members of an enumeration by name, as tables and saves write them. Numbers are never names.</summary>
static class UtilEnum
{
    public static bool IsDefined<T>(string? value, bool ignoreCase = true) where T : struct, Enum => TryParse<T>(value, out _, ignoreCase);

    /// <summary>The member of that name, or the value 0.</summary>
    public static T QuickParse<T>(string? value, bool ignoreCase = true) where T : struct, Enum => TryParse(value, out T result, ignoreCase) ? result : default;

    public static bool TryParse<T>(string? value, out T result, bool ignoreCase = true) where T : struct, Enum
    {
        if (value != null && (ignoreCase ? Members<T>.AnyCase : Members<T>.ExactCase).TryGetValue(value.Trim(), out result))
            return true;
        result = default;
        return false;
    }

    /// <summary>The one name under which a value is saved and shown: where it has several, the first that the enumeration gives it.</summary>
    public static string NameOf<T>(T value) where T : struct, Enum => Members<T>.Names.GetValueOrDefault(value) ?? value.ToString();

    static class Members<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, T> ExactCase = [], AnyCase = new(StringComparer.OrdinalIgnoreCase);
        public static readonly Dictionary<T, string> Names = [];

        static Members()
        {
            foreach (var member in typeof(T).GetFields(System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.Static).OrderBy(field => field.MetadataToken))
            {
                var value = (T)member.GetValue(null)!;
                ExactCase.TryAdd(member.Name, value);
                AnyCase.TryAdd(member.Name, value);
                Names.TryAdd(value, member.Name);
            }
        }
    }
}
