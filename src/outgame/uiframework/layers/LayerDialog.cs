namespace Outgame.UI.Core;

/// <summary>Dialogs come one at a time, each in front of those before it. One that was hidden comes back when those after it have closed.</summary>
sealed class LayerDialog(SceneObject parent) : ALayerController(LayerType.Dialog, parent)
{
    const int HistoryLength = 20;

    /// <summary>A dialog above this layer stays in front of those that come later: the tutorial's.</summary>
    const string HighestStacked = nameof(Teka.ESortingLayer.UIDialogHigh);

    readonly List<ScreenEnumerations> dialogHistory = [];

    public void RequestHideScreen(ScreenEnumerations id)
    {
        if (Active(id) is { IsClosing: false, IsTransitioning: false } dialog)
            TakeAway(dialog);
    }

    public void RequestCleanStack() => dialogHistory.Clear();

    /// <summary>A dialog counts until it has gone, so that who waits for it goes on with a free stage.</summary>
    protected override bool IsVisible(ScreenController active) => true;

    protected override bool MustWait(ScreenController screen) => AnyActiveIsTransitioning;

    protected override void ShowScreen(ScreenController screen)
    {
        if (!dialogHistory.Contains(screen.ID))
            dialogHistory.Add(screen.ID);
        if (dialogHistory.Count > HistoryLength)
            dialogHistory.RemoveAt(0);
        Canvas[] behind = [.. ActiveScreens.Select(other => other.Canvas!)];
        base.ShowScreen(screen);
        PutInFront(screen.Canvas!, behind);
    }

    protected override void CloseScreen(ScreenController screen)
    {
        dialogHistory.Remove(screen.ID);
        TakeAway(screen, () =>
        {
            if (dialogHistory is [.., var newest])
                RequestScreen(newest);
        });
    }

    static void PutInFront(Canvas sheet, Canvas[] behind)
    {
        sheet.Object.MoveToFront();
        foreach (Canvas other in behind)
        {
            int layer = SortingLayers.IndexOf(other.Layer);
            if (layer <= SortingLayers.IndexOf(HighestStacked) && (layer, other.Order).CompareTo((SortingLayers.IndexOf(sheet.Layer), sheet.Order)) > 0)
                (sheet.Layer, sheet.Order) = (other.Layer, other.Order);
        }
    }
}
