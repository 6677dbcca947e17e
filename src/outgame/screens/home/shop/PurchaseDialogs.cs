/*
 * Leads a purchase from the question to the result. OnClickYesButton passes through the age
 * question and the monthly limit before HandOver gives the product to the platform's
 * IInAppPurchase. When that reports payment, the price is added to the month's total, and
 * SetPurchaseEnd opens the result with the stones before and after.
 */
using Protocol;

namespace Outgame.UI.Screens;

/// <summary>A platform's way to take money, put into the <see cref="OutgameContext"/>. The game comes with none.</summary>
interface IInAppPurchase
{
    /// <param name="ended">Told whether it was paid; what was bought is in the tables by then.</param>
    void Purchase(Accounting.Item product, Action<bool> ended);
}

sealed class PScreenHomeStoneShopPurchase : DialogProperties
{
    public Accounting.Item? CurrentItem;
    public Currency Currency = null!;

    /// <summary>
    /// Adds free and paid stones, a missing row counting as 0. It reads the table each time, so the
    /// same property gives the old sum before a purchase and the new one after it.
    /// </summary>
    public int Stones => (Currency.GetItem(Currency.Type.StonesFree)?.Number ?? 0) + (Currency.GetItem(Currency.Type.StonesPaid)?.Number ?? 0);
}

/// <summary>Asks before money is spent, and holds minors to their limit.</summary>
sealed class ScreenHomeStoneShopPurchase : DialogController<PScreenHomeStoneShopPurchase>
{
    [Authored(Required = true), Format(1)] Label Description = null!;
    [Authored(Required = true)] Label BeforeCount = null!, AfterCount = null!, Price = null!;
    [Authored(Required = true)] SceneObject CountRoot = null!;
    [Authored(Required = true)] Button yes = null!;
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenHomeStoneShopInputAge)] ScreenChange askAge = null!;
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenHomeStoneShopPurchaseEnd)] ScreenChange bought = null!;

    protected override void OnCreate() => yes.Clicked.Add(OnClickYesButton);

    protected override void OnPropertiesSet()
    {
        if (Properties.CurrentItem is not { } product)
            return;
        // Free stones packed with the product are added to the forecast. With 100 held, 50 in the
        // product and 10 extra, the labels read 100 and 160.
        int extra = NetworkDataStorage.Table<AccountingExtra>().Rows.Where(row => row.ID == product.ExtraID && row.Value == PackedId.FreeStones).Sum(row => row.Option1);
        CountRoot.Switch(product.Type == Accounting.Item.Types.Stone);
        Description.Fill(product.Name);
        BeforeCount.Text = $"{Properties.Stones:#,0}";
        AfterCount.Text = $"{Properties.Stones + product.DropstoneNum + extra:#,0}";
        Price.Text = product.PriceString;
    }

    void OnClickYesButton()
    {
        if (Properties.CurrentItem is not { } product)
            return;
        // The age must come first, since the limit is worked out from the date of birth and an
        // unset year would make anyone an adult. At 15 with 4800 spent this month, a price of 200
        // passes and 300 opens the limit dialog. The platform is looked up last; without one, the
        // dialog closes with a notice.
        if (!SpendingLimit.IsAgeKnown)
            askAge.ChangeScreen();
        else if (!SpendingLimit.IsCheckPurchaseLimit((int)product.PriceDecimal))
            UI.Show(ScreenEnumerations.ScreenHomeStoneShopPurchaseLimit);
        else if (OutgameContext.Find<IInAppPurchase>() is { } platform)
            HandOver(product, platform);
        else
            CloseWith(static () => Popups.Notice(PopupInfo.Popup.ServiceFinished));
    }

    void HandOver(Accounting.Item product, IInAppPurchase platform)
    {
        // Read before the purchase, because the tables already hold the new stones when the
        // callback runs.
        int before = Properties.Stones;
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.NetworkCommunication, nameof(IInAppPurchase));
        platform.Purchase(product, isPaid =>
        {
            // Input is freed before the result is looked at, so a cancelled purchase does not
            // leave the game blocked. The key must be the one used to block, and a platform has to
            // call back in every case.
            InputManager.Instance.RemoveBlockingEvents(nameof(IInAppPurchase));
            if (!isPaid)
                return;
            SpendingLimit.Spend((int)product.PriceDecimal);
            // The |= keeps a true left by an earlier purchase until the shop's Update has dealt
            // with it. Only products with a limit or a deadline need their cells redrawn.
            UI.Record<PScreenHomeStoneShop>().IsUpdatePack |= product.Limit != null || product.HasDeadline;
            SetPurchaseEnd(product, before, Properties.Stones);
        });
    }

    void SetPurchaseEnd(Accounting.Item product, int before, int after)
    {
        // Stored before ChangeScreen, as the result dialog reads its item and counts from these
        // properties.
        UIDataStorage.Instance.Set(new PScreenHomeStoneShopPurchaseEnd { ItemName = product.Name, StonesBefore = before, StonesAfter = after, Type = product.Type });
        UI.UpdateScreen(ScreenEnumerations.ScreenHomeBP);
        bought.ChangeScreen();
    }
}

sealed class PScreenHomeStoneShopPurchaseEnd : DialogProperties
{
    public string ItemName = "";
    public int StonesBefore, StonesAfter;
    public Accounting.Item.Types Type;
}

sealed class ScreenHomeStoneShopPurchaseEnd : DialogController<PScreenHomeStoneShopPurchaseEnd>
{
    [Authored(Required = true), Format(1)] Label Description = null!;
    [Authored(Required = true)] Label nameBefore = null!, nameAfter = null!;
    [Authored(Required = true)] SceneObject CountRoot = null!;

    protected override void OnPropertiesSet()
    {
        CountRoot.Switch(Properties.Type == Accounting.Item.Types.Stone);
        Description.Fill(Properties.ItemName);
        nameBefore.Text = $"{Properties.StonesBefore:#,0}";
        nameAfter.Text = $"{Properties.StonesAfter:#,0}";
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuHeader);
    }

    /// <summary>A pass brings its first day's prize at once.</summary>
    protected override void CheckProperties()
    {
        if (!NetworkDataStorage.Table<LoginBonusPrize>().NeedProcessing())
            return;
        // Must be set before the login bonus opens, so that the screen finds it in its properties.
        UI.Record<PScreenLoginBonus>().IsDisableOpenNews = true;
        UI.Show(ScreenEnumerations.ScreenLoginBonus);
    }
}

sealed class PScreenHomeStoneShopPurchaseLimit : DialogProperties;

sealed class ScreenHomeStoneShopPurchaseLimit : DialogController<PScreenHomeStoneShopPurchaseLimit>;
