namespace Protocol.Rules;

/// <summary>What one press of a gacha's button takes. The confirmation shows it, and the server books it.</summary>
/// <param name="Lines">Empty where the button names nothing that can pay.</param>
/// <param name="Missing">How much the last line lacks.</param>
public sealed record GachaPayment(IReadOnlyList<GachaPayment.Line> Lines, int Missing)
{
    const int PaidStones = 1, FreeStones = 2, Points = 7;

    public readonly record struct Line(int Item, int Before, int After);

    public bool CanBePaid => Lines.Count > 0 && Missing == 0;

    public bool IsInStones => Lines.Count > 0 && CurrencyType(Lines[0].Item) is PaidStones or FreeStones;

    /// <summary>The first ticket or kind of points that is named pays, even if she has none. Otherwise stones do, the free ones first.</summary>
    public static GachaPayment Of(IReadOnlyList<int> means, int price, Func<int, int> held)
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
        return new GachaPayment(lines, price);
    }

    static int CurrencyType(int id) => PackedId.ClassOf(id) == DataClass.Currency ? PackedId.FetchType(id) : 0;
}
