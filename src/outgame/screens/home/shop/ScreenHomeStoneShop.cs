/*
 * Tells the player that the sale is over and closes itself again. OnPropertiesSet shows the
 * notice, hides the canvas and sets closesItself; the next Update calls Close, and CheckProperties
 * then clears the shelves and informs whoever opened the shop. A second dialog here shows the web
 * page of a single pack.
 */
namespace Outgame.UI.Screens;

/// <summary>The stall that sold stones for money. The sale has ended: whoever opens it is told so, and it closes unseen.</summary>
sealed class ScreenHomeStoneShop : DialogController<PScreenHomeStoneShop>, IUpdate
{
    [Authored(Required = true)] WidgetItemBoxStoneShop stones = null!;
    [Authored(Required = true)] WidgetItemBoxVipItemShop passes = null!;
    [Authored(Required = true)] WidgetItemBoxSetItemShop packs = null!;
    [Authored(Required = true)] Button notice = null!;
    [Authored(Required = true)] string noticePage = "";

    bool closesItself;

    public static void OpenWWW(string url)
        => UI.Show(new PScreenCommonPopupText { HeaderText = PopupInfo.Instance.Get(PopupInfo.Popup.StoneUsageTerms)?.HeaderText, Url = url });

    public void SetBoxItems()
    {
        List<Accounting.Item> shown = [.. Properties.Accounting.Rows.Where(row => row.IsShow).OrderBy(row => row.DisplayPriority)];
        // Packs need IsListed as well as IsShow, while plain stones need only IsShow. The packs
        // are then split by type, so a VIP product goes to the passes and no product lands on two
        // shelves.
        List<Accounting.Item> onSale = shown.FindAll(row => row.IsPackItem && PackList.IsListed(row));
        stones.Fill(shown.Where(row => !row.IsPackItem));
        passes.Fill(onSale.Where(row => row.Type == Accounting.Item.Types.VIP));
        packs.Fill(onSale.Where(row => row.Type != Accounting.Item.Types.VIP));
    }

    public void CheckBoxItems()
    {
        stones.RemoveAll();
        passes.RemoveAll();
        packs.RemoveAll();
    }

    void IUpdate.Update()
    {
        if (Properties.IsUpdatePack)
        {
            // HandOver raises this after buying a limited product. It is lowered first, so one
            // purchase causes one redraw.
            Properties.IsUpdatePack = false;
            passes.UpdateData();
            packs.UpdateData();
        }
        // The closing is left to Update instead of being done while the properties are still being
        // set. Clearing the flag first keeps Close from being called in each frame.
        if (closesItself)
        {
            closesItself = false;
            Close();
        }
    }

    protected override void OnCreate() => notice.Clicked.Add(() => OpenWWW(noticePage));

    protected override void OnPropertiesSet()
    {
        Popups.Notice(PopupInfo.Popup.ServiceFinished);
        Canvas!.Enabled = false;
        closesItself = true;
    }

    protected override void CheckProperties()
    {
        // If the shop is closed in another way before Update runs, the flag must not close it a
        // second time.
        closesItself = false;
        CheckBoxItems();
        if (Properties.updateScreenId != ScreenEnumerations.None)
            UI.UpdateScreen(Properties.updateScreenId);
        // The request to refresh holds for one closing. Without the reset, a later visit would
        // refresh the same screen again.
        Properties.updateScreenId = ScreenEnumerations.None;
        Properties.OnClosed?.Invoke();
    }
}

sealed class PScreenHomeStoneShopDetail : DialogProperties
{
    public Accounting.Item? Accounting;
}

/// <summary>The page that tells what a pack holds.</summary>
sealed class ScreenHomeStoneShopDetail : DialogController<PScreenHomeStoneShopDetail>
{
    [Authored(Required = true)] WidgetWebView webView = null!;

    protected override void OnShowAnimationEnd()
    {
        webView.URL = Properties.Accounting?.Detail ?? "";
        webView.Show();
    }

    protected override void OnHideAnimationEnd() => webView.Hide();
}
