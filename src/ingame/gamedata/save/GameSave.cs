/*
 * Gathers everything one save holds into a single record, or spreads a record that was read over
 * the same parts. One constructor asks the running game through the part classes, such as HeroSave
 * and BattleSave, and then collects their data in one GameSaveData, which Write seals and
 * encrypts. The other wraps such a record, and Load hands the parts on to the game one after
 * another.
 */
namespace Teka.SaveSystem;

/// <summary>One snapshot of a run: taken from the running game, or around a root that was read. The files are the other half of the class.</summary>
partial class GameSave : SaveState
{
    readonly GameSaveData saveData;

    /// <summary>Taken from the running game.</summary>
    public GameSave()
    {
        PlayerSave = new(Player.Instance);
        HeroSave = new(Player.Hero);
        DungeonSave = new(Dungeon.Instance);
        // A battle that is being entered goes before the current one. With neither, BattleSave
        // stays null and Load brings back no fight.
        if (Battle.Starting is { } starting)
            BattleSave = new(starting);
        else if (GameState.IsOngoing(EGameState.Battling) && Battle.GetCurrent() is { } battle)
            BattleSave = new(battle);
        EncounterSave = new();
        ScoreSave = new();
        saveData = new()
        {
            PlayerData = PlayerSave.GetSaveData(),
            HeroData = HeroSave.GetSaveData(),
            DungeonData = DungeonSave.GetSaveData(),
            BattleData = BattleSave?.GetSaveData(),
            EncounterData = EncounterSave.GetSaveData(),
            ScoreData = ScoreSave.GetSaveData(),
            PurchaseCount = InGamePurchases.PurchaseCount,
            PurchasesOwed = InGamePurchases.Owed,
            MostPlayedCards = InGame.MaximumNumberOfPlayedCardsPerTurn,
            IsOpening = Dungeon.Instance?.CurrentFloorNumber == 1 && !Dungeon.IsReady,
            Dice = $"{Chance.Rules.State}",
        };
    }

    public GameSave(GameSaveData? saveData)
    {
        // Without a record the counters read from an empty one. The parts below look at the
        // parameter, which may still be null.
        this.saveData = saveData ?? new();
        PlayerSave = new(saveData?.PlayerData);
        HeroSave = new(saveData?.HeroData);
        DungeonSave = new(saveData?.DungeonData);
        BattleSave = saveData?.BattleData == null ? null : new(saveData.BattleData);
        EncounterSave = saveData?.EncounterData == null ? null : new(saveData.EncounterData);
        ScoreSave = saveData?.ScoreData == null ? null : new(saveData.ScoreData);
    }

    public HeroSave HeroSave { get; }
    public PlayerSave PlayerSave { get; }
    public DungeonSave DungeonSave { get; }
    public BattleSave? BattleSave { get; }
    public EncounterSave? EncounterSave { get; }
    public ScoreLogSave? ScoreSave { get; }
    public int PurchaseCount => saveData.PurchaseCount;
    public int PurchasesOwed => saveData.PurchasesOwed;

    /// <summary>
    /// Hands out the record itself, not a copy: Seal writes its digest into it.
    /// </summary>
    public GameSaveData ToData() => saveData;
}
