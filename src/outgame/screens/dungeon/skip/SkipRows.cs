/*
 * Draws the rows of the skip dialog, each with its points and a nested pool of item cells. Reset
 * fills a row and shrinks its contents to nothing; afterwards the dialog calls either Reveal,
 * which pops them up one after another, or ShowAtOnce, which sets them to full size. Each item
 * cell looks up its table row by id to draw itself and to open the details.
 */
namespace Outgame.UI.Core;

sealed class WidgetItemBoxSkipTicketDungeon : WidgetItemBox<SkipDungeonInfo>;

/// <summary>One skipped run, or their sum. What it holds stays hidden until its turn.</summary>
sealed class PWidgetItemBoxDungeonSkipDungeon : PWidgetItemBoxItem<SkipDungeonInfo>
{
    const float Stagger = 0.033f;

    [Authored(Required = true)] WidgetItemBoxSkipTicketDrop DropPool = null!;
    [Authored(Required = true)] Label TextDay = null!, TextExpPoints = null!, TextRankPoints = null!;
    [Authored(Required = true)] Image paper = null!;
    [Authored(Required = true)] Sprite ofRun = null!, ofSum = null!;

    IEnumerable<SceneObject> Points => [TextExpPoints.Object, TextRankPoints.Object];

    /// <summary>
    /// Evaluated anew on each use, so it covers whatever cells the pool holds at that moment.
    /// </summary>
    IEnumerable<SceneObject> Hidden => Points.Concat(DropPool.Cells.Select(cell => cell.Object));

    /// <summary>
    /// The run must not be null. Day starts at zero, so Day 0 is written as the first run.
    /// </summary>
    public override void Reset(SkipDungeonInfo? run)
    {
        base.Reset(run);
        (TextRankPoints.Text, TextExpPoints.Text) = ($"{run!.RankPoints}", $"{run.ExpPoints}");
        (TextDay.Text, paper.Sprite) = run.IsResult ? ("獲得結果", ofSum) : ($"{run.Day + 1}回目", ofRun);
        // The pool must be filled before the loop, or the new cells would not be among the hidden
        // parts.
        DropPool.Fill(run.Items);
        foreach (SceneObject part in Hidden)
            part.Scale = Vector2.Zero;
    }

    public void ShowAtOnce()
    {
        foreach (SceneObject part in Hidden)
            part.Scale = Vector2.One;
    }

    /// <summary>
    /// The points pop together, then one item every 0.033 seconds. A pop lasts 0.2 seconds, so
    /// about six overlap, and the routine ends before the last of them has settled.
    /// </summary>
    public IEnumerator<Wait> Reveal()
    {
        foreach (SceneObject points in Points)
            Pop(points);
        foreach (var cell in DropPool.Cells)
        {
            Pop(cell.Object);
            if (cell.Item!.Sound is { } sound)
                AudioManager.Instance.PlaySE(sound);
            yield return Stagger;
        }
    }

    /// <summary>
    /// Starts at 0.3 rather than at the hidden size of zero, and OutBack overshoots full size a
    /// little before settling on it.
    /// </summary>
    static void Pop(SceneObject part) => Tweens.Scale(part, Vector2.One, 0.2f).From(new Vector2(0.3f)).Eased(Ease.OutBack);
}

sealed class WidgetItemBoxSkipTicketDrop : WidgetItemBox<ItemSlot>;

sealed class PWidgetItemBoxDungeonSkipDungeonItemInfo : PWidgetItemBoxItem<ItemSlot>
{
    [Authored(Required = true)] ItemFace itemFace = null!;

    IInventoryStorable? Row => NetworkDataStorage.Instance.GetByID(Item!.ID);

    public override void Reset(ItemSlot? stack)
    {
        base.Reset(stack);
        itemFace.Show(Row);
        // Only a number above the cap gets the plus: with a cap of 99, 99 reads ×99 and 100 reads
        // ×99+.
        itemFace.Count = stack!.Number > stack.MaxDisplayAmmount ? $"×{stack.MaxDisplayAmmount}+" : $"×{stack.Number}";
    }

    public override void ShortPress() => TimedPress();

    /// <summary>
    /// Passes on the full number, not the capped one that the cell shows.
    /// </summary>
    public override void TimedPress() => ItemDetails.Open(Row, Item!.Number);
}
