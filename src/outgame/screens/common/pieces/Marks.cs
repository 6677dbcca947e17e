using Protocol;

namespace Outgame.UI.Widget;

/// <summary>Small marks in a row, each as large as the row is high, of which some are lit.</summary>
abstract class MarkRow : Component
{
    readonly List<Image> marks = [];

    [Authored(Required = true)] Sprite lit = null!;
    [Authored(Required = true)] Sprite unlit = null!;

    /// <summary>How many it shows until it is told.</summary>
    [Authored] int count;

    protected abstract void ShowAtFirst(int count);

    protected override void OnCreate() => ShowAtFirst(count);

    protected void Lay(int all, Range litOnes)
    {
        while (marks.Count < all)
        {
            Image mark = new SceneObject("mark", Object) { Size = new(Object.Size.Y) }.Add<Image>();
            mark.TakesPointer = false;
            marks.Add(mark);
        }
        for (int i = 0; i < marks.Count; i++)
        {
            marks[i].Object.Switch(i < all);
            marks[i].Sprite = i >= litOnes.Start.Value && i < litOnes.End.Value ? lit : unlit;
        }
    }
}

sealed class Stars : MarkRow
{
    /// <summary>How many are lit.</summary>
    public int Earned { get; private set; }

    /// <param name="of">Empty stars follow up to this number.</param>
    public void Show(int earned, int of = 0)
    {
        Earned = Math.Max(0, earned);
        Lay(Math.Max(Earned, of), ..Earned);
    }

    protected override void ShowAtFirst(int count) => Show(count);
}

sealed class PageDots : MarkRow
{
    /// <param name="page">From 0. A single page has no dot.</param>
    public void Show(int page, int count) => Lay(count > 1 ? count : 0, page..(page + 1));

    protected override void ShowAtFirst(int count) => Show(0, count);
}

sealed class RarityMark : Component
{
    /// <summary>From C to SSR.</summary>
    [Authored] List<Sprite> marks = [];

    public void Show(DataRarity rarity)
    {
        Sprite? mark = marks.ElementAtOrDefault((int)rarity - 1);
        Object.Switch(mark != null);
        Object.Get<Image>()!.Sprite = mark;
    }
}
