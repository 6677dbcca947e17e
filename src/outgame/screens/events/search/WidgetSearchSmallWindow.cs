/*
 * Holds the snapshot, the cell and the countdown behind the list of search places. SearchPlace
 * fixes a place's state when it is made; WidgetSearchSmallWindow shows it and passes its buttons'
 * presses on through Choose. A running search also gets a WidgetSearchTimer, whose end updates
 * ScreenSearchCampus, and that builds new snapshots in which the state has moved on.
 */
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>
/// The numbers serve as positions in the cell's list of states, so the order here must match the
/// order there: Searching is 1 and shows the second entry.
/// </summary>
enum SearchState { Waiting, Searching, Finished }

/// <summary>A place as it was when the list was made.</summary>
sealed record SearchPlace(SearchCampus.Item Row, int AreaNumber, Character.Item? Heroine, List<IInventoryStorable> PickUps)
{
    public User.ActiveCampus? Search { get; } = Row.ActiveCampus;

    /// <summary>
    /// Worked out once. A search that ends later still reads as Searching until the list is made
    /// again.
    /// </summary>
    public SearchState State { get; } = Row.ActiveCampus == null ? SearchState.Waiting : Row.ActiveCampus.IsOver(GameTime.UnixNow) ? SearchState.Finished : SearchState.Searching;
}

sealed class WidgetSearchWindowList : WidgetItemBox<SearchPlace>;

/// <summary>One place of the list.</summary>
sealed class WidgetSearchSmallWindow : PWidgetItemBoxItem<SearchPlace>
{
    [Authored(Required = true)] Label area = null!, placeName = null!;
    [Authored(Required = true)] Image picture = null!, heroine = null!;
    [Authored(Required = true)] SceneObject medal = null!, isBack = null!;
    [Authored(Required = true)] WidgetSearchTimer timer = null!;
    [Authored(Required = true)] WidgetItemBoxCommonItem pickUps = null!;

    /// <summary>A banner and a button for each <see cref="SearchState"/>.</summary>
    [Authored(Required = true)] List<SceneObject> states = [];

    public override void Reset(SearchPlace? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        Object.Name = $"area{record.AreaNumber}";
        area.Text = PScreenSearchCampus.AreaName(record.AreaNumber);
        placeName.Text = record.Row.CampusName;
        picture.Sprite = record.Row.CampusBanner;
        heroine.Sprite = record.Heroine?.Icon;
        medal.Switch(record.Heroine != null);
        isBack.Switch(record.State == SearchState.Finished);
        // Exactly the entry at the state's position is switched on and the others off, which also
        // clears what an earlier record left on.
        foreach (var (state, parts) in states.Index())
            parts.Switch(state == (int)record.State);
        pickUps.Fill(record.PickUps);
        // Waiting and finished places pass null, which hides the timer and keeps it from reporting
        // an end.
        timer.Prepare(record.State == SearchState.Searching ? record.Search : null, () => UIManager.Instance.UpdateScreen(ScreenEnumerations.ScreenSearchCampus));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Each entry needs a child named act with a button. All of them just choose the place;
        // what follows is decided by the screen from the place's state.
        states.ForEach(parts => parts.Find("act")!.Get<Button>()!.Clicked.Add(Choose));
    }
}

/// <summary>Counts down to a heroine's return. It reaches zero a little before she is there, and tells of the end only when that has really come.</summary>
sealed class WidgetSearchTimer : Component, IUpdate
{
    /// <summary>
    /// In milliseconds, like the times it is taken from.
    /// </summary>
    const long Early = 2000;

    [Authored(Required = true)] Label remaining = null!;

    User.ActiveCampus? search;
    Action? onEnd;
    /// <summary>
    /// Starts at -1, which no countdown can give, so the first Show writes its text even at zero.
    /// After that the label is written only when the second changes.
    /// </summary>
    long shownSeconds;

    /// <param name="running">None hides it.</param>
    public void Prepare(User.ActiveCampus? running, Action onTimerEnd)
    {
        (search, onEnd, shownSeconds) = (running, onTimerEnd, -1);
        Object.Switch(running != null);
        Show();
    }

    public void Update()
    {
        Show();
        if (search?.IsOver(GameTime.UnixNow) != true)
            return;
        // Cleared before the callback, so the end is told once, and a search handed to Prepare
        // during the callback is not wiped out afterwards.
        search = null;
        onEnd?.Invoke();
    }

    void Show()
    {
        if (search == null)
            return;
        // The end is cut to a whole second before the early margin is taken off: end 100500 and
        // now 90000 give 100000 - 2000 - 90000 = 8000, shown as 8 seconds. Past zero it stays at
        // zero until IsOver holds.
        long seconds = Math.Max(0, search.End / 1000 * 1000 - Early - GameTime.UnixNow) / 1000;
        if (seconds != shownSeconds)
            remaining.Text = $"{TimeSpan.FromSeconds(shownSeconds = seconds):hh\\:mm\\:ss}";
    }
}
