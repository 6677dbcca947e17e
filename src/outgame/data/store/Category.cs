/*
 * Names the tables of the store and the face that each shows to it. A member's name does the work:
 * by it the store finds the class to create and the master data to read, and a table finds its own
 * category. Through IDataAccess the store then initializes and files tables without knowing their
 * row types.
 */
namespace Outgame.UI.Data;

sealed partial class NetworkDataStorage
{
    /// <summary>Each names a table's class and, but for UserInfo, News and Storage, its master data.</summary>
    public enum Category
    {
        /// <summary>
        /// The written numbers restate what counting gives: BoxGachaPrizeTable is the eleventh, so
        /// 10. A member inserted before it would make BoxGachaBoxTable 10 as well.
        /// </summary>
        UserInfo = 0, Currency, Material, ResearchTicket, GachaTable, GachaPremiumShop, GachaPrizeTable, GachaTicket, BoxGachaTable, BoxGachaBoxTable,
        BoxGachaPrizeTable = 10, RecoveryItem, Icon, Character, Costume, Skin, Degree, Equipment, Card, Potion,
        Talisman = 20, CharacterPhrase, News, Storage, Dungeon, DungeonBlock, LoginBonus, LoginBonusPrize, DungeonUnlockKey, EnemyGroup,
        BringItemRecipe = 30, ResearchItem, SearchCampus, SearchCampusDropList, DungeonScore, CharacterUnlock, CharacterLevel, RankUnlock, UserRank,
        ResearchEquipment = 39, ResearchAchievement, Mission, Event, EventGacha, EventMarathon, EventMarathonStory, EventMarathonReward,
        EventLeague = 47, EventLeagueSeason, EventLeagueSeasonRank, EventLeagueRankUpReward, EventLeagueCloseReward, EventLeagueRewardPackage,
        IntelligenceAnalysis = 53, IntelligenceDeckOptions, IntelligenceItemOptions, IntelligenceClearRank, IntelligenceClearReward,
        Ranking = 58, RankingReward, RankingRewardPackage, DungeonMission, DungeonMissionReward, DungeonFirstClearReward, DropItemList, DropItemLottery,
        BoostRate = 66, EquipmentStrengthen, StrengthenTable, StrengthenTicket, StrengthenEffect, Accounting, BooleanConfig, GameConfig, AccountingExtra,
        DungeonSkipLoot = 75, DungeonSkipTicket, DungeonSkip,
        Max = 78,
    }

    /// <summary>A table, whatever its rows.</summary>
    public interface IDataAccess
    {
        Type RowType { get; }

        Category GetInfoType();
        List<Category> GetInfoTypes();

        /// <summary>All rows as a new list, if they are items.</summary>
        List<IInventoryStorable>? GetItemsContainer();

        IInventoryStorable? Get(uint id);
        IInventoryStorable? Get(int id);
        /// <summary>
        /// Runs once, after the rows are read: Data lets go of them when its maps stand, and a
        /// second call throws.
        /// </summary>
        void Initialize();
        List<string> GetArchiveNames();
    }
}
