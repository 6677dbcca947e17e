using Outgame;
using Outgame.Tests;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Protocol;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;
using Dungeon = Outgame.UI.Data.Dungeon;

namespace Tests;

// She as a player: her account on a real server, and her tables.
sealed partial class Visitor
{
    public const string PlayerName = "座長", Ticket = "area";

    public TestServer Server { get => field ?? throw new InvalidOperationException("she has not come home yet"); private set; }

    /// <summary>On: the tutorials take her by the hand. Else she has been through all of them.</summary>
    public bool IsNew
    {
        get => TutorialManager.NewPlayersProgress == 0;
        set => TutorialManager.NewPlayersProgress = value ? 0 : TutorialManager.AllCleared;
    }

    static NetworkDataStorage Tables => NetworkDataStorage.Instance;

    /// <summary>Starts a server and the program, and waits until the title stands.</summary>
    public void Arrive(DateTimeOffset? now = null)
    {
        StartServer(now);
        Opening.Begin();
        Await(() => Opening.Stands);
        Settle();
    }

    public void StartServer(DateTimeOffset? now = null) => Server = new(now);

    /// <summary>From the title of a new player to that of one with an account, as a person goes.</summary>
    public void SignUp(string name = PlayerName)
    {
        foreach (string press in (string[])[Ticket, "同意する", "はじめから"])
            Press(press);
        Type(name);
        Press("決定");
    }

    /// <summary>Presses the title, and waits until the home stands.</summary>
    public void GoIn(bool showsBonus = true)
    {
        if (!showsBonus)
            HideBonus();
        Await(() => Opening.Stands);
        Press(Ticket);
        Await(() => UI.CurrentLayoutID == LayoutEnumerations.MainMenu);
        Settle();
    }

