namespace Teka.DungeonMap;

class RouteModel(string? id, string? name) : EntityModel(id, name);

/// <summary>A way from one cell to one of a later row, drawn as a line.</summary>
class Route(IDungeonCell? source, IDungeonCell? destination) : Entity<RouteModel, RouteView>(NewModel(source, destination))
{
    /// <summary>Where a route ends whose goal lies beyond the rows in view, seen from its start.</summary>
    public static readonly Vector2 farBeyondOffset = new(2, 0);

    public bool IsNavigating { get; private set; }
    public IDungeonCell? Source { get; } = source;
    public IDungeonCell? Destination { get; } = destination;
    public Vector2 StartPoint => Source?.GetExitPoint() ?? default;
    public Vector2 EndPoint => Destination == null ? default
        : Destination.IsFallen() ? StartPoint
        : !Destination.IsVisible() ? StartPoint + farBeyondOffset
        : Destination.GetEntryPoint();

    /// <summary>Degrees, counter-clockwise.</summary>
    public float GetAngle()
    {
        Vector2 way = EndPoint - StartPoint;
        return Source == null || Destination == null ? 0 : MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }

    public void Resize()
    {
        if (RawView?.Rect is not { } rect)
            return;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0, 0.5f);
        rect.Size = rect.Size with { X = GetLengthInRect(StartPoint, EndPoint) };
    }

    public float GetLengthInRect(Vector2 start, Vector2 end) => RawView?.Rect is { } rect ? Vector2.Distance(rect.FromWorld(start), rect.FromWorld(end)) : 0;

    /// <summary>Highlights this route and all that lead to it.</summary>
    public void StartNavigation() => Navigate(true);

    public void EndNavigation() => Navigate(false);

    public override void RefreshView()
    {
        if (RawView is not RouteView { Rect: { } rect } view)
            return;
        // The line lies under a gate of its source, whose scale it shares.
        rect.Turn = 0;
        rect.Turn = GetAngle() - TurnOf(rect);
        Resize();
        rect.LocalPosition = default;
        view.ShowState(this);
    }

    protected override void OnTrashView() => (RawView as RouteView)?.HideNavigation(Source);

    void Navigate(bool isOn)
    {
        // Ways that meet again are walked through once.
        if (IsNavigating == isOn)
            return;
        IsNavigating = isOn;
        if (RawView is RouteView view)
        {
            if (isOn)
                view.ShowNavigation(Source);
            else
                view.HideNavigation(Source);
            view.ShowState(this);
        }
        foreach (Route before in Source?.GetRoots() ?? [])
            before.Navigate(isOn);
    }

    static float TurnOf(SceneObject thing)
    {
        float turn = 0;
        for (SceneObject? at = thing.Parent; at != null; at = at.Parent)
            turn += at.Turn;
        return turn;
    }

    static RouteModel NewModel(IDungeonCell? source, IDungeonCell? destination)
    {
        string name = $"{source?.GetName()}=>{destination?.GetName()}";
        return new(name, name);
    }
}
