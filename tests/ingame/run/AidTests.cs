#if DEBUG
namespace Tests.Run;

/// <summary>The shortcuts of developers.</summary>
public class AidTests : Fixture
{
    [Fact]
    public void A_sample_run_begins_with_what_was_asked_for()
    {
        Shortcut.TryTake(["--sample", "hero=Ostrel", "deckMode=Expand", "cardlist=盾の壁,ガード", "relics=開演の鈴", "missionList=一,二", "weapon=木剣:鋭い"]);
        Assert.True(Driver.Until(() => Dungeon.IsReady), "the map does not open");
        Assert.Equal(EHero.Ostrel, Player.Hero!.HeroType);
        Assert.Equal(InGame.GetBaseCards(EHero.Ostrel, "").Count + 1, PlayerInventory.GetCardsInDeck()!.Count);
        Assert.Equal(2, InGame.GetMissionGoals().Count);
        Assert.Equal(["開演の鈴"], PlayerInventory.GetRelics()!.Select(relic => relic.GetID()));
        Assert.Equal(["鋭い"], InGame.GameModel!.EquipmentModel.Weapon.Enchants);

        GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
        Assert.True(Driver.Until(() => Rehearsal.IsBetweenRuns), "the sample run does not end");
    }

    [Fact]
    public void The_console_gives_what_has_the_written_id()
    {
        Shortcut.TryTake(["--battle", "こぼれたインク"]);
        Assert.True(Driver.Until(Turn.IsPlayAllowed), "no fight begins");
        Driver.Play(2);
        int cards = Hand.Instance!.GetSize();
        Open();
        Write("ガー");
        Keyboard.Press(Key.Enter);
        Driver.Next();
        Assert.True(Driver.Reads("Not Found"));
        for (int i = 0; i < "Not Found".Length + 1; i++)
            Keyboard.Press(Key.Backspace);
        Driver.Next();
        Write("ガード ");
        Keyboard.Press(Key.Enter);
        Assert.True(Driver.Until(() => Hand.Instance.GetSize() == cards + 1, 5));
        Assert.False(GameDebug.CommandConsole!.IsReading);

        Open();
        Write(DatabaseManager.GetAll<RelicModel>()[0].ID);
        Keyboard.Press(Key.Enter);
        Assert.True(Driver.Until(() => PlayerInventory.GetRelics()?.Count == 1, 5));

        Open();
        Keyboard.Press(Key.Escape);
        Driver.Next();
        Assert.False(GameDebug.CommandConsole!.IsReading);
    }

    void Open()
    {
        Keyboard.Press(Key.F1);
        Driver.Next();
        Assert.True(GameDebug.CommandConsole!.IsReading);
    }

    void Write(string text)
    {
        Keyboard.Type(text);
        Driver.Next();
    }
}
#endif
