/*
 * Checks the dialog in which she changes her name. The constructor opens it for each test, and
 * Enter types a name and sends it. The tests follow the name to the server and back, and see that
 * a bad one never leaves the dialog.
 */
using Outgame.Tests;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class PlayerNameTests : HomeTest
{
    const ScreenEnumerations Dialog = ScreenEnumerations.ScreenProfilePlayerName;

    public PlayerNameTests() => Visitor.Show(Dialog);

    void Enter(string name)
    {
        Visitor.Press("user");
        Visitor.Type(name);
        Visitor.Press("変更する");
    }

    [Fact]
    public void A_new_name_is_hers_at_the_next_login_too()
    {
        Assert.True(Visitor.Reads("「座長」"));
        Enter("紙ふぶき");
        Assert.False(Visitor.IsOpen(Dialog));
        Assert.Equal("紙ふぶき", Table<UserInfo>().UserName);

        // The dialog opened after a new login shows the name that was kept, not the one just
        // typed.
        Visitor.LogIn();
        Visitor.Show(Dialog);
        Assert.True(Visitor.Reads("「紙ふぶき」"));
    }

    /// <summary>
    /// The first name is too short with its one character; the second is long enough but contains a
    /// sign that is not allowed.
    /// </summary>
    [Theory]
    [InlineData("あ", "文字数エラー")]
    [InlineData("あ☆い", "使用禁止文字")]
    public void A_name_that_cannot_be_is_not_sent(string name, string header)
    {
        Enter(name);
        Assert.True(Visitor.Reads(header));
        Assert.Equal(0, Server.Count(ApiName.ChangeName));
    }

    [Fact]
    public void After_a_refusal_she_can_try_again()
    {
        Server.Refuse(ApiName.ChangeName, ApiErrorCode.NgWord);
        Enter("紙ふぶき");
        Assert.True(Visitor.Reads("禁止されている文字列"));
        Assert.Equal("座長", Table<UserInfo>().UserName);
        Visitor.Press("OK");
        // The name is still in the field, so it is sent again without typing, and this time the
        // server takes it.
        Visitor.Press("変更する");
        Assert.Equal("紙ふぶき", Visitor.Ask(call => call.Player.Profile.name));
    }
}
