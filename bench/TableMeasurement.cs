using System.Diagnostics;
using LumiKDX;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Bench;

/// <summary>What the tables cost at the start, with room for a thousand more cards.</summary>
sealed class TableMeasurement : Measurement
{
    public override string Name => "tables";

    public override void Run()
    {
        long start = Stopwatch.GetTimestamp();
        int rows = TableAssets.Sheets.Sum(Load);
        double first = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

        byte[] cards = LumiSerializer.SerializeToByteArray(new CardData_xlsx { Records = [.. Enumerable.Range(0, 1000).Select(MakeCard)] });
        start = Stopwatch.GetTimestamp();
        rows += LKDX.FromKDX<CardData_xlsx>(cards)!.Records!.Count;
        double more = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Print($"tables.load-{rows}-rows", first + more, "ms", atMost: 500);
    }

    static int Load(Type sheet)
    {
        object rows = typeof(TableAssets).GetMethod(nameof(TableAssets.Load))!.MakeGenericMethod(sheet).Invoke(null, null)!;
        return ((System.Collections.ICollection)rows).Count;
    }

    /// <summary>A wordy card with every cell filled.</summary>
    static CardData MakeCard(int number)
    {
        var card = new CardData();
        foreach ((_, var column) in KeyedProperty.Of(typeof(CardData)))
            column.SetValue(card, column.PropertyType == typeof(int) ? number : $"紙灯りの迷宮 {column.Name} {number}");
        return card;
    }
}
