/*
 * Forms the base of the map's cells. DungeonCell keeps the cell's floor, its place in the grid and
 * its routes to other cells, so the map is a graph laid over rows and columns. Which encounter a
 * cell starts is left to subclasses through StartEncounter. EnemyCell is the variant that starts a
 * battle, and it leaves only the category of the enemies open.
 */
namespace Teka.DungeonMap;

class DungeonCellModel(string? id, string? name, EDungeonEncounter cellType) : EntityModel(id, name)
{
    public EDungeonEncounter CellType { get; } = cellType;
}

abstract class DungeonCell<M, V> : Entity<M, V>, IDungeonCell, IClickableEntity where M : DungeonCellModel where V : DungeonCellView
{
    readonly Floor? floor;
    /// <summary>
    /// Fixed at construction. The constructors take row before column, while the indexer and
    /// FindCell of Floor take column before row. Both are int, so a mix-up compiles without a
    /// warning.
    /// </summary>
    readonly int column, row;
    /// <summary>
    /// The references are fixed, but the lists themselves change as routes are added and removed.
    /// </summary>
    readonly List<Route> roots, branches;

    protected DungeonCell(Floor? floor, int row, int column, M? model, int branchSize, int rootSize) : this(floor, row, column, model, null, branchSize, rootSize) { }

    /// <summary>
    /// branchSize and rootSize are only initial capacities: both lists start empty and grow past
    /// them if needed. An enemy cell passes 3 and 5, which limits nothing. A negative size makes
    /// the List constructor throw.
    /// </summary>
    protected DungeonCell(Floor? floor, int row, int column, M? model, V? view, int branchSize, int rootSize) : base(model, view)
    {
        (this.floor, this.row, this.column) = (floor, row, column);
        (roots, branches) = (new(rootSize), new(branchSize));
    }

    public int GetColumn() => column;
    public int GetRow() => row;
    /// <summary>
    /// None also covers a cell without a model, so the result alone does not tell that case from a
    /// model whose type is None.
    /// </summary>
    public EDungeonEncounter GetCellType() => Model?.CellType ?? EDungeonEncounter.None;
    public bool IsVisible() => false;
    public bool IsReachable() => false;
    public virtual bool IsCleared() => false;
    public void Escape() { }
    public bool IsFallen() => false;
    public void SetFallen(bool fallen) { }
    public void SetCleared(bool cleared) { }
    public void SetLocked(bool locked) { }
    public Floor? GetFloor() => floor;
    /// <summary>
    /// Returns the live list, as GetBranches does. A caller that adds or removes entries changes
    /// the cell, and removing while looping over it with foreach throws.
    /// </summary>
    public List<Route> GetRoots() => roots;
    public List<Route> GetBranches() => branches;
    public SceneObject? GetHeroAnchor() => null;
    public SceneObject? GetNavigationGate() => null;
    public SceneObject? GetNormalGate() => null;
    public Vector2 GetExitPoint() => default;
    public Vector2 GetNavigationPoint() => default;
    public Vector2 GetEntryPoint() => default;
    public IDungeonCell? GetFrontCell() => null;
    public bool IsInFrontOf(IDungeonCell? cell) => false;
    public bool CanReach(IDungeonCell? cell) => false;
    public void Enter() { }
    /// <summary>What entering does, without the player's tap.</summary>
    public void EnterSequence() { }
    public void Leave() { }
    public IEnumerator<Wait> Fall() { yield break; }
    public void ShowUnreachable(bool show) { }
    public int GetActiveBranchCount() => 0;
    public void BranchTo(IDungeonCell? cell) { }
    public void RemoveBranchRoute(Route route) { }
    public void RemoveParentRoute(Route route) { }
    /// <summary>
    /// Puts the row first, contrary to the order in the name: column 1 in row 4 gives "[4][1]".
    /// </summary>
    public string GetColRowString() => $"[{row}][{column}]";
    public void InitNavigator(bool isLastRow) { }

    /// <summary>
    /// Has no default, so each concrete kind of cell must say what it starts.
    /// </summary>
    protected abstract void StartEncounter();

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnHideView() { }
    protected override void OnTrashView() { }

    public virtual void OnTap(TapEvent tap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
}

/// <summary>A cell with a battle.</summary>
abstract class EnemyCell<M, V>(Floor? floor, int row, int column, M? model) : DungeonCell<M, V>(floor, row, column, model, 3, 5), IEnemyCell
    where M : DungeonCellModel where V : DungeonCellView
{
    /// <summary>
    /// Chooses the enemy category for the battle. It is asked when the encounter starts and not at
    /// construction, so a subclass may base it on its current state.
    /// </summary>
    public abstract ECharacterCategory GetCategory();

    /// <summary>
    /// Passes the cell itself along with the category, so the battle knows where it was entered.
    /// </summary>
    protected override void StartEncounter() => Battle.Enter(this, GetCategory());
}
