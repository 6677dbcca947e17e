/*
 * Checks what is carried over when one stage of the program hands over to the next: an open run at
 * the login, the tables at a second login, the results after a run, the tutorial and the count of
 * comebacks. For the runs, LeaveRun makes an account with a saved run and restarts, HoldOpen makes
 * the login reply name an active dungeon with a given key, and ComeIn logs in without opening the
 * home. HoldOpen changes the current Server, so it must follow the last restart and precede the
 * login.
 */
using Outgame.Tests;
using Teka.SaveSystem;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;
using Rehearsal = Teka.Rehearsal;

namespace Tests.Boot;

public sealed class HandOverTests : BootTest
{
    const int Lesson = 1001101;

    /// <summary>
    /// An open run is left alone only if the tutorial is cleared and the key fits. With another
    /// key, or with the tutorial uncleared, it is closed; the save then goes too, except where both
    /// are wrong, and there it stays. If the server holds no run open, nothing is closed and the
    /// save goes.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, false, true)]
    [InlineData(true, true, false, true, false)]
    [InlineData(true, false, true, true, false)]
    [InlineData(true, false, false, true, true)]
    [InlineData(false, true, true, false, false)]
    public void An_open_run_goes_on_only_with_its_save(bool isOpen, bool isCleared, bool fits, bool isClosed, bool saveStays)
    {
        string key = LeaveRun();
        // With progress 0 alone she would be led into the tutorial's battle. Marking that battle
        // as cleared leaves her in the tutorial but past it.
        if (!isCleared)
            (TutorialManager.Progress, TutorialManager.TutorialBattleCleared) = (0, true);
        if (isOpen)
            HoldOpen(fits ? key : "another run's");
        Server.Answer(ApiName.DungeonEnd, new DungeonEnd.Response());
        ComeIn();
        Assert.Equal((isClosed ? 1 : 0, saveStays), (Server.Count(ApiName.DungeonEnd), GameSave.IsSaved()));
        if (isClosed)
            Assert.Equal(DungeonEnd.Status.Retire, Server.Last<DungeonEnd.Request>(ApiName.DungeonEnd).status);
        // Only a key that doesn't fit may bring a complaint about the save. With a fitting key the
        // line stays and fails the test.
        Complaints.RemoveAll(complaint => !fits && complaint.Contains("SaveData.bin"));
    }

