/*
 * Shows the paged help for research and for strengthening. An opener on a button carries the
 * header and pages and shows them through the properties type T, which decides the dialog.
 * WorkshopHelp hands the pages to HelpPages, whose Turned signal renews the page number and
 * buttons, and whose Finished signal closes the dialog.
 */
namespace Outgame.UI.Screens;

abstract class WorkshopHelpProperties : DialogProperties
{
    public string Header = "";
    public IReadOnlyList<HelpPage> Pages = [];
}

sealed class PScreenCommonItemStudyHelp : WorkshopHelpProperties;

sealed class PScreenCommonItemStrengthenHelp : WorkshopHelpProperties;

/// <summary>A help whose ticket turns the pages, and closes it on the last.</summary>
abstract class WorkshopHelp<T> : DialogController<T> where T : WorkshopHelpProperties, new()
{
    [Authored(Required = true)] HelpPages help = null!;
    [Authored(Required = true)] Label header = null!, pageNumber = null!;
    [Authored(Required = true)] Button nextButton = null!, backButton = null!;

    protected override void OnCreate()
    {
        nextButton.Clicked.Add(help.Next);
        backButton.Clicked.Add(help.Before);
        help.Finished.Add(Close);
        help.Turned.Add(_ => ShowPlace());
    }

    protected override void OnPropertiesSet()
    {
        header.Text = Properties.Header;
        help.Show(Properties.Pages);
        // Called here too, so that the first page has its number and buttons without waiting for a
        // turn.
        ShowPlace();
    }

    void ShowPlace()
    {
        // Index counts from 0: of three pages the first reads 1/3 and has no back button, and the
        // last reads 3/3 with the caption for closing.
        pageNumber.Text = $"{help.Index + 1}/{help.Pages.Count}";
        backButton.Object.Switch(help.Index > 0);
        nextButton.SetCaption(help.IsAtEnd ? "閉じる" : "次のページ");
    }
}

sealed class ScreenCommonItemStudyHelp : WorkshopHelp<PScreenCommonItemStudyHelp>;

sealed class ScreenCommonItemStrengthenHelp : WorkshopHelp<PScreenCommonItemStrengthenHelp>;

/// <summary>The button that opens a help. It carries the pages.</summary>
/// <param name="shownKey">The preference that remembers the first visit.</param>
abstract class HelpOpener<T>(string shownKey) : Component where T : WorkshopHelpProperties, new()
{
    [Authored] string header = "";
    [Authored] List<HelpPage> pages = [];

    /// <summary>
    /// A press does nothing until the tutorial is cleared; OpenAtFirstVisit goes round this check.
    /// </summary>
    public void OpenDetail()
    {
        if (TutorialManager.TutorialCleared)
            OpenDetailInternal();
    }

    public void OpenDetailInternal() => UIManager.Instance.Show(new T { Header = header, Pages = pages });

    public void OpenAtFirstVisit()
    {
        // 0 means not shown yet; the 1 written below keeps the help from opening by itself again.
        if (Preferences.GetInt(shownKey) != 0)
            return;
        OpenDetailInternal();
        Preferences.Set(shownKey, 1);
    }

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(OpenDetail);
}

sealed class WidgetItemStudyDetail() : HelpOpener<PScreenCommonItemStudyHelp>(ShownKey)
{
    /// <summary>
    /// The key lives in stored preferences: under another name the help would open once more for
    /// players who have seen it.
    /// </summary>
    public const string ShownKey = "IsShowItemStudyDetail";
}

sealed class WidgetItemStrengthenDetail() : HelpOpener<PScreenCommonItemStrengthenHelp>(ShownKey)
{
    public const string ShownKey = "IsShowItemStrengthenDetail";
}
