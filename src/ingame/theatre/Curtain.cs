namespace Teka.Theatre;

/// <summary>The curtain between two scenes. It hangs closed until it is opened.</summary>
class Curtain : Component
{
    /// <summary>How narrow a half becomes when it is drawn aside.</summary>
    const float Gathered = 0.1f;

    [Authored(Required = true)] SceneObject left = null!, right = null!;

    /// <summary>Whether nothing of the stage is hidden.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Closed at once.</summary>
    public void Hang()
    {
        IsOpen = false;
        left.Switch(true);
        right.Switch(true);
        (left.Scale, right.Scale) = (Vector2.One, new(-1, 1));
        left.AnchoredPosition = right.AnchoredPosition = default;
    }

    public IEnumerator<Wait> Open(float seconds = 0.4f)
    {
        yield return Draw(Gathered, -120, seconds);
        IsOpen = true;
        left.Switch(false);
        right.Switch(false);
    }

    public IEnumerator<Wait> Close(float seconds = 0.4f)
    {
        IsOpen = false;
        left.Switch(true);
        right.Switch(true);
        yield return Draw(1, 0, seconds);
    }

    /// <summary>Each half gathers its folds on its own side.</summary>
    Tween Draw(float width, float outside, float seconds) => Tweens.Together(
        Tweens.Scale(left, new Vector2(width, 1), seconds).Eased(Ease.InOutCubic),
        Tweens.Scale(right, new Vector2(-width, 1), seconds).Eased(Ease.InOutCubic),
        Tweens.Move(left, new(outside, 0), seconds).Eased(Ease.InOutCubic),
        Tweens.Move(right, new(-outside, 0), seconds).Eased(Ease.InOutCubic));
}
