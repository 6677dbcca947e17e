/*
 * Lets a tester wait for a slow answer, look at a gacha row, or change an account at will. Give
 * works through one request in a fixed order: counted items, collections, dungeon clears, rank,
 * heroine levels and finally stamina, which is measured against the points she holds by then.
 * Parts that the request leaves null are skipped. Items go through the purse and clears through
 * RunRewards.CountClear, as after a real run, while rank and levels are written directly.
 */
using TekaFirebaseApi.Debug;

namespace Server;

/// <summary>For trying things out. A server that is not in development does not know these calls.</summary>
static class Development
{
    /// <summary>
    /// MostClears holds for each dungeon, so a request for a whole category can count that many in
    /// every one of its dungeons.
    /// </summary>
    const int LongestWait = 60_000, MostClears = 1000;

    [Function(ApiName.VerySlow, ForGuests = true)]
    static VerySlow.Response Dawdle(Call call, VerySlow.Request request)
    {
        // The lower bound matters too: Thread.Sleep takes -1 as waiting without end and throws on
        // anything below.
        Refusal.Unless(request.timeout is >= 0 and <= LongestWait, "nobody waits so long");
        Thread.Sleep(request.timeout);
        return new() { result = true };
    }

    [Function(ApiName.GachaMaster, ForGuests = true)]
    static GachaMaster.Response Describe(Call call, GachaMaster.Request request) => new() { gacha_master = call.Tables.Get<GachaTableRow>(request.gacha_id) };

    [Function(ApiName.Unlock)]
    static User.Info Give(Call call, Unlock.Request request)
    {
        GiveCounted(call, request);
        GiveCollections(call, request);
        if (request.dungeon is { } clears)
            Clear(call, clears);
        if (request.user?.rank is { } rank)
        {
            // Only a rank that has a row is set. Experience restarts at 0, so none gathered under
            // the old rank is carried into the new one.
            Refusal.Unless(call.Tables.All<UserRankRow>().Any(row => row.Rank == rank), "there is no such rank");
            (call.Player.Profile.user_level, call.Info.user_exp) = (rank, 0);
        }
        if (request.character?.level is { } level)
        {
            Refusal.Unless(call.Tables.All<CharacterLevelRow>().Any(row => row.Level == level), "there is no such level");
            // The level goes to every heroine in her list, not to a chosen one.
            foreach (User.Character her in call.Info.character_list!.Values)
                (her.level, her.exp) = (level, 0);
        }
        // The request names the total she shall end with, not a gain: holding 50, a bp of 80
        // grants 30 and a bp of 20 spends 30. A null bp gives a null difference and changes
        // nothing.
        if (request.bp - call.Purse.Stamina.Points is { } more)
        {
            if (more > 0)
                call.Purse.GrantStamina(more);
            else
                call.Purse.SpendStamina(-more);
        }
        return call.Changes;
    }

    /// <summary>
    /// Pairs each amount with the items it is for. The amount counts for each item: an add of 10
    /// for material gives 10 of every material in the tables. Currency goes to the one item whose
    /// id is given, or else to every currency.
    /// </summary>
    static void GiveCounted(Call call, Unlock.Request request)
    {
        (Unlock.Amount? Amount, IEnumerable<int> Items)[] wanted =
        [
            (request.giff, [PackedId.Giff]),
            (request.drop_stone_pay, [PackedId.PaidStones]),
            (request.drop_stone_free, [PackedId.FreeStones]),
            (request.currency, request.currency?.id is { } id ? [id] : call.Tables.Items(DataClass.Currency)),
            (request.dungeon_unlock_key, call.Tables.Items(DataClass.DungeonUnlockKey)),
            (request.material, call.Tables.Items(DataClass.Material)),
            (request.research_ticket, call.Tables.Items(DataClass.Researchticket)),
            (request.recovery_ticket, call.Tables.Items(DataClass.RecoveryItem)),
            (request.strengthen_ticket, call.Tables.Items(DataClass.Strengthenticket)),
            (request.dungeon_skip_ticket, call.Tables.Items(DataClass.DungeonSkipTicket)),
        ];
        call.Purse.Grant(wanted.Where(each => each.Amount != null).SelectMany(each => each.Items.Select(item => new Lot(item, each.Amount!.add))));
    }

    /// <summary>
    /// Each row says whether a class is given and whether it is researched; null counts as no. For
    /// potions it is enough that the request has that part at all, and the classes with a fixed
    /// false are never researched here.
    /// </summary>
    static void GiveCollections(Call call, Unlock.Request request)
    {
        (DataClass Class, bool? Gives, bool? Researches)[] wanted =
        [
            (DataClass.Icon, request.icon?.unlock, false),
            (DataClass.Title, request.degree?.unlock, false),
            (DataClass.Costume, request.costume?.unlock, false),
            (DataClass.Skin, request.skin?.unlock, false),
            (DataClass.Talisman, request.talisman?.unlock, false),
            (DataClass.Equipment, request.equip?.should_force_added, request.equip?.progress),
            (DataClass.Card, request.card?.picked, request.card?.progress),
            (DataClass.Potion, request.potion != null, request.potion?.progress),
        ];
        foreach (var (kind, gives, researches) in wanted)
        {
            foreach (int item in call.Tables.Items(kind))
            {
                // What she owns already is passed over, so asking again grants nothing twice.
                if (gives == true && !call.Purse.Owns(item))
                    call.Purse.Grant(item);
                // Ownership is asked anew, so an item given just above is researched in the same
                // pass. Without giving, only what she already had is researched.
                if (researches == true && call.Purse.Owns(item))
                    call.Purse.Research(item, Purse.Researched);
            }
        }
    }

    static void Clear(Call call, Unlock.Clears clears)
    {
        Refusal.Unless(clears.loop_count is >= 1 and <= MostClears, "that is no number of clears");
        // A dungeon id wins over the category. A dungeon whose block is not in the tables yields
        // null and so matches no category number.
        IEnumerable<DungeonRow> dungeons = clears.dungeon_id != 0 ? [call.Tables.Get<DungeonRow>(clears.dungeon_id)]
            : call.Tables.All<DungeonRow>().Where(row => (int?)call.Tables.Find<DungeonBlockRow>(row.ParentDungeonBlockID1)?.Category == clears.category);
        foreach (DungeonRow dungeon in dungeons)
        {
            // CountClear pays the first-clear reward only when the count reaches 1, so three
            // clears of a fresh dungeon bring it once.
            for (int time = 0; time < clears.loop_count; time++)
                RunRewards.CountClear(call, dungeon);
            // The history entry is sure to exist, because loop_count is at least 1 and CountClear
            // makes the entry. Flags are added to those she has; their prizes are not paid here.
            call.Info.dungeon_history![dungeon.ID].mission_flag |= clears.mission_flag;
        }
    }

    /// <summary>
    /// Adds nothing of its own, and as a GachaMaster.Row it can go into the reply as it was read.
    /// </summary>
    sealed class GachaTableRow : GachaMaster.Row;
}
