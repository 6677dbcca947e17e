/*
 * Fills and animates the cells that each show one dungeon in a list. The base class writes the
 * shared labels, marks and stars in Reset, and the two sealed cells call it first, then add what a
 * chapter or a daily dungeon shows besides. The list box calls Leave on the old cells, refills,
 * and calls Enter on the new ones. A press leads to Choose, except on the epilogue, which plays at
 * once.
 */
namespace Outgame.UI.Core;

/// <summary>A dungeon in a list: its name and rule, how long it is, its stars, and the button that tells the rest.</summary>
abstract class DungeonCell : PWidgetItemBoxItem<Dungeon.Item>
{
    static readonly Vector2 aside = new(70, 0);

    /// <summary>What moves as it comes and goes.</summary>
    [Authored(Required = true)] SceneObject Target = null!;

    [Authored(Required = true)] protected Label ChapterName = null!, rule = null!;
    [Authored(Required = true)] protected SceneObject Mission = null!;
    [Authored(Required = true)] Label Floors = null!, Rooms = null!;
    [Authored(Required = true)] SceneObject New = null!, Clear = null!;
    [Authored(Required = true)] MissionStars stars = null!;
    [Authored(Required = true)] Button Detail = null!;

    public override void Reset(Dungeon.Item? row)
    {
        base.Reset(row);
        Clear.Switch(row!.ClearCount > 0);
        // New needs both counts at zero, so a dungeon tried twice but not yet cleared shows
        // neither mark.
        New.Switch(row is { ClearCount: 0, ChallengeCount: 0 });
        (rule.Text, Floors.Text, Rooms.Text) = (row.Description, $"{row.FloorNum}", $"{row.RoomNum}");
        stars.SetStars(row);
    }

    public void Enter(float delay)
    {
        // Enter and Leave move the same target, and an exchange can be restarted halfway, so the
        // running tweens must end before new ones start.
        Tweens.Kill(Target);
        Tweens.Move(Target, Vector2.Zero, 0.28f).From(aside).After(delay).Eased(Ease.OutBack);
        Tweens.Fade(Target, 1, 0.16f).From(0).After(delay);
    }

    public void Leave(float seconds)
    {
        Tweens.Kill(Target);
        Tweens.Move(Target, -aside, seconds).Eased(Ease.InQuad);
        Tweens.Fade(Target, 0, seconds);
    }

    public override void ShortPress() => Choose();

    /// <summary>
    /// Goes through ShortPress, so a cell that overrides the short press gets the same long press.
    /// </summary>
    public override void LongPress() => ShortPress();

    public virtual void DetailsClick() => ScreenCommonDungeonMissionsHelp.Open(Item!);

    protected override void OnCreate()
    {
        base.OnCreate();
        Detail.Clicked.Add(DetailsClick);
    }
}

sealed class PWidgetItemBoxChapter : DungeonCell
{
    [Authored(Required = true)] Button StoryButton = null!;
    [Authored(Required = true)] Image CharacterIcon = null!;

    bool IsEpilogue => Item?.CampaignID == StoryScenes.Epilogue;

    public override void Reset(Dungeon.Item? row)
    {
        base.Reset(row);
        // The last digit of the id is the number shown: an id ending in 3 gives 探索3.
        ChapterName.Text = $"<size=36>探索{row!.ID % 10}</size>\n{row.Name}";
        // No hero, a hero of 0 or less, and an id without a character row all give null, and the
        // next line then hides the icon.
        CharacterIcon.Sprite = row.Hero is > 0 and int hero ? NetworkDataStorage.Table<Character>().GetItem(hero)?.GetIcon() : null;
        CharacterIcon.Object.Switch(CharacterIcon.Sprite != null);
        Mission.Switch(!IsEpilogue);
        StoryButton.Object.Switch(!IsEpilogue);
        StoryButton.UnlockButton(row is { ClearCount: > 0, StoryList.Count: > 0 });
    }

    public override void ShortPress()
    {
        if (IsEpilogue)
            StoryScenes.PlayEpilogue(Item!);
        else
            Choose();
    }

    public override void DetailsClick()
    {
        if (UIManager.Instance.TutorialCleared())
            base.DetailsClick();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        StoryButton.Clicked.Add(() =>
        {
            // Locked before the story starts, so a second press cannot start it again; the next
            // Reset works the lock out anew.
            StoryButton.UnlockButton(false);
            StoryScenes.Play(Item!);
        });
    }
}

sealed class PWidgetItemBoxDailyDungeon : DungeonCell
{
    [Authored(Required = true)] DifficultyMark LevelDifficulty = null!;

    public override void Reset(Dungeon.Item? row)
    {
        base.Reset(row);
        // Sunday's list mixes all days, so each says whose it is.
        var list = UIManager.Instance.Record<PScreenDungeonDailySelect>();
        // Sunday is 0 in DayOfWeek, but a missing block gives null, which does not equal 0, so it
        // does not pass for Sunday.
        bool isSunday = list.DungeonBlock.GetItem(list.ParentDungeonBlockID)?.OpenWeek == (int)DayOfWeek.Sunday;
        LevelDifficulty.Show(row!.Difficulty);
        ChapterName.Text = isSunday ? $"<size=36>{row.Block?.Name}</size>\n{row.Name}" : row.Name;
    }
}
