namespace Outgame.UI.Core;

// Pages, and the trail of those that the player went through.
sealed partial class UIManager
{
    const ScreenEnumerations Loading = ScreenEnumerations.ScreenLoading;

    readonly List<SignalUpdateLayoutInfo> _layoutStack = [];

    /// <summary>What is to happen to a panel after its delay. The last word counts, so a panel that two pages share is not closed under the second.</summary>
    readonly Dictionary<ScreenEnumerations, Routine> delayed = [];

    Action? whenLoaded;
    Routine? announcement;

    /// <summary>Told when the panels of a page have been shown.</summary>
    public Signal<SignalUpdateLayoutInfo> LayoutChanged { get; } = new();

    /// <summary>Until it is, the return button has no short cut home. The tutorials answer it.</summary>
    public Func<bool> TutorialCleared { get; set; } = static () => true;

    /// <summary>Root first; the last one is the page that is shown.</summary>
    public IReadOnlyList<SignalUpdateLayoutInfo> LayoutStack => _layoutStack;

    public LayoutEnumerations CurrentLayoutID => _layoutStack is [.., var last] ? last.layoutID : LayoutEnumerations.None;

    public Layout? GetCurrentLayout => Layout.Of(CurrentLayoutID);

    /// <summary>
    /// Turns to a page: closes the panels that are not on it and shows those that are. Behind the loading screen it ends the loading, and opens after it.
    /// </summary>
    /// <param name="needDelay">Off: all its panels come at once.</param>
    public void ShowLayout(LayoutEnumerations id, bool needDelay = true)
    {
        if (Layout.Of(id) is not { } layout)
        {
            Log.Warning($"the layout {id} has no file");
            return;
        }
        if (_layoutStack.FindIndex(entry => entry.layoutID == id) is >= 0 and var again)
            _layoutStack.RemoveRange(again, _layoutStack.Count - again);
        if (_layoutStack.FindIndex(entry => entry.layoutID == LayoutEnumerations.MainMenu) is > 0 and var home)
            _layoutStack.RemoveRange(0, home);
        AddLayoutStack(id);

        DropDelayed();
        foreach (ScreenEnumerations panel in panels.VisibleScreens.Where(panel => panel != Loading && !layout.Has(panel)).ToList())
            ForceClose(panel);
        foreach (ScreenEnumerations panel in layout.Items.Select(item => item.ID).Concat(layout.InitOnly))
            panels.InitScreen(panel)?.Canvas!.Object.MoveToFront();
        foreach (ScreenEnumerations panel in layout.InitOnly)
            panels.Find(panel)?.Wake();

        if (Record<PScreenLoading>() is { IsActive: true } loading)
        {
            whenLoaded = () => OpenPanels(layout, needDelay);
            loading.LoadingFinished = true;
            UpdateScreen(Loading);
        }
        else
        {
            OpenPanels(layout, needDelay);
        }
    }

    public void CloseLayout(LayoutEnumerations id)
    {
        foreach (LayoutItem item in Layout.Of(id)?.Items ?? [])
            After(item.OutDelay, item.ID, ForceClose);
    }

    /// <summary>Closes the panels of every page of the trail, at once. Answers them.</summary>
    public List<ScreenEnumerations> CloseAllLayouts(params LayoutEnumerations[] ignoreList)
    {
        DropDelayed();
        List<ScreenEnumerations> closed =
            [.. _layoutStack.Select(entry => entry.layoutID).Except(ignoreList).SelectMany(id => Layout.Of(id)?.Items ?? []).Select(item => item.ID)];
        closed.ForEach(ForceClose);
        return closed;
    }

    /// <summary>Reads the templates and pictures of a page and a screen on another thread, so that their first showing holds no frame up.</summary>
    public Errand<int> ReadAhead(LayoutEnumerations layout, params ScreenEnumerations[] screens)
    {
        List<Template> unread =
        [
            .. (Layout.Of(layout)?.Items ?? []).Select(item => item.ID).Concat(screens).Where(id => Find(id) == null)
                .SelectMany(id => Enum.GetValues<LayerType>().Select(layer => ScreenShelf.Instance.TemplateOf(id, layer))).OfType<Template>(),
        ];
        return Errand.Start(() =>
        {
            unread.ForEach(template => template.Prepare());
            if (Pictures.Scale > 0)
                MainThread.Post(() => unread.ForEach(template => template.Expect()));
            return unread.Count;
        });
    }

    /// <summary>Puts a page on the trail without opening it.</summary>
    public void AddLayoutStack(LayoutEnumerations id)
    {
        if (Layout.Of(id) is { } layout)
            _layoutStack.Add(new(id, layout.LayoutName));
    }

    /// <summary>Lays the trail that leads to a page, for a player who is set down there.</summary>
    public void PopulateLayoutStack(LayoutEnumerations toOpen)
    {
        WipeLayoutStack();
        for (Layout? at = Layout.Of(toOpen); at != null && Layout.Of(at.Parent) is { } parent
            && !_layoutStack.Exists(entry => entry.layoutID == parent.ID); at = parent)
            _layoutStack.Insert(0, new(parent.ID, parent.LayoutName));
    }

    public void WipeLayoutStack() => _layoutStack.Clear();

    /// <summary>Seconds until the last panel of a page has come, or gone.</summary>
    public float LearnLayoutDelay(LayoutEnumerations id, bool inDelay, params ScreenEnumerations[] ignoreList)
        => (Layout.Of(id)?.Items ?? []).Where(item => !ignoreList.Contains(item.ID))
            .Select(item => inDelay ? item.InDelay + (Find(item.ID)?.InTime ?? 0) : item.OutDelay + (Find(item.ID)?.OutTime ?? 0)).DefaultIfEmpty().Max();

    /// <summary>The loading screen has gone: the page that waited for it opens.</summary>
    internal void LoadingHasGone()
    {
        Action? open = whenLoaded;
        whenLoaded = null;
        open?.Invoke();
    }

    void OpenPanels(Layout layout, bool needDelay)
    {
        float longest = 0;
        foreach (LayoutItem item in layout.Items.Where(item => !IsVisible(item.ID)))
        {
            // A panel may turn to another page as it opens.
            if (CurrentLayoutID != layout.ID)
                return;
            float delay = needDelay ? item.InDelay : 0;
            longest = Math.Max(longest, delay);
            After(delay, item.ID, Show);
        }
        if (CurrentLayoutID == layout.ID)
            announcement = StartRoutine(Later(longest, () => LayoutChanged.Raise(new(layout.ID, layout.LayoutName))));
    }

    void After(float seconds, ScreenEnumerations panel, Action<ScreenEnumerations> request)
    {
        if (delayed.Remove(panel, out Routine? before))
            before.Stop();
        if (seconds <= 0)
        {
            request(panel);
            return;
        }
        delayed[panel] = StartRoutine(Later(seconds, () =>
        {
            delayed.Remove(panel);
            request(panel);
        }));
    }

    /// <summary>What an earlier page still meant to do.</summary>
    void DropDelayed()
    {
        foreach (Routine request in delayed.Values)
            request.Stop();
        delayed.Clear();
        announcement?.Stop();
        whenLoaded = null;
    }

    static IEnumerator<Wait> Later(float seconds, Action act)
    {
        if (seconds > 0)
            yield return seconds;
        act();
    }
}
