/*
 * Lays out, scrolls and previews the rows of a floor. MakeLine creates the line objects, ShowView
 * puts the cells on them and starts listening for drags, and FocusView places the window of rows,
 * the pages, the cells and the marker. Drags and the wheel both end in ScrollBy, which keeps the
 * map on the stretch between two measured positions, so MeasureLines has to run before any
 * scrolling. HideView and TrashView stop the listening again.
 */
namespace Teka.DungeonMap;

// How a floor lies on the screen: one line object a row, of which a window is laid out from the heroine's row on.
partial class Floor
{
    /// <summary>
    /// The loss is taken off for each frame at sixty a second, so a roll at full speed dies out
    /// after 40 such frames, or two thirds of a second.
    /// </summary>
    const float MAX_SCROLL_INERTIA_SPEED = 60, SCROLL_INERTIA_RECUCE_SPEED_VALUE = 1.5f;

    /// <summary>For one notch of the wheel.</summary>
    const float WheelSpeed = 32;

    /// <summary>Frames a second for which those speeds are meant.</summary>
    const float InertiaFrames = 60;

    /// <summary>So many rows fill the stage together with the gate behind them.</summary>
    const int LastRowsInView = 3;

    /// <summary>
    /// The first is where the lines lie when scrolled to the far end. The drag position moves along
    /// with the pointer and is the place of the last drag event.
    /// </summary>
    Vector2 minimumLocalPositionOfLines, dragBeginPosition, floorScrollInertiaDirection;
    float floorScrollInertiaSpeed;
    Routine? scrolling;
    /// <summary>
    /// Set by ClearLines and used up by the next ShowView, which then puts the cells into their
    /// lines anew.
    /// </summary>
    bool rebuildLines;

    public bool CanDragMapSize => Rows > DefaultViewSize;
    /// <summary>The first row that is laid out.</summary>
    public int ViewIndex { get; private set; }
    /// <summary>
    /// The index is the row number, so lines must be made in row order, without gaps.
    /// </summary>
    public List<SceneObject> LineObjects { get; } = [];
    public List<SceneObject> LinesInView { get; } = [];
    public Vector2 InitialLocalPositionOfLines { get; private set; }

    /// <summary>
    /// Drops the lines of the floors in the history as well as those of the current one. The lists
    /// are emptied here, while the objects themselves are left alone.
    /// </summary>
    public static void ClearLines()
    {
        foreach (Floor floor in GetHistory())
            floor.ForgetLines();
        if (GetCurrent() is not { } current)
            return;
        current.ForgetLines();
        (current.RawView as FloorView)?.Scroll(current.InitialLocalPositionOfLines);
        current.rebuildLines = true;
    }

    public static IEnumerator<Wait> FadeOut()
    {
        Floor? floor = GetCurrent();
        if (GameView.Instance is { } root)
            yield return Wait.For(root.FadeOutInGameCurtain((floor?.RawView as FloorView)?.FadeOutTimeAfterMoveNextCellFinished ?? 0));
        PlayerInventory.ClosePotions();
        yield return default;
        floor?.RawView?.Object.Switch(false);
        PlayerHUD.OverlayWindow(false);
    }

    public static IEnumerator<Wait> FadeIn()
    {
        PlayerInventory.ClosePotions();
        yield return default;
        if (GetCurrent() is { } floor)
        {
            floor.RawView?.Object.Switch(true);
            // On the first row of a later floor the rows are laid out without scrolling, so the
            // map stays at the place it already has.
            if (CurrentCell?.GetRow() > 0 || Dungeon.Instance?.CurrentFloorNumber < 2)
                floor.ViewCurrent();
            else
                floor.FocusView(CurrentCell?.GetRow() ?? 0);
            CurrentSection = floor;
        }
        PlayerHUD.ShowHp(true);
        GameEvents.RaiseEvent(new FloorFadeInCompleteEvent());
    }

    /// <summary>Shows the map over a running encounter, or hides it again.</summary>
    public static bool TogglePreview()
    {
        if (GameState.IsOngoing(EGameState.Inspector))
            EntityInspector.Close();
        Floor? floor = GetCurrent();
        GameEvents.RaiseEvent(new ShowDetailsEvent(floor));
        // Nothing is toggled when the floor itself is the current section or no encounter view
        // exists, though the details event has been raised by then.
        if (floor == null || CurrentSection == floor || CurrentSection?.GetRawView()?.Object is not { } encounter)
            return false;
        if (!GameState.IsOngoing(EGameState.MapPreview))
        {
            GameState.Start(EGameState.MapPreview);
            encounter.Switch(false);
            Player.Hero?.ResetCanvas();
            floor.ShowPreview(true);
            floor.ViewCurrent();
            return true;
        }
        floor.ShowPreview(false);
        encounter.Switch(true);
        if (GameState.IsOngoing(EGameState.Battling))
        {
            Player.Hero?.RefreshView();
            Hand.InPreview?.Animate("Preview");
        }
        GameState.EndOnlyTop(EGameState.MapPreview);
        return true;
    }

