/*
 * Shows a dungeon's missions and its prizes in three lists: possible drops, first-clear rewards
 * and mission rewards. Open gathers the level and rule text that the free dungeon needs and passes
 * them on with the ID; OnPropertiesSet then looks the dungeon up and fills the whole dialog. Free
 * dungeons get a tab that swaps the rules with the prizes, while others keep to the prizes. The
 * prize lists turn ids into cells, hide what the player has not met yet, and are emptied before
 * each fill and again once the dialog has gone.
 */
using Protocol;

namespace Outgame.UI.Core;

sealed class PScreenCommonDungeonMissionsHelp : DialogProperties
{
    public Dungeon Dungeon = null!;
    public DungeonMissionReward DungeonMissionReward = null!;
    public DungeonFirstClearReward DungeonFirstClearReward = null!;
    public DropItemLottery DropItemLottery = null!;

    public int DungeonID;

    /// <summary>For the free dungeon: the level, and all rules that hold in it.</summary>
    public int Level;
    public string DungeonDescription = "";
}

/// <summary>What a dungeon asks and what it gives. The free dungeon has a page of rules besides.</summary>
sealed class ScreenCommonDungeonMissionsHelp : DialogController<PScreenCommonDungeonMissionsHelp>
{
    const int RulesTab = 0;

    [Authored(Required = true)] Label title = null!, rule = null!, DungeonRules = null!, DungeonLevel = null!;
    [Authored(Required = true)] MissionLines missions = null!;
    [Authored(Required = true)] WidgetItemBoxDungeonItems WidgetEnemyItems = null!, WidgetFirstClearItems = null!, WidgetMissionItems = null!;
    [Authored(Required = true)] SceneObject BonusRect = null!, RuleObject = null!;
    [Authored(Required = true)] WidgetToggle Tab = null!;

    public static void Open(Dungeon.Item dungeon)
    {
        // The level is the number of levels that come before this one, so the third in Levels is
        // opened as level 2. The rules add up: its own description comes first, then a blank line,
        // then one line for each level below.
        List<Dungeon.Item> below = [.. dungeon.Levels.TakeWhile(level => level != dungeon)];
        string rules = $"{dungeon.Description}\n\n{string.Concat(below.Select(level => level.Description + "\n"))}";
        UI.Show(new PScreenCommonDungeonMissionsHelp { DungeonID = dungeon.ID, Level = below.Count, DungeonDescription = rules });
    }

    protected override void OnCreate() => Tab.Changed.Add(tab => ShowRules(tab == RulesTab));

    protected override void OnPropertiesSet()
    {
        // An id without a row leaves the dialog as it was.
        if (Properties.Dungeon.GetItem(Properties.DungeonID) is not { } dungeon)
            return;
        // A dungeon without a block counts as not free. The description goes to one place only:
        // into the rules page when free, else into the rule label.
        bool isFree = dungeon.Block?.Category == DungeonBlock.Item.Type.Free;
        (title.Text, rule.Text) = (dungeon.Name, isFree ? "" : dungeon.Description);
        (DungeonLevel.Text, DungeonRules.Text) = ($"Lv{Properties.Level} ルール", Properties.DungeonDescription);
        Tab.Object.Switch(isFree);
        Tab.Set(RulesTab);
        // Has to follow Tab.Set: tab 0 stands for the rules, yet a dungeon that is not free must
        // start with its prizes shown.
        ShowRules(isFree);
        missions.Show(dungeon);

        // Drops have no fixed number and are never used up, so 0 and false leave out both the
        // count and the stamp.
        WidgetEnemyItems.Show(Properties.DropItemLottery.GetPossibleDrops(dungeon.ID).Select(drop => (drop.ItemID, 0, false)));
        WidgetFirstClearItems.Show(Properties.DungeonFirstClearReward.Of(dungeon.ID).Select(row => (row.ItemID, row.RewardNum, dungeon.ClearCount > 0)));
        // A mission without a reward id looks up 0, and one whose row is not found is left out, so
        // this list can be shorter than the list of missions.
        WidgetMissionItems.Show(
            from each in MissionLines.Missions(dungeon)
            let reward = Properties.DungeonMissionReward.GetItem(dungeon.MissionRewardIDs[each.Slot] ?? 0)
            where reward != null
            select (reward.ItemID, reward.RewardNum, dungeon.IsMissionCleared(each.Slot)));
    }

    protected override void OnHideAnimationEnd() => Array.ForEach([WidgetEnemyItems, WidgetFirstClearItems, WidgetMissionItems], list => list.RemoveAll());

    void ShowRules(bool isShown)
    {
        RuleObject.Switch(isShown);
        BonusRect.Switch(!isShown);
    }
}

/// <summary>Prizes with their number, stamped once they have been had.</summary>
sealed class WidgetItemBoxDungeonItems : WidgetItemBoxReusable<IInventoryStorable>
{
    /// <summary>Says that there are none.</summary>
    [Authored] SceneObject? whenEmpty;

    public void Show(IEnumerable<(int ID, int Number, bool IsCompleted)> prizes)
    {
        RemoveAll();
        foreach ((int id, int number, bool isCompleted) in prizes)
        {
            // Ids that no table knows are skipped, not shown as blank cells.
            if (NetworkDataStorage.Instance.GetByID(id) is not { } item)
                continue;
            // Only the face is swapped for a secret prize; its number and its stamp below are
            // still the real ones.
            var cell = (PWidgetItemBoxCommonItem)Add(IsSecret(item) ? Hidden(item) : item);
            cell.SetCountText(number >= 1, number);
            cell.SetGetObject(isCompleted);
        }
        // Asked after the loop, so that a list whose ids were all skipped counts as empty too.
        whenEmpty?.Switch(box.Count == 0);
    }

    /// <summary>A heroine who has not joined yet, and what she wears.</summary>
    static bool IsSecret(IInventoryStorable item) => !item.GetIsUnlocked() && PackedId.ClassOf(item.GetID()) switch
    {
        DataClass.Character => true,
        DataClass.Costume => NetworkDataStorage.Table<Character>().GetItem((Character.Type)PackedId.FetchType(item.GetID()))?.GetIsUnlocked() != true,
        _ => false,
    };

    /// <summary>
    /// Keeps the rarity of the real item, but neither its name, its text nor its icon.
    /// </summary>
    static DummyItem Hidden(IInventoryStorable item) => new()
    {
        Name = "？？？",
        Description = "だれかが、袖で出番を待っている。",
        Icon = ABResourceLoadFactory.Load<Sprite>("icon_chara/icon_not_base"),
        DataRarity = (DataRarity)item.GetRarity(),
    };
}
