using static Outgame.UI.Widget.TextPage;

namespace Outgame.UI.Widget;

/// <summary>Shows a <see cref="TextPage"/> in a scrolling sheet. An address on the web that is no shipped page is offered to the system's browser.</summary>
class WidgetWebView : Component
{
    const string Elsewhere = "# 劇場の外のページです\nこのページは、いつものブラウザで開きます。", Missing = "# ページが見つかりません\n書きかけのまま、どこかへ飛んでいったようです。";

    /// <summary>No picture is shown higher.</summary>
    const float PictureHeight = 360;

    [Authored(Required = true)] ScrollView sheet = null!;

    /// <summary>What each kind of block is made from. Its text goes into the part called "words".</summary>
    [Authored(Required = true)] Dictionary<Kind, Template> blocks = [];

    [Authored] Button? browse;

    bool isShowing;

    /// <summary>The name of a page under <c>content/pages</c>, or an address that ends in it.</summary>
    [Authored(Name = "url")] public string URL { get; set; } = "";

    /// <summary>Seen until a page is.</summary>
    [Authored] public SceneObject? Loading { get; set; }

    /// <summary>Opens <see cref="URL"/>, unless a page is open.</summary>
    public void Show()
    {
        if (isShowing)
            return;
        TextPage? page = Find(URL);
        bool isElsewhere = page == null && Browser.CanOpen(URL);
        Show(page ?? Parse(isElsewhere ? Elsewhere : Missing));
        browse?.Object.Switch(isElsewhere);
    }

    /// <summary>Opens a page that was put together by the game, in place of any other.</summary>
    public void Show(TextPage page)
    {
        Hide();
        isShowing = true;
        Loading?.Switch(false);
        SceneObject column = sheet.Content!;
        column.Culls = true;
        // The window's width: a column that has stood empty has shrunk to its padding.
        foreach (Block block in page.Blocks)
            Lay(block, blocks[block.Kind].Make(column), column.Parent!.Size.X - 2 * (column.Get<Row>()?.Padding.X ?? 0));
        sheet.NormalizedPosition = new(0, 1);
        Tweens.Fade(column.Force<CanvasGroup>(), 1, 0.15f).From(0);
    }

    public void Hide()
    {
        isShowing = false;
        Loading?.Switch(true);
        browse?.Object.Switch(false);
        Array.ForEach([.. sheet.Content!.Children], block => block.Destroy());
    }

    protected override void OnCreate() => browse?.Clicked.Add(() => Browser.Open(URL));

    /// <summary>A block is as wide as the page, and as high as what it says needs.</summary>
    static void Lay(Block block, SceneObject made, float width)
    {
        made.Size = made.Size with { X = width };
        if (block.Kind == Kind.Picture && made.GetBelow<Image>() is { } image)
        {
            image.Sprite = ABResourceLoadFactory.Load<Sprite>(block.Text);
            made.Size = made.Size with { Y = Math.Min(PictureHeight, image.Sprite?.Size.Height ?? 0) };
        }
        made.Find("number")?.Get<Label>()?.Text = block.Mark;
        made.Find("bullet")?.Switch(block.Mark == "");
        if (made.Find("words")?.Get<Label>() is not { } words)
            return;
        words.Text = block.Text;
        made.Size += new Vector2(0, words.SizeWithin(words.Object.Size.X).Y - words.Object.Size.Y);
    }
}
