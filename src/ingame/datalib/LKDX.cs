using LumiKDX.Serializer;

namespace LumiKDX;

public static class LKDX
{
    /// <summary>Reads the bytes of a table asset, such as <c>FromKDX&lt;CardData_xlsx&gt;</c>.</summary>
    /// <exception cref="InvalidDataException">The bytes are damaged.</exception>
    public static T? FromKDX<T>(byte[] bytes) => LumiSerializer.DeserializeFromByteArray<T>(bytes);
}
