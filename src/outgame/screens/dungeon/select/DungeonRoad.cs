using Protocol.Rules;

namespace Outgame.UI.Core;

/// <summary>What the screens between the entrance and the start have in common.</summary>
static class DungeonRoad
{
    extension(DungeonBlock.Item block)
    {
        public bool IsDaily => block.Category == DungeonBlock.Item.Type.Daily;

        /// <summary>Sunday's rehearsal has no keyhole.</summary>
        public bool TakesKey => block.IsDaily && block.OpenWeek != (int)DayOfWeek.Sunday;

        public bool IsOpen => block.IsUnlocked || block.IsUnlockedByKey;

        public Sprite? Banner => string.IsNullOrEmpty(block.BannerImagePath) ? null : ABResourceLoadFactory.Load<Sprite>(block.BannerImagePath);
    }

    extension(Dungeon.Item dungeon)
    {
        public DungeonBlock.Item? Block => NetworkDataStorage.Table<DungeonBlock>().GetItem(dungeon.GetParentID());

        /// <summary>All dungeons of its block, lowest id first: the levels of the free dungeon.</summary>
        public List<Dungeon.Item> Levels
            => [.. NetworkDataStorage.Table<Dungeon>().Rows.Where(row => row.ParentDungeonBlockID1 == dungeon.ParentDungeonBlockID1).OrderBy(row => row.ID)];

        /// <summary>A rehearsal whose day, or whose key's time, is over.</summary>
        public bool IsClosedToday
            => dungeon.Block is { IsDaily: true, IsUnlockedByKey: false } block && !Weekdays.IsOpen(block.OpenWeek, (int)dungeon.Difficulty, GameTime.DayOfWeek);
    }

    /// <summary>Tells the three screens of the preparation which dungeon it is for.</summary>
    public static void Choose(int dungeonID)
    {
        UIManager ui = UIManager.Instance;
        var prepare = ui.Record<PScreenDungeonPrepare>();
        (prepare.CardDeck, prepare.PotionDeck, prepare.EquipmentDeck, prepare.NeedItemLoad) = ([], [], [], true);
        var footer = ui.Record<PScreenDungeonFooterStart>();
        prepare.DungeonID = footer.DungeonID = ui.Record<PScreenDungeonPrepareHeader>().DungeonID = dungeonID;
        footer.IsPacking = false;
    }

    /// <summary>How many stars these dungeons have given, of how many.</summary>
    public static string StarsOf(IEnumerable<Dungeon.Item> dungeons)
    {
        List<bool> stars = [.. dungeons.SelectMany(row => Enumerable.Range(0, 3).Where(slot => row.MissionIDs[slot] > 0).Select(row.IsMissionCleared))];
        return $"{stars.Count(isLit => isLit)} / {stars.Count}";
    }
}
