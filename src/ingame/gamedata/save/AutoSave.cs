namespace Teka.SaveSystem;

/// <summary>While it is switched on, saves the run whenever that has come to <see cref="Rest"/>.</summary>
static class AutoSave
{
    static Routine? watching;

    static AutoSave() => RunScope.OnReset(End);

    public static bool IsOn { get; private set; }

    public static void Start()
    {
        if (IsOn)
            return;
        IsOn = true;
        GameEvents.AddEventListener<ApplicationQuitEvent>(OnAutoSave);
        GameEvents.AddEventListener<ShopEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<TreasureEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<CampEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<HappeningEnterEvent>(OnBackupSave);
        GameEvents.AddEventListener<CombatEndEvent>(OnBackupSave);
        // not on the run's own host: a run that is taken up still has its scene to load
        watching = CoroutineHandler.StartStaticCoroutine(Watch());
    }

    public static void End()
    {
        GameEvents.RemoveEventListener<ApplicationQuitEvent>(OnAutoSave);
        GameEvents.RemoveEventListener<ShopEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<TreasureEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<CampEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<HappeningEnterEvent>(OnBackupSave);
        GameEvents.RemoveEventListener<CombatEndEvent>(OnBackupSave);
        watching?.Stop();
        (watching, IsOn) = (null, false);
    }

    /// <summary>
    /// A turn is about to begin. The first of the enemies' is a rest: what the start of their round set off has resolved by then,
    /// and a round that is taken up does not set it off again.
    /// </summary>
    public static void OnSaveRound(Turn turn)
    {
        if (turn is AiTurn && Round.GetCurrent() is EnemyRound && Turn.Concluded.Count == 0)
            GameSave.Checkpoint();
    }

    static IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Watching;
            // whatever is under way will want to be saved when it is over
            if (!Rest.IsReached)
                GameSave.Save();
            GameSave.Tend();
        }
    }

    static void OnAutoSave(ApplicationQuitEvent quit)
    {
        GameSave.Save();
        GameSave.Finish();
    }

    static void OnBackupSave(BaseEncounterEvent encounter) => GameSave.SaveBackup();
}
