/*
 * Lists the children of one block, either a story title's episodes or the weekdays, and keeps the
 * list beside it in step with the choice. The static Show methods write the parent into the
 * record, and OnPropertiesSet fills the widget from it and picks an open block. SetItem receives
 * chosen blocks: it turns the chapter or daily record to an open one and shows the key dialog for
 * a closed day. While weekdays are shown, a routine refreshes the time left each second and
 * refills the list when the day changes or a key runs out.
 */
namespace Outgame.UI.Core;

sealed class PScreenDungeonSelect : PanelProperties
{
    /// <summary>The block under which the weekdays stand. Story titles have lower ids.</summary>
    public const int WeekdayRoot = 2000;

    public DungeonBlock DungeonBlock = null!;

    /// <summary>The story title's number, such as 第一章; empty for the weekdays.</summary>
    public string? ChapterInfo;

    /// <summary>
    /// A story title's id or WeekdayRoot; the list shows the blocks that name it as their parent
    /// and share its category.
    /// </summary>
    public int ParentDungeonBlockID;

    /// <summary>0: the open block with the highest id.</summary>
    public int ChosenDungeonBlockID;

    /// <summary>Call it before turning to the page of the episodes.</summary>
    public static void ShowTitle(DungeonBlock.Item title) => ShowChildren(title.ID, title.SubName);

    /// <summary>Call it before turning to the page of the weekdays.</summary>
    public static void ShowWeekdays() => ShowChildren(WeekdayRoot, "");

    /// <summary>
    /// Sets the choice back to 0, so that one made under another parent does not carry over.
    /// </summary>
    static void ShowChildren(int parent, string chapterInfo)
    {
        var record = UIManager.Instance.Record<PScreenDungeonSelect>();
        (record.ParentDungeonBlockID, record.ChapterInfo, record.ChosenDungeonBlockID) = (parent, chapterInfo, 0);
    }
}

/// <summary>The episodes of a chapter, or the days of the week. Choosing one fills the list beside it, which is why layouts name this one first.</summary>
sealed class ScreenDungeonSelect : PanelController<PScreenDungeonSelect>
{
    const float WaitTime = 1;

    [Authored(Required = true)] WidgetItemBoxDungeon WidgetDungeons = null!;
    [Authored(Required = true)] Label HeaderText = null!;

    /// <summary>Stands below the episodes: one of the chapter's cast.</summary>
    [Authored(Required = true)] Puppet host = null!;

    /// <summary>The figures, by story title.</summary>
    [Authored] Dictionary<int, string> hosts = [];

    /// <summary>
    /// The last open block chosen. A press on a closed day leaves it alone, so there is something
    /// to go back to.
    /// </summary>
    DungeonBlock.Item? _currentItem;
    Routine? dayTimer;

    public void SetItem(DungeonBlock.Item block)
    {
        if (block is { IsDaily: true, IsOpen: false })
        {
            // The id is taken now, for the callback to use later. With nothing chosen yet it is 0,
            // and Choose then falls back to the first open block.
            int before = _currentItem?.ID ?? 0;
            UI.Show(new PScreenDungeonKey { DungeonBlockID = block.ID, DungeonName = block.Name, CloseButtonCallback = () => Choose(before) });
            return;
        }
        _currentItem = block;
        Properties.ChosenDungeonBlockID = block.ID;
        if (block.Category == DungeonBlock.Item.Type.Story)
        {
            // The titles go in before TurnTo, which may update that screen at once and build its
            // header from them.
            var chapters = UI.Record<PScreenDungeonChapterSelect>();
            (chapters.EpisodeInfo, chapters.ChapterInfo) = (block.SubName, Properties.ChapterInfo);
            chapters.TurnTo(block.ID);
        }
        else if (block.IsDaily)
        {
            UI.Record<PScreenDungeonDailySelect>().TurnTo(block.ID);
        }
    }

    protected override void OnCreate() => WidgetDungeons.Chosen.Add(block => SetItem(block!));

    protected override void OnPropertiesSet()
    {
        HeaderText.Text = string.IsNullOrEmpty(Properties.ChapterInfo) ? "曜日ダンジョン" : $"{Properties.ChapterInfo}　話選択";
        DungeonBlock.Item? parent = Properties.DungeonBlock.GetItem(Properties.ParentDungeonBlockID);
        FillList(parent, Properties.ChosenDungeonBlockID);
        host.Object.Switch(hosts.TryGetValue(Properties.ParentDungeonBlockID, out string? figure));
        if (figure != null)
            host.Figure = ABResourceLoadFactory.Load<Figure>(figure);
        // This runs again on every update of the page, so the old routine is stopped first;
        // otherwise two would tick, one perhaps with an old parent.
        dayTimer?.Stop();
        if (parent?.IsDaily == true)
            dayTimer = StartRoutine(WatchDay(parent));
        AudioManager.Instance.PlayHomeMusic();
    }

    protected override void CheckProperties() => dayTimer?.Stop();

