/*
 * Checks the shared popups by pressing their buttons or beside them and comparing which callbacks
 * ran. Answer makes callbacks that add a word to the answers list, so the list shows both the
 * choice and the number of calls. Several tests show one record or popup twice, to prove that
 * rows, locks and texts belong to a single showing.
 */
using Outgame.UI.Widget;

namespace Tests.Screens;

public sealed class PopupTests : StageTest
{
    readonly List<string> answers = [];

    Action Answer(string word) => () => answers.Add(word);

    [Fact]
    public void A_notice_counts_one_press_and_its_callback_can_show_the_next()
    {
        UI.Show(new PScreenCommonPopupOK { BodyText = "一枚目", ButtonText = "つぎへ", YesButtonCallback = () => Popups.Notice("", "二枚目", Answer("second")) });
        // Pressed before the popup has settled. The button is still there to be reached
        // afterwards, so this early press did not count.
        Driver.Press("yes");
        Visitor.Settle();
        SceneObject button = Visitor.Reach("つぎへ");
        // Two presses on the same button without settling between them. The second must not reach
        // the following notice, whose callback would put "second" into the list too early.
        Driver.Press(button);
        Visitor.Press(button);
        Assert.True(Visitor.Reads("二枚目"));
        Assert.Empty(answers);
        Visitor.Press("OK");
        Assert.Equal(["second"], answers);
    }

    [Theory]
    [InlineData(false, "close")]
    [InlineData(true, "yes")]
    public void A_press_beside_a_notice_is_its_close_button_or_without_one_its_only_button(bool isHidden, string answer)
    {
        // With the close button present, a press beside runs its callback; with it hidden, the
        // press falls to the yes button, although a close callback is set.
        Visitor.Show(new PScreenCommonPopupOK { IsCloseButtonHidden = isHidden, YesButtonCallback = Answer("yes"), CloseButtonCallback = Answer("close") });
        Visitor.PressBeside();
        Assert.Equal([answer], answers);
    }

    [Theory]
    [InlineData("確定", "yes")]
    [InlineData("やめる", "no")]
    [InlineData("close", "close")]
    public void A_question_runs_the_callback_of_what_was_pressed(string pressed, string answer)
    {
        Visitor.Show(new PScreenCommonPopupSelect { NoButtonText = "やめる", YesButtonCallback = Answer("yes"), NoButtonCallback = Answer("no"), CloseButtonCallback = Answer("close") });
        Visitor.Press(pressed);
        Assert.Equal([answer], answers);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupSelect));
    }

    [Fact]
    public void The_rows_of_a_question_serve_one_showing_even_when_the_next_is_asked_from_its_answer()
    {
        // One record serves all three showings, so whatever it kept from the last one would be
        // seen in the next.
        PScreenCommonPopupSelect question = UI.Record<PScreenCommonPopupSelect>();
        question.AddItem(1280, 1130, new Currency.Item { Name = "雫石" });
        // Runs while the first showing is being answered. The row added here must survive the end
        // of that showing, while the row for "雫石" must not.
        question.YesButtonCallback = () =>
        {
            question.AddItem(3, 2, new Currency.Item { Name = "鍵" });
            UI.Show(question);
        };
        Visitor.Show(question);
        // Amounts get a thousands separator: 1280 reads "1,280", and 1130 reads "1,130" behind a
        // colour mark.
        Assert.True(Visitor.Reads("1,280") && Visitor.Reads("<color=#F18219>1,130"));
        Visitor.Press("確定");
        Assert.True(Visitor.Reads("鍵") && !Visitor.Reads("雫石"));
        Visitor.Press("キャンセル");
        // No row was added since the last showing, so the question must come up without "鍵".
        Visitor.Show(question);
        Assert.False(Visitor.Reads("鍵"));
    }

    [Fact]
    public void A_text_popup_is_locked_for_one_showing_and_shows_pages_too()
    {
        // The test does not reset ForbidClose, yet the second showing can be closed and answers:
        // the lock must end with the showing it was set for.
        var record = new PScreenCommonPopupText { InsidesType = PScreenCommonPopupText.ScreenInside.Text, BodyText = "閉じられません", ForbidClose = true };
        Visitor.Show(record);
        Visitor.Press("close");
        Assert.True(Visitor.Reads("閉じられません"));
        Visitor.PressBeside();
        (record.InsidesType, record.Url, record.CloseButtonCallback) = (PScreenCommonPopupText.ScreenInside.WebView, "faq", Answer("close"));
        Visitor.Show(record);
        // Neither the earlier body nor the text about turning pages may remain once the page is
        // there.
        Assert.False(Visitor.Reads("閉じられません") || Visitor.Reads("ページをめくっています"));
        Assert.InRange(Driver.FindWords("よくある質問")!.Size.X, 900, 1260);
        Visitor.Press("close");
        Assert.Equal(["close"], answers);
    }

    [Fact]
    public void The_shortage_notice_names_the_currency_of_each_showing()
    {
        // Two showings in one test, so a name kept from the first would spoil the second message.
        foreach (string currency in (string[])["雫石", "Giff"])
        {
            Visitor.Show(new PScreenCommonItemShortageDialog { CurrencyName = currency });
            Assert.Equal($"{currency}が足りません。", Visitor.Text("message"));
            Visitor.Press("閉じる");
        }
    }

    [Fact]
    public void Every_press_leaves_a_mark_that_takes_no_press_itself()
    {
        Visitor.Show(ScreenEnumerations.ScreenCommonTapEffect);
        Popups.Notice("", "", Answer("ok"));
        Visitor.Settle();
        // One press has to do two things: leave exactly one cell in the effect layer and still
        // reach the button beneath it.
        Driver.Press("yes");
        Assert.Single(Visitor.Find<WidgetItemBoxTapEffect>().Cells);
        Assert.Equal(["ok"], answers);
    }
}
