/*
 * Holds the grid of candidates, the enlarged preview and the labels around them. The window fills
 * it through AddItems and empties it through ClearItems, while the items list records which views
 * are shown here and must be given back. The view decides nothing itself: ending the preview is
 * passed to the controller.
 */
namespace Teka.UI;

/// <summary>The grid in which something is chosen.</summary>
class PickupSelectWindowView : BaseWindowView
{
    [Authored] public ScrollView? ScrollRect { get; private set; }
    [Authored] Label? targetCount;
    /// <summary>Who asks, and what will become of the choice.</summary>
    [Authored] Label? purpose;
    [Authored] SceneObject? itemsRoot;
    [Authored] SceneObject? previewRoot;
    [Authored] Button? endPreviewButton;
    [Authored] Grid? grid;

    readonly List<IPickable> items = [];
    IPickupSelectWindow? controller;

    public void AddItems(IReadOnlyList<IPickable> items)
    {
        foreach (IPickable item in items)
            AddCard(item);
    }

    public void AddCard(IPickable? item)
    {
        // Adding the same item twice is harmless: the second call does nothing.
        if (item == null || items.Contains(item))
            return;
        items.Add(item);
        item.ShowView(itemsRoot);
        // a potion comes from a slot that it fills; the grid only lays out what has a size of its own
        item.GetRawView()?.Object.Centre();
    }

    public void ClearItems() => items.TrashAll();

    public void RemoveItems(IReadOnlyList<IPickable> items)
    {
        // Runs backwards so that the indices stay valid if the given list shrinks along with the
        // removals.
        for (int i = items.Count - 1; i >= 0; i--)
            RemoveItem(items[i]);
    }

    public void RemoveItem(IPickable? item)
    {
        if (item != null && items.Remove(item))
            item.TrashView();
    }

    public void ShowPreview(IPickable? item)
    {
        TurnPreview(true);
        item?.ShowView(previewRoot);
    }

    public void HidePreview() => TurnPreview(false);

    public void SetPurpose(string text) => purpose.Write(text);

    public void SetCount(int count, int max) => targetCount.Write($"{count}/{max}");

    public void SetController(IPickupSelectWindow? controller) => this.controller = controller;

    public void SetCellSize(Vector2 cellSize)
    {
        if (grid.Exists())
            grid.CellSize = cellSize;
    }

    /// <summary>
    /// Hooked up once, but the controller is read at the tap, so SetController may come later or
    /// change it.
    /// </summary>
    protected override void OnCreate() => endPreviewButton?.Clicked.Add(() => controller?.HidePreview());

    void TurnPreview(bool on)
    {
        previewRoot.Turn(on);
        endPreviewButton.Turn(on);
    }
}
