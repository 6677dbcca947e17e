/*
 * Sends the server requests whose identity, device, path or password is wrong and checks both the
 * refusal code and that nothing changed. Player and Server come from the base class. Player signs
 * and sends calls, while Server moves the clock, stops the backend and gives access to its data
 * folder. Several tests first prove that the good case works or change just one thing, so that a
 * refusal can be put down to that one fault.
 */
namespace Tests.Backends;

public class AccessTests : BackendTest
{
    /// <summary>
    /// Shared body of a valid rename. If a refused call took effect after all, this name would turn
    /// up in a profile.
    /// </summary>
    static readonly byte[] rename = WireJson.WriteRequest(new ChangeName.Request { name = "よそもの" });

    [Theory]
    [InlineData("no token")]
    [InlineData("another player's token")]
    [InlineData("an expired token")]
    [InlineData("a token for renewing")]
    [InlineData("a forged token")]
    [InlineData("no signature")]
    [InlineData("a signature over other bytes")]
    public void Who_cannot_show_who_she_is_changes_nothing(string fault)
    {
        TestPlayer other = Server.NewPlayer("となり");
        // The extra space still leaves valid JSON, but the signature is then made over bytes that
        // differ from the body sent below.
        Dictionary<string, string> headers = Player.Headers(fault == "a signature over other bytes" ? [.. rename, (byte)' '] : rename);
        // The forged token joins the first two parts of Player's token to the third part of the
        // other player's, so its claims and its signature do not belong together.
        headers[Routes.AuthorizationHeader] = Routes.Bearer + fault switch
        {
            "another player's token" => other.Tokens.id_token,
            "a token for renewing" => Player.Tokens.refresh_token,
            "a forged token" => string.Join('.', [.. Player.Tokens.id_token!.Split('.')[..2], other.Tokens.id_token!.Split('.')[2]]),
            _ => Player.Tokens.id_token,
        };
        headers.Remove(fault switch { "no token" => Routes.AuthorizationHeader, "no signature" => Routes.SignatureHeader, _ => "" });
        // A token is still good after 59 minutes and expired at 60. The other cases wait 59 so
        // that age cannot be what gets them refused.
        Server.Pass(minutes: fault == "an expired token" ? 60 : 59);

        // The same rename body goes to calls that expect quite different requests, so Unauthorized
        // has to come before the body's shape matters.
        foreach (ApiName call in ApiNameExtensions.Served.Where(call => call != ApiName.GetCustomToken))
            Assert.Equal(ApiErrorCode.Unauthorized, WireJson.ReadError(Server.Backend.Handle("POST", Routes.Function(call), headers, rename).Body).ErrorCode);
        Assert.Equal(["座長", "となり"], new[] { Player, other }.Select(player => player.Info.profile!.simple!.name));
    }

    [Fact]
    public void Only_a_device_that_was_taken_over_is_told_to_forget_the_account()
    {
        // Same account, but a device id of its own. Before the move it gets Unauthorized, which
        // does not tell it that an account was taken over.
        var newDevice = new TestPlayer(Server) { Uid = Player.Uid };
        Assert.Equal(ApiErrorCode.Unauthorized, Assert.Throws<TekaFirebaseException>(newDevice.SignIn).ErrorCode);

        Player.Do(call => call.Door.Move(call.Store, call.Uid, newDevice.DeviceId));
        // Player still holds the token from before the move, so the device is checked on ordinary
        // calls too and not just at sign-in.
        Player.IsRefused(ApiName.ChangeName, new ChangeName.Request { name = "もと" }, ApiErrorCode.InvalidDevice);
        Assert.Equal(ApiErrorCode.InvalidDevice, Assert.Throws<TekaFirebaseException>(Player.SignIn).ErrorCode);
        newDevice.SignIn();
        Assert.Equal("座長", newDevice.LogIn().user!.info!.profile!.simple!.name);
    }

    [Fact]
    public void Tokens_outlive_a_restart_and_the_store_holds_no_device_id()
    {
        Player.LogIn();
        Server.Stop();
        Player.LogIn();
        Server.Stop();
        // Latin1 turns each byte into one character, so a plain-text id would be found even in a
        // binary file. The server is stopped first, so the file is read at rest.
        Assert.DoesNotContain(Player.DeviceId, File.ReadAllText(Path.Combine(Server.DataFolder, Store.FileName), System.Text.Encoding.Latin1));
    }

    [Theory]
    [InlineData("hello.txt", 200)]
    [InlineData("../server.db", 404)]
    [InlineData("%2e%2e%2fserver.db", 404)]
    [InlineData("..\\server.db", 404)]
    public void Nothing_outside_the_storage_folder_is_handed_out(string place, int status)
    {
        // The 200 case proves that the folder is being served. Without it, a server that answers
        // 404 to everything would pass.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(Server.DataFolder, "storage")).FullName, "hello.txt"), "hello");
        Assert.Equal(status, Player.Download(place).Status);
    }

    [Fact]
    public void No_request_breaks_it()
    {
        var fuzzer = new CallFuzzer(Server.Backend, Server.Log, seed: 1);
        Assert.Null(fuzzer.Run(2500, TimeSpan.FromMinutes(2)));
        // A null result means little if hardly anything was sent or accepted, so both counts must
        // pass a minimum.
        Assert.True(fuzzer is { Taken: > 50, Refused: > 500 });
    }

    [Fact]
    public void Only_a_refresh_token_renews_and_only_for_the_device_that_holds_the_account()
    {
        SignIn.Tokens Renew(string? token) => Player.Post<SignIn.Tokens>(Routes.RenewToken, new SignIn.Renew.Request { refresh_token = token });

        Assert.Equal(ApiErrorCode.Unauthorized, Assert.Throws<TekaFirebaseException>(() => Renew(Player.Tokens.id_token)).ErrorCode);
        // Two days are far beyond the hour of an id token, so the renewal rests on the refresh
        // token alone.
        Server.Pass(days: 2);
        Player.Tokens = Renew(Player.Tokens.refresh_token);
        Assert.Equal(200, Player.Send(Routes.Function(ApiName.ChangeName), rename).Status);

        Player.Do(call => call.Door.Move(call.Store, call.Uid, Guid.NewGuid().ToString("N")));
        Assert.Equal(ApiErrorCode.InvalidDevice, Assert.Throws<TekaFirebaseException>(() => Renew(Player.Tokens.refresh_token)).ErrorCode);
    }

    [Fact]
    public void Wrong_passwords_are_counted_although_each_is_refused()
    {
        byte[] seal = Passwords.Seal("ひらけごま");
        string? Try(string password) => Record.Exception(() => Player.Do(call =>
        {
            // The try is counted before the password is compared, and the count has to survive the
            // exception that ends the same call. If a refusal undid it, the third try below would
            // get through.
            Refusal.Unless(call.MayTry("door", allowed: 2, Days.Hour), "too many");
            Refusal.Unless(Passwords.Fits(password, seal), "wrong");
        }))?.Message;

        // The third password is the right one and is still refused, because two tries have used up
        // the hour.
        Assert.Equal(["wrong", "wrong", "too many"], new[] { "ひらけまめ", "", "ひらけごま" }.Select(Try));
        Server.Pass(hours: 1);
        Assert.Null(Try("ひらけごま"));
        // Sealing the same password twice gives different bytes, so seals cannot be compared with
        // each other; Fits has to do the check.
        Assert.NotEqual(seal, Passwords.Seal("ひらけごま"));
    }
}
