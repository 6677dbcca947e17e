/*
 * Lists an event's pages as cells that count down and lock or unlock themselves. Reset draws an
 * option; from then on Update compares its dates with the game's time, first waiting for the next
 * season, if one is set, and then counting down to the close. The cell writes the outcome back
 * into its EventBoxItem, so the option's flags change while it is shown.
 */
namespace Outgame.UI.Screens;

/// <summary>One of an event's three pages, as its list of options shows it.</summary>
/// <param name="Type">Written small over its name.</param>
/// <param name="Prepare">Writes the record of the page's panel.</param>
sealed record EventBoxItem(string Type, string Name, LayoutEnumerations Page, Action Prepare)
{
    /// <summary>
    /// Kept in step with the cell by SetAsSelectable, so the value given at the start holds only
    /// until a date passes.
    /// </summary>
    public bool IsSelectable { get; set; } = true;
    public bool HasTimeLimit { get; set; }
    public DateTime CloseDate { get; set; }

    /// <summary>While a league waits for its next season.</summary>
    public DateTime? NextSeasonDate { get; set; }

    public Event.Type EventType { get; init; }
}

sealed class WidgetItemBoxEventDungeonItem : WidgetItemBox<EventBoxItem>
{
    /// <summary>
    /// The page's number serves as the cell id, the same number that Do compares to mark the
    /// selected page. No option gives 0.
    /// </summary>
    public override void Override(EventBoxItem? option) => (currentItem, itemID) = (option, (int)(option?.Page ?? 0));
}

sealed class PWidgetItemBoxEventDungeonItem : PWidgetItemBoxItem<EventBoxItem>, IUpdate
{
    const string LeagueTimeLimitFormat = "今シーズン残り開放時間　{0:d}時間{1:d}分";

    static readonly Colour grey = new(0.5f, 0.5f, 0.5f, 1);

    [Authored(Required = true)] Label typeLabel = null!, nameLabel = null!;
    [Authored(Required = true), Format(2)] Label timeLimit = null!, nextSeason = null!;
    [Authored(Required = true)] Image baseImage = null!, sign = null!;
    [Authored(Required = true)] SceneObject selected = null!, lockObject = null!;

    /// <summary>By <see cref="EventBoxItem.Type"/>.</summary>
    [Authored] Dictionary<string, string> signs = [];

    /// <summary>What a label says now, so that it is written only once a minute.</summary>
    (int Hours, int Minutes)? written;

    /// <summary>A last minute that has begun still counts.</summary>
    public static (int Hours, int Minutes) Countdown(TimeSpan span)
        => span <= TimeSpan.Zero ? (0, 0) : ((int)span.TotalHours, span is { Minutes: 0, Seconds: > 0 } ? 1 : span.Minutes);

    /// <summary>
    /// Clearing written makes the next Update fill a label and switch it on; both labels stay
    /// hidden until then. A null option throws.
    /// </summary>
    public override void Reset(EventBoxItem? option)
    {
        ArgumentNullException.ThrowIfNull(option);
        base.Reset(option);
        (typeLabel.Text, nameLabel.Text, written) = (option.Type, option.Name, null);
        sign.Sprite = ABResourceLoadFactory.Load<Sprite>(signs.GetValueOrDefault(option.Type));
        timeLimit.Object.Switch(false);
        nextSeason.Object.Switch(false);
        selected.Switch(false);
        SetAsSelectable(option.IsSelectable);
    }

    public override void Do(int page) => selected.Switch(page == (int)Item!.Page);

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();

    /// <summary>
    /// When the next season's date has come, the cell opens and turns to its time limit: written is
    /// cleared so that the other label is filled on the next Update. When the close has come,
    /// HasTimeLimit goes down, which ends the counting, and the cell is locked.
    /// </summary>
    public void Update()
    {
        if (Item is { NextSeasonDate: { } next } waiting)
        {
            if (Count(nextSeason, next))
                return;
            nextSeason.Object.Switch(false);
            (waiting.HasTimeLimit, waiting.NextSeasonDate, written) = (true, null, null);
            SetAsSelectable(true);
        }
        else if (Item is { HasTimeLimit: true } open && !Count(timeLimit, open.CloseDate))
        {
            open.HasTimeLimit = false;
            SetAsSelectable(false);
        }
    }

    /// <summary>Answers whether that time still lies ahead.</summary>
    bool Count(Label label, DateTime until)
    {
        TimeSpan span = GameTime.SpanUntilDate(until);
        // Days are folded into the hours, so 1 day and 2 hours give (26, 0). Thirty seconds give
        // (0, 1), but 5 minutes and 30 seconds give (0, 5). An unchanged pair leaves the label
        // alone.
        if (Countdown(span) is var (hours, minutes) && written != (hours, minutes))
        {
            written = (hours, minutes);
            label.Object.Switch(true);
            label.Fill(hours, minutes);
            // A league's wording replaces the text that Fill has just written, so it must come
            // after it.
            if (label == timeLimit && Item!.EventType == Event.Type.League)
                label.Text = string.Format(LeagueTimeLimitFormat, hours, minutes);
        }
        // Judged by the exact span, not by the minutes shown, and on every call, even when no text
        // was written.
        return span > TimeSpan.Zero;
    }

    void SetAsSelectable(bool isSelectable)
    {
        // The click state and the option's flag are set together, so the two can't drift apart.
        Clickable = Item!.IsSelectable = isSelectable;
        baseImage.Tint = isSelectable ? Colour.White : grey;
        lockObject.Switch(!isSelectable);
    }
}
