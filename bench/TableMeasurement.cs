using System.Diagnostics;
using LumiKDX;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;
using Teka.DatabaseSystem;
using Teka.XlsxDataSystem;

namespace Bench;

/// <summary>What the tables cost at the start, abilities and all, with room for a thousand more cards.</summary>
sealed class TableMeasurement : Measurement
{
    public override string Name => "tables";

    public override void Run()
    {
        long start = Stopwatch.GetTimestamp();
        DatabaseManager.LoadAll();
        double first = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Print("tables.load", first, "ms");

        byte[] cards = LumiSerializer.SerializeToByteArray(new CardData_xlsx { Records = [.. MakeCards(1000)] });
        start = Stopwatch.GetTimestamp();
        LKDX.FromKDX<CardData_xlsx>(cards)!.Records!.ForEach(card => XlsxData.ReadCard(card));
        Print("tables.load-with-1000-more-cards", first + Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", atMost: 500);
    }

    /// <summary>The game's own cards, again and again.</summary>
    static IEnumerable<CardData> MakeCards(int count)
    {
        IReadOnlyList<CardData> cards = TableAssets.Load<CardData>();
        return Enumerable.Range(0, count).Select(number => cards[number % cards.Count]);
    }
}
