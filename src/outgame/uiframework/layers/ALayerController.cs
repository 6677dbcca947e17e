namespace Outgame.UI.Core;

enum LayerType { Dialog = 0, Panel = 1, Custom = 2 }

/// <summary>
/// The screens of one kind. A screen is found by its template's name and made when it is first needed. Requests that make no sense now do nothing:
/// to show what is open, to update what is not, to close what is still coming (unless forced). What is asked for while it goes comes back when it has gone.
/// </summary>
class ALayerController
{
    readonly Dictionary<ScreenEnumerations, ScreenController> screens = [];
    readonly List<ScreenController> activeScreens = [];
    readonly OrderedDictionary<ScreenEnumerations, Routine> waiting = [];
    readonly SceneObject pool;
    readonly LayerType type;

    public ALayerController(LayerType type, SceneObject parent)
    {
        pool = new($"Layer{type}", parent);
        pool.Stretch();
        this.type = type;
    }

    /// <summary>Those that are shown or about to be.</summary>
    public IEnumerable<ScreenEnumerations> VisibleScreens => activeScreens.Where(IsVisible).Select(screen => screen.ID).Union(waiting.Keys);

    /// <summary>Whether a screen is coming or going, or waits to.</summary>
    public bool IsMoving => waiting.Count > 0 || AnyActiveIsTransitioning;

    /// <summary>The one that was asked for last, of those that are shown or about to be.</summary>
    public ScreenEnumerations Latest =>
        waiting.Count > 0 ? waiting.GetAt(waiting.Count - 1).Key : activeScreens is [.., var last] ? last.ID : ScreenEnumerations.None;

    protected IReadOnlyList<ScreenController> ActiveScreens => activeScreens;

    protected bool AnyActiveIsTransitioning => activeScreens.Exists(static screen => screen.IsTransitioning || screen.IsClosing);

    public bool IsVisible(ScreenEnumerations id) => waiting.ContainsKey(id) || (Active(id) is { } screen && IsVisible(screen));

    public ScreenController? Find(ScreenEnumerations id) => screens.GetValueOrDefault(id);

    /// <summary>The screen, made now if need be. Null where it is none of this layer's.</summary>
    public ScreenController? InitScreen(ScreenEnumerations id)
    {
        if (Find(id) is { } known)
            return known;
        return ScreenShelf.Instance.TemplateOf(id, type) is { } template && ScreenController.Make(id, template, pool) is { } made ? screens[id] = made : null;
    }

    /// <returns>Whether it is one of this layer's.</returns>
    public bool RequestScreen(ScreenEnumerations id)
    {
        if (InitScreen(id) is not { } screen)
            return false;
        if (Active(id) is { IsClosing: false } || waiting.ContainsKey(id))
            return true;
        if (MustWait(screen))
            waiting[id] = pool.StartRoutine(ShowLater(screen));
        else
            Open(screen);
        return true;
    }

    public void RequestUpdateScreen(ScreenEnumerations id)
    {
        if (Active(id) is { IsClosing: false } screen)
            screen.Refresh();
    }

    public void RequestCloseScreen(ScreenEnumerations id, bool force)
    {
        if (waiting.Remove(id, out Routine? show))
            show.Stop();
        if (Active(id) is { IsClosing: false } screen && (force || !screen.IsTransitioning))
            CloseScreen(screen);
    }

    /// <summary>Destroys what is not shown. It is made anew when it is needed again.</summary>
    public void DisposeOfInactive(IReadOnlyCollection<ScreenEnumerations> ignoreList)
    {
        foreach (ScreenController screen in screens.Values.Except(activeScreens)
            .Where(screen => !ignoreList.Contains(screen.ID) && !waiting.ContainsKey(screen.ID)).ToList())
        {
            screens.Remove(screen.ID);
            screen.Canvas!.Object.Destroy();
        }
    }

    protected ScreenController? Active(ScreenEnumerations id) => Find(id) is { } screen && activeScreens.Contains(screen) ? screen : null;

    protected virtual bool IsVisible(ScreenController active) => !active.IsClosing;

    protected virtual bool MustWait(ScreenController screen) => screen.IsClosing;

    protected virtual void ShowScreen(ScreenController screen)
    {
        activeScreens.Add(screen);
        screen.Show();
    }

    protected virtual void CloseScreen(ScreenController screen) => TakeAway(screen);

    protected void TakeAway(ScreenController screen, Action? whenGone = null) => screen.Hide(() =>
    {
        activeScreens.Remove(screen);
        whenGone?.Invoke();
        UIManager.Instance.ScreenClosed.Raise(screen.ID);
    });

    IEnumerator<Wait> ShowLater(ScreenController screen)
    {
        while (MustWait(screen))
            yield return default;
        waiting.Remove(screen.ID);
        Open(screen);
    }

    void Open(ScreenController screen)
    {
        ShowScreen(screen);
        UIManager.Instance.ScreenShown.Raise(screen.ID);
    }
}
