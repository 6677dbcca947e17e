namespace Outgame.UI.Screens;

sealed class PScreenCommonHelp : DialogProperties;

/// <summary>The help: a list of topics, and for each a few pages. A topic is a file under <c>content/pages</c>, and each of its titles begins a page.</summary>
sealed class ScreenCommonHelp : DialogController<PScreenCommonHelp>
{
    [Authored(Required = true)] SceneObject HelpItems = null!, HelpContents = null!;
    [Authored(Required = true)] ScrollView ItemScroll = null!;
    [Authored(Required = true)] Button CloseButton = null!;

    /// <summary>Has a toggle for each page that a topic may have.</summary>
    [Authored(Required = true)] WidgetToggle currentHeader = null!;

    [Authored(Required = true)] WidgetWebView currentHelpText = null!;
    [Authored(Required = true)] string backCaption = "";

    List<List<TextPage.Block>> pages = [];

    public void ShowContens(TextPage topic)
    {
        pages = [];
        foreach (TextPage.Block block in topic.Blocks)
        {
            if (block.Kind == TextPage.Kind.Title || pages.Count == 0)
                pages.Add([]);
            pages[^1].Add(block);
        }
        ShowTopics(false);
        foreach (var (index, toggle) in currentHeader.Object.Children.Index())
        {
            toggle.Switch(index < pages.Count);
            toggle.GetBelow<Label>()!.Text = index < pages.Count ? pages[index][0].Text : "";
        }
        currentHeader.Set(0);
        ShowText(0);
    }

    public void CloseContens()
    {
        currentHelpText.Hide();
        ShowTopics(true);
    }

    protected override void OnCreate()
    {
        currentHeader.Changed.Add(ShowText);
        CloseButton.Clicked.Add(() =>
        {
            if (HelpContents.IsOn)
                CloseContens();
            else
                Close();
        });
    }

    protected override void OnShowAnimationEnd() => ItemScroll.NormalizedPosition = new(0, 1);

    protected override void OnHideAnimationEnd() => CloseContens();

    void ShowText(int page)
    {
        if (pages.ElementAtOrDefault(page) is { } blocks)
            currentHelpText.Show(new TextPage(blocks));
    }

    void ShowTopics(bool isList)
    {
        HelpItems.Switch(isList);
        HelpContents.Switch(!isList);
        CloseButton.SetCaption(isList ? null : backCaption);
    }
}

/// <summary>A topic in the help's list.</summary>
sealed class WidgetHelpItem : Component
{
    [Authored(Name = "url", Required = true)] string URL = "";

    /// <summary>The credits: one page, in a notice over the help.</summary>
    [Authored] bool IsWebView;

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(() =>
    {
        if (IsWebView)
            ScreenDialogSupportCenter.ShowPage(PopupInfo.Popup.Credit, URL);
        else if (TextPage.Find(URL) is { } topic)
            Object.GetAbove<ScreenCommonHelp>()?.ShowContens(topic);
        else
            Log.Warning($"the help has no page {URL}");
    });
}