    void FillList(DungeonBlock.Item? parent, int chosen)
    {
        // With no parent the category comparison fails for every row, so the list is empty and
        // parent.ID is not reached.
        List<DungeonBlock.Item> blocks = [.. Properties.DungeonBlock.Rows.Where(row => row.Category == parent?.Category && row.ParentDungeonBlockID == parent.ID)];
        // A weekday's lock is worked out here from the game's date and written into the row. It
        // must precede the sort and the fill, as both read IsOpen.
        foreach (DungeonBlock.Item day in blocks.Where(block => block.IsDaily))
            day.IsUnlocked = day.OpenWeek == (int)GameTime.DayOfWeek;
        // Open blocks come first, highest id on top; closed ones all sort as 0 and keep their
        // table order. With 2003 and 2005 open, 2001 and 2002 closed, the order is 2005, 2003,
        // 2001, 2002.
        WidgetDungeons.Fill(blocks.OrderByDescending(block => block.IsOpen ? block.ID : 0));
        Choose(chosen);
    }

    /// <summary>A block that has closed since it was chosen gives way to the first open one: only a press asks for a key.</summary>
    void Choose(int id)
    {
        // Read from the cells, so it must follow Fill. An id of 0 is meant to match none and take
        // the first open block; if none is open, nothing is set.
        List<DungeonBlock.Item> open = [.. WidgetDungeons.Cells.Select(cell => cell.Item!).Where(block => block.IsOpen)];
        if ((open.Find(block => block.ID == id) ?? open.FirstOrDefault()) is { } chosen)
            WidgetDungeons.Set(chosen);
    }

    IEnumerator<Wait> WatchDay(DungeonBlock.Item parent)
    {
        for (DayOfWeek day = GameTime.DayOfWeek; ;)
        {
            // Passing 0 drops the old choice in favour of the open block with the highest id. The
            // refill resets the cells' key flags, so one expired key causes one refill, not one
            // each second.
            if (day != GameTime.DayOfWeek || WidgetDungeons.HasKeyRunOut)
                FillList(parent, 0);
            day = GameTime.DayOfWeek;
            // Comes after a possible refill, so that new cells get their time text in the same
            // pass.
            WidgetDungeons.SetTime(GameTime.SpanUntilDayEnd);
            yield return WaitTime;
        }
    }
}

sealed class WidgetItemBoxDungeon : WidgetItemBox<DungeonBlock.Item>
{
    public bool HasKeyRunOut => box.Exists(static cell => ((PWidgetItemBoxDungeon)cell).HasKeyRunOut);

    public override void Override(DungeonBlock.Item? row) => (currentItem, itemID) = (row, row?.ID ?? 0);

    public void SetTime(TimeSpan untilDayEnd)
    {
        foreach (var cell in box)
            ((PWidgetItemBoxDungeon)cell).SetTime(untilDayEnd);
    }
}

/// <summary>An episode or a weekday. A weekday that is closed can still be pressed, for the key.</summary>
sealed class PWidgetItemBoxDungeon : PWidgetItemBoxItem<DungeonBlock.Item>
{
    const float ClosedAlpha = 0.55f;

    [Authored(Required = true)] Image MainPicture = null!;
    [Authored(Required = true)] CanvasGroup Base = null!;
    [Authored(Required = true)] SceneObject Chosen = null!, LockPicture = null!, starsNote = null!;
    [Authored(Required = true)] Label DungeonName = null!, EventName = null!, TimeLeft = null!, starCount = null!;
    [Authored] Colour usualTime = Colour.White, keyTime = Colour.White;

    /// <summary>
    /// Whether a key held the block open at the last Reset. HasKeyRunOut compares it with the row's
    /// present state to notice the moment the key ends.
    /// </summary>
    bool _keyUnlocked;

    public bool HasKeyRunOut => _keyUnlocked && !Item!.IsUnlockedByKey;

    public override void Reset(DungeonBlock.Item? row)
    {
        ArgumentNullException.ThrowIfNull(row);
        // A closed Monday can be pressed because it takes a key; a closed Sunday or a closed
        // episode cannot.
        Clickable = row.IsOpen || row.TakesKey;
        base.Reset(row);
        _keyUnlocked = row.TakesKey && row.IsUnlockedByKey;
        (EventName.Text, DungeonName.Text, MainPicture.Sprite) = (row.SubName, row.Name, row.Banner);
        MainPicture.Object.SetGrey(!row.IsOpen);
        Base.Alpha = row.IsOpen ? 1 : ClosedAlpha;
        Chosen.Switch(false);
        LockPicture.Switch(row.TakesKey && !row.IsOpen);
        TimeLeft.Object.Switch(row.IsDaily);
        TimeLeft.Colour = _keyUnlocked ? keyTime : usualTime;
        starsNote.Switch(!row.IsDaily);
        starCount.Text = DungeonRoad.StarsOf(NetworkDataStorage.Table<Dungeon>().Rows.Where(dungeon => dungeon.ParentDungeonBlockID1 == row.ID));
    }

    public void SetTime(TimeSpan untilDayEnd)
    {
        DungeonBlock.Item row = Item!;
        TimeSpan span = _keyUnlocked ? row.RemainingTime : untilDayEnd;
        // Hours are left out below one: 1 hour 5 minutes gives 1時間05分, 7 minutes give 07分. A
        // closed block that takes no key names its day instead.
        TimeLeft.Text = row.IsOpen ? $"残り開放時間　{(span.Hours < 1 ? "" : $"{span.Hours}時間")}{span.Minutes:00}分" : row.TakesKey ? "鍵で今すぐ開放できます" : $"{row.SubName}にだけ開きます";
    }

    public override void Do(int id) => Chosen.Switch(id == Item?.ID);

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();
}
