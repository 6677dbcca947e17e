/*
 * Asks before stones are spent on research or strengthening. The caller sets the amount, the kind
 * of work and the action, which runs only through the OK button.
 */
namespace Outgame.UI.Screens;

sealed class PScreenStudyStrengthenConfirm : DialogProperties
{
    public int StoneAmount;
    public bool IsStudy;
    public Action? ClickAction;
}

/// <summary>Asks before stones are spent, and shows which.</summary>
sealed class ScreenStudyStrengthenConfirm : DialogController<PScreenStudyStrengthenConfirm>
{
    [Authored(Required = true), Format(3)] Label message = null!;
    [Authored(Required = true)] PaymentPlates payment = null!;
    [Authored(Required = true)] Button okButton = null!;

    /// <summary>
    /// ClickAction is read at the press, so it is the one set for the present showing.
    /// </summary>
    protected override void OnCreate() => okButton.Clicked.Add(() => CloseWith(Properties.ClickAction));

    protected override void OnPropertiesSet()
    {
        string verb = Properties.IsStudy ? "研究" : "強化";
        okButton.SetCaption(verb);
        message.Fill(payment.Show(PaymentPlates.InStones(Properties.StoneAmount)), Properties.StoneAmount, verb);
    }
}
