/*
 * Checks the two banner places of the home, the sliding roll in eventRow and the turning prism in
 * newsRow. The constructor empties the gacha and event tables, so a test shows a gacha only if it
 * puts one there with HoldGacha. GoHome must come before Roll or Prism is used, since both are
 * looked up among the objects on the screen. Time then moves by Driver.Play, which lets slides,
 * drags and turns be caught at a chosen moment.
 */
using System.Numerics;
using Outgame.UI.Screens;
using TekaFirebaseApi;

namespace Tests.Screens;

public sealed class BannerTests : HomeTest
{
    const int GachaID = 987;

    /// <summary>Whatever the calendar holds today is left out.</summary>
    public BannerTests()
    {
        Table<GachaTable>().container.Clear();
        Table<Event>().container.Clear();
    }

    BannerContentManager Roll => Driver.Find("eventRow")!.Get<BannerContentManager>()!;

    BannerContentManager Prism => Driver.Find("newsRow")!.Get<BannerContentManager>()!;

    void GoHome()
    {
        Driver.Leaps = false;
        Visitor.Open(LayoutEnumerations.MainMenu);
    }

    /// <summary>
    /// A positive number puts the end in the past and a negative one in the future: 3 closed three
    /// days ago, -1 closes tomorrow. The key is fixed, so a second call replaces the row.
    /// </summary>
    static void HoldGacha(int daysSinceClose) => Table<GachaTable>().container[GachaID] = new()
    {
        ID = GachaID,
        BannerPath = "banners/story",
        DayStart = 1,
        DayEnd = GameTime.UnixNow - (long)TimeSpan.FromDays(daysSinceClose).TotalMilliseconds,
    };

    [Fact]
    public void A_closed_gacha_stays_a_week_for_who_knew_it_and_is_back_when_it_opens_again()
    {
        HoldGacha(daysSinceClose: 3);
        GoHome();
        Assert.False(Visitor.Reads("終了しました"));

        // Installed thirty days ago, she was there before the gacha closed three days ago, and
        // only now is it shown to her. The screen is already open and has to be updated to take
        // this in.
        Table<UserInfo>().FirebaseUserInfo(new() { install_date = GameTime.UnixNow - (long)TimeSpan.FromDays(30).TotalMilliseconds });
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuBanner);
        Assert.Same(Table<GachaTable>().GetItem(GachaID)!.Banner, Roll.Current!.BannerImage);
        Assert.True(Visitor.Reads("終了しました"));
        Visitor.Press("eventRow");
        Assert.Equal(0, Server.Count(ApiName.GachaScreenComposition));

        // Eight days is past the week, so the banner is gone; with -1 it is open again and shown
        // without the closing words.
        foreach (var (days, isShown) in new[] { (8, false), (-1, true) })
        {
            HoldGacha(days);
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuBanner);
            Assert.Equal(isShown, Roll.Current!.EventID == GachaID);
            Assert.False(Visitor.Reads("終了しました"));
        }
    }

    /// <summary>
    /// The share is part of the roll's width. To the right 0.3 springs back and 0.55 goes one
    /// banner back; to the left 0.1 springs back and 0.3 already goes one on.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.55f, -1)]
    [InlineData(-0.1f, 0)]
    [InlineData(-0.3f, 1)]
    public void A_drag_winds_the_roll_on_or_lets_it_spring_back_and_opens_nothing(float share, int steps)
    {
        HoldGacha(-1);
        GoHome();
        // Taken before the drag, because At counts from the banner that is current at the time.
        ScriptableNews? expected = Roll.At(steps);
        Driver.Drag(Roll.Object, HeadlessDriver.Middle(Roll.Object) + new Vector2(share * Roll.Object.Size.X, 0));
        Driver.Play(1);
        Assert.Same(expected, Roll.Current);
        Assert.Equal(0, Server.Count(ApiName.GachaScreenComposition));
    }

    [Fact]
    public void The_roll_goes_on_by_itself_after_a_touch_in_the_middle_of_a_slide()
    {
        GoHome();
        var slide = Roll.Get<SlideBanners>()!;
        // Small steps bring the slide just past its half, so that the touch falls while the banner
        // is still moving.
        while (slide.Value > -0.5f)
            Driver.Play(0.05);
        Driver.Drag(Roll.Object, HeadlessDriver.Middle(Roll.Object) + new Vector2(-30, 0), frames: 2);
        Driver.Play(1);
        // Read only after the touched slide has come to rest; the next 3.5 seconds must then bring
        // exactly one more banner.
        ScriptableNews? next = Roll.At(1);
        Driver.Play(3.5);
        Assert.Same(next, Roll.Current);
    }

    [Fact]
    public void The_prism_shows_the_banner_that_a_press_opens()
    {
        GoHome();
        Driver.Play(6);
        // Single also makes sure that just one face of the prism is turned on at this moment.
        Assert.Same(Assets.Load<Sprite>("banners", "guide"), Prism.Object.Find("target")!.Children.Single(face => face.IsOn).Get<Image>()!.Sprite);
        Visitor.Press("newsRow");
        Assert.True(Visitor.Reads("楽屋のしおり"));
        Visitor.Press("閉じる");

        Visitor.Press("お知らせ");
        Assert.True(Visitor.Reads("開演中です"));
    }

    [Fact]
    public void A_place_that_the_story_has_not_opened_says_what_opens_it()
    {
        GoHome();
        Visitor.Press("eventRow");
        Assert.True(Visitor.Reads(Table<Dungeon>().GetItem("c1-e2-3")!.Name));
        Assert.Equal(LayoutEnumerations.MainMenu, UI.CurrentLayoutID);
    }

    [Theory]
    [InlineData("https://example.org/poster", true)]
    [InlineData("file:///etc/passwd", false)]
    public void A_link_is_opened_after_a_question_and_only_on_the_web(string address, bool isOpened)
    {
        List<string> opened = [];
        Browser.Opened.Add(opened.Add);
        GoHome();
        Prism.Init([new() { ClickReactionType = ScriptableNews.Type.Browser, HeaderText = "確認", BodyText = "開きますか？", URL = address }]);
        Visitor.Press("newsRow");
        Assert.Empty(opened);
        Visitor.Press("yes");
        // Both addresses get a yes, yet the list holds one entry for the web address and stays
        // empty for the file.
        Assert.Equal(isOpened ? [address] : [], opened);
        Complaints.Clear();
    }
}
