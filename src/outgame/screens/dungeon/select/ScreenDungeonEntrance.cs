namespace Outgame.UI.Core;

sealed class PScreenDungeonEntrance : PanelProperties
{
    public Dungeon Dungeon = null!;
    public DungeonBlock DungeonBlock = null!;
}

/// <summary>The stands of the story, the weekdays, the free dungeon and the exam. Tags say what waits behind them.</summary>
sealed class ScreenDungeonEntrance : PanelController<PScreenDungeonEntrance>
{
    [Authored(Required = true)] ConditionButton FreeDungeonCondition = null!, DailyDungeonCondition = null!;
    [Authored(Required = true)] Label storyNote = null!, dailyNote = null!, freeNote = null!;

    Dungeon.Item? FirstLevel => Properties.Dungeon.GetByParent(Properties.DungeonBlock.GetItem(DungeonBlock.Item.Type.Free)?.ID ?? 0);

    protected override void OnCreate()
    {
        // Each stand's own screen change turns the page a moment later.
        FreeDungeonCondition.Clicked.Add(() => DungeonRoad.Choose(FirstLevel?.ID ?? 0));
        DailyDungeonCondition.Clicked.Add(PScreenDungeonSelect.ShowWeekdays);
    }

    protected override void OnPropertiesSet()
    {
        Dungeon.Item? next = Properties.Dungeon.Rows.FirstOrDefault(row => row is { IsUnlocked: true, ClearCount: 0, Block.Category: DungeonBlock.Item.Type.Story });
        DungeonBlock.Item? today = Properties.DungeonBlock.Rows.FirstOrDefault(block => block.IsDaily && block.OpenWeek == (int)GameTime.DayOfWeek);
        storyNote.Text = next == null ? "全幕 上演ずみ" : $"つぎは「{next.Name}」";
        Hang(dailyNote, DailyDungeonCondition, $"本日 {today?.Name ?? "休み"}");
        Hang(freeNote, FreeDungeonCondition, FirstLevel?.Levels.FindLastIndex(level => level.IsUnlocked) is int level and > 0 ? $"Lv{level}まで開放" : FirstLevel?.Name ?? "");
        AudioManager.Instance.PlayHomeMusic();
    }

    static void Hang(Label note, ConditionButton stand, string text)
    {
        note.Text = text;
        note.Object.Parent!.Switch(stand.IsChangeScreen());
    }
}

sealed class PScreenDungeonBackground : PanelProperties
{
    public Sprite? DefaultSprite;

    /// <summary>The screen puts it here.</summary>
    public Image? BackgroundImage;

    /// <summary>Answers whether there was a picture, and a screen to hang it on.</summary>
    public bool SetBackground(Sprite? newBackground)
    {
        if (newBackground == null || !BackgroundImage.Exists())
            return false;
        BackgroundImage.Sprite = newBackground;
        return true;
    }

    public void ResetBackground()
    {
        if (BackgroundImage.Exists())
            BackgroundImage.Sprite = DefaultSprite;
    }
}

/// <summary>The ground of the dungeons' pages. An event hangs its own picture there.</summary>
sealed class ScreenDungeonBackground : PanelController<PScreenDungeonBackground>
{
    [Authored(Required = true)] Image dungeonBackgroundImage = null!;

    Sprite? defaultSprite;

    protected override void OnCreate() => defaultSprite = dungeonBackgroundImage.Sprite;

    protected override void OnPropertiesSet() => (Properties.BackgroundImage, Properties.DefaultSprite) = (dungeonBackgroundImage, defaultSprite);

    protected override void CheckProperties() => Properties.ResetBackground();
}
