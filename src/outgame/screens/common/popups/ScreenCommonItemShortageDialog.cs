/*
 * Puts the currency's name into the message when the properties are set; the item details show it
 * when a trade cannot be paid.
 */
namespace Outgame.UI.Common;

sealed class PScreenCommonItemShortageDialog : DialogProperties
{
    public string? CurrencyName;
}

/// <summary>Says of which currency there is not enough.</summary>
sealed class ScreenCommonItemShortageDialog : DialogController<PScreenCommonItemShortageDialog>
{
    [Authored(Required = true), Format(1)] Label message = null!;

    protected override void OnPropertiesSet() => message.Fill(Properties.CurrencyName);
}
