/*
 * Trades skip tickets and stamina for the yield of several runs at once, without opening a run.
 * Skip first checks the dungeon, the stars, the ticket, the price and the count, then spends,
 * grants experience and rank points, and draws loot for each skip. Draw picks a single lot by
 * weight from the rows of the dungeon's loot lottery. In the end the skips are reported to the
 * missions as runs played and cleared.
 */
namespace Server;

/// <summary>What one skip costs and brings. Its numbers are final: the screen shows them as they stand.</summary>
sealed record DungeonSkipRow(int DungeonID, int DungeonSkipLootID, int LotteryNum, int ExpPoints, int RankPoints, int BPCost);

/// <summary>
/// DropRatio weighs a row against the others that share its LotteryID.
/// </summary>
sealed record DungeonSkipLootRow(int LotteryID, int ItemID, int ItemNum, int DropRatio);

/// <summary>Tickets in place of a rehearsal that has all its stars.</summary>
static class Skips
{
    /// <summary>
    /// HasFlag with this value asks for all three bits, so two stars are not enough.
    /// </summary>
    const User.DungeonHistory.MissionFlag AllStars =
        User.DungeonHistory.MissionFlag.Mission1 | User.DungeonHistory.MissionFlag.Mission2 | User.DungeonHistory.MissionFlag.Mission3;

    [Function(ApiName.DungeonSkip)]
    static DungeonSkip.Response Skip(Call call, DungeonSkip.Request request)
    {
        DungeonRow dungeon = call.Tables.Get<DungeonRow>(request.dungeon_id);
        // Only dungeons with a row in this table can be skipped.
        DungeonSkipRow skip = call.Tables.All<DungeonSkipRow>()
            .FirstOrDefault(row => row.DungeonID == dungeon.ID) ?? throw new Refusal("that dungeon cannot be skipped");
        Admission.Check(call, dungeon);
        Refusal.Unless(call.Info.dungeon_history!.GetValueOrDefault(dungeon.ID) is { clear_count: > 0 } runs
            && runs.mission_flag.HasFlag(AllStars), "a star is missing");
        Refusal.Unless(PackedId.ClassOf(request.skip_ticket_id) == DataClass.DungeonSkipTicket, "that is no skip ticket");
        // The client names the price of one skip, not of all together.
        Refusal.Unless(request.use_bp == skip.BPCost, "that is not its price");
        int count = request.skip_count;
        // Checked before the count is multiplied into costs and rewards and used as the length of
        // the loop.
        Refusal.Unless(count is >= 1 and <= Stamina.Most, $"{count} is no number of skips");

        call.Purse.Spend(request.skip_ticket_id, count);
        // Costs and rewards grow with the count: 3 skips at a BPCost of 2 take 6 stamina.
        call.Purse.SpendStamina(skip.BPCost * count);
        call.Purse.GrantExperience(request.character_id, skip.ExpPoints * count);
        call.Purse.GrantRankPoints(skip.RankPoints * count);
        DungeonSkipLootRow[] lottery = [.. call.Tables.All<DungeonSkipLootRow>().Where(row => row.LotteryID == skip.DungeonSkipLootID)];
        OrderedDictionary<int, OrderedDictionary<int, int>> found = [];
        for (int run = 0; run < count; run++)
        {
            // The draws are put into an array because they are read twice, by Grant and by ToMap.
            // A lazy query would draw again the second time, and the report would differ from what
            // was granted.
            Lot[] lots = [.. Enumerable.Range(0, skip.LotteryNum).Select(_ => Draw(lottery, call.Random)).Where(lot => lot.Item > 0)];
            call.Purse.Grant(lots);
            found[run] = lots.ToMap();
        }

        // A skipped rehearsal counts as played and won, for the day's missions too.
        long[] about = Admission.About(call, dungeon, request.character_id);
        foreach (MissionType counted in (MissionType[])[MissionType.SkipRun, MissionType.PlayRun, MissionType.ClearRun])
            call.Report(counted, count, about);
        return new() { user_info = call.Changes, skip_report = new() { items_per_count = found } };
    }

    /// <summary>
    /// An empty win becomes a default lot with item 0, which Skip filters out.
    /// </summary>
    static Lot Draw(DungeonSkipLootRow[] lottery, Random random) =>
        random.Weighted(lottery, row => row.DropRatio) is { } won ? new(won.ItemID, won.ItemNum) : default;
}
