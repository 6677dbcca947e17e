namespace Teka.TutorialSystem;

/// <summary>The prompter's card, on which a step's text is typed. Until it is all there, a press only completes it.</summary>
class TutorialStepView : EntityView, ILateUpdate
{
    public const float SecondsPerCharacter = 0.05f;

    const int Order = 200;

    /// <summary>It keeps so far from the edges of the screen, and below the bar.</summary>
    const float Margin = 30, BarHeight = 70, SearchStep = 20;

    /// <summary>It would rather move one unit further than cover so little.</summary>
    const float AreaPerUnit = 4;

    [Authored(Required = true)] Canvas descriptionWidget = null!;
    [Authored(Required = true)] Label content = null!;
    [Authored(Required = true)] SceneObject cursor = null!;
    [Authored] Vector2 padding, leastSize;

    Routine? sequence;
    Tween? activeTextAnimation;
    Vector2 wanted;

    /// <summary>The text has been typed to its end.</summary>
    public bool IsShowComplete => sequence == null;

    public ScreenArea Area => ScreenArea.Around(descriptionWidget.Object.Position, descriptionWidget.Object.Size);

    public void SetDescription(string description)
    {
        StopTyping();
        EnableSorting(ESortingLayer.Tutorial, Order);
        (content.Text, content.ShownCharacters) = (description.TrimEnd('\n'), 0);
        descriptionWidget.Object.Size = Vector2.Max(leastSize, content.PreferredSize + padding);
        cursor.Switch(false);
        GameView.Instance?.SetRaycastBlockerForInGame(true);
        sequence = GameTick.RunCoroutine(Type());
    }

    public void RepositionWidget(EScreenAnchor anchor, Vector2 offset)
    {
        descriptionWidget.Reposition(anchor, offset);
        wanted = descriptionWidget.Object.Position;
    }

    /// <summary>Moves to the nearest place at which it covers nothing that is lifted, and no pointer.</summary>
    public void KeepClear() => descriptionWidget.Object.Position = FindPlace();

    public void StopTyping()
    {
        if (sequence == null)
            return;
        sequence.Stop();
        activeTextAnimation?.Kill();
        (sequence, activeTextAnimation) = (null, null);
        GameView.Instance?.SetRaycastBlockerForInGame(false);
    }

    /// <summary>Late, so that the press which completes the text has been told to the step before, and dropped.</summary>
    public void LateUpdate()
    {
        if (Pointer.HasGoneDown)
            activeTextAnimation?.Complete();
    }

    IEnumerator<Wait> Type()
    {
        yield return GameTick.wait300ms;
        // What it explains may have been on its way still.
        Tweens.MoveOnScreen(descriptionWidget.Object, FindPlace(), 0.15f).Eased(Ease.OutQuad);
        activeTextAnimation = Tweens.Write(content, content.Text, SecondsPerCharacter * content.CharacterCount).Then(() =>
        {
            activeTextAnimation = null;
            StopTyping();
            cursor.Switch(Tutorial.CurrrentWidget?.WaitsForTap == true);
        });
    }

    Vector2 FindPlace()
    {
        ScreenArea[] busy = [.. Tutorial.Highlighted.Where(canvas => canvas.Exists()).Select(canvas => ScreenArea.Of(canvas.Object).Grown(Margin)),
            .. Tutorial.Pointers.Select(pointer => pointer.MarkArea)];
        Vector2 size = descriptionWidget.Object.Size, reach = (Screen.Size - size) / 2 - new Vector2(Margin);
        Vector2 best = Vector2.Clamp(wanted, -reach, reach);
        float least = Cost(best);
        for (float x = -reach.X; x <= reach.X; x += SearchStep)
            for (float y = -reach.Y; y <= reach.Y - BarHeight; y += SearchStep)
                if (Cost(new(x, y)) is var cost && cost < least)
                    (best, least) = (new(x, y), cost);
        return best;

        float Cost(Vector2 place)
        {
            float covered = 0;
            foreach (ScreenArea area in busy)
                covered += ScreenArea.Around(place, size).Within(area).Size is var both ? both.X * both.Y : 0;
            return covered / AreaPerUnit + Vector2.Distance(place, wanted);
        }
    }
}
