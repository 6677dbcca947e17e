/*
 * Sizes are worked out from the bottom up and places from the top down, so a parent measures
 * children that already have their size, and a child is arranged in a rectangle its parent has
 * already placed. One way in walks a branch by recursion; the other gets the same order from a
 * list sorted by depth, read backwards and then forwards.
 */
namespace Host;

/// <summary>Runs the layouts of a frame: those whose branch has changed, parents before children.</summary>
public static class Layouts
{
    static readonly Comparison<Component> byDepth = static (a, b) => a.Object.Depth.CompareTo(b.Object.Depth);

    /// <summary>Arranges an object and everything below it now, for code that needs the places in this very frame.</summary>
    public static void ArrangeNow(SceneObject branch)
    {
        Measure(branch);
        Arrange(branch);
    }

    static void Measure(SceneObject branch)
    {
        for (int i = 0; i < branch.Children.Count; i++)
            Measure(branch.Children[i]);
        // A settled group returns early from both steps, so it is unsettled first.
        foreach (Component component in branch.Components)
        {
            (component as LayoutGroup)?.Unsettle();
            (component as ILayout)?.Measure();
        }
    }

    static void Arrange(SceneObject branch)
    {
        foreach (Component component in branch.Components)
            (component as ILayout)?.Arrange();
        for (int i = 0; i < branch.Children.Count; i++)
            Arrange(branch.Children[i]);
    }

    internal static void Arrange(List<Component> layouts)
    {
        // Runs backwards, so that a removal shifts only entries already visited.
        for (int i = layouts.Count - 1; i >= 0; i--)
        {
            if (layouts[i].IsActive)
                continue;
            layouts[i].Listed &= unchecked((byte)~Component.ListedForLayout);
            layouts.RemoveAt(i);
        }
        if (!IsSorted(layouts))
            layouts.Sort(byDepth);
        for (int i = layouts.Count - 1; i >= 0; i--)
            Call(layouts[i], static layout => layout.Measure());
        for (int i = 0; i < layouts.Count; i++)
            Call(layouts[i], static layout => layout.Arrange());
    }

    /// <summary>
    /// An exception is logged and the other layouts still run; under ArrangeNow it reaches the
    /// caller.
    /// </summary>
    static void Call(Component layout, Action<ILayout> step)
    {
        try
        {
            step((ILayout)layout);
        }
        catch (Exception error)
        {
            Log.Error(error, $"layout of {layout.Object.Name}");
        }
    }

    /// <summary>
    /// Equal depths count as sorted: 1, 2, 2 passes, 2, 1 does not.
    /// </summary>
    static bool IsSorted(List<Component> layouts)
    {
        for (int i = 1, before = layouts.Count > 0 ? layouts[0].Object.Depth : 0; i < layouts.Count; i++)
        {
            int depth = layouts[i].Object.Depth;
            if (depth < before)
                return false;
            before = depth;
        }
        return true;
    }
}
