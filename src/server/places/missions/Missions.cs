/*
 * Turns what a player does into progress on missions, kept in her mission_list. Report picks the
 * chains that a deed concerns, Count moves a chain's counter and marks the goals it has reached,
 * and Fulfilled reports once more for the missions that count other missions.
 * CountWhatTheRecordShows feeds the same Count with figures measured from the record. BeginAfresh
 * has to come before these, since it creates missing lists and drops counters whose day, week or
 * round is over.
 */
using System.Numerics;

namespace Server;

/// <summary>Counts missions. Those of one category, type and sub id are a chain with one counter.</summary>
static class Missions
{
    /// <summary>Says what a player has done. Only the missions that are open now count it.</summary>
    /// <param name="about">The ids by which a mission may ask for just this; see <see cref="MissionType"/>.</param>
    public static void Report(this Call call, MissionType type, long amount = 1, params ReadOnlySpan<long> about)
    {
        // A sum must not shrink, and in a ClearWithin counter 0 means that no time is set yet.
        if (amount <= 0)
            return;
        foreach (Chain chain in Chains(call)[type])
        {
            // If about holds 5 and 9, the chains with sub id 0, 5 and 9 count the report.
            if (chain.SubID == 0 || about.Contains(chain.SubID))
                Count(call, chain, amount);
        }
    }

    static void Count(Call call, Chain chain, long amount)
    {
        if (!chain.Rows.Any(row => row.IsOpen(call.Now)))
            return;
        User.Mission counter = call.Info.mission_list!.Entry(chain.Category).container!.Entry((int)chain.Type).Entry(chain.SubID);
        bool isLimit = chain.Type == MissionType.ClearWithin;
        // The type's number chooses the rule, so a new type must be numbered to suit. ClearWithin
        // keeps the lowest: 90, then 120, stays 90. Other types below LoginStreak add up, and the
        // rest keep the highest, so a measured figure that falls leaves the counter alone.
        counter.value = isLimit ? Math.Min(amount, counter.value > 0 ? counter.value : amount)
            : chain.Type < MissionType.LoginStreak ? counter.value + amount
            : Math.Max(counter.value, amount);

        // A counter that has reached its last goal stays as it is, so that replies need not carry it again and again.
        if (!isLimit)
            counter.value = Math.Min(counter.value, chain.LastGoal);
        foreach (MissionRow row in chain.Rows)
        {
            // One step may pass several goals: of 10, 20 and 30, a counter of 20 marks the first
            // two. TryAdd comes last, so a row is entered only when open and at its goal, and a
            // second entry fails, which keeps Fulfilled from running twice.
            if (row.IsOpen(call.Now) && (isLimit ? counter.value <= row.Goal : counter.value >= row.Goal) && (counter.fulfilled_list ??= []).TryAdd(row.ID, true))
                Fulfilled(call, row);
        }
    }

    static void Fulfilled(Call call, MissionRow row)
    {
        if (row.CategoryID == MissionCategory.Permanently)
            call.Player.Details.mission!.permanently_clear_count++;
        // A fulfilled mission of this type is not reported in turn: it could count towards its own
        // chain, and the calls would nest further.
        if (row.TypeID != MissionType.FulfilMissions)
            call.Report(MissionType.FulfilMissions, 1, (int)row.CategoryID);
    }

    /// <summary>First of all, since the other steps may report.</summary>
    [CatchUp(Order = -1000)]
    public static void BeginAfresh(Call call)
    {
        Renew(call, MissionCategory.Daily, Days.StartOf(call.Today + 1));
        Renew(call, MissionCategory.Weekly, Days.StartOfWeek(call.Now) + Days.Week);
        Renew(call, MissionCategory.Permanently, null);
        Renew(call, MissionCategory.Special, null);

        // An event's missions start again with each of its rounds.
        foreach (MissionRow row in call.Tables.All<MissionRow>())
        {
            if (string.IsNullOrEmpty(row.Calendar) || call.Player.MissionRounds.GetValueOrDefault(row.ID) == row.OpenAt)
                continue;
            // A row met for the first time only has its round noted. Later the chain's whole
            // counter goes, with its fulfilled and received lists.
            if (call.Player.MissionRounds.ContainsKey(row.ID))
                call.Info.mission_list![row.CategoryID].container!.GetValueOrDefault((int)row.TypeID)?.Remove(row.SubID);
            call.Player.MissionRounds[row.ID] = row.OpenAt;
        }
    }

