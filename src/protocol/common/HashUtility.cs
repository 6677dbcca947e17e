using System.Security.Cryptography;
using System.Text;

namespace TekaFirebaseWrapper;

public static class HashUtility
{
    /// <summary>The same for every player of one deployment; another one sets TEKA_TAKEOVER_KEY to 64 bytes in hexadecimal.</summary>
    public static byte[] TakeoverPasswordKey => Environment.GetEnvironmentVariable("TEKA_TAKEOVER_KEY") is { Length: > 0 } given
        ? Convert.FromHexString(given) : "the paper lantern is carried from one stage to the next one, lit"u8.ToArray();

    public static string GeneratePasswordHash(string text, byte[] key, Encoding encoding) =>
        Convert.ToHexStringLower(HMACMD5.HashData(key, encoding.GetBytes(text)));

    public static string GenerateSHA256Hash(string text, Encoding encoding) => Convert.ToHexStringLower(SHA256.HashData(encoding.GetBytes(text)));

    /// <summary>What travels in place of a take-over password. It is as secret as the password: the server stores only a salted hash of it.</summary>
    public static string HashTakeoverPassword(string password) => GeneratePasswordHash(password, TakeoverPasswordKey, Encoding.UTF8);
}
