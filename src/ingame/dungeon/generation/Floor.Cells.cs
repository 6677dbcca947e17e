namespace Teka.DungeonMap;

// The grid, and what others ask about it.
partial class Floor
{
    /// <summary>The rows that a floor must exceed to be draggable.</summary>
    public const int DefaultViewSize = 4;
    public const int DefaultColumns = 5;

    IDungeonCell?[][]? map;

    public int Rows => GetAndConverModel()?.Rows ?? 0;
    public int Columns => GetAndConverModel()?.Columns ?? 0;
    public int CenterColumn => Columns / 2;
    public int CenterRow => Rows / 2;
    public IDungeonCell StartCell => field ??= new StartCell(this, 0, CenterColumn);
    /// <summary>By column, then by row; none where no cell is.</summary>
    public IDungeonCell?[][] Map => map ??= [.. Enumerable.Range(0, Columns).Select(_ => new IDungeonCell?[Rows])];
    public Dictionary<int, LineModel> IrregularLines => GetAndConverModel()?.IrrefularLines ?? [];
    /// <summary>The heroine stands in the last row.</summary>
    public bool LastRow => CurrentCell?.GetRow() >= Rows - 1;

    /// <summary>Nothing lies outside of the grid.</summary>
    public IDungeonCell? this[int column, int row]
    {
        get => map.IsValidIndex(column) && map![column].IsValidIndex(row) ? map[column][row] : null;
        set
        {
            if (Map.IsValidIndex(column) && Map[column].IsValidIndex(row))
                Map[column][row] = value;
        }
    }

    /// <summary>The cells passed last, back along the way that was taken, were all of the current one's kind.</summary>
    public static bool IsSameTypeOfCellClearedFromCurrent(int checkCount)
        => checkCount < 1 || (HasCleared(checkCount - 1) && CurrentCell!.GetRoots().Count > 0 && AllPassed(checkCount - 1, static cell => cell.GetCellType() == CurrentCell!.GetCellType()));

    /// <summary>Neither the current cell nor those passed before it were of that kind.</summary>
    public static bool AvoidedTypeOfCellContinuously<T>(int avoidedAmount) where T : IDungeonCell
        => avoidedAmount < 1 || (HasCleared(avoidedAmount - 1) && CurrentCell is not T && (avoidedAmount < 2 || AllPassed(avoidedAmount - 1, static cell => cell is not T)));

    public IDungeonCell? FindCell(int column, int row) => this[Math.Clamp(column, 0, Math.Max(0, Columns - 1)), Math.Clamp(row, 0, Math.Max(0, Rows - 1))];

    public IDungeonCell?[] GetRow(int row)
    {
        int at = Math.Clamp(row, 0, Math.Max(0, Rows - 1));
        return Array.ConvertAll(Map, column => column.IsValidIndex(at) ? column[at] : null);
    }

    public T[] GetRow<T>(int row) where T : IDungeonCell => [.. GetRow(row).OfType<T>()];
    public IDungeonCell?[] GetColumn(int column) => Map.IsValidIndex(0) ? [.. Map[Math.Clamp(column, 0, Map.Length - 1)]] : [];
    public T[] GetColumn<T>(int column) where T : IDungeonCell => [.. GetColumn(column).OfType<T>()];
    public int CountAll(bool countFallen) => CountAll<IDungeonCell>(countFallen);
    /// <param name="countFallen">Off: only those that were not cleared.</param>
    public int CountAll<T>(bool countFallen) where T : IDungeonCell => Count<T>(cell => countFallen || !cell.IsCleared());
    public int CountAllCleared() => CountAllCleared<IDungeonCell>();
    public int CountAllCleared<T>() where T : IDungeonCell => Count<T>(static cell => cell.IsCleared());
    public int CountRemaining() => CountRemaining<IDungeonCell>();
    public int CountRemaining<T>() where T : IDungeonCell => Count<T>(static cell => !cell.IsFallen());
    public int CountRowCells(int row) => CountRowCells<IDungeonCell>(row);
    public int CountRowCells<T>(int row) where T : IDungeonCell => row >= 0 && row < Rows ? GetRow<T>(row).Length : 0;
    public int CountRowCells(int row, EDungeonEncounter cellType)
    {
        int count = 0;
        for (int column = 0; column < Columns; column++)
            count += this[column, row]?.GetCellType() == cellType ? 1 : 0;
        return count;
    }

    public int CountColumnCells(int column) => CountColumnCells<IDungeonCell>(column);
    public int CountColumnCells<T>(int column) where T : IDungeonCell => column >= 0 && column < Columns ? GetColumn<T>(column).Length : 0;

    static bool HasCleared(int count) => CurrentCell != null && GetCurrent() is { } floor && floor.CountAllCleared() >= count;

    /// <summary>Walks back along cleared cells. Where the way is lost the step counts as passed.</summary>
    static bool AllPassed(int steps, Predicate<IDungeonCell> isRight)
    {
        IDungeonCell cell = CurrentCell!;
        for (; steps > 0; steps--)
        {
            if (cell.GetRoots().Count == 0)
                return false;
            if (cell.GetRoots().Find(static route => route.Source?.IsCleared() == true)?.Source is not { } before)
                continue;
            if (!isRight(before))
                return false;
            cell = before;
        }
        return true;
    }

    int Count<T>(Func<T, bool> counts) where T : IDungeonCell => map?.Sum(column => column.OfType<T>().Count(counts)) ?? 0;
}
