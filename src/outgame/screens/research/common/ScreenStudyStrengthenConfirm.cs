namespace Outgame.UI.Screens;

sealed class PScreenStudyStrengthenConfirm : DialogProperties
{
    public int StoneAmount;
    public bool IsStudy;
    public Action? ClickAction;
    public Currency Currency = null!;
}

/// <summary>Asks before stones are spent, and shows which: the free ones go first.</summary>
sealed class ScreenStudyStrengthenConfirm : DialogController<PScreenStudyStrengthenConfirm>
{
    [Authored(Required = true), Format(3)] Label message = null!;
    [Authored(Required = true)] WidgetGachaPurchasePlate freePlate = null!, paidPlate = null!;
    [Authored(Required = true)] Button okButton = null!;

    protected override void OnCreate() => okButton.Clicked.Add(() => CloseWith(Properties.ClickAction));

    protected override void OnPropertiesSet()
    {
        Currency.Item? freeStones = Properties.Currency.GetItem(Currency.Type.StonesFree), paidStones = Properties.Currency.GetItem(Currency.Type.StonesPaid);
        int free = freeStones?.Number ?? 0, paid = paidStones?.Number ?? 0, ofFree = Math.Min(free, Properties.StoneAmount), ofPaid = Properties.StoneAmount - ofFree;
        bool takesBoth = ofFree > 0 && ofPaid > 0;
        Show(freePlate, freeStones, free, ofFree);
        Show(paidPlate, paidStones, paid, ofPaid);

        string verb = Properties.IsStudy ? "研究" : "強化";
        okButton.SetCaption(verb);
        message.Fill(takesBoth ? freeStones!.TypeAsString : (ofPaid > 0 ? paidStones : freeStones)?.Name, Properties.StoneAmount, verb);

        void Show(WidgetGachaPurchasePlate plate, Currency.Item? stones, int owned, int spent)
        {
            plate.Prepare(stones?.Icon, takesBoth ? stones?.GetPlateName() ?? "" : "", owned, owned - spent);
            plate.SetActive(spent > 0);
        }
    }
}
