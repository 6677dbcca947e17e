namespace Teka.UI;

/// <summary>The windows that are open, in the order in which they were opened.</summary>
static class Window
{
    static Window() => RunScope.OnReset(OpenWindows.Clear);

    public static List<IBaseWindow> OpenWindows { get; } = [];

    /// <summary>The order from which the next window's place above the others is counted.</summary>
    public static int CurrentSortingOrder
    {
        get
        {
            int order = 0;
            foreach (IBaseWindow window in OpenWindows)
                order = Math.Max(order, window.GetSortingOrder());
            if (GameState.IsOngoing(EGameState.Inspector))
                order += 2;
            return Player.Instance?.GetRawView() is PlayerView { IsOverlayingWindows: true } ? order + 1 : order;
        }
    }

    public static T? Show<T>(T? window) where T : class, IBaseWindow
    {
        window?.Open();
        return window;
    }

    /// <summary>Waits until the player has closed it.</summary>
    public static IEnumerator<Wait> UntilClosed(IBaseWindow? window)
    {
        while (window?.IsOpen() == true)
            yield return default;
    }

    public static void CloseAll()
    {
        foreach (IBaseWindow window in OpenWindows.ToArray())
            window.Close();
    }

    /// <summary>Drops every window at once: the run is being left.</summary>
    public static void TrashAll()
    {
        foreach (IBaseWindow window in OpenWindows.ToArray())
            (window as IEntity)?.TrashView();
        OpenWindows.Clear();
    }

    public static bool IsAnyOpen() => OpenWindows.Count > 0;

    public static bool IsAnyOpen<T>()
    {
        foreach (IBaseWindow window in OpenWindows)
            if (window is T)
                return true;
        return false;
    }
}
