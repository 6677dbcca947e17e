using Outgame.Tests;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using MasterData = TekaFirebaseApi.MasterData;

namespace Tests;

// She as a player: her account on a real server, and her tables.
sealed partial class Visitor
{
    public const string PlayerName = "座長";

    public TestServer Server { get => field ?? throw new InvalidOperationException("she has not come home yet"); private set; }

    static NetworkDataStorage Tables => NetworkDataStorage.Instance;

    /// <summary>Starts a server, registers her and logs her in. She stands before the empty stage; no page is open.</summary>
    public void ComeHome(DateTimeOffset? now = null)
    {
        Server = new(now);
        Server.SignIn(driver);
        Call<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = PlayerName });
        LogIn();
        Show(ScreenEnumerations.ScreenOutgameBackground);
    }

    /// <summary>Fills her tables anew from the server, as the next start of the game would.</summary>
    /// <param name="showsBonus">Off: the day's login bonus is hers, but does not wait to be shown.</param>
    public void LogIn(bool showsBonus = false)
    {
        var master = new MasterData();
        master.Initialize();
        Await(() => !master.IsInItializing);
        Tables.InitBaseClasses();
        Tables.LoadMasterData(name => master.JsonDataNames.Contains(name) ? master.GetJsonData(name) : null);
        var login = Call<Login.Response>(ApiName.Login);
        Tables.ApplyLogin(login.user, showsBonus ? login.login_bonus : null);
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

    /// <summary>Marks a dungeon as cleared, by its campaign id, with all that lead to it. Nothing is paid for them.</summary>
    public void Clear(string dungeon) => Arrange(call =>
    {
        Dungeon dungeons = Tables.Get<Dungeon>();
        for (Dungeon.Item? row = dungeons.GetItem(dungeon) ?? throw new InvalidOperationException($"no dungeon is called {dungeon}"); row != null; row = dungeons.GetItem(row.UnlockDungeonID ?? 0))
            call.Info.dungeon_history!.Entry(row.ID).clear_count ??= 1;
    });

    /// <summary>Moves the calendar of client and server.</summary>
    public void Pass(TimeSpan time) => Server.Clock.Advance(time);

    /// <summary>The row of the first item of that name, or of that id, in the tables as they are now.</summary>
    public static IInventoryStorable Item(string nameOrId)
        => (uint.TryParse(nameOrId, out uint id) ? Tables.GetByID(id)
            : NetworkDataStorage.Holdings.SelectMany(table => Tables.Get(table)?.GetItemsContainer() ?? []).FirstOrDefault(row => row.GetName() == nameOrId))
        ?? throw new InvalidOperationException($"no item is called {nameOrId}");

    void Await(Func<bool> holds)
    {
        if (!driver.Until(holds))
            throw new InvalidOperationException("the server never answered");
    }
}
