/*
 * Supplies the fixed numbers for laying out and timing the floor map, such as the rows at once,
 * the spacing and the delays. They have no setters, so another layout means changing the values
 * here or adding them as settings.
 */
namespace Teka.DungeonMap;

class FloorView : GameSectionView
{
    /// <summary>How many rows are laid out at once.</summary>
    public int ViewSize => 20;
    public Vector2 LineSpacing => new(400, 128);
    public Vector2 CellZero => new(-128, 152);
    public Vector2 CellSpacing => new(128, -80);
    /// <summary>Holds the rows; moving it scrolls the map.</summary>
    public SceneObject? Lines => null;
    public float FirstFloorScrollDelayPerCell => 0.2f;
    public float MoveNextCellTime => 2;
    public float WaitTimeAfterMoveNextCellFinished => 1;
    public float FadeOutTimeAfterMoveNextCellFinished => 2;
    public Animator? FloorTitleAnimator => null;

    public void SetTitle(string title) { }
    public void ShowTitle() { }
    public void HideTitle() { }
    public void SetBackground(Sprite? sprite) { }
    /// <summary>
    /// The same for each line: a factor of 1 leaves sizes as they are.
    /// </summary>
    public float GetScale(int line) => 1;
    /// <summary>
    /// Adds no extra space, whatever the number of cells.
    /// </summary>
    public float GetSpaceAdjustment(int cellCount) => 0;
}
