/*
 * Tests moving an account to another device with an issued id and a password. Issue makes the id
 * as the owner, Claim builds a request with it, and Fails expects a fresh guest to be refused.
 * Once a claim succeeds, the id belongs to that caller and the old device can no longer log in.
 */
namespace Tests.Backends;

public sealed class TakeoverTests : BackendTest
{
    const string Password = "あいことば";

    string Issue() => Player.Call<GenerateTakeoverId.Response>(ApiName.GenerateTakeoverId, new GenerateTakeoverId.Request { Password = Password }).takeover_id!;

    /// <summary>
    /// Every claim carries a new device id, so repeated claims never look like the same device.
    /// </summary>
    static Takeover.Request Claim(string id, string password = Password) => new() { takeover_id = id, device_id = Guid.NewGuid().ToString("N"), Password = password };

    void Fails(Takeover.Request claim) => Server.NewGuest().IsRefused(ApiName.Takeover, claim, ApiErrorCode.FailedTakeover);

    [Fact]
    public void An_id_serves_one_caller_who_may_ask_again_when_her_answer_is_lost()
    {
        string id = Issue();
        TestPlayer next = Server.NewGuest();
        next.Call(ApiName.Takeover, Claim(id));
        Fails(Claim(id));

        // The same guest may claim again, even with another device id and the id in lower case.
        Takeover.Request again = Claim(id.ToLowerInvariant());
        (next.Uid, next.DeviceId) = (next.Call<Takeover.Response>(ApiName.Takeover, again).uid, again.device_id!);
        next.SignIn();
        Assert.Equal(Player.Ask(call => call.Player.SupportId), next.LogIn().user!.support_id);
        Player.IsRefused(ApiName.Login, code: ApiErrorCode.InvalidDevice);
    }

    [Fact]
    public void A_few_wrong_passwords_spoil_an_id_whoever_tries_them()
    {
        string id = Issue();
        // Each guess comes from a new guest, so the tries must be counted on the id and not on the
        // caller.
        for (int guess = 0; guess < TakeoverId.Tries; guess++)
            Fails(Claim(id, $"guess{guess}"));
        Server.Stop();
        Server.Pass(days: 2);
        Fails(Claim(id));
        Server.NewGuest().Call(ApiName.Takeover, Claim(Issue()));
    }

    [Fact]
    public void An_id_ends_with_its_week_or_with_the_next_one()
    {
        (string first, string second) = (Issue(), Issue());
        // Two issues may return the same id, and then the first is still valid.
        if (first != second)
            Fails(Claim(first));
        Server.Pass(days: TakeoverId.DaysValid);
        Fails(Claim(second));
        // Turning the clock back does not revive an id that has already been refused as expired.
        Server.Pass(days: -TakeoverId.DaysValid);
        Assert.Equal(ApiErrorCode.FailedTakeover, Assert.Throws<TekaFirebaseException>(() => Server.NewGuest().Call(ApiName.Takeover, Claim(second))).ErrorCode);
        Player.LogIn();
    }
}
