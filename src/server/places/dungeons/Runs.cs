/*
 * Opens a dungeon run, moves it from floor to floor, sells revivals and decides what the enemies
 * carry. Start checks admission and price, closes any run still open, stores the new one in
 * active_dungeon and hands the first floor to BeginFloor; NextFloor does the same for later
 * floors. BeginFloor draws the drops into drop_list and adds them to drop_history through Offer.
 * Player.LatestFloor holds a text of the last floor drawn, so that announcing it again draws
 * nothing new. Start must come first, since the other requests go through Open, which refuses when
 * there is no run.
 */
using Floor = System.Collections.Generic.OrderedDictionary<int, System.Collections.Generic.OrderedDictionary<int, int>>;

namespace Server;

sealed record EnemyGroupRow(int ID);

/// <param name="EnemyGroupID">0 for every group of the dungeon.</param>
sealed record DropItemLotteryRow(int DungeonID, int EnemyGroupID, int LotteryID, int LotteryNum);

/// <summary>
/// DropRatio is a weight against the other rows of the same LotteryID, not a percentage.
/// </summary>
sealed record DropItemListRow(int LotteryID, int ItemID, int ItemNum, int DropRatio);

partial class Player
{
    /// <summary>The enemies of the open run's latest floor, to know that floor when it is announced again.</summary>
    public string LatestFloor { get; set; } = "";
}

/// <summary>A run from its start to its last floor. It is played on the client; the server takes its price and says what its enemies carry.</summary>
static class Runs
{
    const string Epilogue = "Epilogue";
    /// <summary>
    /// MostBoost limits the stamina where a dungeon sets no price of its own. MostFightsOnAFloor
    /// limits both the columns and the enemies that a client may announce.
    /// </summary>
    const int MostBoost = 5, MostFightsOnAFloor = 200;

    /// <summary>
    /// A missing run and one whose dungeon_id is 0 both count as no run.
    /// </summary>
    public static User.ActiveDungeon Open(Call call) => call.Info.active_dungeon is { dungeon_id: > 0 } run ? run : throw new Refusal("no run is open");

    [Function(ApiName.DungeonStart)]
    static User.Info Start(Call call, DungeonStart.Request request)
    {
        DungeonRow dungeon = call.Tables.Get<DungeonRow>(request.dungeon_id);
        Admission.Check(call, dungeon);
        Refusal.Unless(dungeon.IsOpen(call.Now), "that dungeon is closed", ApiErrorCode.Expired);
        User.DungeonHistory history = call.Info.dungeon_history!.Entry(dungeon.ID);
        history.challenge_count = (history.challenge_count ?? 0) + 1;
        // An epilogue is cleared the moment it is started: no run is opened, no stamina is spent
        // and no floor is drawn.
        if (dungeon.CampaignID == Epilogue)
        {
            RunRewards.CountClear(call, dungeon);
            return call.Changes;
        }

        // Where the dungeon names its heroine, only she may go, and owning her is not asked.
        // Elsewhere any character will do that the player owns.
        Refusal.Unless(PackedId.ClassOf(request.character_id) == DataClass.Character
            && (dungeon.Hero > 0 ? dungeon.Hero == request.character_id : call.Purse.Owns(request.character_id)),
            "that heroine cannot go");
        // A dungeon with a BPCost takes exactly that. One without lets the player choose 0 to 5.
        Refusal.Unless(dungeon.BPCost > 0 ? request.use_bp == dungeon.BPCost : request.use_bp is >= 0 and <= MostBoost, "that is not its price");
        // Starting anew gives up the run that is still open. This must be counted before
        // active_dungeon is overwritten below, as the old dungeon's id is lost then.
        if (call.Info.active_dungeon is { dungeon_id: > 0 } abandoned)
            call.Info.dungeon_history!.Entry(abandoned.dungeon_id).retire_count = (call.Info.dungeon_history![abandoned.dungeon_id].retire_count ?? 0) + 1;
        call.Purse.SpendStamina(request.use_bp);
        call.Player.RunPrice = [];
        Leagues.Admit(call, dungeon);
        if (Exams.IsExam(call, dungeon))
            Exams.Begin(call, dungeon, request);
        else
            Bringing.Pay(call, request);

        static OrderedDictionary<int, bool> Marked(List<int>? items) => new((items ?? []).Select(item => KeyValuePair.Create(item, true)));
        // Must be set before BeginFloor, which finds the run through Open. The empty drop_history
        // is what Offer adds to.
        call.Info.active_dungeon = new()
        {
            dungeon_id = dungeon.ID,
            use_bp = request.use_bp,
            start_time = call.Now,
            character_id = request.character_id,
            crypto_key = System.Security.Cryptography.RandomNumberGenerator.GetHexString(32, lowercase: true),
            pickup_equipments = Marked(request.pickup_equipments),
            pickup_cards = Marked(request.pickup_cards),
            pickup_potions = Marked(request.pickup_potions),
            drop_history = [],
        };
        BeginFloor(call, dungeon, request.enemies ?? []);
        return call.Changes;
    }