    public int GetViewSize() => (RawView as FloorView)?.ViewSize ?? DefaultViewSize;

    public void PlaceInLine(IDungeonCell? cell, bool asFirstSibling)
    {
        if (cell == null || !LineObjects.IsValidIndex(cell.GetRow()))
            return;
        cell.ShowView(LineObjects[cell.GetRow()]);
        // A first position, as if the cell were alone in its row; FocusView corrects it with the
        // real number of cells.
        PlaceInRow(cell, 1);
        if (asFirstSibling)
            cell.GetRawView()?.Object.MoveToBack();
    }

    /// <summary>Lays the rows out from one on, but never from one that lies behind the heroine.</summary>
    public void FocusView(int index)
    {
        if (LineObjects.Count == 0 || GetAndConvertView() is not { } view)
            return;
        // With the heroine on row 5, asking for row 2 gives 5. The upper bound keeps the index
        // within the lines that exist.
        ViewIndex = Math.Clamp(Math.Max(index, CurrentCell?.GetRow() ?? 0), 0, LineObjects.Count - 1);
        LinesInView.Clear();
        // Towards its end the book stays where it is, and she walks across the stage to the gate.
        int first = CanDragMapSize ? Math.Min(ViewIndex, Rows - LastRowsInView) : ViewIndex;
        // Positions count from first, not from ViewIndex: on a floor of 30 rows that can be
        // dragged, standing on row 28 keeps first at 27, so her row lies one spacing in.
        for (int row = ViewIndex; row < Math.Min(ViewIndex + view.ViewSize, LineObjects.Count); row++)
        {
            SceneObject line = LineObjects[row];
            if (!line.Exists())
                continue;
            line.Switch(true);
            line.LocalPosition = (row - first) * view.LineSpacing;
            LinesInView.Add(line);
        }
        // The pages get the same first row as the lines, or the cells would no longer stand on
        // their folds.
        view.LayPages(Rows, first);
        List<IDungeonCell> shown = [.. Map.SelectMany(static column => column).OfType<IDungeonCell>().Where(static cell => cell.IsVisible() && !cell.IsFallen())];
        foreach (IDungeonCell cell in shown)
        {
            // Scale goes by the distance from the first row laid out. With the view's built-in
            // values, a cell two rows ahead is drawn at 0.9, and from four rows on it stays at
            // 0.8.
            if (cell.GetRawView() is { } cellView)
                cellView.Object.Scale = new(view.GetScale(cell.GetRow() - ViewIndex));
            PlaceInRow(cell, CountRowCells(cell.GetRow()));
        }
        // Routes end where other cells lie, so all of them are placed first.
        foreach (IDungeonCell cell in shown)
            cell.RefreshView();
        CellNavigator.DrawPathToGoal();
        HeroMarker.PlaceAt(CurrentCell);
    }

    public void ViewCurrent()
    {
        // Shorter floors are not scrolled, as that would undo the centring from PlaceForOpening.
        if (CanDragMapSize)
            (RawView as FloorView)?.Scroll(InitialLocalPositionOfLines);
        if (CurrentCell is { } cell)
            FocusView(cell.GetRow());
    }

