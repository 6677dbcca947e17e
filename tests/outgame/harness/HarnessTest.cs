using TekaFirebaseApi;
using TekaFirebaseTest;

namespace Outgame.Tests;

/// <summary>The harness in its own folder, with a server like the one that a development build gives it.</summary>
public abstract class HarnessTest : global::Tests.StageTest
{
    protected HarnessTest()
    {
        PlayersFolder = PlayerFolder.Path;
        Assert.True(Harness.TryMoveIn(["--harness"]));
        Server = new(isShared: true);
        Api.OnError += error => Refusals.Add(error.Message);
    }

    protected string PlayersFolder { get; }

    protected List<string> Refusals { get; } = [];

    private protected TestServer Server { get; set; }

    /// <summary>Since the start, or since the requests were cleared.</summary>
    protected ApiName[] Calls => [.. Server.Requests.Select(request => Routes.CallAt(request.Path)).OfType<ApiName>()];

    private protected T Run<T>(T test) where T : ApiResult
    {
        Assert.True(Driver.Until(() => test.IsDone));
        return test;
    }

    private protected void Pass(ApiResult test) => Assert.Null(Run(test).Failure);

    protected void SignUp()
    {
        Pass(ApiTest.Unit.Init(null));
        Pass(ApiTest.Sequence.LoginSequenceAsync());
        Pass(ApiTest.Unit.DevelopmentOnly.UnlockAsync());
    }

    protected void Open(string screen)
    {
        Assert.True(Harness.TryBegin([screen]));
        Driver.Frames(2);
    }

    /// <summary>And waits until no more is sent.</summary>
    protected void Press(string name)
    {
        Driver.Press(name);
        for (int sent = -1; sent < Server.Requests.Count; Driver.Frames(20))
            sent = Server.Requests.Count;
    }

    /// <summary>Rounds of the calendar last 28 days.</summary>
    protected void GoToDay(string rule) => Server.Clock.SetUtcNow(Enumerable.Range(0, 29).Select(days => Server.Clock.GetUtcNow().AddDays(days)).First(day =>
    {
        long now = day.ToUnixTimeMilliseconds();
        var round = Server.Backend.Desk.MasterData.On(global::Server.Days.Of(now)).Calendar.Current(rule);
        return round.OpenAt <= now && now < round.CloseAt;
    }));
}
