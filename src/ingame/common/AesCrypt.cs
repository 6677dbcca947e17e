using System.Security.Cryptography;
using System.Text;

namespace TekaFirebaseWrapper;

/// <summary>Encrypts with a password. Key and start value follow from it, so the same text always gives the same bytes.</summary>
class AesCrypt(byte[]? salt = null)
{
    const int keyLength = 32, blockLength = 16, iterations = 1000;

    /// <summary>The same for every player of one deployment; another one sets TEKA_SALT to 16 bytes in hexadecimal.</summary>
    static readonly byte[] defaultSalt = Environment.GetEnvironmentVariable("TEKA_SALT") is { Length: > 0 } given
        ? Convert.FromHexString(given) : "paper-lantern-28"u8.ToArray();

    readonly byte[] cryptSalt = salt ?? defaultSalt;

    public string CryptKey { get; set; } = "";

    public byte[] Encrypt(byte[] plain)
    {
        using Aes aes = Make();
        return aes.EncryptCbc(plain, aes.IV);
    }

    /// <exception cref="CryptographicException">It was made with another password, or is damaged.</exception>
    public byte[] Decrypt(byte[] encrypted)
    {
        using Aes aes = Make();
        return aes.DecryptCbc(encrypted, aes.IV);
    }

    public string EncryptToBase64String(string text) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text)));

    public string DecryptFromBase64String(string text) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(text)));

    Aes Make()
    {
        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(CryptKey, cryptSalt, iterations, HashAlgorithmName.SHA1, keyLength + blockLength);
        Aes aes = Aes.Create();
        aes.Key = derived[..keyLength];
        aes.IV = derived[keyLength..];
        return aes;
    }
}