    public void ShowPreview(bool preview)
    {
        CurrentCell?.ShowUnreachable(!preview);
        if (preview)
            ShowView();
        else
            RawView?.Object.Switch(false);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent ?? Dungeon.InstanceView?.Floor);
        foreach (IDungeonCell? cell in Map.SelectMany(static column => column))
        {
            // Skips empty places in the map as well as fallen cells.
            if (cell?.IsFallen() != false)
                continue;
            if (rebuildLines)
                PlaceInLine(cell, false);
            else
                cell.ShowView();
        }
        rebuildLines = false;
        // Has to follow the loop, because it scales and places just those cells that already have
        // a view.
        FocusView(ViewIndex);
        GameView.Instance?.SetInGameCurtainTransparent();
        // Each listener added here needs its counterpart in StopListening.
        Listen<DragBeginEvent>(OnDragCell_Begin);
        Listen<DragStayEvent>(OnDragCell_Stay);
        Listen<DragEndEvent>(OnDragCell_End);
        Listen<EnterCellEvent>(OnEnterCell_Floor);
    }

    public override void RefreshView()
    {
        if (GetAndConvertView() is not { } view)
            return;
        view.FullStrech();
        view.SetBackground(GetAndConverModel()?.Background);
        FocusView(ViewIndex);
    }

    public override void HideView()
    {
        StopListening();
        Hide<FloorView>();
    }

    public override void TrashView()
    {
        StopListening();
        // Comes before the view is trashed, since it still scrolls that view back to its start.
        ClearLines();
        Trash<FloorView>();
    }

    protected override EntityView? AssertView(EntityView? view) => view.Exists() ? view : GameView.Fetch<FloorView>();

    public virtual void OnDragBegin(DragBeginEvent dragBegin)
    {
        // Taking hold of the map stops a roll that is still going on.
        GameTick.StopRunningCoroutine(scrolling);
        scrolling = null;
        dragBeginPosition = PointOf(dragBegin);
    }

    public virtual void OnDragStay(DragStayEvent dragStay)
    {
        Vector2 point = PointOf(dragStay);
        ScrollBy(point - dragBeginPosition);
        // Moves the reference along, so each event adds its own step: a pointer at 10 and then 25
        // scrolls by 10 and then 15.
        dragBeginPosition = point;
    }

    public virtual void OnDragEnd(DragEndEvent dragEnd)
    {
        Vector2 moved = PointOf(dragEnd) - dragBeginPosition;
        // The last move may have come with the event before.
        if (moved == default)
            moved = dragEnd.EventData?.Delta ?? default;
        else
            ScrollBy(moved);
        // Half the last step becomes the speed, so a step of 40 rolls at 20, and from 120 on the
        // cap in Roll applies.
        Roll(moved, moved.Length() * 0.5f);
    }

    /// <summary>The wheel turns the pages, towards the end when it is turned down.</summary>
    public void OnWheel(float notches)
    {
        if (!CanDragMapSize || !IsFirstScrollingFinished || GetAndConvertView() is not { } view)
            return;
        Vector2 way = view.LineSpacing * notches;
        // A roll that still goes the same way lends its remaining speed: one notch gives 32, and
        // with 20 left it becomes 52. Turning the other way starts afresh.
        bool goesOn = floorScrollInertiaSpeed > 0 && Vector2.Dot(way, floorScrollInertiaDirection) > 0;
        Roll(way, WheelSpeed * Math.Abs(notches) + (goesOn ? floorScrollInertiaSpeed : 0));
    }

    void Roll(Vector2 way, float speed)
    {
        GameTick.StopRunningCoroutine(scrolling);
        floorScrollInertiaSpeed = Math.Min(MAX_SCROLL_INERTIA_SPEED, speed);
        // Normalizing a zero vector would give NaN and spoil the position of the lines.
        floorScrollInertiaDirection = way == default ? default : Vector2.Normalize(way);
        scrolling = GameTick.RunCoroutine(PlayScrollInertia());
    }

    IEnumerator<Wait> PlayScrollInertia()
    {
        while (floorScrollInertiaSpeed > 0)
        {
            // Makes the roll independent of the frame rate: at 30 frames a second each pass counts
            // double, for the distance as for the loss of speed.
            float frames = Clock.FrameTime * InertiaFrames;
            ScrollBy(floorScrollInertiaDirection * floorScrollInertiaSpeed * frames);
            floorScrollInertiaSpeed -= SCROLL_INERTIA_RECUCE_SPEED_VALUE * frames;
            yield return default;
        }
    }

    /// <summary>From the last rows back to the start.</summary>
    IEnumerator<Wait> ScrollToStart()
    {
        if (GetAndConvertView() is not { } view)
            yield break;
        // Grows with the floor: at 0.2 seconds a row, 30 rows take six seconds. With no rows the
        // loop is skipped, so nothing is divided by zero.
        float total = view.FirstFloorScrollDelayPerCell * Rows;
        for (float elapsed = 0; elapsed < total; elapsed += Clock.FrameTime)
        {
            view.Scroll(Vector2.Lerp(minimumLocalPositionOfLines, InitialLocalPositionOfLines, Ease.InOutCubic.At(elapsed / total)));
            yield return default;
        }
        // The loop ends without reaching the full share, so the exact start is set here.
        view.Scroll(InitialLocalPositionOfLines);
    }

    void MeasureLines()
    {
        if (GetAndConvertView() is not { } view)
            return;
        // Takes the lines' present place as the start, so it must be read before anything has
        // scrolled them.
        InitialLocalPositionOfLines = view.Lines?.LocalPosition ?? default;
        // On a screen of 1920 by 1080 with 20 rows spaced 400 by 128, this gives 960 - 8000 - 800
        // = -7840 across and 540 - 2560 - 256 = -2276 down.
        Vector2 far = Whole(Screen.Size * 0.5f) - Whole(view.LineSpacing * Rows) - Whole(view.LineSpacing * 2);
        minimumLocalPositionOfLines = far;

        static Vector2 Whole(Vector2 size) => new(MathF.Truncate(size.X), MathF.Truncate(size.Y));
    }

    void PlaceForOpening()
    {
        if (RawView is not FloorView view)
            return;
        // A long floor opens at its far end, where ScrollToStart begins. One with exactly
        // DefaultViewSize rows stays where it is.
        if (CanDragMapSize)
            view.Scroll(minimumLocalPositionOfLines);
        else if (Rows < DefaultViewSize)
            view.CentreLines(Rows);
    }

    void MakeLine(int row)
    {
        SceneObject? parent = GetAndConvertView()?.Lines ?? GameView.CanvasTransform;
        var line = new SceneObject($"Line {row}", parent) { Size = default };
        // Later rows lie behind earlier ones.
        line.MoveToBack();
        LineObjects.Add(line);
    }

    void HideLines()
    {
        foreach (SceneObject line in LineObjects)
            line.Switch(false);
    }

    void ForgetLines()
    {
        LineObjects.Clear();
        LinesInView.Clear();
    }

    void PlaceInRow(IDungeonCell cell, int cellsInRow)
    {
        // With the view's built-in values, column 2 in a row of three cells lies at -128 + 256 +
        // 96 = 224 across and 152 - 160 = -8 down.
        if (GetAndConvertView() is { } view && cell.GetRawView() is { } cellView)
            cellView.Object.LocalPosition = view.CellZero + cell.GetColumn() * view.CellSpacing + new Vector2(view.GetSpaceAdjustment(cellsInRow), 0);
    }

    /// <summary>The map moves along its page only, from the heroine's row to the last one.</summary>
    void ScrollBy(Vector2 moved)
    {
        if (RawView is not FloorView { Lines: { } lines } view)
            return;
        // Rows are laid out from ViewIndex on, so each row she has passed shortens the way by one
        // spacing.
        Vector2 start = InitialLocalPositionOfLines, way = minimumLocalPositionOfLines + ViewIndex * view.LineSpacing - start;
        // Standing near the end, everything is in view.
        if (way.X >= 0 || way == default)
            return;
        // Projects the wanted place onto the way. From the start, 100 along a way of 400 gives
        // 0.25, while movement across it adds nothing; the clamp stops the map at both ends.
        float share = Vector2.Dot(lines.LocalPosition + moved - start, way) / way.LengthSquared();
        view.Scroll(start + way * Math.Clamp(share, 0, 1));
    }

    /// <summary>
    /// The or joins the types inside the pattern, so the first two conditions hold for all three
    /// kinds of dispatcher.
    /// </summary>
    bool Drags(BaseInputEvent drag) => CanDragMapSize && IsFirstScrollingFinished && drag.Dispatcher is DungeonCellView or RouteView or FloorView;

    /// <summary>
    /// Turns the pointer's place into the view's own coordinates, in which the lines are moved;
    /// without a view it is zero.
    /// </summary>
    Vector2 PointOf(BaseInputEvent drag) => RawView?.Object.FromWorld(drag.EventData?.Position ?? default) ?? default;

    void OnDragCell_Begin(DragBeginEvent drag)
    {
        if (Drags(drag))
            OnDragBegin(drag);
    }

    void OnDragCell_Stay(DragStayEvent drag)
    {
        if (Drags(drag))
            OnDragStay(drag);
    }

    void OnDragCell_End(DragEndEvent drag)
    {
        if (Drags(drag))
            OnDragEnd(drag);
    }

    void StopListening()
    {
        StopListening<DragBeginEvent>(OnDragCell_Begin);
        StopListening<DragStayEvent>(OnDragCell_Stay);
        StopListening<DragEndEvent>(OnDragCell_End);
        StopListening<EnterCellEvent>(OnEnterCell_Floor);
    }
}
