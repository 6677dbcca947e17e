/*
 * Goes through the title as a player does, from the intro over terms, name and login to a closed
 * service and maintenance. Tests act through Visitor's presses and then compare Server.Count with
 * the calls that should have been sent. The counts start from zero at each Restart, because that
 * makes a new server. A test that needs a known player calls HaveAccount before it changes Boot or
 * Server, since both belong to the running program.
 */
using Audio.Core;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Tests.Boot;

public sealed class TitleTests : BootTest
{
    [Fact]
    public void A_new_player_reads_the_terms_gives_her_name_and_is_known_at_the_next_start()
    {
        Opening.Begin();
        Driver.Leaps = false;
        Assert.True(Driver.Until(() => Visitor.Reads("紙灯り座")));
        Assert.True(Driver.Until(() => Driver.Find("IntroControl") == null, atMost: 2), "the intro is too long");
        AwaitTitle();
        Assert.Equal("bgm_title_001", AudioManager.Instance.Track);

        Visitor.Press(Visitor.Ticket);
        Visitor.Press("利用規約を読む");
        Assert.True(Visitor.Reads("お代について"));
        Visitor.Press("閉じる");
        Visitor.Press("やめる");
        // Reading the terms and then backing out must leave no consent behind.
        Assert.False(Preferences.Has(StartupSequence.TermsKey));
        Visitor.SignUp("紙ふぶき");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNewOldAccount));
        GoIn();
        Assert.Equal("紙ふぶき", Name);
        Assert.Equal(NetworkDataStorage.Table<UserInfo>().UserId, NetworkManager.ReadProtected(StartupSequence.SupportKey));

        Restart();
        ReachTitle();
        Assert.Equal(0, Server.Count(ApiName.Login));
        GoIn();
        // The login waits for the press, so its count goes from 0 at the title to 1 here.
        // GetMasterData stays at 0 because the tables saved by the first start still serve.
        Assert.Equal(("紙ふぶき", 1, 0), (Name, Server.Count(ApiName.Login), Server.Count(ApiName.GetMasterData)));
    }

    [Fact]
    public void A_press_hurries_the_title_and_only_the_next_one_goes_in()
    {
        HaveAccount();
        Opening.Begin();
        Driver.Leaps = false;
        Assert.True(Driver.Until(() => UI.IsVisible(ScreenEnumerations.ScreenTitleTapArea) && !Pointer.IsBlocked));
        Assert.False(Opening.Stands);
        Driver.Press(Visitor.Ticket);
        Assert.True(Opening.Stands);
        Driver.Play(2);
        // The first press only completes the opening. Two frames later no login may have begun, or
        // one press would have done both.
        Assert.Equal(StartupSequence.State.CanLogin, Boot.ApplicationConnectionState);
        GoIn();
    }

    [Theory]
    [InlineData("あ", "文字数エラー", 0)]
    [InlineData("紙 ふぶき", "使用禁止文字", 0)]
    [InlineData("紙ふぶき", "禁止されている文字列", 1)]
    public void A_name_that_cannot_be_stays_in_its_field(string name, string header, int sent)
    {
        ReachTitle();
        // Armed for all three names, but only the last one reaches the server. A single character
        // and a name with a space are turned down before anything is sent.
        Server.Refuse(ApiName.UserRegister, ApiErrorCode.NgWord);
        Visitor.SignUp(name);
        ReadPopup(header);
        Assert.Equal((name, sent), (Visitor.Find<TextInput>().Text, Server.Count(ApiName.UserRegister)));
        // Focus in the field is asked for only where the name was turned down without a call.
        Assert.True(sent > 0 || TextInput.Active != null, "she can type on at once");
    }

    [Fact]
    public void A_closed_service_logs_nobody_in()
    {
        HaveAccount();
        Boot.ServiceOpen = false;
        ReachTitle();
        // Twice, because closing the popup must not let the next press through.
        for (int time = 0; time < 2; time++)
        {
            Visitor.Press(Visitor.Ticket);
            ReadPopup("サービスは終了しました。");
        }
        Assert.Equal(0, Server.Count(ApiName.Login) + Server.Count(ApiName.IsUserRegistered));
    }

    [Fact]
    public void Changed_terms_stand_before_the_login()
    {
        HaveAccount();
        Server.Rewrite<ValidateTermsVersion.Responce>(ApiName.ValidateTermsVersion, reply => reply.was_changed_terms = true);
        ReachTitle();
        Visitor.Press(Visitor.Ticket);
        Visitor.Press("やめる");
        // Declining sends no login, and the next press has to ask about the terms again.
        Assert.Equal(0, Server.Count(ApiName.Login));
        Visitor.Press(Visitor.Ticket);
        Visitor.Press("同意する");
        Assert.True(Driver.Until(() => UI.CurrentLayoutID == LayoutEnumerations.MainMenu));
    }

    [Fact]
    public void After_maintenance_a_game_that_was_open_has_to_be_started_anew()
    {
        Visitor.ComeHome();
        Server.Refuse(ApiName.Ping, ApiErrorCode.UnderMaintenance);
        // Any call would carry the refusal; this one reaches a client that is already in its home.
        ServerCall.Send(ApiName.Ping);
        ReadPopup("メンテナンス中です");
        Visitor.Press("メンテナンス");
        Visitor.Press("閉じる");
        Visitor.Press(Visitor.Ticket);
        ReadPopup("再起動して下さい。");
    }
}
