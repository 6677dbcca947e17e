using TekaFirebaseWrapper;

namespace Teka.SaveSystem;

/// <remarks>Two files keep the run over a restart, encrypted under its key. A save may be asked for at any moment: it waits for the next <see cref="Rest"/>.</remarks>
partial class GameSave
{
    static readonly AesCrypt crypt = new();
    static readonly SaveFile saveFile = new("SaveData.bin", "SaveIntegrityHash", crypt), backupFile = new("BackupSaveData.bin", "BackupIntegrityHash", crypt);
    static bool isLock, isLoading, hasFailed, isFailureTold;

    static GameSave() => RunScope.OnReset(Forget);

    /// <summary>The run as it stands now is on its way to the disk.</summary>
    public static event Action? Writing;

    /// <summary>A save waits for its moment.</summary>
    public static bool IsSaving => saveFile.IsWanted || backupFile.IsWanted;

    /// <summary>The key under which this run is saved. It comes from the server and stays in memory.</summary>
    public static string CryptoKey { get => crypt.CryptKey; set => crypt.CryptKey = value ?? ""; }

    static bool MayWrite => !isLoading && !isLock && AutoSave.IsOn;

    /// <param name="path">One of the two files; the main one by default.</param>
    public static void Save(string? path = null)
    {
        if (IsTutorial())
        {
            ClearAndDisable();
            return;
        }
        (path == backupFile.Name ? backupFile : saveFile).IsWanted = true;
        if (CanSave())
            Write();
    }

    public static void SaveBackup() => Save(backupFile.Name);

    /// <summary>
    /// For whoever knows of a rest that cannot be seen from outside: at this instant no effect is under way that a run which is taken up from here would miss or have again.
    /// </summary>
    public static void Checkpoint()
    {
        Save();
        if (IsSaving && MayWrite && !Rest.IsAnythingBesideTheChain)
            Write();
    }

    public static void Lock() => isLock = true;

    public static void Unlock() => isLock = false;

    public static bool CanSave() => MayWrite && Rest.IsReached;

    public static bool IsSaved() => PlayerFolder.Exists(saveFile.Name);

    public static bool IsLoading() => isLoading;

    /// <summary>Once a frame: writes what has waited, and looks at what has become of the last write.</summary>
    public static void Tend()
    {
        if (IsSaving && CanSave())
            Write();
        Confirm(isAwaited: false);
        if (!hasFailed || isFailureTold || !Dungeon.IsReady || Window.IsAnyOpen())
            return;
        isFailureTold = true;
        Window.Show(new MessageWindow(new MessageWindowModel("セーブできません", "ディスクの空きを確かめてください。\nこのまま遊べますが、中断すると\n最後にセーブできた所へ戻ります。")));
    }

    /// <summary>Waits for the disk: the run is being left.</summary>
    public static void Finish() => Confirm(isAwaited: true);

    /// <summary>Nothing of the run before holds up this one.</summary>
    public static void Forget()
    {
        saveFile.Forget();
        backupFile.Forget();
        isLock = isLoading = hasFailed = isFailureTold = false;
    }

    public static void Clear()
    {
        PlayerFolder.Delete(saveFile.Name);
        PlayerFolder.Delete(backupFile.Name);
    }

    public static void ClearAndDisable()
    {
        AutoSave.End();
        Clear();
    }

    /// <summary>Whether the run can be taken up with that key.</summary>
    public static bool IsValidSaveData(string? key)
    {
        CryptoKey = key ?? "";
        // A floor that the game no longer has cannot be stood on.
        return IsSaved() && Read() is { } save && DatabaseManager.Find<FloorModel>(save.DungeonSave?.FloorSave.FloorID) != null;
    }

    static bool IsTutorial() => GameState.IsOngoing(EGameState.Tutorial) || Tutorial.IsTutorialDungeon();

    /// <summary>A damaged main file does not matter while the other one is sound.</summary>
    static GameSave? Read() => saveFile.Read() ?? backupFile.Read();

    static void Confirm(bool isAwaited) => hasFailed |= !saveFile.Confirm(isAwaited) | !backupFile.Confirm(isAwaited);

    /// <summary>A failure costs this save, never the game: the old files stay and the next rest tries again.</summary>
    static void Write()
    {
        bool isBackupWanted = backupFile.IsWanted;
        saveFile.IsWanted = backupFile.IsWanted = false;
        try
        {
            byte[] bytes = SaveFile.Seal(new GameSave().ToData(), crypt);
            Writing?.Invoke();
            // the main file is never the older one
            saveFile.Write(bytes);
            if (isBackupWanted)
                backupFile.Write(bytes);
        }
        catch (Exception error)
        {
            Log.Error(error, "saving the run");
            hasFailed = true;
        }
    }
}