    /// <summary>A run that was taken up from an earlier rest comes to the same floor again, and finds there what it found before.</summary>
    [Function(ApiName.DungeonFloorEnd)]
    static User.Info NextFloor(Call call, DungeonFloorEnd.Request request)
    {
        DungeonRow dungeon = call.Tables.Get<DungeonRow>(Open(call).dungeon_id);
        // The same floor announced twice keeps its first draw, so asking again cannot change the
        // drops or add them to drop_history twice.
        if (Describe(request.enemies ?? []) != call.Player.LatestFloor)
            BeginFloor(call, dungeon, request.enemies ?? []);
        return call.Changes;
    }

    [Function(ApiName.DungeonPay)]
    static User.Info Pay(Call call, DungeonPay.Request request)
    {
        Refusal.Unless(request.cause == DungeonPay.Cause.Revive, "that is not sold");
        // Open refuses when there is no run, so no stones are spent without one.
        Open(call).pay_count++;
        call.Purse.SpendStones(Revival.Price);
        return call.Changes;
    }

    /// <summary>The run's <c>drop_history</c> sums up all that its floors have offered: no more than that can be brought home.</summary>
    static void BeginFloor(Call call, DungeonRow dungeon, Floor enemies)
    {
        // Columns are counted as well as enemies, because a column may be null or empty and would
        // add nothing to the sum.
        Refusal.Unless(enemies.Count <= MostFightsOnAFloor && enemies.Values.Sum(column => column?.Count ?? 0) <= MostFightsOnAFloor, "no floor is so large");
        User.ActiveDungeon run = Open(call);
        // With FloorNum 3 the first three floors raise the count. A further, different floor takes
        // the place of the third: its drops are taken out of drop_history before new ones are
        // drawn. This has to happen while drop_list still holds the old floor. A FloorNum of 0 is
        // treated as 1.
        if (run.floor_count < Math.Max(1, dungeon.FloorNum))
            run.floor_count++;
        else
            Offer(run, -1);
        DropItemLotteryRow[] lotteries = [.. call.Tables.All<DropItemLotteryRow>().Where(row => row.DungeonID == dungeon.ID)];
        run.drop_list = [];
        foreach ((int column, var rows) in enemies)
        {
            run.drop_list[column] = [];
            foreach ((int row, int group) in rows ?? [])
            {
                // A lottery with group 0 serves any group found in the tables, others only their
                // own. LotteryNum 2 means two separate draws. The query is lazy, so the drawing
                // happens when the next statement reads it, and it should be read only once.
                var lots = lotteries.Where(lottery => lottery.EnemyGroupID == 0 ? call.Tables.Find<EnemyGroupRow>(group) != null : lottery.EnemyGroupID == group)
                    .SelectMany(lottery => Enumerable.Range(0, lottery.LotteryNum).Select(_ => Draw(call, lottery.LotteryID)));
                run.drop_list[column][row] = new(lots.Where(lot => lot.Item > 0).ToMap().Select(lot => KeyValuePair.Create(lot.Key, (int?)lot.Value)));
            }
        }
        Offer(run, 1);
        call.Player.LatestFloor = Describe(enemies);
    }

    /// <summary>
    /// Adds the current drop_list to drop_history with times 1 and takes it back with -1. Two cells
    /// with 2 and 1 of a material change its sum by 3.
    /// </summary>
    static void Offer(User.ActiveDungeon run, int times)
    {
        foreach ((int material, int? count) in run.drop_list!.Values.SelectMany(column => column.Values).SelectMany(cell => cell))
            run.drop_history![material] = run.drop_history.GetValueOrDefault(material) + times * (count ?? 0);
    }

    /// <summary>
    /// Gives a default lot, with item 0, when nothing is won; BeginFloor leaves such lots out.
    /// </summary>
    static Lot Draw(Call call, int lottery)
        => call.Random.Weighted([.. call.Tables.All<DropItemListRow>().Where(row => row.LotteryID == lottery)], row => row.DropRatio) is { } won
            ? new(won.ItemID, won.ItemNum) : default;

    /// <summary>
    /// Sorted, so that the order in which the client lists the enemies makes no difference. Group
    /// 30 at column 1, row 2 becomes "1,2=30".
    /// </summary>
    static string Describe(Floor enemies) =>
        string.Join(' ', enemies.SelectMany(column => (column.Value ?? []).Select(cell => $"{column.Key},{cell.Key}={cell.Value}")).Order(StringComparer.Ordinal));
}
