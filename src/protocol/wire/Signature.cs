using System.Security.Cryptography;

namespace TekaFirebaseWrapper;

/// <summary>Signs the exact bytes of requests with a key pair that lives as long as the program and is never stored.</summary>
public sealed class Signature : IDisposable
{
    public const int KeyLength = 1024;

    static readonly Lazy<Signature> instance = new(() => new Signature());

    readonly RSA rsa = RSA.Create(KeyLength);
    readonly string publicKey;

    public Signature() => publicKey = Convert.ToBase64String(rsa.ExportSubjectPublicKeyInfo());

    public static Signature Instance => instance.Value;

    public string GetPublicKeyAsBase64() => publicKey;

    public string SignAsBase64(ReadOnlySpan<byte> data)
    {
        lock (rsa)
            return Convert.ToBase64String(rsa.SignData(data, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));
    }

    public void Dispose() => rsa.Dispose();
}

/// <summary>The server's half. Reading a key costs far more than checking a signature with it, so keep it between calls.</summary>
public sealed class SignatureCheck
{
    const int longestKey = 4096;

    readonly RSA rsa;

    SignatureCheck(RSA key) => rsa = key;

    /// <returns>Null if the text is no public key of a usable length.</returns>
    public static SignatureCheck? Of(string? publicKey)
    {
        var rsa = RSA.Create();
        try
        {
            rsa.ImportSubjectPublicKeyInfo(Convert.FromBase64String(publicKey ?? ""), out _);
            if (rsa.KeySize is >= Signature.KeyLength and <= longestKey)
                return new SignatureCheck(rsa);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            // no key: the caller refuses it
        }
        rsa.Dispose();
        return null;
    }

    public bool Verifies(ReadOnlySpan<byte> data, string? signature)
    {
        Span<byte> signed = stackalloc byte[longestKey / 8];
        if (!Convert.TryFromBase64String(signature ?? "", signed, out int length))
            return false;
        lock (rsa)
            return rsa.VerifyData(data, signed[..length], HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
    }
}
