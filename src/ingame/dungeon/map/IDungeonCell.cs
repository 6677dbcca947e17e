namespace Teka.DungeonMap;

/// <summary>A cell of the map. The heroine enters it along a route, and its encounter begins.</summary>
interface IDungeonCell : IEntity
{
    int GetColumn();
    int GetRow();
    EDungeonEncounter GetCellType();
    bool IsVisible();
    /// <summary>One route away from where the heroine stands.</summary>
    bool IsReachable();
    bool IsCleared();
    /// <summary>The heroine fled from it: it does not count as cleared.</summary>
    void Escape();
    bool IsFallen();
    void SetFallen(bool fallen);
    void SetCleared(bool cleared);
    void SetLocked(bool locked);
    Floor? GetFloor();
    /// <summary>The routes that lead here.</summary>
    List<Route> GetRoots();
    /// <summary>The routes that lead on.</summary>
    List<Route> GetBranches();
    SceneObject? GetHeroAnchor();
    /// <summary>Where routes hang while they are highlighted.</summary>
    SceneObject? GetNavigationGate();
    SceneObject? GetNormalGate();
    Vector2 GetExitPoint();
    Vector2 GetNavigationPoint();
    Vector2 GetEntryPoint();
    IDungeonCell? GetFrontCell();
    bool IsInFrontOf(IDungeonCell? cell);
    /// <summary>Routes lead from here to the cell, over however many rows.</summary>
    bool CanReach(IDungeonCell? cell);
    void Enter();
    void Leave();
    IEnumerator<Wait> Fall();
    void ShowUnreachable(bool show);
    int GetActiveBranchCount();
    void BranchTo(IDungeonCell? cell);
    void RemoveBranchRoute(Route route);
    void RemoveParentRoute(Route route);
    string GetColRowString();
    void InitNavigator(bool isLastRow);
}

interface IEnemyCell : IDungeonCell
{
    ECharacterCategory GetCategory();
}
