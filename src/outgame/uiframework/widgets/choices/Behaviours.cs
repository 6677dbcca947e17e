namespace Outgame.UI.Widget;

/// <summary>A behaviour with two states, which does not care for ids.</summary>
abstract class PWidgetSwitch : WidgetProperties
{
    /// <summary>It stays as it is.</summary>
    public bool IsDisable { get; set; }

    public sealed override void Do() => Switch(true);

    public sealed override void Do(int id) => Switch(true);

    public sealed override void Undo() => Switch(false);

    public sealed override void Undo(int id) => Switch(false);

    protected abstract void Show(bool isPressed);

    void Switch(bool isPressed)
    {
        if (!IsDisable)
            Show(isPressed);
    }
}

/// <summary>One picture while it is chosen, another while it is not. A skin may change both.</summary>
class PWidgetToggleImage : PWidgetSwitch, ISkinnable
{
    [Authored] Image? img;
    [Authored] Sprite? imageUnpressed, imagePressed;

    public void ChangeOffSkin(Sprite sprite)
    {
        imageUnpressed = sprite;
        Undo();
    }

    public void ChangeOnSkin(Sprite sprite) => imagePressed = sprite;

    public void ChangeUnavailableSkin(Sprite sprite) { }

    public string GetOffSkin() => imageUnpressed?.Name ?? "";

    public string GetOnSkin() => imagePressed?.Name ?? "";

    public string GetUnavailableSkin() => "";

    protected override void Show(bool isPressed) => (img ?? Get<Image>())?.Sprite = isPressed ? imagePressed : imageUnpressed;
}

class PWidgetToggleText : PWidgetSwitch
{
    [Authored] Label? text;
    [Authored] string textUnpressed = "", textPressed = "";

    protected override void Show(bool isPressed) => (text ?? Object.GetBelow<Label>())?.Text = isPressed ? textPressed : textUnpressed;
}

/// <summary>A picture that fills when it is chosen, such as the line under a tab.</summary>
class PWidgetToggleImageFill : PWidgetSwitch
{
    [Authored] Image? img;
    [Authored] Ease curve = Ease.OutCubic;
    [Authored] float time = 0.2f, fillAmmountON = 1, fillAmmountOFF;

    Tween? filling;

    protected override void Show(bool isPressed)
    {
        filling?.Kill();
        if ((img ?? Get<Image>()) is { } image && image.Fill != (isPressed ? 1 : 0))
            filling = Tweens.Value(image.Fill, isPressed ? fillAmmountON : fillAmmountOFF, time, fill => image.Fill = fill, image.Object).Eased(curve);
    }
}

/// <summary>Calls methods of the screen that it lies on: <c>&lt;Call id="onPressed" method="ShowCards"/&gt;</c>.</summary>
class PWidgetToggleEvent : PWidgetSwitch
{
    [Authored] List<Call> onPressed = [], onUnpressed = [];

    protected override void Show(bool isPressed) => (isPressed ? onPressed : onUnpressed).Raise(Object);
}

/// <summary>Calls methods of the screen that it lies on when it is chosen.</summary>
class PWidgetEvent : PWidgetSwitch
{
    [Authored] List<Call> execute = [];

    protected override void Show(bool isPressed)
    {
        if (isPressed)
            execute.Raise(Object);
    }
}

/// <summary>Shows something while it is chosen.</summary>
class PWidgetEnable : PWidgetSwitch
{
    [Authored(Required = true)] SceneObject target = null!;

    protected override void Show(bool isPressed) => target.Switch(isPressed);
}

/// <summary>Writes its text out letter by letter when it is chosen, and takes it back when it is not.</summary>
class PWidgetTextRun : PWidgetSwitch
{
    /// <summary>Seconds for the whole text.</summary>
    [Authored] float textInSpeed = 1, textOutSpeed = 0.1f;

    Tween? running;

    protected override void Show(bool isPressed)
    {
        if (Object.GetBelow<Label>() is not { } label)
            return;
        running?.Kill();
        float from = isPressed ? 0 : Math.Min(label.ShownCharacters, label.CharacterCount), to = isPressed ? label.CharacterCount : 0;
        running = Tweens.Value(from, to, isPressed ? textInSpeed : textOutSpeed, count => label.ShownCharacters = (int)count, Object).Eased(Ease.Linear);
    }
}
