namespace Outgame.UI.Widget;

/// <summary>A small button with a sign and a word, which does one thing at a time.</summary>
class WidgetSimbolButton : Component
{
    Button Button => Object.GetBelow<Button>() ?? Object.Add<Button>();

    public void Prepare(Action click)
    {
        Button.Clicked.Clear();
        Button.Clicked.Add(click);
    }

    public void SetActiveView(bool isActive) => Button.UnlockButton(isActive);
}

/// <summary>Shows something for as long as a press goes on after its first moments.</summary>
class LongPressHandler : Component, IPointerDown, IPointerUp
{
    [Authored(Required = true)] SceneObject target = null!;
    [Authored] float activateHoldTime = 1;

    Tween? holding;

    public void OnPointerDown(PointerEvent pointer) => holding = Tweens.Pause(activateHoldTime, Object).Then(() => target.Switch(true));

    public void OnPointerUp(PointerEvent pointer) => Deactivate();

    protected override void OnDisable() => Deactivate();

    void Deactivate()
    {
        holding?.Kill();
        target.Switch(false);
    }
}

/// <summary>Something follows a drag that begins here: its own object, unless another is named.</summary>
class RectDrag : Component, IDragMove
{
    [Authored] SceneObject? target;

    public void OnDragMove(PointerEvent pointer) => (target ?? Object).Position = pointer.Position;
}
