using System.IO.Compression;
using System.Text;
using TekaFirebaseWrapper;

namespace TekaFirebaseApi;

/// <summary>How a master table travels: its JSON in UTF-8, deflated, as Base64.</summary>
public static class MasterPayload
{
    public static string Pack(string json)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal))
            deflate.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>The digest is taken of the Base64 text, not of the bytes that it stands for.</summary>
    public static string Digest(string payload) => HashUtility.GenerateSHA256Hash(payload, Encoding.UTF8);

    public static string Inflate(byte[] deflated)
    {
        var json = new MemoryStream();
        using (var inflate = new DeflateStream(new MemoryStream(deflated), CompressionMode.Decompress))
            inflate.CopyTo(json);
        return Encoding.UTF8.GetString(json.GetBuffer(), 0, (int)json.Length);
    }
}
