/*
 * Breaks one step of the start-up at a time, be it a server call, the session, a local file or the
 * server's store, and checks that the player is told or led past it and still gets into a working
 * game. The usual path is to prepare the folder with HaveAccount or Restart, arm a fault on
 * Server, bring up the title, read the popup and go in. Restart makes a new Visitor and so a new
 * Server, which is why a fault has to be armed after the last restart. Log lines above Info gather
 * in Complaints, and BootTest.Dispose fails a test that leaves one there, so a test that provokes
 * them has to remove them itself.
 */
using Outgame.Tests;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Tests.Boot;

public sealed class BootFailureTests : BootTest
{
    public enum Mishap { Refused, Deferred, Lost, Cut }

    public static TheoryData<ApiName, Mishap> Failures
    {
        get
        {
            TheoryData<ApiName, Mishap> all = [];
            // Five calls times four mishaps give twenty cases.
            foreach (ApiName call in (ApiName[])[ApiName.ValidateTermsVersion, ApiName.IsUserRegistered, ApiName.CheckMasterData, ApiName.GetMasterData, ApiName.Login])
                Array.ForEach(Enum.GetValues<Mishap>(), mishap => all.Add(call, mishap));
            return all;
        }
    }

    [Theory, MemberData(nameof(Failures))]
    public void A_failed_call_ends_in_one_popup_before_a_title_that_works(ApiName call, Mishap mishap)
    {
        // With the folder intact a second start sends no GetMasterData, as TitleTests checks.
        // Deleting data.bin while no program runs makes that call necessary again, without which
        // its cases would have nothing to fail.
        HaveAccount(() => File.Delete(Path.Combine(Folder, "data.bin")));
        string words = Arrange(call, mishap);
        ReachTitle();
        // A call made on the way to the title has failed by now and its popup is there already.
        // Only a call not yet sent needs the press that sets it off.
        if (Server.Count(call) == 0)
            Visitor.Press(Visitor.Ticket);
        ReadPopup(words);
        GoIn();
        Assert.Equal(Visitor.PlayerName, Name);
    }

    [Theory]
    [InlineData(Routes.SignInAnonymously, Fault.LostBeforeBooking)]
    [InlineData(Routes.SignInAnonymously, Fault.Cut)]
    [InlineData(Routes.SignInWithCustomToken, Fault.LostBeforeBooking)]
    [InlineData(Routes.SignInWithCustomToken, Fault.Cut)]
    public void A_session_that_never_comes_up_is_told(string path, Fault fault)
    {
        // The fault holds for a hundred requests, so that a few repeated attempts would not get
        // past it.
        Server.Fail(path, fault, times: 100);
        ReachTitle();
        ReadPopup("通信エラー");
        Visitor.StartServer();
        Visitor.Press(Visitor.Ticket);
        // No account was ever made in this folder, so a press that works opens the terms and not
        // the home.
        Assert.True(Driver.Until(() => Visitor.IsOpen(ScreenEnumerations.ScreenTermsMain)), "that press was for going in");
    }

    [Theory]
    [InlineData(Mishap.Refused)]
    [InlineData(Mishap.Lost)]
    public void A_first_try_that_fails_during_the_intro_is_made_again(Mishap mishap)
    {
        HaveAccount();
        // The returned words are dropped on purpose: no popup is to be read here, and GoIn follows
        // the title directly.
        Arrange(ApiName.GetCustomToken, mishap);
        ReachTitle();
        GoIn();
    }

    [Theory]
    [InlineData(Mishap.Refused, 2)]
    [InlineData(Mishap.Lost, 1)]
    public void A_failed_registration_can_be_made_again_and_makes_one_account(Mishap mishap, int sent)
    {
        ReachTitle();
        string words = Arrange(ApiName.UserRegister, mishap);
        Visitor.SignUp();
        ReadPopup(words);
        Visitor.Press(Visitor.Ticket);
        Visitor.Press("はじめから");
        Visitor.Type(Visitor.PlayerName);
        Visitor.Press("決定");
        GoIn();
        // Refused books nothing, so the second try has to send the call again, which makes 2. Lost
        // means that the server has booked the account and only its answer went missing, so the
        // second try must find that account and the count stays at 1.
        Assert.Equal((Visitor.PlayerName, sent), (Name, Server.Count(ApiName.UserRegister)));
    }

    [Fact]
    public void A_login_without_a_record_is_an_error()
    {
        HaveAccount();
        Server.Rewrite<Login.Response>(ApiName.Login, reply => reply.user!.info = null);
        ReachTitle();
        Visitor.Press(Visitor.Ticket);
        ReadPopup("原因不明のエラー");
        GoIn();
    }

