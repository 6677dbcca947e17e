namespace Outgame.UI.Core;

sealed class PScreenCommonDungeonHelp : DialogProperties
{
    /// <summary>What it is the help of.</summary>
    public string DungeonType = "";

    /// <summary>One of each for a page.</summary>
    public List<Sprite> Images = [];
    public List<string> HelpText = [];
}

/// <summary>The pages that explain an event, the exam or the search.</summary>
sealed class ScreenCommonDungeonHelp : DialogController<PScreenCommonDungeonHelp>
{
    [Authored(Required = true)] HelpPages help = null!;
    [Authored(Required = true)] Label Header = null!, Pages = null!;
    [Authored(Required = true)] Button NextButton = null!, BackButton = null!;

    protected override void OnCreate()
    {
        NextButton.Clicked.Add(help.Next);
        BackButton.Clicked.Add(help.Before);
        help.Turned.Add(_ => ShowPlace());
        help.Finished.Add(() => CloseWith(null));
    }

    protected override void OnPropertiesSet()
    {
        Header.Text = $"{Properties.DungeonType}ヘルプ";
        help.Show(Properties.Images.Select((picture, page) => new HelpPage { Picture = picture, Text = Properties.HelpText.ElementAtOrDefault(page) ?? "" }));
        ShowPlace();
    }

    void ShowPlace()
    {
        Pages.Text = $"{help.Index + 1}/{help.Pages.Count}";
        BackButton.Object.Switch(help.Index > 0);
        NextButton.SetCaption(help.IsAtEnd ? "閉じる" : "次のページ");
    }
}

/// <summary>Carries the pages of a help. The button on its object opens them; else code does.</summary>
sealed class WidgetDungeonDetail : Component
{
    [Authored] public string Header { get; set; } = "";
    [Authored] public List<Sprite> Images { get; set; } = [];
    [Authored] public List<string> HelpText { get; set; } = [];

    public void OpenDetail()
    {
        if (UIManager.Instance.TutorialCleared())
            UIManager.Instance.Show(new PScreenCommonDungeonHelp { DungeonType = Header, Images = Images, HelpText = HelpText });
    }

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(OpenDetail);
}
