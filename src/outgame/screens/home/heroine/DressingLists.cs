using ChangeStatus = Outgame.UI.Data.Costume.ChangeStatus;

namespace Outgame.UI.Screens;

/// <summary>A list of the dressing room.</summary>
abstract class DressingList<T> : WidgetItemBox<T> where T : ItemRow
{
    /// <summary>Its screen, told of each choice.</summary>
    public Action<T>? Choose { get; set; }

    public override void Override(T? row)
    {
        (currentItem, itemID) = (row, row?.ID ?? 0);
        SetForOthers();
        if (row != null)
            Choose?.Invoke(row);
    }
}

sealed class WidgetItemBoxChangeCharacter : DressingList<Character.Item>;

sealed class WidgetItemBoxChangeCostume : DressingList<Costume.Item>;

/// <summary>A heroine or a costume to choose, or room for one. From the press until she has changed, its whole list is locked.</summary>
/// <param name="start">The status that a press on this kind of cell sets.</param>
abstract class DressingCell<T>(ChangeStatus start, string blockKey) : PWidgetItemBoxItem<T> where T : ItemRow
{
    [Authored(Required = true)] Button Button = null!;
    [Authored(Required = true)] Image Icon = null!, Frame = null!;
    [Authored(Required = true)] Label Name = null!, ButtonText = null!;
    [Authored(Required = true)] SceneObject content = null!, vacant = null!;
    [Authored(Required = true)] Sprite OnFrame = null!, OffFrame = null!;
    [Authored(Required = true)] string OnMessage = "", OffMessage = "";

    static Costume Costumes => NetworkDataStorage.Table<Costume>();

    public override void Reset(T? row)
    {
        base.Reset(row);
        content.Switch(row != null);
        vacant.Switch(row == null);
        Icon.Sprite = row?.Icon ?? Icon.Sprite;
        Name.Text = row?.Name ?? "";
    }

    public override void Do(int chosenID)
    {
        bool isChosen = Item?.ID == chosenID;
        Frame.Sprite = isChosen ? OnFrame : OffFrame;
        ButtonText.Text = isChosen ? OnMessage : OffMessage;
        bool isChanging = Costumes.CurrentChangeStatus == start;
        Button.UnlockButton(!isChosen && !isChanging);
        if (isChanging)
            InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.Etc, blockKey);
    }

    public override void Undo(int chosenID) => Button.UnlockButton(Item?.ID != chosenID);

    protected override void OnCreate()
    {
        base.OnCreate();
        Button.Clicked.Add(() => UIManager.Instance.StartRoutine(Change()));
    }

    IEnumerator<Wait> Change()
    {
        var list = Object.GetAbove<DressingList<T>>()!;
        Costumes.CurrentChangeStatus = start;
        Choose();
        // Where she is not on her trunk nothing changes, and nobody would end the wait.
        while (Costumes.CurrentChangeStatus != ChangeStatus.End
            && UIManager.Instance.Find(ScreenEnumerations.ScreenMainMenuCharacter) is ScreenMainMenuCharacter { IsChanging: true, IsBeingShown: true })
            yield return default;
        Costumes.CurrentChangeStatus = ChangeStatus.End;
        list.UnsetForOthers();
        InputManager.Instance.RemoveBlockingEvents(blockKey);
    }
}

sealed class PWidgetItemBoxCharacter() : DressingCell<Character.Item>(ChangeStatus.StartCharacter, "ChangeCharacter");

sealed class PWidgetItemBoxCostume() : DressingCell<Costume.Item>(ChangeStatus.StartCostume, "ChangeCostume");
