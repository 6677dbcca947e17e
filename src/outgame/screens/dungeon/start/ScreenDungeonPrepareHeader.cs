/*
 * Shows the name, block, rule, banner, difficulty and stars of the dungeon whose id stands in its
 * properties. The footer writes that id and updates this panel whenever its choices are redrawn,
 * so the header follows the chosen level.
 */
namespace Outgame.UI.Core;

sealed class PScreenDungeonPrepareHeader : PanelProperties
{
    public Dungeon Dungeon = null!;
    public int DungeonID;
}

/// <summary>Over the preparation: which dungeon it is for, its rule and its stars.</summary>
sealed class ScreenDungeonPrepareHeader : PanelController<PScreenDungeonPrepareHeader>
{
    [Authored(Required = true)] Label DungeonNameText = null!, DungeonBlockText = null!, rule = null!;
    [Authored(Required = true)] DifficultyMark DifficultyBG = null!;
    [Authored(Required = true)] MissionStars stars = null!;
    [Authored(Required = true)] Image banner = null!;
    [Authored(Required = true)] Button details = null!;

    /// <summary>
    /// Looked up on each use, so a click on the details opens the dungeon that is set at that
    /// moment; null for an unknown id.
    /// </summary>
    Dungeon.Item? Shown => Properties.Dungeon.GetItem(Properties.DungeonID);

    protected override void OnCreate() => details.Clicked.Add(() =>
    {
        if (Shown is { } dungeon && UI.TutorialCleared())
            ScreenCommonDungeonMissionsHelp.Open(dungeon);
    });

    protected override void OnPropertiesSet()
    {
        // Without a dungeon or its block nothing is written, and the panel keeps what it showed
        // before.
        if (Shown is not { Block: { } block } dungeon)
            return;
        (DungeonNameText.Text, DungeonBlockText.Text, rule.Text, banner.Sprite) = (dungeon.Name, block.Name, dungeon.Description, block.Banner);
        DifficultyBG.Show(dungeon.Difficulty);
        DifficultyBG.Object.Switch(block.IsShowCategory());
        // An empty rule takes its surrounding parent away with it, so no bare frame stays behind.
        rule.Object.Parent!.Switch(dungeon.Description != "");
        stars.SetStars(dungeon);
    }
}
