/*
 * Keeps the events with their period and their dungeon block, reports the image paths of all rows
 * through AssetPaths, and loads single sprites from the same paths on request.
 */
using Newtonsoft.Json;

namespace Outgame.UI.Data;

sealed class Event : Data<Event.Item>
{
    /// <summary>
    /// These numbers differ from those of DungeonBlock.Item.Type, where Marathon is 5 and not 2, so
    /// one must not be cast to the other.
    /// </summary>
    public enum Type { Gacha = 1, Marathon, League }

    protected override IEnumerable<string?> AssetPaths
        => [.. Rows.Select(row => row.BannerPath), .. Rows.Select(row => row.InfoBannerPath), .. Rows.Select(row => row.BackgroundPath)];

    public sealed class Item : TimedRow
    {
        public int ID { get; set; }
        public string Name { get; set; } = "";
        public Type EventType { get; set; }
        public int DungeonBlockID { get; set; }

        [JsonProperty("Banner")] public string? BannerPath { get; set; }

        // These two lie in the bundle "event", also where a row names one of their own.
        [JsonProperty("InfoBanner")] public string? InfoBannerPath { get; set => field = value?.Replace("event_banner", "event"); }
        /// <summary>
        /// Rewritten on assignment, so AssetPaths and GetBackground see the same path:
        /// "event_background/a" is kept as "event/a", and null stays null.
        /// </summary>
        [JsonProperty("Background")] public string? BackgroundPath { get; set => field = value?.Replace("event_background", "event"); }

        public Type GetEventType() => EventType;
        public Sprite? GetBannerSprite() => ABResourceLoadFactory.Load<Sprite>(BannerPath);
        public Sprite? GetInfoBannerSprite() => ABResourceLoadFactory.Load<Sprite>(InfoBannerPath);
        public Sprite? GetBackground() => ABResourceLoadFactory.Load<Sprite>(BackgroundPath);
    }
}
