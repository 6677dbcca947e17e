namespace Outgame.UI.Widget;

/// <summary>One line of a payment: what it is, how much she has of it, and how much afterwards.</summary>
sealed class WidgetGachaPurchasePlate : Component
{
    [Authored] Label? currencyName;
    [Authored] Image? icon;
    [Authored(Required = true), Format(1)] Label textBefore = null!, textAfter = null!;

    int _before, _after;

    public int GetDifference => _before - _after;

    public void Prepare(Sprite? picture, string name, int currencyBefore, int currencyAfter)
    {
        (_before, _after) = (currencyBefore, currencyAfter);
        currencyName?.Text = name;
        icon?.Sprite = picture;
        textBefore.Fill(currencyBefore);
        textAfter.Fill(currencyAfter);
        SetActive(true);
    }

    public void SetActive(bool isActive) => Object.Switch(isActive);

    public void ResetData() => _before = _after = 0;
}
