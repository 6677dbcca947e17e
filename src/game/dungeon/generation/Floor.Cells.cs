namespace Teka.DungeonMap;

partial class Floor
{
    /// <summary>The rows that a floor must exceed to be draggable.</summary>
    public const int DefaultViewSize = 4;
    public const int DefaultColumns = 5;

    public int Rows => GetAndConverModel()?.Rows ?? 0;
    public int Columns => GetAndConverModel()?.Columns ?? 0;
    public int CenterColumn => Columns / 2;
    public int CenterRow => Rows / 2;
    public IDungeonCell? StartCell => null;
    /// <summary>By column, then by row; none where no cell is.</summary>
    public IDungeonCell?[][] Map => [];
    public Dictionary<int, LineModel> IrregularLines => GetAndConverModel()?.IrrefularLines ?? [];
    /// <summary>The heroine stands in the last row.</summary>
    public bool LastRow => false;

    public IDungeonCell? this[int column, int row]
    {
        get => null;
        set { }
    }

    /// <summary>The cells passed last, back along the way that was taken, were all of the current one's kind.</summary>
    public static bool IsSameTypeOfCellClearedFromCurrent(int checkCount) => checkCount < 1;
    public static bool AvoidedTypeOfCellContinuously<T>(int avoidedAmount) where T : IDungeonCell => avoidedAmount < 1;

    public IDungeonCell? FindCell(int column, int row) => null;
    public IDungeonCell?[] GetRow(int row) => [];
    public T[] GetRow<T>(int row) where T : IDungeonCell => [];
    public IDungeonCell?[] GetColumn(int column) => [];
    public T[] GetColumn<T>(int column) where T : IDungeonCell => [];
    public int CountAll(bool countFallen) => CountAll<IDungeonCell>(countFallen);
    public int CountAll<T>(bool countFallen) where T : IDungeonCell => 0;
    public int CountAllCleared() => CountAllCleared<IDungeonCell>();
    public int CountAllCleared<T>() where T : IDungeonCell => 0;
    public int CountRemaining() => CountRemaining<IDungeonCell>();
    public int CountRemaining<T>() where T : IDungeonCell => 0;
    public int CountRowCells(int row) => CountRowCells<IDungeonCell>(row);
    public int CountRowCells<T>(int row) where T : IDungeonCell => 0;
    public int CountRowCells(int row, EDungeonEncounter cellType) => 0;
    public int CountColumnCells(int column) => CountColumnCells<IDungeonCell>(column);
    public int CountColumnCells<T>(int column) where T : IDungeonCell => 0;
}
