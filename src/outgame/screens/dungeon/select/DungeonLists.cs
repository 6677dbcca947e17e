using Protocol.Rules;

namespace Outgame.UI.Core;

abstract class DungeonListProperties : PanelProperties
{
    public DungeonBlock DungeonBlock = null!;
    public Dungeon Dungeon = null!;

    public int ParentDungeonBlockID;

    /// <summary>Without it an update leaves the list as it is.</summary>
    public bool NeedUpdate;

    /// <summary>Lists another block's dungeons: at once if the panel is up, else when it comes.</summary>
    public void TurnTo(int block)
    {
        NeedUpdate = true;
        if (ParentDungeonBlockID == block)
            return;
        ParentDungeonBlockID = block;
        UIManager.Instance.UpdateScreen(ID);
    }
}

/// <summary>A sheet with a block's banner and its dungeons. A press on one leads to the preparation.</summary>
abstract class DungeonListPanel<T> : PanelController<T> where T : DungeonListProperties, new()
{
    [Authored(Required = true)] WidgetItemBoxDungeons dungeons = null!;
    [Authored(Required = true)] Image banner = null!;
    [Authored(Required = true)] Label HeaderText = null!, blockName = null!, purpose = null!;
    [Authored(Required = true)] ScreenChange toPreparation = null!;

    public void SetItem(Dungeon.Item dungeon)
    {
        DungeonRoad.Choose(dungeon.ID);
        toPreparation.ChangeScreen();
    }

    protected override void OnCreate() => dungeons.Chosen.Add(dungeon => SetItem(dungeon!));

    protected override void OnHideAnimationEnd() => dungeons.RemoveAll();

    /// <summary>Shows those of the open dungeons that are asked for.</summary>
    /// <param name="further">What she has not reached yet, and how she will.</param>
    protected void List(string header, string further, Func<IEnumerable<Dungeon.Item>, IEnumerable<Dungeon.Item>> pick)
    {
        DungeonBlock.Item? block = Properties.DungeonBlock.GetItem(Properties.ParentDungeonBlockID);
        (HeaderText.Text, blockName.Text, banner.Sprite) = (header, block?.Name ?? "", block?.Banner);
        purpose.Text = block?.Purpose ?? "";
        if (IsBeingShown)
            Tweens.Fade(banner, 1, 0.3f).From(0.2f);
        dungeons.Exchange([.. pick(Properties.Dungeon.Rows.Where(row => row.IsUnlocked && row.Block != null))], further);
    }

    protected static string NextOf(IEnumerable<Dungeon.Item> stages)
        => stages.FirstOrDefault(row => !row.IsUnlocked && !row.IsDebug) is { } locked ? $"ひとつ前をクリアすると、「{locked.Name}」が開きます。" : "";
}

sealed class PScreenDungeonChapterSelect : DungeonListProperties
{
    public string? EpisodeInfo, ChapterInfo;
}

/// <summary>The dungeons of an episode, the latest on top.</summary>
[InLayout(LayoutEnumerations.FooterDungeonStorySelect, ScreenEnumerations.ScreenDungeonSelect)]
sealed class ScreenDungeonChapterSelect : DungeonListPanel<PScreenDungeonChapterSelect>
{
    protected override void OnPropertiesSet()
    {
        if (!Properties.NeedUpdate)
            return;
        Properties.NeedUpdate = false;
        List($"{Properties.ChapterInfo}　{Properties.EpisodeInfo}　探索選択", NextOf(Properties.Dungeon.Rows.Where(IsOfEpisode)), open => open.Where(IsOfEpisode).Reverse());
    }

    /// <summary>It is emptied as it goes, so its next showing must fill it even for the same episode.</summary>
    protected override void CheckProperties() => Properties.NeedUpdate = true;

    bool IsOfEpisode(Dungeon.Item row) => row.ParentDungeonBlockID1 == Properties.ParentDungeonBlockID;
}

