/*
 * Sends failures through ErrorHandling.Handle and checks where the visitor ends up: the popup
 * text, the page and what has been closed. The constructor puts Props in place and opens MainMenu,
 * so each test begins there, and Fail turns a bare number into the exception that is handled and
 * then settles. The story test runs against TalkScenes, which writes down each chapter and holds
 * its end callback until the test lets it go.
 */
using Outgame.UI.Error;
using TekaFirebaseWrapper;
using static Tests.Screens.Props;

namespace Tests.Screens;

public sealed class ErrorTests : StageTest
{
    public ErrorTests()
    {
        // The instance can be dropped because its constructor registers itself in OutgameContext.
        // It has to come before Open, or MainMenu would not be looked up among the prop pages.
        _ = new Props();
        Visitor.Open(LayoutEnumerations.MainMenu);
    }

    void Fail(int code)
    {
        ErrorHandling.Handle(new TekaFirebaseException((ApiErrorCode)code, new IOException("cause")));
        Visitor.Settle();
    }

    [Theory]
    [InlineData(4201, "文字数エラー", 5, "")]
    [InlineData(5306, "処理エラー", 5, "")]
    [InlineData(4200, "不正な通信", 2, "False")]
    [InlineData(5300, "メンテナンス中", 2, "False True")]
    [InlineData(5308, "エラー(2)", 6, "False")]
    [InlineData(5302, "エラー(2)", 2, "False")]
    [InlineData(-100, "通信エラー(2)", 2, "False")]
    public void A_failure_gets_its_popup_on_its_page_and_never_leaves_the_spinner(int code, string header, int page, string newLogins)
    {
        // Collects each value NeedNewLogin hands out. Joined by spaces, an empty text means it was
        // not raised, and "False True" means two calls in that order.
        List<bool> asked = [];
        UI.NeedNewLogin.Add(asked.Add);
        // A dialog, an older notice and the spinner are all up when the failure arrives, so its
        // popup has to come through in spite of them.
        Visitor.Show(A);
        Popups.Notice("前の知らせ", "");
        Visitor.Show(ScreenEnumerations.ScreenNetworkLoading);
        Fail(code);
        Assert.True(Visitor.Reads(header));
        Visitor.Press("OK");
        // Page 5 doubles as the expectation for A: code 4201 gives (5, true, ""), while 5300 gives
        // (2, false, "False True") because the way to page 2 closes the dialog.
        Assert.Equal((page, page == 5, newLogins), ((int)UI.CurrentLayoutID, Visitor.IsOpen(A), string.Join(' ', asked)));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading) || Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK));
    }

    [Fact]
    public void A_failure_behind_the_loading_screen_ends_on_the_title_with_free_input()
    {
        UI.Show(new PScreenLoading { OnStarted = () => Assert.Fail("started") });
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.Etc, "Research");
        ErrorHandling.Handle(new InvalidOperationException("舞台が抜けた"));
        Visitor.Settle();
        // Loading starts about a second after its curtain stands, so two seconds give a late
        // OnStarted the time to fail the test.
        Driver.Play(2);
        Assert.True(Visitor.Reads("舞台が抜けた") && Visitor.IsOpen(One));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenLoading));
    }

    [Fact]
    public void A_device_that_was_taken_over_forgets_everything_and_cannot_go_on()
    {
        Preferences.Set("UserID", "somebody");
        Fail(5304);
        // Both ways of dismissing the popup are tried, and its text must still be readable after
        // them.
        Visitor.Press("close");
        Visitor.PressBeside();
        Assert.True(Visitor.Reads("引継ぎが完了しました。"));
        Assert.False(Preferences.Has("UserID") || Visitor.IsOpen(Heroine));
    }

    [Theory]
    [InlineData(false, "a False True, b True False, finished")]
    [InlineData(true, "a False True")]
    public void A_story_plays_its_chapters_in_turn_unless_a_failure_breaks_it_off(bool fails, string played)
    {
        var scenes = new TalkScenes();
        OutgameContext.Set<ITalkScenes>(scenes);
        UI.ShowStory(["a", "b"], () => scenes.Played.Add("finished"));
        Driver.Play(1);
        Assert.False(Visitor.IsOpen(Heroine));
        if (fails)
            Fail(5100);
        // Unbroken, the first end starts "b" and the second finishes the story. After a failure
        // the first end must start nothing, and the second finds no callback left.
        for (int i = 0; i < 2; i++)
        {
            scenes.TalkEnd();
            Driver.Play(1);
        }
        Assert.Equal(played, string.Join(", ", scenes.Played));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenLoading));
    }

    sealed class TalkScenes : ITalkScenes
    {
        Action? end;

        public List<string> Played { get; } = [];

        public void BeginTalkPart(string chapter, Action talkEnd, Action? onLoad, bool ignoreAssetLoad, bool ignoreAssetUnload)
        {
            // For two chapters the flags read "a False True", then "b True False": the first loads
            // and keeps the assets, the last reuses and unloads them.
            Played.Add($"{chapter} {ignoreAssetLoad} {ignoreAssetUnload}");
            end = talkEnd;
        }

        /// <summary>
        /// Clears the field before the call, because the callback may begin the next chapter at
        /// once and store a new end. Clearing it afterwards would wipe that one out.
        /// </summary>
        public void TalkEnd() => Interlocked.Exchange(ref end, null)?.Invoke();
    }
}
