using TekaFirebaseApi;

namespace Protocol.Rules;

/// <summary>When a heroine is back from her search, in Unix milliseconds.</summary>
public static class SearchTime
{
    extension(User.ActiveCampus search)
    {
        public long Length => search.hours * TimeSpan.MillisecondsPerHour;

        public long End => search.start_time + search.Length;

        public bool IsOver(long now) => now >= search.End;
    }
}
