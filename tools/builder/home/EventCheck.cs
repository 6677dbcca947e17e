/*
 * Checks that events have the rows their type calls for, and that box gachas have valid prices,
 * currencies, prizes and ranges of boxes. FindFaults yields each fault from the row it blames and
 * then goes on, so a single pass can report many. It compares rows across tables by id, and the
 * ranges of boxes by their order in the table.
 */
using Builder.Tables;
using Protocol;

namespace Builder.HomeTables;

/// <summary>What the events' pages and the boxes of their gachas rely on.</summary>
sealed class EventCheck : HomeCheck
{
    const int Gacha = 1, Marathon = 2, GachaPoints = 7;

    static readonly string[] prices =
        ["Purchase1Price", "Purchase1Emission", "Purchase2Price_1", "Purchase2Price_2", "Purchase2Price_3", "Purchase2Emission_1", "Purchase2Emission_2", "Purchase2Emission_3"];

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        foreach (HomeRow row in book["Event"])
        {
            long id = row.Number("ID");
            // The tables of the two types keep the event's id in different columns, so the column
            // is passed in.
            bool Has(string table, string column) => book[table].Exists(other => other.Number(column) == id);
            if (row.Number("DungeonBlockID") != id)
                yield return row.Fault("an event has the id of its block", "DungeonBlockID");
            if (row.Number("EventType") == Gacha && !Has("EventGacha", "ID"))
                yield return row.Fault("it has no row in EventGacha");
            if (row.Number("EventType") == Marathon && !Has("EventMarathon", "DungeonBlockID"))
                yield return row.Fault("it has no row in EventMarathon");
        }
        foreach (HomeRow row in book["BoxGachaTable"].Where(row => prices.Any(column => row.Number(column) < 1)))
            yield return row.Fault("every button and step costs and draws at least one");
        foreach (HomeRow row in book["BoxGachaTable"].Where(row => !IsPoints(row.Text("Purchase1CurrencyID")) || !IsPoints(row.Text("Purchase2CurrencyID"))))
            yield return row.Fault($"each button is paid in one currency of the type {GachaPoints}");
        foreach (HomeRow row in book["BoxGachaPrizeTable"].Where(row => row.Number("RemainMax") < 1 || row.Number("EmissionNum") < 1))
            yield return row.Fault("a prize lies in its box at least once, and gives at least one");
        // Grouping keeps the rows of a box in table order, which is the order that is checked. A
        // broken box is reported once, at its first row.
        foreach (var boxes in book["BoxGachaBoxTable"].GroupBy(row => row.Number("BoxID")).Where(boxes => !FollowEachOther([.. boxes])))
            yield return boxes.First().Fault("boxes count from 1 and their prize lists from the first, both without a gap; only the last range has the end 0");
    }

    /// <summary>
    /// A missing id fails to parse and so counts as a wrong currency.
    /// </summary>
    static bool IsPoints(string? id) => long.TryParse(id, out long item) && PackedId.ClassOf(item) == DataClass.Currency && PackedId.FetchType(item) == GachaPoints;

    /// <summary>
    /// Ranges 1 to 3 with list 10 and 4 to 0 with list 11 pass; if the second began at 5, it would
    /// fail. An end of 0 before the last range fails too, being less than its start. A single range
    /// must run from 1 to 0.
    /// </summary>
    static bool FollowEachOther(List<HomeRow> ranges) => ranges[0].Number("BoxCountStart") == 1 && ranges[^1].Number("BoxCountEnd") == 0
        && ranges.Zip(ranges.Skip(1)).All(pair => pair.First.Number("BoxCountEnd") >= pair.First.Number("BoxCountStart")
            && pair.Second.Number("BoxCountStart") == pair.First.Number("BoxCountEnd") + 1 && pair.Second.Number("PrizeListID") == pair.First.Number("PrizeListID") + 1);
}
