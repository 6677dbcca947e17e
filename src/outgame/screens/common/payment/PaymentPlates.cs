using Protocol.Rules;

namespace Outgame.UI.Widget;

/// <summary>What a price takes: a line for each thing that pays, with how much of it is left.</summary>
sealed class PaymentPlates : Component
{
    [Authored] List<WidgetGachaPurchasePlate> plates = [];

    public static Payment InStones(int price) => Payment.InStones(price, static id => Means(id)?.GetNumber() ?? 0);

    public static IInventoryStorable? Means(int id) => NetworkDataStorage.Instance.GetByID(id);

    /// <returns>What pays, in a word: for both kinds of stones the one that they share.</returns>
    public string Show(Payment payment)
    {
        bool isSplit = payment.Lines.Count > 1;
        plates.ForEach(plate => plate.SetActive(false));
        foreach (var (plate, line) in plates.Zip(payment.Lines))
        {
            IInventoryStorable? means = Means(line.Item);
            plate.Prepare(means?.GetIcon(), (isSplit && means is Currency.Item stones ? stones.GetPlateName() : means?.GetName()) ?? "", line.Before, line.After);
        }
        IInventoryStorable? payer = payment.Lines is [var first, ..] ? Means(first.Item) : null;
        return (isSplit ? payer?.GetTypeAsString() : payer?.GetName()) ?? "";
    }
}
