/*
 * Shows the player's money and stones on three header bars. Each bar's properties read their
 * amounts from the Currency table they hold, and OnPropertiesSet writes them to the labels through
 * Purses.Write. Purses.Refresh asks for an update of these bars and of others that depend on the
 * same holdings.
 */
namespace Outgame.UI.Common;

abstract class PurseProperties : PanelProperties
{
    public Currency? Currency;

    public long Giff => Amount(Currency.Type.Giff);

    /// <summary>
    /// Free and paid stones are one sum to the player: 30 free and 20 paid show as 50.
    /// </summary>
    public long Stones => Amount(Currency.Type.StonesFree) + Amount(Currency.Type.StonesPaid);

    /// <summary>
    /// No table or no row of that type counts as 0, so a bar can be drawn before the data is there.
    /// </summary>
    long Amount(Currency.Type type) => Currency?.GetItem(type)?.GetNumber() ?? 0;
}

sealed class PScreenCommonMoney : PurseProperties;

sealed class PScreenCommonStone : PurseProperties;

sealed class PScreenCommonMoneyStone : PurseProperties;

/// <summary>What the player has, on the bar over a page.</summary>
static class Purses
{
    /// <summary>After a reply that paid or took something.</summary>
    public static void Refresh() => UIManager.Instance.UpdateScreen(
        ScreenEnumerations.ScreenCommonMoney, ScreenEnumerations.ScreenCommonStone, ScreenEnumerations.ScreenCommonMoneyStone, ScreenEnumerations.ScreenCommonBP,
        ScreenEnumerations.ScreenMainMenuHeader);

    /// <summary>A number that changes before the player's eyes gives a little jump.</summary>
    public static void Write(Label label, string text, bool isSeen)
    {
        if (isSeen && label.Text != text)
        {
            // A jump still under way is ended first, or two tweens would pull at the same scale.
            Tweens.Kill(label.Object);
            Tweens.Scale(label.Object, Vector2.One, 0.3f).From(new Vector2(1.25f)).Eased(Ease.OutBack);
        }
        label.Text = text;
    }
}

sealed class ScreenCommonMoney : PanelController<PScreenCommonMoney>
{
    [Authored(Required = true)] Label GiffText = null!;

    protected override void OnPropertiesSet() => Purses.Write(GiffText, $"{Properties.Giff:N0}", IsBeingShown);
}

sealed class ScreenCommonStone : PanelController<PScreenCommonStone>
{
    [Authored(Required = true)] Label GiffText = null!;
    [Authored(Required = true)] ScreenChange shop = null!;

    public void OnClickShopButton()
    {
        // Set before the page changes, so that the shop's record already carries this panel's ID.
        UI.Record<PScreenHomeStoneShop>().updateScreenId = ID;
        shop.ChangeScreen();
    }

    protected override void OnCreate() => shop.ActiveButton?.Clicked.Add(OnClickShopButton);

    protected override void OnPropertiesSet() => Purses.Write(GiffText, $"{Properties.Stones:N0}", IsBeingShown);
}

sealed class ScreenCommonMoneyStone : PanelController<PScreenCommonMoneyStone>
{
    [Authored(Required = true)] Label money = null!, stones = null!;

    public void InitializeHeader()
    {
        // Written without the group separators that the single bars use: 12500 stays 12500.
        Purses.Write(money, $"{Properties.Giff}", IsBeingShown);
        Purses.Write(stones, $"{Properties.Stones}", IsBeingShown);
    }

    protected override void OnPropertiesSet() => InitializeHeader();
}
