/*
 * Asks for year and month of birth, stores them through SpendingLimit and shows them once more in
 * a second dialog. Each keystroke is checked at once, and OK unlocks only when both fields can be
 * used.
 */
using System.Globalization;

namespace Outgame.UI.Screens;

sealed class PScreenHomeStoneShopInputAge : DialogProperties;

/// <summary>Asks for the year and month of birth before a first purchase.</summary>
sealed class ScreenHomeStoneShopInputAge : DialogController<PScreenHomeStoneShopInputAge>
{
    const int EarliestYear = 1900, YearLength = 4;

    [Authored(Required = true)] TextInput yearInputField = null!, monthInputField = null!;
    [Authored(Required = true)] Button okButton = null!;
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenHomeStoneShopCompleteAge)] ScreenChange okButtonScreenChange = null!;

    public override void OnDismiss()
    {
        // Leaving without an answer closes the shop as well as this dialog.
        UI.Close(ScreenEnumerations.ScreenHomeStoneShop);
        Close();
    }

    protected override void OnCreate()
    {
        okButton.Clicked.Add(OnClickOKButton);
        // The lower bound waits for the fourth digit, or no year could be typed: "19" passes,
        // "1850" is emptied, and so is a year after the current one.
        yearInputField.Changed.Add(text => Check(yearInputField, NumberIn(text) is { } year && year <= GameTime.Now.Year && (text.Length < YearLength || year >= EarliestYear)));
        monthInputField.Changed.Add(text => Check(monthInputField, NumberIn(text) is >= 1 and <= 12));
        ShowOKState();
    }

    protected override void OnShowAnimationEnd() => yearInputField.Begin();

    protected override void CheckProperties() => TextInput.Active?.End();

    /// <summary>
    /// NumberStyles.None accepts digits alone, so signs and spaces give null, as does an empty
    /// text.
    /// </summary>
    static int? NumberIn(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    void Check(TextInput input, bool canBe)
    {
        // An empty field also fails the check, but is left alone, so that emptying it does not set
        // off another emptying.
        if (!canBe && input.Text != "")
            input.Text = "";
        ShowOKState();
    }

    void ShowOKState() => okButton.UnlockButton(yearInputField.Text.Length == YearLength && monthInputField.Text != "");

    void OnClickOKButton()
    {
        if (NumberIn(yearInputField.Text) is not { } year || NumberIn(monthInputField.Text) is not { } month)
            return;
        SpendingLimit.SetBirth(year, month);
        // The properties must be in storage before the screen changes, because the next dialog
        // fills its label from them.
        UIDataStorage.Instance.Set(new PScreenHomeStoneShopCompleteAge { Year = yearInputField.Text, Month = monthInputField.Text });
        okButtonScreenChange.ChangeScreen();
    }
}

sealed class PScreenHomeStoneShopCompleteAge : DialogProperties
{
    public string Year = "", Month = "";
}

sealed class ScreenHomeStoneShopCompleteAge : DialogController<PScreenHomeStoneShopCompleteAge>
{
    [Authored(Required = true), Format(2)] Label birth = null!;

    protected override void OnPropertiesSet() => birth.Fill(Properties.Year, Properties.Month);
}
