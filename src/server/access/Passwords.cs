using System.Security.Cryptography;

namespace Server;

/// <summary>For secrets that people choose, and that could therefore be guessed.</summary>
static class Passwords
{
    const int saltLength = 16, rounds = 210_000;

    /// <summary>What may be stored of a password: a salt and a slow hash. It takes a tenth of a second, so work it out before the first statement.</summary>
    public static byte[] Seal(string password) => Seal(password, RandomNumberGenerator.GetBytes(saltLength));

    public static bool Fits(string password, byte[] seal) => CryptographicOperations.FixedTimeEquals(Seal(password, seal[..saltLength]), seal);

    /// <summary>
    /// Counts a try at something, such as a take-over id, and says whether it is among the few that are allowed until the count lapses.
    /// The count must outlive a refusal, so this commits the call's statements: use it before any that changes something.
    /// </summary>
    public static bool MayTry(this Call call, string subject, int allowed, long lapsesAfter)
    {
        call.Store.Execute($"DELETE FROM tries WHERE lapses_at <= {call.Now}");
        call.Store.Execute($"INSERT INTO tries VALUES ({subject}, 1, {call.Now + lapsesAfter}) ON CONFLICT DO UPDATE SET count = count + 1");
        long count = call.Store.Value<long>($"SELECT count FROM tries WHERE subject = {subject}");
        call.Store.Commit();
        return count <= allowed;
    }

    static byte[] Seal(string password, byte[] salt) => [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, 32)];
}
