/*
 * Checks how a player gets her account and keeps it through restarts, lost preferences, another
 * server and broken steps of the sign-in. A sign-in takes three requests: an anonymous one, one
 * for a custom token, and one with that token. Tests sign in, note the user's id, disturb
 * something and sign in again, then compare the ids. The last test leaves the embedded server
 * aside and does the same work over HTTP with a server in a process of its own.
 */
using System.Diagnostics;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Outgame.Tests;

public class SessionTests : ClientTest
{
    /// <summary>
    /// Read from the current client, so an id that is to be compared must be noted before a
    /// restart.
    /// </summary>
    static string? UserId => TekaFirebase.Instance.CurrentUser?.UserId;

    [Fact]
    public void A_new_player_signs_in_anonymously_once_and_her_id_is_kept_unreadable()
    {
        server.SignIn(driver);
        Assert.Equal([Routes.SignInAnonymously, Routes.Function(ApiName.GetCustomToken), Routes.SignInWithCustomToken], server.Requests.Select(request => request.Path));
        Assert.Equal("Bearer ", server.Requests[1].Headers[Routes.AuthorizationHeader]);
        string first = UserId!;
        Register();

        Start();
        Assert.DoesNotContain(first, File.ReadAllText(Path.Combine(folder, "preferences.txt")));
        server.SignIn(driver);
        // The new client knows her without another anonymous sign-in, and the server still has her
        // registration.
        Assert.Equal((first, 0, true), (UserId, server.Count(Routes.SignInAnonymously), IsRegistered()));
        Assert.False(Preferences.Has(NetworkManager.TutorialNeedUpdateKey));
    }

    /// <summary>
    /// Null stands for the loss of all preferences at once, so her account must be found by
    /// something kept elsewhere.
    /// </summary>
    [Theory]
    [InlineData(NetworkManager.UserKey)]
    [InlineData(NetworkManager.DeviceKey)]
    [InlineData(null)]
    public void Who_loses_her_preferences_gets_her_account_back(string? damaged)
    {
        server.SignIn(driver);
        string first = UserId!;
        Register();
        // Without this the client would still be connected, and the second sign-in would have
        // nothing to recover.
        NetworkManager.Instance.Disconnect();
        if (damaged == null)
            Preferences.DeleteAll();
        else
            Preferences.Set(damaged, "0123456789abcdef0123456789abcde?");

        server.SignIn(driver);
        driver.Next();
        // The id must also have been written back, readable again, and the tutorial's mark set,
        // which an ordinary restart leaves unset.
        Assert.Equal((first, first), (UserId, NetworkManager.ReadProtected(NetworkManager.UserKey)));
        Assert.True(Preferences.Has(NetworkManager.TutorialNeedUpdateKey));
    }

    [Fact]
    public void On_another_server_she_has_another_account_and_is_told_nothing_of_it()
    {
        server.SignIn(driver);
        string first = UserId!;
        Register();
        NetworkManager.Instance.Disconnect();
        // The server has to let go of its files before their folder is moved. The next one then
        // finds no trace of her account at the old place.
        server.Backend.Dispose();
        Directory.Move(Path.Combine(folder, "server"), Path.Combine(folder, "embedded"));
        server = new TestServer(isShared: true);

        server.SignIn(driver);
        driver.Next();
        Assert.NotEqual(first, UserId);
        Assert.True(Preferences.Has(NetworkManager.TutorialNeedUpdateKey));
        Assert.False(IsRegistered());
        Assert.Empty(reported);
    }

    /// <summary>
    /// Three steps times three faults make nine cases.
    /// </summary>
    public static TheoryData<string, Fault> BrokenSteps()
    {
        var steps = new TheoryData<string, Fault>();
        foreach (string path in (string[])[Routes.SignInAnonymously, Routes.Function(ApiName.GetCustomToken), Routes.SignInWithCustomToken])
        {
            foreach (Fault fault in (Fault[])[Fault.LostAfterBooking, Fault.Cut, Fault.Altered])
                steps.Add(path, fault);
        }
        return steps;
    }

    [Theory]
    [MemberData(nameof(BrokenSteps))]
    public void The_watchdog_gets_over_a_broken_step_of_the_sign_in(string path, Fault fault)
    {
        server.Fail(path, fault);
        NetworkManager.Instance.StartNetworkMonitor();
        // A second start must not set a second watchdog going; the bound on the requests below
        // would show it.
        NetworkManager.Instance.StartNetworkMonitor();
        driver.Play(1.5);

        // An altered token shows only when it is used.
        Call<IsUserRegistered.Response>(ApiName.IsUserRegistered);
        // Time for the watchdog to sign in again if the call has just revealed a bad token.
        driver.Play(1.5);
        // Throws unless the connection works again, so this is the proof of recovery.
        Assert.False(IsRegistered());
        Assert.InRange(reported.Count, 0, 1);
        Assert.InRange(server.Count(path), 1, 2);
    }

    [Fact]
    public void A_new_player_is_told_that_the_server_is_out_of_reach()
    {
        Web.Road = null;
        NetworkManager.Instance.StartNetworkMonitor();
        // Just longer than the 6 seconds that an unreachable call takes to give up, and there must
        // be one report only.
        driver.Play(6.5);
        Assert.Equal([ApiErrorCode.NetworkError], ReportedCodes);
    }

    [Fact]
    public async Task The_whole_way_leads_through_real_http_to_the_shared_server()
    {
        // Looks for the server's build beside that of the tests: from /bin/Tests/debug/ it comes
        // to /bin/Serve/debug/Serve.dll.
        string program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "Serve", new DirectoryInfo(AppContext.BaseDirectory).Name, "Serve.dll"));
        string data = Path.Combine(folder, "shared");
        using var bundle = new ChangedBundle(Path.Combine(data, "storage"));
        // Port 0 lets the system choose a free one. The address is then read from the end of the
        // first line that the server prints.
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [program, "--data", data, "--urls", "http://127.0.0.1:0"]);
        start.RedirectStandardOutput = true;
        using Process serve = Process.Start(start)!;
        try
        {
            string? listening = await serve.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(60));
            using var road = new HttpRoad(listening!.Split(' ')[^1]);
            Web.Road = road;
            server.SignIn(driver);
            Assert.Equal(ApiErrorCode.UserUnregistered, (Call<Login.Response>(ApiName.Login).Failure as TekaFirebaseException)?.ErrorCode);
            Register();
            Assert.Equal("あかり", Call<Login.Response>(ApiName.Login).OrThrow().user!.info!.profile!.simple!.name);

            var master = new MasterData();
            master.Initialize();
            ABSystem.ABManager.Instance.InitializeOnline(null);
            Assert.True(driver.Until(() => master.HasData && ChangedBundle.IsInUse));
            // Nothing may have gone to the embedded server on the way.
            Assert.Empty(server.Requests);

            serve.Kill();
            // Waits until the process is gone, so that the next call surely finds nobody
            // listening.
            await serve.WaitForExitAsync();
            Assert.Equal(ApiErrorCode.NetworkError, (Call<Login.Response>(ApiName.Login).Failure as TekaFirebaseException)?.ErrorCode);
        }
        finally
        {
            // Also reached when a check above has failed, so that no server is left running. For a
            // process that has ended it does nothing.
            serve.Kill();
        }
    }
}
