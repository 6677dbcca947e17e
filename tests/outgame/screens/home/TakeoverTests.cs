/*
 * Checks the moving of an account to another device by takeover ID and password. The simpler tests
 * stay at the title and look at input checks, keys and a lost connection. The last one runs a real
 * server process and switches between two player folders, so that giving up, taking over and
 * restarting are all seen through saved files. Only one game runs at a time there, and static
 * tables and preferences belong to whichever was started last.
 */
using System.Diagnostics;
using Outgame.Tests;
using Outgame.UI.Screens;
using TekaFirebaseApi;
using TekaNetwork;

namespace Tests.Screens;

public sealed class TakeoverTests : StageTest
{
    /// <summary>
    /// Types into the fields without clearing them, so a second call adds to what was left there.
    /// </summary>
    static void Enter(Visitor visitor, string id, string password)
    {
        visitor.Press("user");
        visitor.Type(id);
        visitor.Press("password");
        visitor.Type(password);
        visitor.Press("引き継ぐ");
    }

    [Theory]
    [InlineData("ABC", "x", "引継ぎIDは4文字")]
    [InlineData("ABCDE", "xyz", "引継ぎIDは4文字")]
    [InlineData("ABCD", "xy", "パスワードは3文字以上")]
    [InlineData("AB D", "xyz", "使用禁止文字")]
    [InlineData("ABCD", "xy!", "使用禁止文字")]
    public void What_cannot_be_right_is_not_sent(string id, string password, string complaint)
    {
        Visitor.Arrive();
        Visitor.Press("データ引継ぎ");
        // The ID must have exactly four characters and the password at least three. In the first
        // row both are wrong and the ID's complaint comes first.
        Enter(Visitor, id, password);
        Assert.True(Visitor.Reads(complaint));
        Assert.Equal(0, Visitor.Server.Count(ApiName.Takeover));
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Tab)]
    public void A_key_leads_from_the_id_to_the_password(Key onward)
    {
        Visitor.Arrive();
        Visitor.Press("データ引継ぎ");
        // Typing works without pressing a field because the dialog opens with the ID in focus. The
        // key under test moves the focus on, and Enter in the password field sends.
        Visitor.Type("ACDE");
        Keyboard.Press(onward);
        Visitor.Settle();
        Visitor.Type("xyz");
        Keyboard.Press(Key.Enter);
        Visitor.Settle();
        Assert.Equal(1, Visitor.Server.Count(ApiName.Takeover));
    }

    [Fact]
    public void A_lost_connection_leaves_the_device_as_it_was_and_the_title_alive()
    {
        Visitor.Arrive();
        Visitor.SignUp();
        string device = Preferences.GetText(NetworkManager.DeviceKey);
        Visitor.Server.Fail(ApiName.Takeover, Fault.LostBeforeBooking);
        Visitor.Press("データ引継ぎ");
        Enter(Visitor, "ACDE", "xyz");
        Visitor.Press("OK");
        // Going in with the old account proves that the title still works and that the device key
        // wasn't replaced by the failed attempt.
        Visitor.GoIn(showsBonus: false);
        Assert.Equal((device, Visitor.PlayerName), (Preferences.GetText(NetworkManager.DeviceKey), NetworkDataStorage.Table<UserInfo>().UserName));
    }

    [Fact]
    public async Task An_account_moves_between_two_folders_on_a_shared_server()
    {
        string folder = Directory.CreateTempSubdirectory("takeover").FullName;
        // The server is taken from the sibling output folder with the same last directory name, so
        // it has to be built there before this test runs.
        string program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "Serve", new DirectoryInfo(AppContext.BaseDirectory).Name, "Serve.dll"));
        // Port 0 lets the system choose a free port. The real address is then read as the last
        // word of the first line the server prints.
        string[] arguments = [program, "--data", Path.Combine(folder, "shared"), "--urls", "http://127.0.0.1:0"];
        using Process serve = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", arguments) { RedirectStandardOutput = true })!;
        try
        {
            using var road = new HttpRoad((await serve.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(60)))!.Split(' ')[^1]);
            // Starts the game anew on the device's folder. The road to the shared server has to be
            // set before Opening.Begin. The start may end at the title or at the notice that the
            // account has moved away.
            Visitor At(string device)
            {
                var visitor = new Visitor(HeadlessDriver.Start(playerFolder: Path.Combine(folder, device)));
                Web.Road = road;
                Opening.Begin();
                Assert.True(visitor.Driver.Until(() => Opening.Stands || visitor.Reads("引継ぎ完了")));
                visitor.Settle();
                return visitor;
            }
            // Reads whichever game is running now, so the old player's values are stored before
            // the next device starts.
            static (string, string, int) Hers() => (NetworkDataStorage.Table<UserInfo>().UserName, NetworkDataStorage.Table<UserInfo>().UserId, Visitor.Item("雫石").GetNumber());

            Visitor old = At("old");
            old.SignUp("あかり");
            old.LogIn(showsBonus: true);
            old.Open(LayoutEnumerations.LeftStorage);
            old.Press("まとめて受け取る");
            old.Press("OK");
            (string Name, string Id, int Stones) hers = Hers();
            Assert.Equal(430, hers.Stones);
            old.Show(new PScreenHomeProfile { IsUserProfile = true });
            old.Press("データ引継ぎの準備");
            old.Type("あいことば");
            old.Press("発行する");
            string id = old.Text("takeoverId");
            Assert.True(old.Reads("●●●●●") && !old.Reads("あいことば"));

            Visitor next = At("new");
            foreach (string press in (string[])[Visitor.Ticket, "同意する"])
                next.Press(press);
            next.Press("データ引継ぎ");
            Enter(next, id, "あいこと");
            Assert.True(next.Reads("IDまたはパスワードが違います"));
            next.Press("OK");
            Assert.True(next.Reads("引継ぎできませんでした"));
            // The fields kept their text after the refusal: an empty ID leaves it as it was, and ば
            // completes あいこと to the right password.
            Enter(next, "", "ば");
            Assert.True(next.Reads("引継ぎが完了しました"));
            next.Press("OK");
            next.GoIn();
            Assert.Equal(hers, Hers());

            // A fresh start on the same folder shows that the takeover was saved and needn't be
            // repeated.
            At("new").GoIn();
            Assert.Equal(hers, Hers());

            // The old device learns of the move only when it starts again, and then drops its user
            // key.
            old = At("old");
            Assert.True(old.Driver.Until(() => old.Reads("引継ぎ完了")));
            Assert.False(Preferences.Has(NetworkManager.UserKey));
        }
        finally
        {
            // The server is stopped and the game is started without this folder before the folder
            // is deleted, since both have been working in it. The restart also gives later tests a
            // game that isn't tied to the shared server.
            serve.Kill();
            await serve.WaitForExitAsync();
            HeadlessDriver.Start();
            Directory.Delete(folder, recursive: true);
        }
    }
}
