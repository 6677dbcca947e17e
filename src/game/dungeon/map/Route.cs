namespace Teka.DungeonMap;

class RouteModel(string? id, string? name) : EntityModel(id, name);

/// <summary>A way from one cell to one of a later row, drawn as a line.</summary>
class Route(IDungeonCell? source, IDungeonCell? destination) : Entity<RouteModel, RouteView>(NewModel(source, destination))
{
    /// <summary>Where a route ends whose goal lies beyond the rows in view, seen from its start.</summary>
    public static readonly Vector2 farBeyondOffset = new(2, 0);

    public bool IsNavigating => false;
    public IDungeonCell? Source { get; } = source;
    public IDungeonCell? Destination { get; } = destination;
    public Vector2 StartPoint => default;
    public Vector2 EndPoint => default;

    public float GetAngle() => 0;
    public void Resize() { }
    public float GetLengthInRect(Vector2 start, Vector2 end) => 0;
    /// <summary>Highlights this route and all that lead to it.</summary>
    public void StartNavigation() { }
    public void EndNavigation() { }
    public override void RefreshView() { }
    protected override void OnTrashView() { }

    static RouteModel NewModel(IDungeonCell? source, IDungeonCell? destination)
    {
        string name = $"{source?.GetName()}=>{destination?.GetName()}";
        return new(name, name);
    }
}

class RouteView : EntityView
{
    public Image? Image => null;

    public void SetSprite(Sprite? sprite) { }
    public void ShowNavigation(IDungeonCell? sourceDungeonCell) { }
    public void HideNavigation(IDungeonCell? sourceDungeonCell) { }
}
