/*
 * Lets layout components place things from the top of the tree downwards, since a child's layout
 * may build on what its parent's has set. Arrange works through a list for the frame, sorted by
 * depth; ArrangeNow walks one branch directly and lets exceptions through to its caller.
 */
namespace Host;

/// <summary>Runs the layouts of a frame: those whose branch has changed, parents before children.</summary>
public static class Layouts
{
    static readonly Comparison<Component> byDepth = static (a, b) => Depth(a.Object).CompareTo(Depth(b.Object));

    /// <summary>Arranges an object and everything below it now, for code that needs the places in this very frame.</summary>
    public static void ArrangeNow(SceneObject branch)
    {
        foreach (Component component in branch.Components)
            (component as ILayout)?.Arrange();
        for (int i = 0; i < branch.Children.Count; i++)
            ArrangeNow(branch.Children[i]);
    }

    internal static void Arrange(List<Component> layouts)
    {
        // Runs backwards so that removing an entry skips none. The mark goes together with the
        // entry, so that it tells truly whether the component is listed.
        for (int i = layouts.Count - 1; i >= 0; i--)
        {
            if (layouts[i].IsActive)
                continue;
            layouts[i].Listed &= unchecked((byte)~Component.ListedForLayout);
            layouts.RemoveAt(i);
        }
        // The sort is not stable, so a list already in order is left alone and keeps its order
        // among equal depths.
        if (!IsSorted(layouts))
            layouts.Sort(byDepth);
        for (int i = 0; i < layouts.Count; i++)
        {
            // One layout that fails is logged, and those after it still run.
            try
            {
                ((ILayout)layouts[i]).Arrange();
            }
            catch (Exception error)
            {
                Log.Error(error, $"layout of {layouts[i].Object.Name}");
            }
        }
    }

    static bool IsSorted(List<Component> layouts)
    {
        for (int i = 1, before = layouts.Count > 0 ? Depth(layouts[0].Object) : 0; i < layouts.Count; i++)
        {
            int depth = Depth(layouts[i].Object);
            if (depth < before)
                return false;
            before = depth;
        }
        return true;
    }

    static int Depth(SceneObject at)
    {
        int depth = 0;
        for (SceneObject? above = at.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}
