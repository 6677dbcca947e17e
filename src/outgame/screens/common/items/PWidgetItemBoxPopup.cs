namespace Outgame.UI.Widget;

/// <summary>On the cell of a player's icon: while the icon is held, a slip says what it is.</summary>
sealed class PWidgetItemBoxPopup : WidgetProperties, IPointerExit
{
    [Authored(Required = true)] Label iconName = null!, description = null!;
    [Authored(Required = true)] Image img = null!;
    [Authored(Required = true)] SceneObject target = null!;

    /// <summary>Where the slip hangs, seen from the cell.</summary>
    Vector2? place;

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
        // Inside the list's window it would be cut off.
        place ??= target.Position;
        target.SetParent(Object, keepPlace: false);
        target.Position = place.Value;
        target.SetParent(Object.GetAbove<ScrollView>()?.Object ?? Object, keepPlace: true);
        target.Switch(true);
    }

    public override void Do(int value) => Do();

    public override void Undo() => target.Switch(false);

    public override void Undo(int value) => Undo();

    public void OnPointerExit(PointerEvent pointer) => Undo();

    protected override void OnDisable() => Undo();
}
