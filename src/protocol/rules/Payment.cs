namespace Protocol.Rules;

/// <summary>What a price takes, line by line. Confirmations show it, and the server books it.</summary>
/// <param name="Lines">Empty where nothing was named that can pay.</param>
/// <param name="Missing">How much the last line lacks.</param>
public sealed record Payment(IReadOnlyList<Payment.Line> Lines, int Missing)
{
    const int PaidStones = 1, FreeStones = 2, Points = 7;

    public readonly record struct Line(int Item, int Before, int After);

    public bool CanBePaid => Lines.Count > 0 && Missing == 0;

    public bool IsInStones => Lines.Count > 0 && CurrencyType(Lines[0].Item) is PaidStones or FreeStones;

    /// <summary>The first ticket or kind of points that is named pays, even if she has none. Otherwise stones do, the free ones first.</summary>
    public static Payment Of(IReadOnlyList<int> means, int price, Func<int, int> held)
    {
        int sole = means.FirstOrDefault(id => PackedId.ClassOf(id) == DataClass.GachaTicket || CurrencyType(id) == Points);
        int[] payers = sole != 0 ? [sole] : [means.LastOrDefault(id => CurrencyType(id) == FreeStones), means.LastOrDefault(id => CurrencyType(id) == PaidStones)];
        List<Line> lines = [];
        foreach (int payer in payers.Where(id => id != 0))
        {
            int before = held(payer), taken = Math.Min(before, price);
            lines.Add(new Line(payer, before, before - taken));
            if ((price -= taken) == 0)
                break;
        }
        // What gives nothing is not worth a line, unless nothing gives.
        if (lines is [{ Before: 0 }, { Before: > 0 }])
            lines.RemoveAt(0);
        return new Payment(lines, price);
    }

    public static Payment InStones(int price, Func<int, int> held) => Of([PackedId.FreeStones, PackedId.PaidStones], price, held);

    static int CurrencyType(int id) => PackedId.ClassOf(id) == DataClass.Currency ? PackedId.FetchType(id) : 0;
}
