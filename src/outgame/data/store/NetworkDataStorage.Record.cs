using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>A table that keeps a part of the player's record. What the record leaves out stays as it is.</summary>
interface IRecordTable
{
    void FirebaseUserInfo(User.Info? info);

    /// <summary>The same for the whole record that a login brings, where that makes a difference.</summary>
    void FirebaseLoginInfo(User.Info info) => FirebaseUserInfo(info);
}

sealed partial class NetworkDataStorage
{
    /// <summary>Tables write into each other: blocks read the dungeons, the user writes into dungeons and missions, presents name login bonuses.</summary>
    static readonly Category[] recordOrder =
    [
        Category.Dungeon, Category.DungeonBlock, Category.Mission, Category.UserInfo, Category.Card, Category.Equipment, Category.Potion, Category.Material,
        Category.LoginBonus, Category.Storage, Category.Character, Category.ResearchTicket, Category.StrengthenTicket, Category.RecoveryItem,
        Category.Currency, Category.SearchCampus, Category.GachaTicket, Category.Icon, Category.Degree, Category.DungeonUnlockKey, Category.Skin,
        Category.Costume, Category.EventMarathon, Category.EventMarathonReward, Category.EventLeague, Category.Talisman, Category.Accounting,
        Category.DungeonSkipTicket,
    ];

    /// <summary>The tables of everything that can be given or spent: for a reply that may hold items of any class.</summary>
    public static IReadOnlyList<Category> Holdings { get; } = [.. Enum.GetValues<Protocol.DataClass>().Select(CategoryOf).OfType<Category>()];

    /// <summary>
    /// Hands a reply's record to the named tables, each once and always in the same order, however they are named.
    /// Applying a list again clears its "new" marks, so name a table for one reply only once.
    /// </summary>
    public void Apply(User.Info? info, params IReadOnlyList<Category> tables)
    {
        if (tables.Except(recordOrder).ToList() is [var stranger, ..])
            throw new ArgumentException($"The table {stranger} keeps nothing of the player's record.", nameof(tables));
        if (info == null)
            return;
        foreach (Category category in recordOrder.Where(tables.Contains))
            (Get(category) as IRecordTable)?.FirebaseUserInfo(info);
    }

    /// <summary>Hands the whole record of a login to all tables and restores what the player has chosen on this device.</summary>
    /// <param name="loginBonus">The days that this login was granted, by bonus.</param>
    public void ApplyLogin(User? user, IEnumerable<KeyValuePair<int, int>>? loginBonus)
    {
        if (user?.info is { } info)
        {
            Get<UserInfo>().UserId = user.support_id ?? "";
            Get<LoginBonusPrize>().Await(loginBonus);
            foreach (Category category in recordOrder)
                (Get(category) as IRecordTable)?.FirebaseLoginInfo(info);
            Get<Character>().LoadChosenCharacter();
            Get<Costume>().LoadChosenCostume();
        }
        Get<GachaTable>().FirebaseGachaInfo(user?.gacha);
        Get<GachaPrizeTable>().FirebaseGachaInfo(user?.gacha);
        Get<BoxGachaPrizeTable>().FirebaseGachaInfo(user?.gacha);
    }
}
