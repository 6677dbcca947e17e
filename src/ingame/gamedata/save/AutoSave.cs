namespace Teka.SaveSystem;

/// <summary>Saves the run at fixed moments while it is switched on.</summary>
static class AutoSave
{
    static AutoSave() => RunScope.OnReset(End);

    public static bool IsOn { get; private set; }

    public static void Start()
    {
        IsOn = true;
        GameEvents.AddEventListener<ApplicationQuitEvent>(OnAutoSave);
        GameEvents.AddEventListener<EarlyTurnStartEvent>(OnSaveRound);
        GameEvents.AddEventListener<ShopEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<TreasureEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<CampEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<HappeningEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<CombatEndEvent>(OnBackupSave);
    }

    public static void End()
    {
        GameEvents.RemoveEventListener<ApplicationQuitEvent>(OnAutoSave);
        GameEvents.RemoveEventListener<EarlyTurnStartEvent>(OnSaveRound);
        GameEvents.RemoveEventListener<ShopEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<TreasureEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<CampEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<HappeningEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<CombatEndEvent>(OnBackupSave);
        IsOn = false;
    }

    static void OnAutoSave(ApplicationQuitEvent quit)
    {
        if (!GameSave.HoldsBattle && !GameState.IsOngoing(EGameState.EndingGame) && InGame.isInDungeon)
            GameSave.Save();
    }

    /// <summary>
    /// With the first turn of an enemy round, not with the round: what the round's start set off has resolved by then, and a continued round does not set it off again.
    /// A turn that is taken up again lies in the file already; a save after loading would find it half done.
    /// </summary>
    static void OnSaveRound(EarlyTurnStartEvent start)
    {
        if (!GameSave.IsLoading() && start.Turn is AiTurn && Round.GetCurrent() is EnemyRound && Turn.Concluded.Count == 0 && GameState.IsOngoing(EGameState.Battling) && Battle.GetCurrent() != null)
            GameSave.Save();
    }

    static void OnBackupSave(BaseEncounterEvent encounter) => GameSave.SaveBackup();
}
