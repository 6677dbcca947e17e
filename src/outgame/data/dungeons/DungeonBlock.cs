using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The groups in which dungeons stand: chapters and their episodes, weekdays, events. Parents must be listed before their children.</summary>
sealed class DungeonBlock : Data<DungeonBlock.Item>, IRecordTable
{
    /// <summary>The first block of that kind.</summary>
    public Item? GetItem(Item.Type type) => Rows.FirstOrDefault(row => row.Category == type);

    public bool IsDungeonOfType(int parentID, Item.Type dungeonType) => GetItem(parentID)?.Category == dungeonType;

    /// <summary>Marks the blocks all of whose dungeons are cleared, and opens what waits for them.</summary>
    public void UpdateClearedBlocks(IEnumerable<Dungeon.Item> dungeons)
    {
        foreach (IGrouping<int?, Dungeon.Item> inside in dungeons.GroupBy(dungeon => dungeon.ParentDungeonBlockID1))
        {
            if (inside.Key is { } id && GetItem(id) is { } block && inside.All(dungeon => dungeon.ClearCount > 0))
                block.IsUnlocked = block.IsCleared = true;
        }
        UpdateUnlockedBlocks();
    }

    public void UpdateUnlockedBlocks()
    {
        foreach (Item block in Rows)
        {
            block.IsUnlocked |= (block.ParentDungeonBlockID, block.UnlockDungeonID) switch
            {
                (null, null) => true,
                (null, { } group) => Rows.Where(row => row.ParentDungeonBlockID == group).Select(row => row.IsCleared).DefaultIfEmpty(false)
                    .All(isCleared => isCleared),
                ({ } parent, var before) => GetItem(parent)?.IsUnlocked == true && (before == null || GetItem(before.Value)?.IsCleared == true),
            };
        }
    }

    /// <summary>Follows the dungeons, which must have had the record first, and takes the times for which keys have opened blocks.</summary>
    public void FirebaseUserInfo(User.Info? info)
    {
        UpdateClearedBlocks(NetworkDataStorage.Table<Dungeon>().Rows);
        foreach ((Item block, var opened) in Listed(info?.unlocked_dungeon_list))
            (block.OpenAt, block.CloseAt) = (0, opened.expiration);
    }

    public sealed class Item : TimedRow, IDungeon, IMasterData
    {
        public enum Type { Story = 1, Daily, Free, Gacha, Marathon, League, Exam = 9 }

        public enum DailyType { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday, Max }

        public int ID { get; set; }
        public string Name { get; set; } = "";
        public string SubName { get; set; } = "";
        public Type Category { get; set; }
        public int? ParentDungeonBlockID { get; set; }

        /// <summary>A block, in spite of its name: the one that must be cleared first, or for a block without a parent the one whose children must be.</summary>
        public int? UnlockDungeonID { get; set; }

        /// <summary>What a rehearsal is good for, in one line under its name.</summary>
        public string Purpose { get; set; } = "";

        public string? DescriptionUrl { get; set; }
        public string? BannerImagePath { get; set; }

        /// <summary>Its weekday, as a <see cref="DailyType"/>.</summary>
        public int? OpenWeek { get; set; }

        public bool IsUnlocked { get; internal set; }
        public bool IsCleared { get; internal set; }

        public bool IsUnlockedByKey => HasDeadline && this.IsValidTime;

        /// <summary>Whether headers write its name beside the dungeon's.</summary>
        public bool IsShowCategory() => Category is Type.Daily or Type.Gacha or Type.Marathon;

        public int GetID() => ID;
        int IMasterData.GetType() => (int)Category;
        public int GetParentID() => ParentDungeonBlockID ?? 0;
        public string GetName() => Name;
        public string GetSubName() => SubName;
    }
}
