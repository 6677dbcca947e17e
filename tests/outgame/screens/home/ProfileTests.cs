/*
 * Plays a player at her profile dialog: picking an icon, a title and a skin, then looking at
 * somebody else's profile. Each test prepares gifts or server behaviour first, then presses labels
 * as a player would and reads the texts or sprites on screen. Where a choice must be kept, it also
 * counts requests, asks the server or logs in again, because the screen alone can't prove that
 * anything was saved.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class ProfileTests : HomeTest
{
    const string Dragon = "飛び出す竜の似顔絵";

    void OpenOwn() => Visitor.Show(new PScreenHomeProfile { IsUserProfile = true, PlayerName = Visitor.PlayerName });

    /// <summary>
    /// Single throws unless exactly one cell carries the name, so the icon must have been given
    /// before the profile is opened.
    /// </summary>
    SceneObject CellOf(string icon) => Visitor.Find<WidgetItemBoxIcon>().Cells.Single(cell => cell.Item!.Name == icon).Object;

    [Fact]
    public void The_icon_that_she_has_picked_is_sent_once_when_she_closes_the_profile()
    {
        Visitor.Give(Dragon);
        OpenOwn();
        Visitor.Press(Visitor.Find<WidgetItemBoxIcon>().Cells[2].Object);
        // A press that is held for 0.6 seconds brings up the description, and letting go takes it
        // away. It doesn't count as a pick: the icon's name stays, and closing sends no SetIcon.
        Pointer.Press(HeadlessDriver.Middle(CellOf(Dragon)));
        Driver.Play(0.6);
        Assert.True(Visitor.Reads("飛び出していない"));
        Pointer.Release(HeadlessDriver.Middle(CellOf(Dragon)));
        Visitor.Settle();
        Assert.False(Visitor.Reads("飛び出していない"));
        Assert.Equal("アヴレルの似顔絵", Visitor.Text("Icon"));
        Visitor.PressBeside();
        Assert.Equal(0, Server.Count(ApiName.SetIcon));

        OpenOwn();
        Visitor.Press(CellOf(Dragon));
        // The rename comes between the pick and the closing to show that neither loses the other.
        // Logging in afterwards reloads the table, so the last check sees what the server kept.
        Visitor.Press("名前の変更");
        Visitor.Type("紙ふぶき");
        Visitor.Press("変更する");
        Assert.Equal(("紙ふぶき", Dragon), (Visitor.Text("PlayerName"), Visitor.Text("Icon")));
        Visitor.PressBeside();
        Visitor.LogIn();
        Assert.Equal((1, Dragon), (Server.Count(ApiName.SetIcon), Table<Icon>().GetCurrent()!.Name));
    }

    [Fact]
    public void A_title_is_two_words_or_a_plate_and_can_be_chosen_again_after_a_refusal()
    {
        foreach (string title in (string[])["喝采の", "黒衣", "満員御礼"])
            Visitor.Give(title);
        OpenOwn();
        // The first 決定 is refused, OK dismisses the message, and the second 決定 goes through with
        // the two words still chosen.
        Server.Refuse(ApiName.SetDegree, ApiErrorCode.TryAgain);
        foreach (string press in (string[])["称号の変更", "喝采の", "下の句", "黒衣", "決定", "OK", "決定"])
            Visitor.Press(press);
        Assert.Equal("喝采の 黒衣", Visitor.Find<TitlePlate>().Text);

        Visitor.Press("称号の変更");
        Visitor.Press("特別な札");
        Visitor.Press("決定");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenHomeProfileTitle), "an empty plate was taken");
        Visitor.Press(Visitor.Find<WidgetItemBoxTitle>().Cells.Single().Object);
        Visitor.Press("決定");
        Assert.Equal("満員御礼", Visitor.Find<TitlePlate>().Text);
        // Taking a plate clears the first word on the server: degree_01 is 0 while degree_03 holds
        // the plate's ID.
        Assert.Equal((0, Visitor.Item("満員御礼").GetID()), Visitor.Ask(call => (call.Player.Profile.degree_01, call.Player.Profile.degree_03)));
    }

    [Fact]
    public void A_skin_dresses_what_is_open_and_is_worn_at_the_next_login()
    {
        // Looks the image up afresh at each call, since the profile is closed and reopened in
        // between. Sprites are compared by reference.
        Sprite? Ribbon() => Visitor.Find<ScreenHomeProfile>().Object.GetAll<Image>().Single(image => image.Object.Name == "ribbon").Sprite;

        Visitor.Give("夜桜興行");
        OpenOwn();
        Sprite? usual = Ribbon();
        Visitor.Press("スキンの変更");
        Visitor.Press("夜桜興行");
        Assert.NotSame(usual, Ribbon());
        Visitor.PressBeside();
        Visitor.PressBeside();

        Visitor.LogIn();
        OpenOwn();
        Assert.Equal("夜桜興行", Visitor.Text("Skin"));
        Assert.NotSame(usual, Ribbon());
        Visitor.Press("スキンの変更");
        Visitor.Press("紙灯り座");
        Assert.Same(usual, Ribbon());
    }

    [Fact]
    public void Another_player_is_shown_in_her_own_looks_and_cannot_be_changed()
    {
        string id = Table<UserInfo>().UserId;
        // The first request is refused and must leave the way open for the same call below. The ID
        // is her own, but isUserProfile: false has it shown as a stranger's.
        Server.Refuse(ApiName.GetUserProfile, ApiErrorCode.TryAgain);
        GetProfileHelper.GetProfileInfo(id, isUserProfile: false);
        Visitor.Settle();
        Visitor.Press("OK");

        Server.Rewrite<GetUserProfile.Response>(ApiName.GetUserProfile, reply =>
        {
            (reply.profile!.simple!.icon, reply.profile.simple.degree_03) = (Visitor.Item(Dragon).GetID(), Visitor.Item("千両役者").GetID());
            reply.profile.details!.free_dungeon = new() { best_time = 3723456, high_score = 1234567 };
            reply.profile.details.exam!.best_time = int.MaxValue;
        });
        GetProfileHelper.GetProfileInfo(id, isUserProfile: false);
        Visitor.Settle();
        // 3723456 ms are 62 minutes, 3 seconds and 456 ms, shown as 062:03:45 with the last digit
        // cut off. The score 1234567 is capped at 999,999, and a time of int.MaxValue is shown as
        // zeros.
        Assert.All((string[])["座長", Dragon, "062:03:45", "999,999", "000:00:00"], words => Assert.True(Visitor.Reads(words)));
        Assert.Equal("千両役者", Visitor.Find<TitlePlate>().Text);
        Assert.False(Visitor.Reads("名前の変更") || Visitor.Reads(id));
    }
}
