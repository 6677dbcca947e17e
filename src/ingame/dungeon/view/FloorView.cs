using System.Globalization;

namespace Teka.DungeonMap;

/// <summary>The floor's book: folded pages with the cells standing on them. Pages and rows move together.</summary>
class FloorView : GameSectionView, IWheel
{
    /// <summary>Folds that are laid before the first row and behind the last one.</summary>
    const int Before = 2, Behind = 1;

    /// <summary>So many rows one piece of the far edge reaches along.</summary>
    const int RowsOfEdge = 3;

    readonly List<SceneObject> book = [], surroundings = [];

    [Authored] Image? floorBackground, floorLight;
    [Authored] Label? floorTitle;
    /// <summary>Lies beneath <see cref="Lines"/> and moves with it.</summary>
    [Authored] SceneObject? pages;
    /// <summary>Stands on the fold behind the last row.</summary>
    [Authored] SceneObject? gate;
    /// <summary>What grows along the far edge of the pages.</summary>
    [Authored] SceneObject? edge;
    [Authored] List<float> spaceAdjustment = [0, 72, 108, 96, 80, 64];
    [Authored] List<float> cellScaling = [1, 0.95f, 0.9f, 0.85f, 0.8f];

    /// <summary>How many rows are laid out at once.</summary>
    [Authored] public int ViewSize { get; private set; } = 20;
    [Authored] public Vector2 LineSpacing { get; private set; } = new(400, 128);
    [Authored] public Vector2 CellZero { get; private set; } = new(-128, 152);
    [Authored] public Vector2 CellSpacing { get; private set; } = new(128, -80);
    /// <summary>Holds the rows; moving it scrolls the map.</summary>
    [Authored] public SceneObject? Lines { get; private set; }
    [Authored] public float FirstFloorScrollDelayPerCell { get; private set; } = 0.2f;
    [Authored] public float MoveNextCellTime { get; private set; } = 2;
    [Authored] public float WaitTimeAfterMoveNextCellFinished { get; private set; } = 1;
    [Authored] public float FadeOutTimeAfterMoveNextCellFinished { get; private set; } = 2;
    [Authored] public Animator? FloorTitleAnimator { get; private set; }

    protected override void OnLateEnable() => Object.GetAbove<DungeonView>()?.ShowTools(true);

    protected override void OnDisable() => Object.GetAbove<DungeonView>()?.ShowTools(false);

    public void OnWheel(PointerEvent pointer) => Floor.GetCurrent()?.OnWheel(pointer.Wheel);

    public void SetTitle(string title) => floorTitle.Write(RichText.ApplyCustomTags(title));

    public void ShowTitle() => Play("TitleIn");

    public void HideTitle() => Play("TitleOut");

    /// <param name="sprite">What the floor wants instead of its dungeon's own.</param>
    public void SetBackground(Sprite? sprite)
    {
        floorBackground.Picture(sprite ?? Dungeon.LoadedBackgroundSet?.MapBackground);
        floorLight.Picture(Dungeon.LoadedBackgroundSet?.MapLight);
    }

    public float GetScale(int line) => cellScaling[Math.Clamp(line, 0, cellScaling.Count - 1)];

    public float GetSpaceAdjustment(int cellCount) => spaceAdjustment[Math.Clamp(cellCount, 0, spaceAdjustment.Count - 1)];

    public void Scroll(Vector2 place)
    {
        foreach (SceneObject? part in (ReadOnlySpan<SceneObject?>)[Lines, pages, edge])
        {
            if (part.Exists())
                part.LocalPosition = place;
        }
    }

    /// <summary>A few rows lie in the middle of the stage.</summary>
    public void CentreLines(int rows)
    {
        if (Lines?.Parent is { } parent)
            Scroll(parent.FromWorld(Object.Position) - LineSpacing * ((rows - 1) / 2f));
    }

    /// <summary>Lays one fold for each row, so that the row in front lies at the beginning of the lines.</summary>
    public void LayPages(int rows, int first)
    {
        BackgroundSet? place = Dungeon.LoadedBackgroundSet;
        Lay(book, i => place?.MapFolds is { Count: > 0 } folds ? folds[i % folds.Count] : null, pages, rows + Before + Behind, 1, first);
        Lay(surroundings, _ => place?.MapEdge, edge, (rows + Before + Behind) / RowsOfEdge + 2, RowsOfEdge, first);
        if (gate.Exists())
            gate.LocalPosition = (rows - first) * LineSpacing;
        for (int i = 0; i < book.Count; i++)
        {
            int row = i - Before;
            book[i].Find("row")?.Get<Label>()?.Text = row > 0 && row < rows ? row.ToString(CultureInfo.InvariantCulture) : "";
        }
    }

    void Lay(List<SceneObject> laid, Func<int, Template?> pieceAt, SceneObject? on, int count, int rowsOfPiece, int first)
    {
        while (laid.Count < count && on.Exists() && pieceAt(laid.Count) is { } piece)
        {
            SceneObject made = piece.Make(on);
            // The farther ones lie beneath.
            made.MoveToBack();
            laid.Add(made);
        }
        for (int i = 0; i < laid.Count; i++)
        {
            laid[i].Switch(i < count);
            laid[i].LocalPosition = (i * rowsOfPiece - Before - first) * LineSpacing;
        }
    }

    void Play(string state)
    {
        if (floorTitle.Exists() && FloorTitleAnimator is { IsActive: true } animator)
            animator.Play(state);
    }
}
