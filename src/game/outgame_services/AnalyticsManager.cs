/*
 * Takes an event's category and name and returns without acting on them.
 */
namespace Teka;

static class AnalyticsManager
{
    public static void TrackEvent(string category, string name) { }
}
