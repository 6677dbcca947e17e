/*
 * Restores stamina for a price, paid in candles or in stones but not both. Recover chooses the way
 * and refuses a player above her limit; Burn or PayStones then takes the price and returns the
 * points, which Recover grants in one go.
 */
namespace Server;

sealed record RecoveryItemRow(int ID, int BPRecoveryValue);

/// <summary>Stamina for candles or for stones.</summary>
static class Recoveries
{
    [Function(ApiName.RecoverBP)]
    static User.Info Recover(Call call, RecoverBP.Request request)
    {
        Stamina now = call.Purse.Stamina;
        // A list goes before a single ticket, which becomes a list of one; with neither, the map
        // is empty.
        OrderedDictionary<int, int> candles = request.ticket_id_list ?? (request.ticket_id is { } one ? new() { [one] = 1 } : []);
        // The != is an exclusive or: both ways at once are refused, and so is neither.
        Refusal.Unless(candles.Count > 0 != request.use_drop_stone > 0, "either candles or stones pay");
        Refusal.Unless(Recovery.IsAllowed(now.Points, now.Limit), "her stamina is above its limit");
        call.Purse.GrantStamina(candles.Count > 0 ? Burn(call, candles) : PayStones(call, request.use_drop_stone!.Value));
        return call.Changes;
    }

    static int Burn(Call call, OrderedDictionary<int, int> candles)
    {
        long gain = 0;
        foreach ((int candle, int count) in candles)
        {
            gain += (long)call.Tables.Get<RecoveryItemRow>(candle).BPRecoveryValue * count;
            call.Purse.Spend(candle, count);
        }
        // Checked on the long sum, before the cast to int could cut it.
        Refusal.Unless(Recovery.HasRoom(call.Purse.Stamina.Points, gain), "nobody can hold so much stamina");
        return (int)gain;
    }

    static int PayStones(Call call, int stones)
    {
        int gain = Recovery.GainFor(stones, call.Purse.Stamina.Limit);
        // Asked before the stones are spent, so a number that buys nothing costs nothing.
        Refusal.Unless(gain > 0, $"{stones} stones buy nothing");
        call.Purse.SpendStones(stones);
        return gain;
    }
}
