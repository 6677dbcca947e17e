namespace Protocol.Rules;

/// <summary>How far research can go, and what it and strengthening cost in stones.</summary>
public static class Workshop
{
    public const float Researched = 100;

    const int LeastStones = 50, MostStonesToStrengthen = 200;

    /// <summary>Rounded, or a hundred small steps might stop just short of the end. It may pass the end.</summary>
    public static float Raised(float progress, float percent) => MathF.Round(progress + percent, 3);

    /// <summary>The fewest steps or tickets of that width that reach the end; none where they add nothing.</summary>
    public static int StepsLeft(float progress, float width)
    {
        if (!(width > 0) || progress >= Researched)
            return 0;
        int steps = Math.Max(1, (int)((Researched - progress) / width));
        return Raised(progress, steps * width) >= Researched ? steps : steps + 1;
    }

    /// <param name="materials">Those of one step.</param>
    public static int StonesToResearch(DataClass item, IEnumerable<(int SubRarity, int Amount)> materials, int steps)
        => steps * Math.Max((item == DataClass.Card ? 8 : 6) * MaterialPrice.Worth(materials), LeastStones);

    public static int StonesToStrengthen(IEnumerable<(int SubRarity, int Amount)> materials)
        => Math.Clamp(8 * MaterialPrice.Worth(materials), LeastStones, MostStonesToStrengthen);

    /// <summary>A ticket of type 0 strengthens anything, any other only equipment of its rarity.</summary>
    public static bool Strengthens(int ticket, DataRarity targetRarity, int equipment) =>
        PackedId.FetchType(ticket) == 0 || targetRarity == PackedId.RarityOf(equipment);

    /// <summary>An event researches its own prize while it runs, and one with a box for as long as that can still be opened.</summary>
    public static bool IsHeldByEvent(TimeWindow window, bool hasBox, long now) => window.Extended(TimeSpan.FromDays(hasBox ? 7 : 0)).IsValid(now);
}
