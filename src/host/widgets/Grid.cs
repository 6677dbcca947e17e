using System.Numerics;

namespace Host;

/// <summary>Lays its children out in cells of equal size, row by row from the upper left.</summary>
public class Grid : LayoutGroup
{
    [Authored] public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    [Authored] public Vector2 Gap { get; set => Change(ref field, value); }

    /// <summary>How many columns; 0 as many as fit.</summary>
    [Authored] public int Columns { get; set => Change(ref field, value); }

    /// <summary>With as many columns as fit, the width is given and only the height follows.</summary>
    protected override (bool Width, bool Height) Follows => (Columns > 0, true);

    protected override Vector2 Needed
    {
        get
        {
            if (Laid.Count == 0)
                return default;
            int columns = Across, rows = (Laid.Count + columns - 1) / columns;
            return new Vector2(Math.Min(columns, Laid.Count), rows) * (CellSize + Gap) - Gap;
        }
    }

    /// <summary>How many cells lie side by side.</summary>
    public int Across => Columns > 0 ? Columns : Math.Max(1, (int)((Object.Size.X - 2 * Padding.X + Gap.X) / Math.Max(1, CellSize.X + Gap.X) + 0.001f));

    protected override void Place(Vector2 upperLeft, Vector2 size)
    {
        int columns = Across;
        for (int i = 0; i < Laid.Count; i++)
        {
            Laid[i].Size = CellSize;
            Put(Laid[i], upperLeft + new Vector2(i % columns, -(i / columns)) * (CellSize + Gap));
        }
    }
}
