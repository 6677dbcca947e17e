using System.Globalization;

namespace Teka.DungeonMap;

/// <summary>How a cell looks from where the heroine stands.</summary>
enum ECellState { Ahead, Reachable, Preview, Current, Cleared }

/// <summary>A pop-up on the page of the map.</summary>
class DungeonCellView : EntityView
{
    /// <summary>How long a cell takes to lie down.</summary>
    const float FallSeconds = 2;

    /// <summary>Closer than this to its goal a moving cell has arrived.</summary>
    const float Arrived = 0.1f;

    [Authored] SceneObject? heroAnchor, entryPoint, navigationPoint, exitPoint;
    /// <summary>Comes from above when the cell is lifted back onto the page.</summary>
    [Authored] SceneObject? cellBase;
    [Authored] Vector2 fallDistance = new(0, 1280);
    [Authored] float fallSpeed = 4;
    [Authored] Animator? dungeonCellAnimator;
    [Authored] Image? picture;
    [Authored] Sprite? ahead, reachable, preview, current, cleared;
    /// <summary>The number of steps on a cell that lies on the chosen way.</summary>
    [Authored] Label? steps;

    public SceneObject HeroAnchor => heroAnchor.Exists() ? heroAnchor : Object;
    public SceneObject EntryPoint => entryPoint.Exists() ? entryPoint : Object;
    public SceneObject NavigationPoint => navigationPoint.Exists() ? navigationPoint : ExitPoint;
    public SceneObject ExitPoint => exitPoint.Exists() ? exitPoint : Object;

    public void ShowState(ECellState state)
    {
        if (picture.Exists())
            picture.Sprite = state switch { ECellState.Reachable => reachable, ECellState.Preview => preview, ECellState.Current => current, ECellState.Cleared => cleared, _ => ahead };
        steps.Turn(state == ECellState.Preview);
    }

    public void ShowSteps(int count)
    {
        if (steps.Exists())
            steps.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    public void PlayAnimationOnTap() => Play("Tap");

    public IEnumerator<Wait> Fall()
    {
        Play("Broken");
        yield return FallSeconds;
    }

    public IEnumerator<Wait> Lift()
    {
        if (!cellBase.Exists())
            yield break;
        cellBase.LocalPosition = -fallDistance;
        while (cellBase.LocalPosition.Length() > Arrived)
        {
            cellBase.LocalPosition = Vector2.Lerp(cellBase.LocalPosition, default, Math.Min(1, fallSpeed * Clock.FrameTime));
            yield return default;
        }
    }

    public void ClearFall()
    {
        if (cellBase.Exists())
            cellBase.LocalPosition = default;
        RewindFallAnimation();
    }

    public void RewindFallAnimation() => Play("Idle");

    void Play(string state)
    {
        if (dungeonCellAnimator is { IsActive: true })
            dungeonCellAnimator.Play(state);
    }
}