sealed class PScreenDungeonDailySelect : DungeonListProperties
{
    public bool IsEventDungeon;

    /// <summary>For a league: its rank says which dungeon is hers.</summary>
    public EventLeague.Item? EventLeagueItem;
}

/// <summary>The dungeons of a weekday or of an event, the easiest on top.</summary>
[InLayout(LayoutEnumerations.FooterDungeonDaily, ScreenEnumerations.ScreenDungeonSelect)]
sealed class ScreenDungeonDailySelect : DungeonListPanel<PScreenDungeonDailySelect>
{
    protected override void OnPropertiesSet()
    {
        if (!Properties.NeedUpdate)
            return;
        DungeonBlock.Item? chosen = Properties.DungeonBlock.GetItem(Properties.ParentDungeonBlockID);
        List(chosen?.SubName ?? "", FurtherStage(chosen), open => open.Where(row => Properties.IsEventDungeon ? IsOfEvent(row, chosen) : IsOfDay(row, chosen))
            .OrderBy(row => row.ParentDungeonBlockID1).ThenBy(row => row.Difficulty));
    }

    protected override void CheckProperties() => (Properties.ParentDungeonBlockID, Properties.IsEventDungeon) = (0, false);

    /// <summary>Sunday's list is long enough without it.</summary>
    string FurtherStage(DungeonBlock.Item? block)
    {
        if (block == null || block is { IsDaily: true, OpenWeek: (int)DayOfWeek.Sunday })
            return "";
        IEnumerable<Dungeon.Item> stages = Properties.Dungeon.Rows.Where(row => row.Block == block).OrderBy(row => row.Difficulty);
        if (block.Category != DungeonBlock.Item.Type.League)
            return NextOf(stages);
        return stages.SkipWhile(row => !IsOfEvent(row, block)).ElementAtOrDefault(1) is { } higher ? $"リーグが上がると、舞台は「{higher.Name}」になります。" : "";
    }

    static bool IsOfDay(Dungeon.Item row, DungeonBlock.Item? day)
        => row.Block!.IsDaily && (row.Block == day || (day is { IsDaily: true, OpenWeek: (int)DayOfWeek.Sunday } && Weekdays.IsLentToSunday((int)row.Difficulty)));

    /// <summary>The ids of a league's dungeons end in 3 for the top rank, and in 1 for the lowest.</summary>
    bool IsOfEvent(Dungeon.Item row, DungeonBlock.Item? block)
        => row.Block == block && (block!.Category != DungeonBlock.Item.Type.League || row.ID % 10 == 4 - (int?)Properties.EventLeagueItem?.Rank);
}

/// <summary>Its cells leave before the next ones come, one after the other.</summary>
sealed class WidgetItemBoxDungeons : WidgetItemBox<Dungeon.Item>
{
    const float LeavingTime = 0.1f, Stagger = 0.05f;

    /// <summary>A closed curtain where the next one will stand.</summary>
    [Authored(Required = true)] SceneObject curtain = null!;

    [Authored(Required = true)] Label comingNext = null!;

    [Authored] bool latestFirst;

    Routine? exchange;

    public void Exchange(List<Dungeon.Item> rows, string further)
    {
        exchange?.Stop();
        exchange = StartRoutine(LeaveAndFill(rows, further));
    }

    IEnumerator<Wait> LeaveAndFill(List<Dungeon.Item> rows, string further)
    {
        foreach (DungeonCell cell in box)
            cell.Leave(LeavingTime);
        if (box.Count > 0)
            yield return LeavingTime;
        Fill(rows);
        comingNext.Text = further;
        curtain.Switch(further != "");
        curtain.SiblingIndex = latestFirst ? 0 : int.MaxValue;
        foreach (var (place, cell) in box.Cast<DungeonCell>().Index())
            cell.Enter(Math.Min(place, 4) * Stagger);
    }
}
