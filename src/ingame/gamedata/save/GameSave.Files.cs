using System.Security.Cryptography;
using System.Text;
using LumiKDX.Serializer;
using TekaFirebaseWrapper;

namespace Teka.SaveSystem;

/// <remarks>
/// Two files keep the run over a restart, each encrypted under the key of the run and vouched for by a text in the preferences.
/// A save that is not allowed at once waits; at most one waits.
/// </remarks>
partial class GameSave
{
    const string saveFile = "SaveData.bin", backupFile = "BackupSaveData.bin";
    const string saveHash = "SaveIntegrityHash", backupHash = "BackupIntegrityHash";

    static readonly AesCrypt crypt = new();
    static bool isLock, isLoading;
    static Routine? delayedSave;

    static GameSave() => RunScope.OnReset(Forget);

    public static bool IsSaving => delayedSave is { HasEnded: false };

    /// <summary>The key under which this run is saved. It comes from the server and stays in memory.</summary>
    public static string CryptoKey { get => crypt.CryptKey; set => crypt.CryptKey = value ?? ""; }

    /// <summary>A fight is saved at moments of its own, the last of them its victory. Leaving it adds none.</summary>
    public static bool HoldsBattle => GameState.IsOngoing(EGameState.Battling) || GameState.IsOngoing(EGameState.BattleResults);

    /// <param name="path">One of the two files; the main one by default.</param>
    public static void Save(string? path = null)
    {
        if (string.IsNullOrEmpty(path))
            path = saveFile;
        if (IsTutorial())
            ClearAndDisable();
        else if (CanSave())
            Write(path);
        else if (!IsSaving)
            delayedSave = GameTick.RunCoroutine(DelaySave(path));
    }

    public static void SaveBackup() => Save(backupFile);

    public static void FullSave()
    {
        Save();
        SaveBackup();
    }

    public static void SaveAndLock()
    {
        Save();
        Lock();
    }

    public static void Lock() => isLock = true;

    public static void Unlock() => isLock = false;

    public static void UnlockAndSave()
    {
        Unlock();
        Save();
    }

    public static bool CanSave() => !isLoading && !isLock && AutoSave.IsOn;

    public static bool IsSaved() => PlayerFolder.Exists(saveFile);

    public static bool IsLoading() => isLoading;

    /// <summary>Nothing of the run before holds up this one.</summary>
    public static void Forget()
    {
        delayedSave?.Stop();
        (isLock, isLoading, delayedSave) = (false, false, null);
    }

    public static void Clear()
    {
        PlayerFolder.Delete(saveFile);
        PlayerFolder.Delete(backupFile);
    }

    public static void ClearAndDisable()
    {
        AutoSave.End();
        Clear();
    }

    /// <summary>Whether the run can be taken up with that key. A damaged main file does not matter while the other one is sound.</summary>
    public static bool IsValidSaveData(string? key)
    {
        CryptoKey = key ?? "";
        // A floor that the game no longer has cannot be stood on.
        return IsSaved() && (TryOpen(PlayerFolder.Read(saveFile)) ?? TryOpen(ReadSound(backupFile, backupHash))) is { } save && DatabaseManager.Find<FloorModel>(save.DungeonSave?.FloorSave.FloorID) != null;
    }

    /// <summary>Puts flying cards and turning wheels to rest before a save that cannot wait.</summary>
    public static void Cleanup()
    {
        if (Battle.GetCurrent() is { } battle)
            foreach (List<Card> pile in new[] { battle.Hand.GetEntities(), battle.DrawPile.GetEntities(), battle.DiscardPile.GetEntities(), battle.ExilePile.GetEntities(), battle.PlayStack.GetEntities() })
                for (int i = pile.Count - 1; i >= 0; i = Math.Min(i, pile.Count) - 1)
                    pile[i]?.EndMove();
        if (GameState.IsOngoing(EGameState.InHappening))
            Happening.EndSpinImmediate();
        OpenCardPacksUntil.CleanupCurrent();
        Pickup.FinishArrivals();
    }

    static bool IsTutorial() => GameState.IsOngoing(EGameState.Tutorial) || Tutorial.IsTutorialDungeon();

    static IEnumerator<Wait> DelaySave(string path)
    {
        while (!CanSave())
            yield return Wait.Watching;
        delayedSave = null;
        Save(path);
    }

    /// <summary>A full disk costs this save, never the game: the old file stays and the next moment tries again.</summary>
    static void Write(string path)
    {
        try
        {
            byte[] bytes = crypt.Encrypt(LumiSerializer.SerializeToByteArray(new GameSave().ToData()));
            string hash = path == saveFile ? saveHash : backupHash, before = Preferences.GetText(hash);
            PlayerFolder.Write(path, bytes, onFailure: () => Preferences.Set(hash, before));
            Preferences.Set(hash, Fingerprint(bytes));
            Preferences.Save();
        }
        catch (Exception error)
        {
            Log.Error(error, "saving the run");
        }
    }

    static string Fingerprint(byte[] bytes) => Encoding.UTF8.GetString(MD5.HashData(bytes));

    static byte[]? ReadSound(string path, string preference)
        => PlayerFolder.Read(path) is { } bytes && Preferences.Has(preference) && Preferences.GetText(preference) == Fingerprint(bytes) ? bytes : null;

    static GameSave? TryOpen(byte[]? bytes)
    {
        try
        {
            return bytes == null ? null : Open(bytes);
        }
        catch (Exception error)
        {
            Log.Warning($"a saved run cannot be read: {error.Message}");
            return null;
        }
    }

    static GameSave Open(byte[] bytes) => new(LumiSerializer.DeserializeFromByteArray<GameSaveData>(crypt.Decrypt(bytes)));
}
