/*
 * Asks about leaving the dungeon and shows the names of dungeon and floor above the message
 * handling it inherits from MessageWindow. RefreshView fills in the names and decides whether the
 * title button may be used; that button, wired in OnCreate, goes back to the title screen without
 * passing through the model's buttons.
 */
namespace Teka.UI;

class QuitWindowModel(string? title, string? message, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : MessageWindowModel(title, message, cancelButton, acceptButton);

class QuitWindowView : MessageWindowView
{
    [Authored] Label? dungeonName;
    [Authored] Label? floorName;
    [Authored] Button? titleButton;
    [Authored] Label? titleButtonText;

    public void EnableTitleButton(bool enable)
    {
        Enable(titleButton, titleButtonText, enable);
        if (enable)
            titleButton.Turn(true);
    }

    public void SetDungeonName(string? name) => dungeonName.Write(name);

    public void SetFloorName(string? name) => floorName.Write(name);

    protected override void OnCreate() => titleButton?.Clicked.Add(ReturnToTitle);

    /// <summary>The run can be continued later.</summary>
    static void ReturnToTitle()
    {
        // The windows go first, this one included; the return runs on GameTick and so does not
        // depend on the window.
        Window.TrashAll();
        GameTick.RunCoroutine(InGame.ReturnTitle());
    }
}

/// <summary>Asks whether to give the run up, to leave it for later or to stay.</summary>
class QuitWindow(QuitWindowModel? model, QuitWindowView? view = null) : MessageWindow<QuitWindowModel, QuitWindowView>(model, view)
{
    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view)
            return;
        // Going back to the title is barred both while the tutorial state is ongoing and anywhere
        // in the tutorial's dungeon.
        view.EnableTitleButton(!GameState.IsOngoing(EGameState.Tutorial) && !Tutorial.IsTutorialDungeon());
        view.SetDungeonName(Dungeon.Instance?.GetName());
        view.SetFloorName(Dungeon.CurrentFloor?.GetName());
    }
}
