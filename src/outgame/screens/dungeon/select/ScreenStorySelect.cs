/*
 * Lists the unlocked story titles and leads from a chosen one to the page of its episodes.
 * OnPropertiesSet fills the list from the block table, and each cell sums up the stars of all
 * dungeons below its title. The choice travels through the record of the episode page, not through
 * the screen change.
 */
namespace Outgame.UI.Core;

sealed class PScreenStorySelect : PanelProperties
{
    public DungeonBlock DungeonBlock = null!;
}

/// <summary>The chapters that have opened, the latest on top.</summary>
sealed class ScreenStorySelect : PanelController<PScreenStorySelect>
{
    [Authored(Required = true)] WidgetItemBoxDungeonStory StoryWidget = null!;
    [Authored(Required = true)] ScreenChange toEpisodes = null!;

    /// <summary>A closed curtain in the list, while there is more to come.</summary>
    [Authored(Required = true)] SceneObject comingNext = null!;

    public void SetItem(DungeonBlock.Item title)
    {
        // The record must name the title before the page turns, or the episodes would be filled
        // from the parent set last.
        PScreenDungeonSelect.ShowTitle(title);
        toEpisodes.ChangeScreen();
    }

    protected override void OnCreate() => StoryWidget.Chosen.Add(title => SetItem(title!));

    protected override void OnPropertiesSet()
    {
        // Titles and episodes share the Story category, so the id tells them apart: only those
        // below 2000 are kept.
        List<DungeonBlock.Item> titles = [.. Properties.DungeonBlock.Rows.Where(row => row is { Category: DungeonBlock.Item.Type.Story, ID: < PScreenDungeonSelect.WeekdayRoot })];
        // Reverse only turns the table's order round, so the latest is on top as long as the rows
        // stand oldest first.
        StoryWidget.Fill(titles.Where(title => title.IsUnlocked).Reverse());
        comingNext.Switch(titles.Exists(title => !title.IsUnlocked));
        comingNext.MoveToBack();
    }
}

sealed class WidgetItemBoxDungeonStory : WidgetItemBox<DungeonBlock.Item>;

sealed class PWidgetItemBoxStorySelect : PWidgetItemBoxItem<DungeonBlock.Item>
{
    [Authored(Required = true)] Image MainPicture = null!;
    [Authored(Required = true)] Label Title = null!, TitleNumber = null!, starCount = null!;

    public override void Reset(DungeonBlock.Item? row)
    {
        base.Reset(row);
        (TitleNumber.Text, Title.Text, MainPicture.Sprite) = (row!.SubName, row.Name, row.Banner);
        // Looks one level further up than the episode cell does: from the dungeon to its episode,
        // and from there to the title. A dungeon without a block counts for no title.
        starCount.Text = DungeonRoad.StarsOf(NetworkDataStorage.Table<Dungeon>().Rows.Where(dungeon => dungeon.Block?.ParentDungeonBlockID == row.ID));
    }

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();
}
