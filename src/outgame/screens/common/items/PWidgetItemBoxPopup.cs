namespace Outgame.UI.Widget;

/// <summary>On the cell of a player's icon: while the icon is held, a slip says what it is.</summary>
sealed class PWidgetItemBoxPopup : WidgetProperties, IPointerExit
{
    [Authored(Required = true)] Label iconName = null!, description = null!;
    [Authored(Required = true)] Image img = null!;
    [Authored(Required = true)] SceneObject target = null!;

    public override void Do()
    {
        Icon.Item? icon = Get<PWidgetItemBoxItem<Icon.Item>>()?.Item;
        if (icon is not { LongPressed: true } || Get<WidgetItemBoxChild>()?.Current<Icon.Item>() != icon)
        {
            Undo();
            return;
        }
        bool isKnown = icon.GetIsUnlocked();
        iconName.Text = isKnown ? icon.GetName() : "?";
        description.Text = isKnown ? icon.GetDescription() : "?";
        img.Sprite = isKnown ? icon.GetIcon() : Icon.DefaultIcon;
        target.Switch(true);
    }

    public override void Do(int value) => Do();

    public override void Undo() => target.Switch(false);

    public override void Undo(int value) => Undo();

    public void OnPointerExit(PointerEvent pointer) => Undo();
}
