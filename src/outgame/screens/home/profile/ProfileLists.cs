/*
 * Holds the lists of the profile: icons, heroines, titles and skins, each with the cell that draws
 * one row. A press makes the cell choose its row, and the list's Override keeps that row and its
 * ID, with 0 for none. Icons go further: their list remembers the chosen icon apart from the
 * pressed one and raises ChosenIconChanged. Cells of titles and skins mark themselves in Do by
 * comparing IDs, while the icon list marks its cells itself.
 */
namespace Outgame.UI.Widget;

/// <summary>All icons. A press on one that she owns chooses it; holding any asks what it is.</summary>
sealed class WidgetItemBoxIcon : WidgetItemBox<Icon.Item>
{
    /// <summary>
    /// May differ from currentItem: a locked or long-pressed icon becomes the current one but
    /// leaves this as it was.
    /// </summary>
    public Icon.Item? ChosenIcon { get; private set; }

    public Signal<Icon.Item?> ChosenIconChanged { get; } = new();

    /// <summary>Begins anew with this one.</summary>
    public void Wear(Icon.Item? icon)
    {
        // Takes the icon without asking whether it is unlocked, and raises the signal even if it
        // is the same one. It is set before the list is, so that marks drawn from here on compare
        // with the new icon.
        ChosenIconChanged.Raise(ChosenIcon = icon);
        Set(icon);
    }

    public override void Override(Icon.Item? record)
    {
        (currentItem, itemID) = (record, record?.ID ?? 0);
        // If icon 5 is worn and the locked 8 is pressed, currentItem becomes 8, ChosenIcon stays 5
        // and the mark stays on 5.
        if (record is { IsUnlocked: true, LongPressed: false })
            ChosenIconChanged.Raise(ChosenIcon = record);
        // Runs after the choice, and over all cells, so that the former icon loses its mark.
        box.ForEach(cell => ((PWidgetItemBoxIcon)cell).IsChosen = cell.Item == ChosenIcon);
    }
}

sealed class PWidgetItemBoxIcon : PWidgetItemBoxItem<Icon.Item>
{
    [Authored(Required = true)] SceneObject chosen = null!, locked = null!;
    [Authored(Required = true)] Image picture = null!;

    public bool IsChosen { get => chosen.IsOn; set => chosen.Switch(value); }

    public override void Reset(Icon.Item? record)
    {
        base.Reset(record);
        bool isOwned = record is { IsUnlocked: true };
        // An icon that is not owned shows the default picture in grey, so its own picture stays
        // hidden; an empty cell is treated the same way.
        picture.Sprite = isOwned ? record!.Icon : Icon.DefaultIcon;
        picture.Object.SetGrey(!isOwned);
        locked.Switch(!isOwned);
    }

    public override void ShortPress() => Press(isLong: false);

    public override void TimedPress() => Press(isLong: true);

    public override void LongPress() => Widget.OutgoingUnpress();

    void Press(bool isLong)
    {
        // Written to the row before Choose, because the list's Override gets only the row and
        // reads from it whether this was a choice or a question.
        Item!.LongPressed = isLong;
        Choose();
    }
}

sealed class WidgetItemBoxCharacter : WidgetItemBox<Character.Item>;

/// <summary>A heroine, and how much of what is hers the player has gathered.</summary>
sealed class PWidgetItemBoxProfileCharacter : PWidgetItemBoxItem<Character.Item>
{
    [Authored(Required = true)] Label equipment = null!, card = null!, level = null!, character = null!;
    [Authored(Required = true)] Image picture = null!;

    public override void Reset(Character.Item? record)
    {
        base.Reset(record);
        // Without gathered figures the labels and picture keep what they had.
        if (record is not { Information: { } held })
            return;
        (equipment.Text, card.Text) = ($"{held.HoldEquipmentNumber}/{held.MaxEquipmentNumber}", $"{held.HoldCardNumber}/{held.MaxCardNumber}");
        (level.Text, character.Text, picture.Sprite) = ($"{Math.Max(1, record.Level)}", record.Name, record.Icon ?? Icon.DefaultIcon);
    }
}

/// <summary>Titles of one kind, of which one is marked.</summary>
class WidgetItemBoxTitle : WidgetItemBox<Degree.Item>
{
    public override void Override(Degree.Item? record) => (currentItem, itemID) = (record, record?.ID ?? 0);
}

sealed class WidgetItemBoxTitleFront : WidgetItemBoxTitle;

sealed class WidgetItemBoxTitleRear : WidgetItemBoxTitle;

sealed class PWidgetItemBoxTitle : PWidgetItemBoxItem<Degree.Item>
{
    [Authored(Required = true)] TitlePlate plate = null!;
    [Authored(Required = true)] SceneObject chosen = null!;

    public override void Reset(Degree.Item? record)
    {
        base.Reset(record);
        // Only a special title hands its row to the plate; the others give null and their word.
        plate.Show(record?.DataType == Degree.Type.Special ? record : null, record?.Word ?? "");
    }

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();

    /// <summary>
    /// An empty cell matches no ID and loses its mark.
    /// </summary>
    public override void Do(int value) => chosen.Switch(Item?.ID == value);
}

sealed class WidgetItemBoxSkin : WidgetItemBox<Skin.Item>
{
    public override void Override(Skin.Item? record) => (currentItem, itemID) = (record, record?.ID ?? 0);

    /// <summary>
    /// Searches only the cells now in the box, so fill the list first; an unknown ID clears the
    /// choice and sets itemID to 0.
    /// </summary>
    public override void Override(int id) => Override(box.Find(cell => cell.Item?.ID == id)?.Item);
}

sealed class PWidgetItemBoxSkin : PWidgetItemBoxItem<Skin.Item>
{
    [Authored(Required = true)] Button Button = null!;
    [Authored(Required = true)] Label ButtonText = null!, ExplanationText = null!;
    [Authored(Required = true)] Image picture = null!;
    [Authored(Required = true)] SceneObject ChosenImage = null!, locked = null!;

    public override void Reset(Skin.Item? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        (ButtonText.Text, ExplanationText.Text, picture.Sprite) = (record.Name, record.Description, record.Icon);
        // A locked skin can be read but its button cannot be pressed, so it is not chosen from
        // here.
        Button.Interactable = record.IsUnlocked;
        locked.Switch(!record.IsUnlocked);
    }

    public override void Do(int value) => ChosenImage.Switch(Item?.ID == value);

    protected override void OnCreate()
    {
        base.OnCreate();
        Button.Clicked.Add(Choose);
    }
}
