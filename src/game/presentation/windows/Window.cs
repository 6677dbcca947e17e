namespace Teka.UI;

/// <summary>The windows that are open, in the order in which they were opened.</summary>
static class Window
{
    static readonly List<IBaseWindow> openWindows = [];

    static Window() => RunScope.OnReset(openWindows.Clear);

    public static List<IBaseWindow> OpenWindows => openWindows;
    /// <summary>The order from which the next window's place above the others is counted.</summary>
    public static int CurrentSortingOrder => 0;

    public static T? Show<T>(T? window) where T : class, IBaseWindow => window;
    public static void CloseAll() { }
    /// <summary>Drops every window at once: the run is being left.</summary>
    public static void TrashAll() { }
    public static bool IsAnyOpen() => openWindows.Count > 0;
    public static bool IsAnyOpen<T>()
    {
        foreach (IBaseWindow window in openWindows)
            if (window is T)
                return true;
        return false;
    }
}
