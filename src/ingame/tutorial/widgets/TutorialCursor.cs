/*
 * Puts a cursor on the game's canvas and keeps a static flag that tells others whether it is
 * showing. ShowView sets the flag, OnHideView clears it.
 */
namespace Teka.TutorialSystem;

class TutorialCursorModel() : EntityModel("TutorialCursor", "TutorialCursor");

/// <summary>Asks for a press anywhere, where no text does.</summary>
class TutorialCursor() : Entity<TutorialCursorModel, TutorialCursorView>(new())
{
    /// <summary>
    /// A reset of the run clears the flag as well, since static state would outlive it.
    /// </summary>
    static TutorialCursor() => RunScope.OnReset(() => IsShown = false);

    public static bool IsShown { get; private set; }

    public override void ShowView(SceneObject? parent = null)
    {
        EnableSorting(ESortingLayer.Tutorial, TutorialPointerView.Order);
        base.ShowView(GameView.CanvasTransform);
        IsShown = true;
    }

    public override void RefreshView() { }

    protected override void OnHideView() => IsShown = false;
}

class TutorialCursorView : EntityView;