    [Fact]
    public void Who_has_lost_her_preferences_has_her_account_her_progress_and_her_run()
    {
        string key = LeaveRun(() => File.Delete(Path.Combine(Folder, "preferences.txt")));
        // As a new player's would stand.
        Preferences.Set(TutorialManager.ProgressKey, 0);
        HoldOpen(key);
        ComeIn();
        // Progress was set to 0 before the login, so TutorialCleared can be true only because the
        // login has brought it back. No DungeonEnd and a run that can continue show that the key
        // still fits.
        Assert.Equal((Visitor.PlayerName, true, true, 0), (Name, TutorialManager.TutorialCleared, Teka.InGame.CanContinue(key), Server.Count(ApiName.DungeonEnd)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_that_cannot_be_closed_leads_back_to_the_title(bool isRefused)
    {
        HaveAccount();
        // HaveAccount leaves no saved run, so this key fits nothing and the login has to close the
        // run, which is the call that fails next.
        HoldOpen("lost");
        if (isRefused)
            Server.Refuse(ApiName.DungeonEnd, ApiErrorCode.Internal);
        else
            Server.Fail(ApiName.DungeonEnd, Fault.LostBeforeBooking);
        ReachTitle();
        Visitor.Press(Visitor.Ticket);
        ReadPopup("通信エラー");
        GoIn();
    }

    [Fact]
    public void Every_login_asks_for_the_master_data_and_builds_the_tables_anew()
    {
        Visitor.ComeHome();
        Card before = NetworkDataStorage.Table<Card>();
        Visitor.Give("Giff", 777);
        int? giff = Visitor.Item("Giff").GetNumber();
        UI.CloseAllAndLogout();
        UI.ShowLayout(StartupSequence.FallbackLayout);
        GoIn();
        // One check belongs to ComeHome and one to the second login. The item's number must be the
        // same although the tables are new objects.
        Assert.Equal((2, giff), (Server.Count(ApiName.CheckMasterData), Visitor.Item("Giff").GetNumber()));
        Assert.NotSame(before, NetworkDataStorage.Table<Card>());
    }

    [Fact]
    public void After_a_run_the_results_come_without_a_press_and_then_the_page_that_they_name()
    {
        Visitor.ComeHome();
        OutgameContext.Set<ScreenShelf>(new BareResults());
        StartupSequence.NeedResults = true;
        Scenes.Load(Teka.Home.Scene);
        Assert.True(Driver.Until(() => UI.CurrentLayoutID == LayoutEnumerations.Result));
        // Three more frames show that the results stay for as long as NeedResults is set.
        Driver.Play(3);
        Assert.Equal((LayoutEnumerations.Result, false), (UI.CurrentLayoutID, UI.IsVisible(ScreenEnumerations.ScreenLoading)));
        (StartupSequence.StartingLayout, StartupSequence.NeedResults) = (LayoutEnumerations.Empty, false);
        Driver.Play(1);
        // The named layout is used once: it becomes the current one, and StartingLayout falls back
        // to the main menu for the next time.
        Assert.Equal((LayoutEnumerations.Empty, LayoutEnumerations.MainMenu), (UI.CurrentLayoutID, StartupSequence.StartingLayout));
    }

    [Fact]
    public void A_player_in_the_tutorial_is_led_into_its_battle_once_and_then_set_down_at_her_step()
    {
        HaveAccount();
        Preferences.Set(TutorialManager.ProgressKey, 0);
        TutorialManager.TutorialBattleCleared = false;
        Opening.Begin();
        Assert.True(Driver.Until(() => Teka.InGame.GameModel?.DungeonID == DungeonSession.TutorialSampleBattleDungeonID && Teka.InGame.isInDungeon));
        Assert.False(TutorialManager.TutorialCleared);

        Restart();
        // Progress is 0 in both starts and only TutorialBattleCleared differs, so that flag alone
        // decides between the battle and step 500 in the main menu.
        Preferences.Set(TutorialManager.ProgressKey, 0);
        TutorialManager.TutorialBattleCleared = true;
        Opening.Begin();
        Assert.True(Driver.Until(() => Pupil.Step != null));
        Assert.Equal((500, LayoutEnumerations.MainMenu), (Pupil.Step!.TutorialID, UI.CurrentLayoutID));
    }

    [Theory]
    [InlineData(0.5, null)]
    [InlineData(2, "login_comeback_1hour")]
    [InlineData(7, "login_comeback_6hour")]
    [InlineData(15, null)]
    [InlineData(4 * 24, "login_comeback_3day")]
    [InlineData(20 * 24, "login_comeback_14day")]
    public void A_comeback_is_counted_by_its_length(double hours, string? counted)
    {
        Visitor.ComeHome();
        Visitor.Pass(TimeSpan.FromHours(hours));
        Visitor.LogIn();
        string[] all = ["1hour", "3hour", "6hour", "1day", "3day", "5day", "7day", "14day"];
        // SingleOrDefault throws if two names hold data, so an absence may count under one name at
        // most. Seven hours count as 6hour and not as 1hour or 3hour too; fifteen hours count as
        // nothing, although 6hour lies below them.
        Assert.Equal(counted, all.Select(name => $"login_comeback_{name}").SingleOrDefault(name => AnalyticsManager.ReadData(name, "comeback") > 0));
    }

    /// <summary>She has an account and a saved run, and the program has not begun yet.</summary>
    /// <returns>The run's key.</returns>
    string LeaveRun(Action? meanwhile = null)
    {
        HaveAccount();
        Rehearsal.Open();
        Rehearsal.Current.CreatePlayer("", "c1-e2-2", Teka.Cards.EHero.Avrel);
        Rehearsal.Current.StartGame();
        // Without waiting for the save, the restart below could leave no run to go on with.
        Assert.True(Driver.Until(() => Teka.DungeonMap.Dungeon.IsReady && GameSave.IsSaved()));
        // Read before the restart, while the run that the key belongs to is still the current one.
        string key = GameSave.CryptoKey;
        Restart(meanwhile);
        return key;
    }

    /// <summary>
    /// Leaves the rest of the reply as the server made it, but empties the login bonuses. The reply
    /// must have a user with a record, so an account has to exist.
    /// </summary>
    void HoldOpen(string key) => Server.Rewrite<Login.Response>(ApiName.Login, reply =>
        (reply.user!.info!.active_dungeon, reply.login_bonus) = (new() { dungeon_id = Lesson, crypto_key = key }, []));

    /// <summary>Only up to the login: the home would ask about the run.</summary>
    void ComeIn()
    {
        StartupSequence.StartingLayout = LayoutEnumerations.Empty;
        Opening.Begin();
        // Where the tutorial's progress is unknown, the boot logs in by itself and never stands at
        // the title, so waiting for the title alone could fail.
        Assert.True(Driver.Until(() => Opening.Stands || StartupSequence.GameStarted));
        if (Opening.Stands)
            Visitor.Press(Visitor.Ticket);
        Assert.True(Driver.Until(() => StartupSequence.GameStarted));
        // A tutorial would open the home.
        if (TutorialManager.TutorialCleared)
            Visitor.Settle();
    }

    /// <summary>
    /// An empty layout for the results leaves only the order of the layouts to be watched; other
    /// ids go to the base shelf.
    /// </summary>
    sealed class BareResults : ScreenShelf
    {
        public override Layout? LayoutOf(LayoutEnumerations id) => id == LayoutEnumerations.Result ? new() : base.LayoutOf(id);
    }
}
