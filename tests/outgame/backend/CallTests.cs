/*
 * Checks one API call from sending to its end: when the reply comes, who hears of a refusal, when
 * it is sent again and when its token is renewed. The constructor signs in, so each test begins
 * connected and with the sign-in's requests already in the server's log. A test then sets a fault
 * or moves the server's clock where it needs to, calls, and compares the log with what was
 * reported.
 */
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Outgame.Tests;

public class CallTests : ClientTest
{
    public CallTests() => server.SignIn(driver);

    [Fact]
    public void A_reply_comes_once_on_the_games_thread_and_never_in_the_frame_of_its_call()
    {
        var replies = new List<(string? Name, int Thread, bool IsLater)>();
        long sent = Clock.FrameCount;
        Api.Call<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = "あかり" },
            reply => replies.Add((reply.user?.info?.profile?.simple?.name, Environment.CurrentManagedThreadId, Clock.FrameCount > sent)));
        // More frames than one reply needs, so that a second reply would show up in the list.
        driver.Frames(5);
        Assert.Equal([("あかり", Environment.CurrentManagedThreadId, true)], replies);
        Assert.Empty(reported);
    }

    [Theory]
    [InlineData(ApiErrorCode.BadRequest, true)]
    [InlineData(ApiErrorCode.UnderMaintenance, false)]
    public void A_refusal_goes_to_the_calls_handler_and_then_to_everybody(ApiErrorCode code, bool staysConnected)
    {
        server.Refuse(ApiName.Ping, code);
        Exception? own = null;
        (bool IsConnected, int Reported) then = default;
        // Notes what the handler finds: the connection's state is already settled, and nothing has
        // been reported yet. For UnderMaintenance that equals the default of then, so it is the
        // comparison with own that proves the handler ran.
        Api.Call(ApiName.Ping, () => reported.Clear(), error => (own, then) = (error, (TekaFirebase.Instance.IsValidConnection, reported.Count)));
        driver.Frames(5);
        Assert.Equal((staysConnected, 0), then);
        Assert.Same(own, Assert.Single(reported));
        Assert.Equal([code], ReportedCodes);
    }

    /// <summary>
    /// Two unreachable attempts cost 3 seconds of pauses before the third succeeds; four end the
    /// call after 6. In the other rows the request had gone out, and the last two were booked
    /// although the client saw an error, so it must not send again.
    /// </summary>
    [Theory]
    [InlineData(Fault.Unreachable, 2, null, 3, 3, true)]
    [InlineData(Fault.Unreachable, 4, ApiErrorCode.NetworkError, 4, 6, false)]
    [InlineData(Fault.LostBeforeBooking, 1, ApiErrorCode.NetworkError, 1, 0, false)]
    [InlineData(Fault.LostAfterBooking, 1, ApiErrorCode.NetworkError, 1, 0, true)]
    [InlineData(Fault.Cut, 1, ApiErrorCode.Unknown, 1, 0, true)]
    public void A_call_is_repeated_only_while_nothing_of_it_went_out(Fault fault, int times, ApiErrorCode? error, int attempts, int seconds, bool isBooked)
    {
        server.Fail(ApiName.UserRegister, fault, times);
        server.Requests.Clear();
        double began = Clock.RealNow;
        Assert.Equal(error == null, Register().Successful);
        Assert.InRange(Clock.RealNow - began, seconds, seconds + 0.2);
        Assert.Equal(error == null ? [] : [error], ReportedCodes);
        Assert.Equal(attempts, server.Requests.Count);
        // Repeats must be the same request, with equal body and signature.
        Assert.Single(server.Requests.DistinctBy(request => (Convert.ToHexString(request.Body), request.Headers[Routes.SignatureHeader])));
        server.SignIn(driver);
        Assert.Equal(isBooked, IsRegistered());
    }

    [Fact]
    public void A_call_that_cannot_be_sent_fails_at_once()
    {
        server.Requests.Clear();
        Api.Call(ApiName.VerySlow);
        // Has to come between the two calls, as it makes the second fail. No frame is played, so
        // both errors must be there at once.
        TekaFirebase.Instance.Dispose();
        Api.Call(ApiName.Ping);
        Assert.Equal([typeof(NotImplementedException), typeof(InvalidOperationException)], reported.Select(error => error.GetType()));
        Assert.Empty(server.Requests);
    }

    /// <summary>
    /// The sign-in accounts for the first custom token. At 59 minutes a renewal is already due;
    /// after a year the renewal is tried once and a second custom token is fetched. Two calls at
    /// once must not double either count.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 1)]
    [InlineData(59, 1, 1)]
    [InlineData(24 * 60, 1, 1)]
    [InlineData(365 * 24 * 60, 1, 2)]
    public void The_token_is_renewed_in_time_and_once_for_all_who_wait(int minutes, int renewals, int customTokens)
    {
        server.Clock.Advance(TimeSpan.FromMinutes(minutes));
        ApiResult[] calls = [Api.CallAsync(ApiName.Ping), Api.CallAsync(ApiName.Ping)];
        Assert.True(driver.Until(() => calls.All(call => call.Successful)));
        Assert.False(IsRegistered());
        Assert.Equal((renewals, customTokens), (server.Count(Routes.RenewToken), server.Count(ApiName.GetCustomToken)));
    }
}