    [Fact]
    public void A_table_that_cannot_be_read_is_an_error()
    {
        HaveAccount();
        // The JSON breaks off inside its array. Both replies below are built from this same text,
        // digest and payload, so they agree with each other and only reading the table can fail.
        string payload = MasterPayload.Pack("{\"container\": [");
        Server.Rewrite<CheckMasterData.Response>(ApiName.CheckMasterData, reply => reply.json!["Card"] = MasterPayload.Digest(payload));
        Server.Rewrite<GetMasterData.Response>(ApiName.GetMasterData, reply => reply.json!["Card"] = payload);
        ReachTitle();
        Visitor.Press(Visitor.Ticket);
        ReadPopup("原因不明のエラー");
        Assert.NotEmpty(Complaints);
        // Cleared before going in, so that a complaint from the second, sound attempt still fails
        // the test.
        Complaints.Clear();
        GoIn();
    }

    [Theory]
    [InlineData("data.bin")]
    [InlineData("local_data.json")]
    [InlineData("preferences.txt")]
    public void She_comes_home_whatever_has_become_of_a_file(string name)
    {
        Visitor.ComeHome();
        string file = Path.Combine(Folder, name);
        // Emptied, cut to half, short of its last nine bytes, one bit flipped at 20, 43, 66 and so
        // on, and reversed. The third throws on a file of fewer than nine bytes, so the game must
        // have written the file anew after the rounds before it.
        Func<byte[], byte[]>[] harms =
        [
            bytes => [],
            bytes => bytes[..(bytes.Length / 2)],
            bytes => bytes[..^9],
            bytes => [.. bytes.Select((value, at) => at % 23 == 20 ? (byte)(value ^ 1) : value)],
            bytes => [.. bytes.Reverse()],
        ];
        foreach (Func<byte[], byte[]> harm in harms)
        {
            // Each round harms the file as the last round's game has left it, and reading it
            // throws if that game has not put it back.
            Restart(() => File.WriteAllBytes(file, harm(File.ReadAllBytes(file))));
            Opening.Begin();
            // Where the harm has hit the tutorials' progress, the boot logs in by itself and finds it again.
            Visitor.Await(() => Opening.Stands || StartupSequence.GameStarted, "the title or the home");
            Visitor.Settle();
            if (!StartupSequence.GameStarted)
                GoIn();
            Assert.Equal(Visitor.PlayerName, Name);
            Assert.False(Boot.NeedUpdateTutorialStateFromServer);
        }
        // Only complaints about unreadable files are forgiven; anything else still fails the test
        // at the end.
        Complaints.RemoveAll(complaint => complaint.Contains("can't be read") || complaint.Contains("local_data.json"));
    }

    [Fact]
    public void A_damaged_store_still_leads_to_a_game()
    {
        // Every file in the server's folder is overwritten, the account with them, which is why
        // she signs up again below instead of just going in.
        HaveAccount(() => Array.ForEach(Directory.GetFiles(Path.Combine(Folder, "server")), file => File.WriteAllText(file, "紙くず、紙くず、紙くず")));
        ReachTitle();
        Visitor.SignUp();
        GoIn();
        Assert.Contains(Complaints, complaint => complaint.Contains("damaged"));
        Complaints.RemoveAll(complaint => complaint.StartsWith("server:") || complaint.Contains("data.bin"));
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_named_as_the_cause()
    {
        string store = Path.Combine(Folder, "server", "server.db");
        // A folder under the database's name keeps a file from being opened there, which gives a
        // store that can't be written without filling a disk.
        Restart(() => Directory.CreateDirectory(store));
        ReachTitle();
        ReadPopup("ディスクの空きを確かめてください");
        Complaints.Clear();

        Directory.Delete(store);
        // No restart comes between: the same program has to recover by the press alone once the
        // obstacle is gone.
        Visitor.Press(Visitor.Ticket);
        Visitor.Await(() => UI.FallbackLayout == LayoutEnumerations.Start, "the welcome of a new player");
    }

    /// <returns>What its popup says.</returns>
    string Arrange(ApiName call, Mishap mishap)
    {
        // Refused and Deferred are answers that carry an error code; Lost and Cut are faults on
        // the way. The fault goes to the current Server, so a Restart after this call would lose
        // it.
        if (mishap is Mishap.Refused or Mishap.Deferred)
            Server.Refuse(call, mishap == Mishap.Refused ? ApiErrorCode.Internal : ApiErrorCode.TryAgain);
        else
            Server.Fail(call, mishap == Mishap.Lost ? Fault.LostAfterBooking : Fault.Cut);
        return mishap switch { Mishap.Refused => "サーバ内部エラー", Mishap.Deferred => "その処理は失敗しました", Mishap.Lost => "通信状態をご確認下さい", _ => "エラー" };
    }
}