    /// <summary>Starts a server, registers her and lets the boot log her in. She stands before the empty stage; no page is open.</summary>
    public void ComeHome(DateTimeOffset? now = null)
    {
        StartServer(now);
        Server.SignIn(driver);
        Call<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = PlayerName });
        Opening.DefineScenes();
        LogIn();
    }

    /// <summary>Goes through the boot again, as after a run, and comes out before the empty stage.</summary>
    /// <param name="showsBonus">Off: the day's login bonus is hers, but does not wait to be shown.</param>
    public void LogIn(bool showsBonus = false)
    {
        if (!showsBonus)
            HideBonus();
        (UI.autoStart, StartupSequence.StartingLayout) = (true, LayoutEnumerations.Empty);
        Scenes.Load(Teka.Home.Scene);
        driver.Next();
        StartupSequence.Instance.WantLogin = true;
        Await(() => StartupSequence.StartingLayout != LayoutEnumerations.Empty);
        Settle();
        UI.WipeLayoutStack();
    }

    /// <summary>A call that goes past the screens. It throws what the server refuses.</summary>
    public T Call<T>(ApiName name, object? request = null) where T : class
    {
        ApiResult<T> call = Api.CallAsync<T>(name, request, static _ => { });
        Await(() => call.IsDone);
        return call.OrThrow();
    }

    /// <summary>Looks into her record on the server.</summary>
    public T Ask<T>(Func<Server.Call, T> question) => Server.Backend.Desk.Act(TekaFirebase.Instance.CurrentUser!.UserId, question);

    /// <summary>Changes her record on the server, and then her tables. Screens that are open are not told.</summary>
    public void Arrange(Action<Server.Call> deed)
    {
        var whole = Ask(call =>
        {
            deed(call);
            return call.Player.Whole();
        });
        Tables.ApplyLogin(whole, null);
    }

    /// <summary>Any item, by its name or id.</summary>
    public void Give(string item, int count = 1) => Give(Item(item).GetID(), count);

    public void Give(long item, int count = 1) => Arrange(call => call.Purse.Grant(item, count));

    /// <summary>She has played for long: all that there is is hers and researched to its end, and her rank and her heroines' levels are high.</summary>
    public void GrowOld() => Arrange(call =>
    {
        foreach (long item in NetworkDataStorage.Holdings.SelectMany(table => Tables.Get(table)?.GetItemsContainer() ?? []).Select(row => row.GetID()).ToList())
        {
            DataClass kind = PackedId.ClassOf(item);
            bool isResearched = kind is DataClass.Card or DataClass.Potion or DataClass.Equipment;
            call.Purse.Grant(item, isResearched || kind is DataClass.Character or DataClass.Costume ? 1 : 500);
            if (isResearched && call.Purse.Progress(item) < Purse.Researched)
                call.Purse.Research(item, Purse.Researched);
            if (kind == DataClass.Character)
                call.Purse.GrantExperience(item, 20_000);
        }
        call.Purse.GrantRankPoints(20_000);
    });

    /// <summary>Marks a dungeon as cleared, by its campaign id, with all that lead to it. Nothing is paid for them.</summary>
    public void Clear(string dungeon) => Arrange(call =>
    {
        Dungeon dungeons = Tables.Get<Dungeon>();
        for (Dungeon.Item? row = dungeons.GetItem(dungeon) ?? throw new InvalidOperationException($"no dungeon is called {dungeon}"); row != null; row = dungeons.GetItem(row.UnlockDungeonID ?? 0))
            call.Info.dungeon_history!.Entry(row.ID).clear_count ??= 1;
    });

    /// <summary>Clears a dungeon, with what its first clear brings.</summary>
    public void Win(string dungeon)
    {
        Arrange(call => RunRewards.CountClear(call, call.Tables.Get<DungeonRow>(Tables.Get<Dungeon>().GetItem(dungeon)!.ID)));
        Clear(dungeon);
    }

    /// <summary>A won run that only the server hears of. Her tables follow at the next login.</summary>
    public void Book(string dungeon, int score, int bp = 0)
    {
        int heroine = Tables.Get<Character>().GetChosenCharacter()!.ID;
        Call<User.Info>(ApiName.DungeonStart, new DungeonStart.Request { dungeon_id = Tables.Get<Dungeon>().GetItem(dungeon)!.ID, character_id = heroine, use_bp = bp });
        Call<DungeonEnd.Response>(ApiName.DungeonEnd, new DungeonEnd.Request { status = DungeonEnd.Status.Clear, score = score, room_count = 10 });
    }

    /// <summary>She has come so far in the home's tutorials, and logs in again.</summary>
    public void Resume(int progress)
    {
        (TutorialManager.Progress, UI.autoStart, StartupSequence.StartingLayout) = (progress, true, LayoutEnumerations.MainMenu);
        UI.CloseAllAndLogout();
        Scenes.Load(Teka.Home.Scene);
        driver.Next();
        StartupSequence.Instance.WantLogin = true;
        Await(() => UI.CurrentLayoutID != LayoutEnumerations.None && !IsOpen(ScreenEnumerations.ScreenLoading));
        Settle();
    }

    /// <summary>Clears a dungeon, with its three stars.</summary>
    public void EarnStars(string dungeon)
    {
        Clear(dungeon);
        Arrange(call => call.Info.dungeon_history!.Entry(Tables.Get<Dungeon>().GetItem(dungeon)!.ID).mission_flag = (User.DungeonHistory.MissionFlag)7);
    }

    /// <summary>Moves the calendar of client and server.</summary>
    public void Pass(TimeSpan time) => Server.Clock.Advance(time);

    /// <summary>The row of the first item of that name, or of that id, in the tables as they are now.</summary>
    public static IInventoryStorable Item(string nameOrId)
        => (uint.TryParse(nameOrId, out uint id) ? Tables.GetByID(id)
            : NetworkDataStorage.Holdings.SelectMany(table => Tables.Get(table)?.GetItemsContainer() ?? []).FirstOrDefault(row => row.GetName() == nameOrId))
        ?? throw new InvalidOperationException($"no item is called {nameOrId}");

    void HideBonus() => Server.Rewrite<Login.Response>(ApiName.Login, reply => reply.login_bonus = []);

    void Await(Func<bool> holds)
    {
        if (!driver.Until(holds))
            throw new InvalidOperationException("what she waits for never comes");
    }
}
