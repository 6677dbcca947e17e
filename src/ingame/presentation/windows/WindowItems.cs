namespace Teka.UI;

/// <summary>Things that are shown as a part of a window.</summary>
static class WindowItems
{
    /// <summary>Shows an entity under a part of a window and draws it as a piece of that.</summary>
    public static void ShowInside(this IEntity? item, SceneObject? root)
    {
        if (item == null)
            return;
        item.ShowView(root);
        item.DisableSorting(ESortingLayer.Default);
    }

    /// <summary>Gives the views of all of them back and forgets them.</summary>
    public static void TrashAll<T>(this List<T> items) where T : IEntity
    {
        for (int i = items.Count - 1; i >= 0; i--)
            items[i].TrashView();
        items.Clear();
    }
}
