/*
 * Holds what the cells of the map share: a place in the grid, the routes in and out, and the
 * flags. A tap goes to Answer, which enters the cell or toggles the navigation to it. Entering
 * makes it the current cell and calls StartEncounter of its kind; Leave later marks it cleared and
 * either raises LeaveCellEvent or ends the floor. Roots are the routes that lead here and branches
 * those that lead on, and CanReach follows the branches.
 */
namespace Teka.DungeonMap;

class DungeonCellModel(string? id, string? name, EDungeonEncounter cellType) : EntityModel(id, name)
{
    public EDungeonEncounter CellType { get; } = cellType;
}

/// <summary>A place on the map. How it is entered, left and seen stands here; what happens on it belongs to its kind.</summary>
abstract class DungeonCell<M, V> : Entity<M, V>, IDungeonCell, IClickableEntity where M : DungeonCellModel where V : DungeonCellView
{
    readonly Floor? floor;
    readonly int column, row;
    readonly List<Route> roots, branches;
    /// <summary>
    /// Independent of each other: a fallen cell cannot be entered by a tap, a cleared one has been
    /// left, and a locked one ignores Leave.
    /// </summary>
    bool isFallen, isCleared, isLocked;

    protected DungeonCell(Floor? floor, int row, int column, M? model, int branchSize, int rootSize) : this(floor, row, column, model, null, branchSize, rootSize) { }

    protected DungeonCell(Floor? floor, int row, int column, M? model, V? view, int branchSize, int rootSize) : base(model, view)
    {
        (this.floor, this.row, this.column) = (floor, row, column);
        (roots, branches) = (new(rootSize), new(branchSize));
        view?.ClearFall();
    }

    DungeonCellView? CellView => RawView as DungeonCellView;

    public int GetColumn() => column;
    public int GetRow() => row;
    public EDungeonEncounter GetCellType() => Model?.CellType ?? EDungeonEncounter.None;
    /// <summary>
    /// The end is exclusive: a ViewIndex of 2 and a size of 4 show rows 2 to 5.
    /// </summary>
    public bool IsVisible() => floor != null && row >= floor.ViewIndex && row < floor.ViewIndex + floor.GetViewSize();
    public bool IsReachable() => !isFallen && IsInFrontOf(Floor.CurrentCell);
    public virtual bool IsCleared() => isCleared;
    public void Escape() => isCleared = false;
    public bool IsFallen() => isFallen;
    public void SetFallen(bool fallen) => isFallen = fallen;
    public void SetCleared(bool cleared) => isCleared = cleared;
    public void SetLocked(bool locked) => isLocked = locked;
    public Floor? GetFloor() => floor;
    public List<Route> GetRoots() => roots;
    public List<Route> GetBranches() => branches;
    public SceneObject? GetHeroAnchor() => CellView?.HeroAnchor;
    public SceneObject? GetNavigationGate() => CellView?.NavigationPoint;
    public SceneObject? GetNormalGate() => CellView?.ExitPoint;
    public Vector2 GetExitPoint() => CellView?.ExitPoint?.Position ?? default;
    public Vector2 GetNavigationPoint() => CellView?.NavigationPoint?.Position ?? default;
    public Vector2 GetEntryPoint() => CellView?.EntryPoint?.Position ?? default;
    /// <summary>
    /// The floor is indexed by column first, while the constructors take the row first.
    /// </summary>
    public IDungeonCell? GetFrontCell() => floor?[column, row + 1];
    public int GetActiveBranchCount() => branches.Count(route => route.Source == this && route.Destination != null);
    public void BranchTo(IDungeonCell? cell) => CellFactory.MakeBranch(this, cell);
    public void RemoveBranchRoute(Route route) => branches.Remove(route);
    public void RemoveParentRoute(Route route) => roots.Remove(route);
    public string GetColRowString() => $"[{row}][{column}]";

    /// <summary>
    /// True for a single route straight from that cell to this one; CanReach is the search over
    /// several steps. Null gives false.
    /// </summary>
    public bool IsInFrontOf(IDungeonCell? cell)
    {
        foreach (Route route in cell?.GetBranches() ?? [])
            if (route.Destination == this && route.Source == cell)
                return true;
        return false;
    }

    public bool CanReach(IDungeonCell? cell)
    {
        if (cell == this)
            return true;
        // Ways lead to higher rows, so a target in the same or an earlier row is out of reach.
        // This also ends the recursion: looking for row 3 from row 1, it goes no deeper than the
        // cells of row 3.
        if (cell == null || cell.IsFallen() || row >= cell.GetRow())
            return false;
        foreach (Route route in branches)
            if (route.Destination?.CanReach(cell) == true)
                return true;
        return false;
    }

    public void Enter()
    {
        if (GameState.IsOngoing(EGameState.MapPreview))
            return;
        SFX.Play(ESFX.DungeonCellSelect);
        EnterSequence();
    }

