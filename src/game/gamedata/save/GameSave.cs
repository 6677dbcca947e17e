namespace Teka.SaveSystem;

/// <summary>One snapshot of a run, and the two files that keep the run over a restart.</summary>
class GameSave : SaveState
{
    /// <summary>Taken from the running game.</summary>
    public GameSave() { }

    public GameSave(GameSaveData? saveData) { }

    public static bool IsSaving => false;
    /// <summary>The key under which this run is saved. It comes from the server and stays in memory.</summary>
    public static string CryptoKey { get; set; } = "";

    public HeroSave? HeroSave => null;
    public PlayerSave? PlayerSave => null;
    public DungeonSave? DungeonSave => null;
    public BattleSave? BattleSave => null;
    public EncounterSave? EncounterSave => null;
    public ScoreLogSave? ScoreSave => null;
    public int PurchaseCount => 0;
    public string PurchaseItem => "";

    public GameSaveData? ToData() => null;

    public static void Save(string? path = null) { }
    public static void SaveBackup() { }
    public static void FullSave() { }
    public static void SaveAndLock() { }
    public static void Lock() { }
    public static void Unlock() { }
    public static void UnlockAndSave() { }
    public static bool CanSave() => false;
    public static bool IsSaved() => false;
    public static void Clear() { }
    public static void ClearAndDisable() { }
    public static bool IsValidSaveData(string? key) => false;
    public static bool IsLoading() => false;
    public static IEnumerator<Wait> TryLoad() { yield break; }
    public static IEnumerator<Wait> Load() { yield break; }
    /// <summary>Puts flying cards and turning wheels to rest before a save that cannot wait.</summary>
    public static void Cleanup() { }
    public static bool PurchaseWasPaid(GameSave? snapshot) => snapshot != null && snapshot.PurchaseCount != 0;
}
