/*
 * Lists the events that can still be entered and opens the one that is pressed. OnPropertiesSet
 * filters the rows by time and fills the box, whose items draw themselves in Reset. A press writes
 * the chosen row into the record of PScreenEventDungeon and then changes the screen.
 */
namespace Outgame.UI.Screens;

sealed class PScreenEventEntrance : PanelProperties
{
    public Event Event = null!;
}

/// <summary>The playbills of the events that are on, or have closed within the week.</summary>
sealed class ScreenEventEntrance : PanelController<PScreenEventEntrance>
{
    /// <summary>
    /// ScreenEventDungeon checks the chosen event against the same span, so an event listed here is
    /// not turned away there while it lasts.
    /// </summary>
    public static readonly TimeSpan EventsExtraTime = ConditionButton.EventGrace;

    [Authored(Required = true)] WidgetItemBoxEventItem events = null!;

    protected override void OnPropertiesSet()
    {
        events.Fill(Properties.Event.Rows.Where(row => row.IsValidExtendedTime(EventsExtraTime)));
        // Takes down the background that ScreenEventDungeon hung for an event.
        UI.Record<PScreenDungeonBackground>().ResetBackground();
    }

    protected override void OnHideAnimationEnd() => events.RemoveAll();
}

sealed class WidgetItemBoxEventItem : WidgetItemBox<Event.Item>;

sealed class PWidgetItemBoxEventItem : PWidgetItemBoxItem<Event.Item>
{
    [Authored(Required = true)] SceneObject finished = null!, news = null!;
    [Authored(Required = true)] Label kind = null!;
    [Authored(Required = true), Format(2)] Label until = null!;
    [Authored(Required = true)] ScreenChange onward = null!;

    public override void Reset(Event.Item? row)
    {
        ArgumentNullException.ThrowIfNull(row);
        base.Reset(row);
        PressArea!.Sprite = row.GetBannerSprite();
        finished.Switch(row.HasClosed);
        news.Switch(EventMarks.HasUnseenResult(row));
        kind.Text = NetworkDataStorage.Table<DungeonBlock>().GetItem(row.DungeonBlockID)?.SubName ?? "";
        // An open event shows its closing time; a closed one shows the end of the extra time,
        // after which it leaves the list.
        until.Fill(row.HasClosed ? "公開" : "開催", row.CloseTime + (row.HasClosed ? ScreenEventEntrance.EventsExtraTime : default));
    }

    /// <summary>
    /// The choice is written before the screen changes, since ScreenEventDungeon sends her back
    /// here when it finds no event.
    /// </summary>
    public void Click()
    {
        UIManager.Instance.Record<PScreenEventDungeon>().EventData = Item;
        AnalyticsManager.TrackEvent("home", $"eventopen_{Item!.ID}");
        onward.ChangeScreen();
    }

    public override void ShortPress() => Click();

    public override void LongPress() => Click();
}
