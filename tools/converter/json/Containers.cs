using System.Reflection;

namespace LumiKDX.DataConversion;

/// <summary>The classes that hold a table, such as <c>CardData_xlsx</c>.</summary>
static class Containers
{
    public const string Suffix = "_xlsx";

    /// <summary>Those whose rows are marked <see cref="XlsxAbleAttribute"/>.</summary>
    public static List<Type> In(Assembly assembly) => [.. assembly.GetTypes().Where(type => FindContent(type) is { } record
        && type.Name == record.Name + Suffix && record.IsDefined(typeof(XlsxAbleAttribute)))];

    /// <summary>The class of a container's rows.</summary>
    public static Type DataContentType(Type container) => FindContent(container) ?? throw new ArgumentException($"{container.Name} holds no table");

    /// <summary>For a container that is only known at run time.</summary>
    public static byte[] Pack(Type container, string json) => (byte[]?)UtilReflection.CallGenericDynamically(typeof(Packer<>), nameof(Packer<>.Pack), container, json)
        ?? throw new IOException($"the rows of {container.Name} can't be stored");

    static Type? FindContent(Type? type) =>
        type == null ? null : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(JsonXlsxAbleList<>) ? type.GetGenericArguments()[0] : FindContent(type.BaseType);

    static class Packer<T>
    {
        public static byte[] Pack(string json) => LumiSerializer.JsonStringToByteArray<T>(json);
    }
}
