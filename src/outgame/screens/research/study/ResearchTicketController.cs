/*
 * One row of the ticket list, with a slider for how many to use. The row does not decide its
 * count: the slider reports the wish to the callback given to SetData, and the panel answers with
 * SetSelectCount, because the limit depends on the other rows too.
 */
using Protocol.Rules;

namespace Outgame.UI.Screens;

sealed class ResearchTicketList : WidgetItemBoxReusable<ResearchTicket.Item>;

/// <summary>One kind of research ticket, and how many of it are to be used.</summary>
sealed class ResearchTicketController : PWidgetItemBoxItem<ResearchTicket.Item>
{
    [Authored(Required = true)] ItemFace icon = null!;
    [Authored(Required = true)] Label ticketName = null!;
    [Authored(Required = true), Format(1)] Label worth = null!;
    [Authored(Required = true)] WidgetSlider counter = null!;
    [Authored(Required = true)] Button upButton = null!;

    /// <summary>
    /// The row's own limit: the stock, or the steps left from the present progress if that is
    /// lower.
    /// </summary>
    int most;

    public int SelectCount { get; private set; }

    public Slider Slider => counter.Object.GetBelow<Slider>()!;

    /// <summary>
    /// Needs an Item, so the row must have been filled before.
    /// </summary>
    public int GetTotalAddValue() => SelectCount * Item!.AdditionalValue;

    /// <param name="asked">Told the count that she asks for; it answers with <see cref="SetSelectCount"/>.</param>
    public void SetData(float progress, Action<int> asked)
    {
        icon.Show(Item);
        icon.ShowStock(Item!.Number);
        ticketName.Text = Item.Name;
        worth.Fill(Item.AdditionalValue);
        most = Math.Min(Item.Number, Workshop.StepsLeft(progress, Item.AdditionalValue));
        counter.Callback = asked;
        counter.SetRange(0, most);
        SetSelectCount(0);
    }

    /// <summary>
    /// The callback is taken off while the slider is set and put back afterwards; otherwise setting
    /// the count could be reported as a new wish and lead back here.
    /// </summary>
    public void SetSelectCount(int count)
    {
        (Action<int>? asked, counter.Callback) = (counter.Callback, null);
        counter.Set(SelectCount = count);
        counter.Callback = asked;
    }

    public void SetColorUpButton(bool isMaxProgress) => upButton.UnlockButton(!isMaxProgress && SelectCount < most);
}
