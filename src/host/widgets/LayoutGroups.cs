using System.Numerics;

namespace Host;

/// <summary>Lays its children out in a row or a column.</summary>
public class Row : Component, ILayout
{
    [Authored] public float Gap { get; set; }
    [Authored] public bool Vertical { get; set; }

    public void Arrange() { }
}

/// <summary>Lays its children out in cells of equal size.</summary>
public class Grid : Component, ILayout
{
    [Authored] public Vector2 CellSize { get; set; } = new(100);
    [Authored] public Vector2 Gap { get; set; }

    /// <summary>How many columns; 0 as many as fit.</summary>
    [Authored] public int Columns { get; set; }

    public void Arrange() { }
}
