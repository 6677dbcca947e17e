namespace Tests.Dungeons;

/// <summary>A run of アヴレル with the game's own tables, on a floor, with nothing going on.</summary>
public abstract class EncounterFixture : Fixture
{
    protected EncounterFixture()
    {
        InGame.DebugSetGameModel(new(null));
        Player.BeginGame(new PlayerModel("座長", EHero.Avrel, DatabaseManager.FindDeck(EHero.Avrel, null)));
        // the one dungeon that is ready without a map
        _ = new Dungeon(DatabaseManager.Find<DungeonModel>(Dungeon.brevikDungeon));
        new Floor(DatabaseManager.GetAll<FloorModel>()[0]).SetAsCurrent();
        Driver.Play(1);
    }

    private protected static PlayerCharacter Hero => Player.Hero!;

    private protected void Enter<T>(Action<IDungeonCell?> enter, EGameState state) where T : GameSection
    {
        enter(null);
        Assert.True(Driver.Until(() => GameState.IsOngoing(state) && GameSection<T>.GetCurrent() != null), $"{typeof(T).Name} never began");
        Driver.Play(1);
    }

    private protected void UntilLeft(EGameState state) => Assert.True(Driver.Until(() => !GameState.IsOngoing(state)), $"{state} never ended");
}
