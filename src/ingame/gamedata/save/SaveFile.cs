using System.Security.Cryptography;
using System.Text;
using LumiKDX.Serializer;
using TekaFirebaseWrapper;

namespace Teka.SaveSystem;

/// <summary>
/// One of the two encrypted files of a run. A digest in the preferences vouches for it once it lies on the disk. That may come too late or get lost,
/// so the record carries a seal of its own: a whole file is known without any other.
/// </summary>
class SaveFile(string name, string preference, AesCrypt crypt)
{
    /// <summary>Stands in the seal's place while that is worked out.</summary>
    static readonly string blank = new('0', 2 * MD5.HashSizeInBytes);

    Task<bool>? writing;
    string digest = "";

    public string Name => name;
    /// <summary>It is to be written at the next rest.</summary>
    public bool IsWanted { get; set; }

    public static byte[] Seal(GameSaveData root, AesCrypt crypt)
    {
        root.Seal = blank;
        byte[] plain = LumiSerializer.SerializeToByteArray(root);
        Exchange(plain, blank, Convert.ToHexString(MD5.HashData(plain)));
        return crypt.Encrypt(plain);
    }

    public void Write(byte[] bytes) => (writing, digest) = (PlayerFolder.Write(name, bytes), Fingerprint(bytes));

    /// <summary>Stores the digest of what has been written. Answers false, once, where the disk has refused it.</summary>
    public bool Confirm(bool isAwaited)
    {
        if (writing == null || !writing.IsCompleted && !isAwaited)
            return true;
        bool isWritten = writing.Result;
        writing = null;
        if (isWritten)
        {
            Preferences.Set(preference, digest);
            Preferences.Save();
        }
        return isWritten;
    }

    public void Forget() => (writing, IsWanted) = (null, false);

    /// <summary>None where it is missing, damaged or of another run.</summary>
    public GameSave? Read()
    {
        if (PlayerFolder.Read(name) is not { } bytes)
            return null;
        try
        {
            byte[] plain = crypt.Decrypt(bytes);
            GameSaveData? root = LumiSerializer.DeserializeFromByteArray<GameSaveData>(plain);
            if (root != null && (Preferences.GetText(preference) == Fingerprint(bytes) || IsSealed(plain, root.Seal)))
                return new(root);
            Log.Warning($"{name} is damaged");
        }
        catch (Exception error)
        {
            Log.Warning($"{name} cannot be read: {error.Message}");
        }
        return null;
    }

    static string Fingerprint(byte[] bytes) => Encoding.UTF8.GetString(MD5.HashData(bytes));

    static bool IsSealed(byte[] plain, string? seal) => seal?.Length == blank.Length && Exchange(plain, seal, blank) && Convert.ToHexString(MD5.HashData(plain)) == seal;

    /// <summary>The seal is the last thing in the record.</summary>
    static bool Exchange(byte[] plain, string old, string fresh)
    {
        int at = plain.AsSpan().LastIndexOf(Encoding.UTF8.GetBytes(old));
        if (at >= 0)
            Encoding.UTF8.GetBytes(fresh).CopyTo(plain, at);
        return at >= 0;
    }
}
