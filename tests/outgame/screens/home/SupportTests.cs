/*
 * Walks through what the title offers before a login: settings, help, support pages and the
 * enquiry form. The constructor brings the visitor to the title before each test, and the tests
 * open their dialogs from there. Saved or copied results are read back from storage, the browser
 * hook and the clipboard, not only from the screen.
 */
using Audio.Core;
using Outgame.UI.Screens;
using Outgame.UI.Widget;

namespace Tests.Screens;

/// <summary>From the title, where nobody is logged in.</summary>
public sealed class SupportTests : StageTest
{
    public SupportTests() => Visitor.Arrive();

    /// <summary>
    /// Names such as plus occur in several lines of the dialog, so the button is looked up inside
    /// its line.
    /// </summary>
    void PressInLine(string line, string button) => Visitor.Press(Driver.Find(line)!.Find(button)!);

    [Fact]
    public void Volumes_are_heard_at_once_and_saved_however_the_dialog_is_closed()
    {
        Visitor.Press("設定");
        PressInLine("SE", "plus");
        PressInLine("SE", "plus");
        Assert.Equal(0.7f, AudioManager.Instance.SeVolume, 3);
        PressInLine("BPUsage", "minus");
        Visitor.Press("BPShortage");
        Visitor.PressBeside();

        // A new storage object has to read what was written, so this would fail if the settings
        // had changed only in memory. SE is kept as 7 for a volume of 0.7, and BGM, which nobody
        // touched, is still 5.
        var reread = new LocalDataStorage();
        reread.Initialize();
        Assert.Equal((5, 7, 2, true), (reread.Settings.BGM, reread.Settings.SE, reread.Settings.BPUsage, reread.Settings.BPConfirmation));
    }

    [Fact]
    public void The_help_goes_back_to_its_list_before_it_closes_and_opens_there()
    {
        Visitor.Show(ScreenEnumerations.ScreenCommonHelp);
        Visitor.Press("戦闘");
        Visitor.Press("敵の予告");
        Assert.True(Visitor.Reads("次にすることの予告"));
        Assert.False(Visitor.Reads("マナの続くかぎり"));
        Visitor.Press("もどる");

        Visitor.Press("クレジット");
        Assert.True(Visitor.Reads("お借りした道具"));
        // Pressing beside the credits only returns to the list, where the next entry can be
        // pressed. It takes another press beside to close the help.
        Visitor.PressBeside();
        Visitor.Press("三人の人形");
        Visitor.PressBeside();
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonHelp));

        Visitor.Show(ScreenEnumerations.ScreenCommonHelp);
        Assert.True(Visitor.Reads("操作と記録"));
        Visitor.Press("閉じる");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonHelp));
    }

    [Fact]
    public void No_topic_has_more_pages_than_the_help_has_toggles()
    {
        Visitor.Show(ScreenEnumerations.ScreenCommonHelp);
        // Each title block begins a page that needs a toggle in the header, so the number of
        // toggles is the upper bound for every help text. Adding a title to a long topic can fail
        // here.
        int toggles = Visitor.Find<ScreenCommonHelp>().Object.Find("currentHeader")!.Children.Count;
        foreach (string file in Directory.GetFiles(Path.Combine(Assets.Folder, TextPage.Bundle), "help-*"))
            Assert.InRange(TextPage.Find(file)!.Blocks.Count(block => block.Kind == TextPage.Kind.Title), 1, toggles);
    }

    [Theory]
    [InlineData("FAQ", "よくある質問")]
    [InlineData("利用規約", "利用規約")]
    [InlineData("資金決済法", "雫石を販売していません")]
    public void Its_pages_open_even_after_a_notice_of_plain_text(string button, string words)
    {
        // The popup's record is shared, and an earlier notice would have left it set to plain
        // text. The support pages must set their own kind when they open.
        UI.Record<PScreenCommonPopupText>().InsidesType = PScreenCommonPopupText.ScreenInside.Text;
        Visitor.Press("サポート");
        Visitor.Press(button);
        Assert.True(Visitor.Reads(words));
        Assert.False(Visitor.Reads("ページが見つかりません"));
    }

    [Fact]
    public void Her_id_is_copied_and_goes_with_the_form_where_there_is_a_site()
    {
        List<string> opened = [];
        // Collects the addresses passed to the browser, so the comparison below also proves that
        // the form was opened just once.
        Browser.Opened.Add(opened.Add);
        Visitor.SignUp();
        ServiceSite.Instance.Address = "https://example.org";
        Visitor.Press("サポート");
        Visitor.Press("お問い合わせ");
        string id = Visitor.Text("idText");
        Assert.NotEqual("", id);

        Visitor.Press("フォームを開く");
        Assert.Equal([$"https://example.org/wv/contact/?UserID={id}"], opened);
        Visitor.Press("コピー");
        Assert.Equal(id, Clipboard.Text);
        Assert.True(Visitor.Reads("お問い合わせIDをコピーしました。"));
    }
}