    static void Renew(Call call, MissionCategory category, long? expiration)
    {
        // Comparing with a null expiration gives false, so a list without one is created once and
        // then kept. Replacing a list also discards rewards not yet taken.
        if (call.Info.mission_list!.GetValueOrDefault(category) is not { } list || call.Now >= list.expiration)
            call.Info.mission_list![category] = new User.MissionList { container = [], expiration = expiration };
    }

    [Afterwards(Order = 1000)]
    static void CountWhatTheRecordShows(Call call)
    {
        foreach (Chain chain in Chains(call).Where(chains => chains.Key >= MissionType.Rank).SelectMany(chains => chains))
        {
            if (Measure(call.Player, chain.Type, chain.SubID) is > 0 and var amount)
                Count(call, chain, amount);
        }
    }

    /// <summary>
    /// The type decides whether the sub id is read as a DataClass or as a heroine's key. Max over
    /// no heroines is null, hence the 0; a mission_flag of 5, binary 101, adds 2 stars.
    /// </summary>
    static int Measure(Player player, MissionType type, int subID) => (type, (DataClass)subID) switch
    {
        (MissionType.Rank, _) => player.Profile.user_level!.Value,
        (MissionType.HeroineLevel, _) => player.Info.character_list!.Where(her => subID == 0 || her.Key == subID).Max(her => her.Value.level) ?? 0,
        (MissionType.DungeonStars, _) => player.Info.dungeon_history!.Values.Sum(history => BitOperations.PopCount((uint)history.mission_flag)),
        (MissionType.Collect, DataClass.Equipment) => player.Info.equip_list!.Count,
        (MissionType.Collect, DataClass.Card) => player.Info.card_list!.Count,
        (MissionType.Collect, DataClass.Potion) => player.Info.potion_list!.Count,
        (MissionType.Collect, DataClass.Talisman) => player.Info.talisman_list!.Count,
        (MissionType.Collect, DataClass.Costume) => player.Info.costume_list!.Count,
        (MissionType.Collect, DataClass.Character) => player.Info.character_list!.Count,
        (MissionType.FinishResearch, DataClass.Equipment) => player.Details.item!.equip_researched_count,
        (MissionType.FinishResearch, DataClass.Card) => player.Details.item!.card_researched_count,
        (MissionType.FinishResearch, DataClass.Potion) => player.Details.item!.potion_researched_count,
        (MissionType.FinishResearch, 0) => player.Details.item!.equip_researched_count + player.Details.item.card_researched_count + player.Details.item.potion_researched_count,
        _ => throw new InvalidDataException($"no mission can count {type} of {subID}"),
    };

    /// <summary>
    /// A type that no row has yields an empty group in the lookup, so reporting it does nothing.
    /// </summary>
    static ILookup<MissionType, Chain> Chains(Call call) => call.Tables.Derived(tables => tables.All<MissionRow>()
        .GroupBy(row => (row.CategoryID, row.TypeID, row.SubID),
            (key, rows) => new Chain(key.CategoryID, key.TypeID, key.SubID, [.. rows], rows.Max(row => row.Goal)))
        .ToLookup(chain => chain.Type));

    sealed record Chain(MissionCategory Category, MissionType Type, int SubID, MissionRow[] Rows, int LastGoal);
}

partial class Player
{
    /// <summary>For each mission that follows the calendar, the opening of the round that its counter belongs to.</summary>
    public Dictionary<int, long> MissionRounds { get; init; } = [];
}
