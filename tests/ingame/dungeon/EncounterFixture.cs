using LumiKDX.Serializer;
using LumiKDX.TekaSaveData;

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
        UntilThere<T>(state);
    }

    private protected void UntilThere<T>(EGameState state) where T : GameSection
    {
        Assert.True(Driver.Until(() => GameState.IsOngoing(state) && GameSection<T>.GetCurrent() != null), $"{typeof(T).Name} never began");
        Driver.Play(0.5);
    }

    private protected void UntilLeft(EGameState state) => Assert.True(Driver.Until(() => !GameState.IsOngoing(state)), $"{state} never ended");

    /// <summary>Presses a button as soon as it is there.</summary>
    private protected void Press(string button)
    {
        Assert.True(Driver.Until(() => Driver.Find(button)?.Get<Button>()?.IsUsable == true, 10), $"nobody can press {button}");
        Driver.Play(0.3);
        Driver.Press(button);
        Driver.Play(0.1);
    }

    /// <summary>What a file would hold of the encounter now, read back.</summary>
    private protected static GameSave SavedNow()
        => new(LumiSerializer.DeserializeFromByteArray<GameSaveData>(LumiSerializer.SerializeToByteArray(new GameSave().ToData())));
}