    /// <summary>What entering does, without the player's tap.</summary>
    public void EnterSequence()
    {
        // The marks come before the encounter: listeners and StartEncounter already find this cell
        // as the current one, and another tap on it is ignored by Answer.
        CellNavigator.Enter(this);
        Floor.CurrentCell = this;
        CellView?.PlayAnimationOnTap();
        GameView.Instance?.SetRaycastBlockerForDungeonMap(true);
        GameEvents.RaiseEvent(new EnterCellEvent(this));
        StartEncounter();
    }

    /// <summary>Whatever was here is over: the map goes on from here, or the floor ends.</summary>
    public void Leave()
    {
        // A locked cell keeps everything, even its place as the one being entered.
        if (isLocked)
            return;
        if (CellNavigator.Entering == this)
            CellNavigator.Enter(null);
        if (floor == null)
            return;
        isCleared = true;
        floor.FocusView(row);
        // Rows count from 0, so on a floor of 10 it is row 9 that ends the floor instead of
        // raising LeaveCellEvent.
        if (row >= floor.Rows - 1)
            GameTick.RunCoroutine(floor.ResolveEnd());
        else
            GameEvents.RaiseEvent(new LeaveCellEvent(this));
    }

    /// <summary>
    /// Plays the fall but does not set isFallen; that is done through SetFallen, and a cell without
    /// the flag stays on view at the end.
    /// </summary>
    public IEnumerator<Wait> Fall()
    {
        // OnHideView covers the branches alone, so the routes that lead here have to be hidden by
        // hand.
        foreach (Route route in roots)
            route.HideView();
        foreach (Route route in branches)
            route.HideView();
        if (CellView is { } view)
            yield return Wait.For(view.Fall());
        // It may have been given away meanwhile.
        if (isFallen)
            HideView();
    }

    /// <summary>Brings a fallen cell back.</summary>
    public IEnumerator<Wait> Salvage()
    {
        ShowView();
        if (CellView is { } view)
            yield return Wait.For(view.Lift());
        // After the lift, so that the cell cannot be entered while it is still rising.
        isFallen = false;
    }

    public void ShowUnreachable(bool show)
    {
        foreach (IDungeonCell? cell in floor?.Map.SelectMany(static column => column) ?? [])
        {
            // Leaves alone what this cell can reach, itself included, and what lies more than one
            // row behind: from row 4, rows 0 to 2 are skipped.
            if (cell == null || cell.GetRow() < row - 1 || CanReach(cell))
                continue;
            // What has fallen stays away.
            if (show && !cell.IsFallen())
                cell.ShowView();
            else
                cell.HideView();
        }
    }

    public void InitNavigator(bool isLastRow)
    {
        if (CellView is not { } view)
            return;
        view.NavigationPoint?.Switch(false);
        // The last row and the retreat have no way onward, so their exit gate is not switched on.
        if (!isLastRow && this is not RetreatCell)
            view.ExitPoint?.Switch(true);
    }

    protected abstract void StartEncounter();

    public override void RefreshView()
    {
        if (CellView is not { } view)
            return;
        view.ShowState(State());
        foreach (Route route in branches)
            if (!isFallen && route.Destination?.IsFallen() != true)
                route.ShowView(route.IsNavigating ? view.NavigationPoint : view.ExitPoint);
    }

    protected override void OnHideView()
    {
        // A hidden cell must not remain the goal. For any other cell the call does nothing.
        CellNavigator.ErasePathTo(this);
        foreach (Route route in branches)
            route.HideView();
    }

    protected override void OnTrashView()
    {
        foreach (Route route in branches)
            route.TrashView();
    }

    public virtual void OnTap(TapEvent tap) => Answer();

    /// <summary>Two cells that are tapped one after the other both answer.</summary>
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) => Answer();

    void Answer()
    {
        // Taps wait for the first scrolling and for running actions; a cell without a floor does
        // not answer at all.
        if (floor?.IsFirstScrollingFinished != true || ActionChain.IsBusy() || CellNavigator.Entering == this)
            return;
        // While another cell is being entered, even a reachable one merely gets its path toggled.
        if (CellNavigator.Entering == null && IsReachable())
            Enter();
        else
            CellNavigator.ToggleNavigation(this);
    }

    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }

    /// <summary>
    /// The first match wins, so the order matters: the current cell shows Current even when
    /// cleared, and a reachable cell on the path shows Preview.
    /// </summary>
    ECellState State() => this == Floor.CurrentCell ? ECellState.Current
        : IsCleared() ? ECellState.Cleared
        : CellNavigator.IsOnPath(this) ? ECellState.Preview
        : IsReachable() ? ECellState.Reachable
        : ECellState.Ahead;
}

/// <summary>A cell with a battle.</summary>
abstract class EnemyCell<M, V>(Floor? floor, int row, int column, M? model) : DungeonCell<M, V>(floor, row, column, model, 3, 5), IEnemyCell
    where M : DungeonCellModel where V : DungeonCellView
{
    public abstract ECharacterCategory GetCategory();

    /// <summary>
    /// The category is asked of the subclass on entry; the fight itself is the same call for all
    /// enemy cells.
    /// </summary>
    protected override void StartEncounter() => Battle.Enter(this, GetCategory());
}
