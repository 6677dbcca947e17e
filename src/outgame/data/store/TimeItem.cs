using Protocol.Rules;

namespace Outgame.UI.Data;

/// <summary>A row that holds within a window of game time.</summary>
interface ITimeItem
{
    TimeWindow Window { get; }

    bool HasDeadline { get; }
}

/// <summary>A row either of whose times may be absent.</summary>
abstract class TimedRow : ITimeItem
{
    public long? OpenAt { get; set; }
    public long? CloseAt { get; set; }

    public TimeWindow Window => new(OpenAt, CloseAt);

    public bool HasDeadline => OpenAt != null && CloseAt != null;
}

/// <summary>A row's window against the game's clock.</summary>
static class TimeItem
{
    extension(ITimeItem row)
    {
        public DateTime OpenTime => GameTime.FromUnixTime(row.Window.OpenAt);

        public DateTime CloseTime => GameTime.FromUnixTime(row.Window.CloseAt);

        /// <summary>Negative once it has closed.</summary>
        public TimeSpan RemainingTime => row.CloseTime - GameTime.Now;

        public bool HasOpened => row.Window.HasOpened(GameTime.UnixNow);

        public bool HasClosed => row.Window.HasClosed(GameTime.UnixNow);

        public bool IsValidTime => row.Window.IsValid(GameTime.UnixNow);

        public bool IsValidExtendedTime(TimeSpan extraTime) => row.Window.Extended(extraTime).IsValid(GameTime.UnixNow);
    }
}
