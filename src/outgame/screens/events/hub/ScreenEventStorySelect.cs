/*
 * Lists the chapters of an event's story, tells what would open the locked ones and plays the one
 * that is pressed. OnPropertiesSet turns each chapter into a StoryBoxItem, with the reason from
 * Lacking, and the item draws itself from that in Reset. A press plays the story; its end marks
 * the chapter as read in the preferences and shows the layout again.
 */
using TekaFirebaseApi;
using Scenario = Outgame.UI.Data.EventMarathonStory.Type;

namespace Outgame.UI.Screens;

sealed class PScreenEventStorySelect : PanelProperties
{
    public Event Event = null!;
    public EventMarathon EventMarathon = null!;
    public EventMarathonStory EventMarathonStory = null!;

    /// <summary>
    /// Written by the story option of ScreenEventDungeon; if it matches no event, the list is not
    /// filled.
    /// </summary>
    public int EventID;

    /// <summary>Until the server has said which box she is at, she is at none.</summary>
    public BoxGachaScreenComposition.Response.GachaInfo? boxGachaInfo;
}

/// <param name="Lacking">What would open it; null for one that is open.</param>
sealed record StoryBoxItem(EventMarathonStory.Item Chapter, Sprite? Picture, string? Lacking)
{
    public bool IsOpen => Lacking == null;

    public string PrefKey => EventMarks.StoryKey(Chapter);
}

/// <summary>The chapters of an event's story.</summary>
[InLayout(LayoutEnumerations.FooterEventStorySelect, ScreenEnumerations.ScreenEventDungeon)]
sealed class ScreenEventStorySelect : PanelController<PScreenEventStorySelect>
{
    [Authored(Required = true)] WidgetItemBoxEventStoryItem storyWidget = null!;

    protected override void OnPropertiesSet()
    {
        if (Properties.Event.GetItem(Properties.EventID) is not { } held)
            return;
        // One picture, the banner of the event's dungeon block, serves all its chapters.
        Sprite? picture = NetworkDataStorage.Table<DungeonBlock>().GetItem(held.DungeonBlockID)?.Banner;
        storyWidget.Fill(Properties.EventMarathonStory.GetEnumerableItems((uint)held.ID).Select(chapter => new StoryBoxItem(chapter, picture, Lacking(held, chapter))));
    }

    protected override void OnHideAnimationEnd() => storyWidget.RemoveAll();

    /// <summary>
    /// An epilogue goes by the event's end, whatever its kind. The other conditions hold only in
    /// the matching kind of event, and a pair not named here is open. For a league, Unlock 2 opens
    /// in season 3, as 3 - 1 &gt;= 2, and the text names season 3. A marathon without a row keeps
    /// its point chapters shut, since a comparison with null is false.
    /// </summary>
    string? Lacking(Event.Item held, EventMarathonStory.Item chapter) => (chapter.ScenarioType, held.EventType) switch
    {
        (Scenario.Epilogue, _) => held.HasClosed ? null : "イベント終了後に解放",
        (Scenario.Point, Event.Type.Marathon) => Properties.EventMarathon.GetItem(held.DungeonBlockID)?.UserScore >= chapter.Unlock ? null : $"累計{chapter.Unlock:N0}ptで解放",
        (Scenario.Point, Event.Type.League) => EventLeague.Item.GetSeason(held.ID) - 1 >= chapter.Unlock ? null : $"シーズン{chapter.Unlock + 1}の開幕で解放",
        (Scenario.Gacha, Event.Type.Gacha) => (Properties.boxGachaInfo?.box_num ?? 0) >= chapter.Unlock ? null : $"{chapter.Unlock}箱目で解放",
        _ => null,
    };
}

sealed class WidgetItemBoxEventStoryItem : WidgetItemBox<StoryBoxItem>;

sealed class PWidgetItemBoxEventStoryItem : PWidgetItemBoxItem<StoryBoxItem>
{
    const float Stagger = 0.06f;

    [Authored(Required = true)] SceneObject board = null!, fresh = null!, shut = null!;
    [Authored(Required = true)] Image picture = null!;
    [Authored(Required = true)] Label title = null!, number = null!, lacking = null!;

    public override void Reset(StoryBoxItem? item)
    {
        ArgumentNullException.ThrowIfNull(item);
        Clickable = item.IsOpen;
        base.Reset(item);
        (title.Text, picture.Sprite, lacking.Text) = (item.Chapter.ScenarioName, item.Picture, item.Lacking ?? "");
        // Counts from the chapter after number 1: number 2 reads 第1話.
        number.Text = item.Chapter.ScenarioType switch { Scenario.Prologue => "プロローグ", Scenario.Epilogue => "エピローグ", _ => $"第{item.Chapter.Number - 1}話" };
        picture.Object.SetGrey(!item.IsOpen);
        shut.Switch(!item.IsOpen);
        // The mark goes only when a story has been played to its end, not when it is opened.
        fresh.Switch(item.IsOpen && Preferences.GetInt(item.PrefKey) == 0);
        // A reset may come while the board is still unfolding; two tweens would then pull at the
        // same scale.
        Tweens.Kill(board);
        // The boards unfold one after another: number 1 waits 0.06 s, number 2 waits 0.12 s, and
        // from number 4 on the wait stays at 0.24 s, so a long list does not lag.
        Tweens.Scale(board, Vector2.One, 0.26f).From(new Vector2(1, 0)).After(Math.Min(item.Chapter.Number, 4) * Stagger).Eased(Ease.OutBack);
    }

    /// <summary>
    /// Chapter and key are taken out of Item first, because the list is emptied when the screen
    /// hides and the callback runs only after the story.
    /// </summary>
    public override void ShortPress()
    {
        (EventMarathonStory.Item chapter, string key) = (Item!.Chapter, Item.PrefKey);
        UIManager.Instance.ShowStory(chapter.ScenarioID, loaded: StoryScenes.EndLoading, onFinished: () =>
        {
            // Saved before the layout is shown, so that the rebuilt list no longer marks the
            // chapter as new.
            Preferences.Set(key, 1);
            UIManager.Instance.ShowLayout(LayoutEnumerations.FooterEventStorySelect);
            AnalyticsManager.TrackEvent("event_story", $"story_read_{chapter.EventID}_{chapter.ScenarioName}");
        });
    }

    public override void LongPress() => ShortPress();
}
