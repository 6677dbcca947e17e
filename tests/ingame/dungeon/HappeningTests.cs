/*
 * Plays happenings, pages with answers that a wheel chooses. ComeTo enters one and makes the wheel
 * stop at a wanted page, UntilPage waits until that page can be answered, and Answer presses one
 * of its options by ID. Tests check what an answer does, that there is a way out, and that a save
 * leads back to the same page.
 */
namespace Tests.Dungeons;

public class HappeningTests : EncounterFixture
{
    // A floor without pages of its own has them all.
    public HappeningTests() => new Floor(new FloorModel("any", "", 2, null, null, null, null, null, null, null)).SetAsCurrent();

    static List<HappeningOption> Offered => Happening.GetCurrent()!.OptionsHistory;

    /// <summary>Turns the wheel until it stops there.</summary>
    void ComeTo(string page)
    {
        // Gives each page the same gold to start with. A test that needs another amount sets it
        // after ComeTo.
        PlayerInventory.SetGold(100);
        Enter<Happening>(Happening.Enter, EGameState.InHappening);
        // it need not be one of this floor
        HappeningModel wanted = DatabaseManager.Find<HappeningModel>(page)!;
        Happening.GetCurrent()!.HappeningList.Add(wanted);
        Happening.StartRoulette(wanted);
        UntilPage(page);
    }

    void UntilPage(string page)
    {
        // The page alone is not enough: until its options are there, Answer would find nothing to
        // press.
        Assert.True(Driver.Until(() => Happening.CurrentModel?.ID == page && Offered.Count > 0), $"{page} never came");
        Driver.Play(1);
        Assert.True(Driver.Reads(page));
    }

    /// <summary>
    /// An option that is not offered makes First throw, which fails the test here.
    /// </summary>
    void Answer(string option) => Driver.Press(Offered.First(offered => offered.GetID() == option).GetRawView()!.Object);

    [Fact]
    public void The_wheel_stops_by_itself_and_an_answer_takes_effect()
    {
        Enter<Happening>(Happening.Enter, EGameState.InHappening);
        Press("rouletteHandler");
        Assert.True(Driver.Until(() => Happening.CurrentModel != null, 10), "it never stops");
        // The first page was left to chance, so it is closed and life is set afterwards. From
        // there the known page heals 15, from 50 to 65.
        Happening.Leave();
        UntilLeft(EGameState.InHappening);
        Driver.Play(1);
        Hero.GetHP()!.CurrentValue = 50;
        ComeTo("水びたしの鏡台");
        Assert.Equal(["化粧を落とす", "鏡と入れかわる", "立ち去る"], Offered.Select(option => option.GetID()));
        Answer("化粧を落とす");
        UntilLeft(EGameState.InHappening);
        Assert.Equal(65, Hero.GetHP()!.CurrentValue);
    }

    [Fact]
    public void An_answer_can_turn_the_page()
    {
        ComeTo("月をすくう井戸");
        PlayerInventory.SetGold(200);
        Answer("硬貨を投げる");
        UntilPage("井戸の返事");
        Assert.Equal(["願いを受け取る"], Offered.Select(option => option.GetID()));
        // The coin costs 90 of the 200 set above.
        Assert.Equal(110, PlayerInventory.Gold);
    }

    [Fact]
    public void There_is_always_a_way_out()
    {
        // A match without conditions fits the options of the page, which leaves the exit. It has
        // to be in place before the page opens.
        Happening.RemoveOptions(new HappeningOptionMatch());
        ComeTo("星釣りの窓");
        Assert.Equal(["Exit"], Offered.Select(option => option.GetID()));
        // Lifted so that the next exit is owed to the missing page and not to the removal.
        Happening.ClearRestrictions();
        Happening.GetCurrent()!.ClearOptions();
        // a page that nobody has written
        GameTick.RunCoroutine(Happening.GetCurrent()!.NextEpisode(null));
        Answer("Exit");
        UntilLeft(EGameState.InHappening);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_same_page_opens_when_the_run_goes_on(bool isTurning)
    {
        string page;
        if (isTurning)
        {
            Enter<Happening>(Happening.Enter, EGameState.InHappening);
            Happening.StartRoulette();
            // Short enough that the wheel is still turning when the save is made.
            Driver.Play(0.3);
            // The outcome is settled while the wheel turns, so the page to expect can be read
            // before it stops.
            page = Happening.Outcome!.ID;
        }
        else
        {
            ComeTo(page = "切符を食べるヤギ");
        }
        // Saved before the game plays on and the happening is left, so loading has to lead back to
        // this moment.
        GameSave saved = SavedNow();
        Driver.Play(5);
        Happening.Leave();
        UntilLeft(EGameState.InHappening);
        Driver.Play(1);
        GameTick.RunCoroutine(Happening.Load(saved, saved.EncounterSave!.HappeningSave));
        UntilThere<Happening>(EGameState.InHappening);
        UntilPage(page);
    }
}
