/*
 * Fills the home's left side: the chosen heroine's plate, the count of what waits to be collected,
 * the search badge and the way to the gacha. OnPropertiesSet redraws it all from the tables in the
 * record. A press on the gacha button goes through GachaEntrance, which turns the page only after
 * the server has answered.
 */
namespace Outgame.UI.Screens;

sealed class PScreenMainMenuLeftPanel : PanelProperties
{
    public Storage Storage = null!;
    public Mission Mission = null!;
    public Character Character = null!;
    public SearchCampus SearchCampus = null!;

    /// <summary>Whether the last request for the gachas was answered. The tutorial waits for it.</summary>
    public bool RequestSuccess;
}

/// <summary>The heroine's name plate, the owl's stand, and the tags that count what waits.</summary>
sealed class ScreenMainMenuLeftPanel : PanelController<PScreenMainMenuLeftPanel>
{
    [Authored(Required = true)] Label StorageItems = null!, CharacterLevel = null!, CharacterName = null!;
    [Authored(Required = true)] Image CharacterImage = null!;
    [Authored(Required = true)] SceneObject storageBadge = null!;
    [Authored(Required = true)] Button GotoGachaButton = null!;
    [Authored(Required = true)] ScreenChange GachaChangeScreen = null!;
    [Authored(Required = true)] MenuSearchCampusWindow SearchCampusWindow = null!;

    /// <summary>
    /// The answer is noted before the page turns. A failed call leaves the player here with
    /// RequestSuccess false until a later answer or new properties set it again.
    /// </summary>
    protected override void OnCreate()
        => GotoGachaButton.Clicked.Add(() => GachaEntrance.Enter(gachaID: null, GachaChangeScreen.ChangeScreen, isOpen => Properties.RequestSuccess = isOpen));

    protected override void OnPropertiesSet()
    {
        Properties.RequestSuccess = true;
        Character.Item? heroine = Properties.Character.GetChosenCharacter();
        CharacterName.Text = Character.KatakanaName.GetValueOrDefault(Properties.Character.Chosen, "");
        CharacterLevel.Text = $"{heroine?.Level ?? 1}";
        // With no chosen row the plate shows level 1 and keeps the picture it had.
        CharacterImage.Sprite = heroine?.PanelImage ?? CharacterImage.Sprite;

        // Three presents and two missions that are cleared but unpaid make 5.
        int waiting = Properties.Storage.storageContainer.Count + Properties.Mission.Rows.Count(mission => mission.IsClear && !mission.IsReceived);
        StorageItems.Text = $"{waiting}";
        storageBadge.Switch(waiting > 0);
        SearchCampusWindow.Prepare(Properties.SearchCampus);
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuBackground);
    }
}
