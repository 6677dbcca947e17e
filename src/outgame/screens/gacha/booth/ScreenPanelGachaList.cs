/*
 * Offers the open gachas as banners and keeps track of the chosen one. Fetch stores the server's
 * answer in the properties, and PrepareBannerList builds the banners from it and renews the
 * choice. Both that and a press end in SetItem, which stores the id, marks the banner and updates
 * ScreenPanelGachaTop.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>The banners of the gachas that are open. The booth shows the one that is chosen.</summary>
sealed class ScreenPanelGachaList : PanelController<PScreenPanelGachaList>
{
    public const int TutorialGachaID = 100000;
    public const string Music = "bgm_home_002a";

    /// <summary>So many fit above the showcase. More of them shrink.</summary>
    const float RoomForBanners = 3;

    [Authored(Required = true)] WidgetGachaBanner banners = null!;

    /// <summary>Asks the server anew what is open, and how often each button can still be pressed.</summary>
    public static void Fetch(Action then, Action? onFailure = null)
        => ServerCall.Send<GachaScreenComposition.Response>(ApiName.GachaScreenComposition, new GachaScreenComposition.Request(), reply =>
        {
            // A reply without gachas is treated as a failure: the stored answer stays as it was,
            // and the caller's next step is not run.
            if (reply.gacha == null)
            {
                Popups.Notice(PopupInfo.Popup.FirebaseInternal);
                onFailure?.Invoke();
                return;
            }
            UI.Record<PScreenPanelGachaList>().GachaInfo = reply.gacha;
            then();
        }, onFailure);

    /// <summary>
    /// Marks the cells that exist now, so after a refill it must run again. Null clears the choice.
    /// </summary>
    public void SetItem(GachaTable.Item? row)
    {
        Properties.ItemID = row?.ID;
        foreach (PWidgetGachaBanner banner in banners.Cells.Cast<PWidgetGachaBanner>())
            banner.ShowChoice(banner.Item == row);
        UI.UpdateScreen(ScreenEnumerations.ScreenPanelGachaTop);
    }

    public void PrepareBannerList()
    {
        // Needs the server's word that a gacha is open; one it does not mention is left out. The
        // tutorial's gacha disappears once the tutorial is cleared.
        List<GachaTable.Item> open =
        [
            .. Properties.GachaTable.Rows.Where(row => Properties.GetGachaInfo(row.ID)?.is_open == true && !(row.ID == TutorialGachaID && TutorialManager.TutorialCleared))
                .OrderBy(row => row.Place).ThenBy(row => row.ID),
        ];
        banners.Fill(open);
        // Up to three banners keep full size; 4 are scaled to 0.75 and 6 to 0.5.
        banners.Object.Scale = new(RoomForBanners / Math.Max(RoomForBanners, open.Count));
        // The earlier choice is kept while it is still open; otherwise the first banner takes
        // over, or nothing if none is open.
        SetItem(open.Find(row => row.ID == Properties.ItemID) ?? open.FirstOrDefault());
    }

    protected override void OnCreate() => banners.Chosen.Add(SetItem);

    protected override void OnPropertiesSet()
    {
        // Music that is already playing is left alone, so a refill does not start it anew.
        // Otherwise the new piece waits for the half second in which the old one fades.
        if (!AudioManager.Instance.IsPlayingBGM(Music))
        {
            AudioManager.Instance.EasedStopBGM(Ease.OutQuad, 0.5f);
            AudioManager.Instance.EasedPlayBGM(Music, Ease.InQuint, 0.3f, delay: 0.5f);
        }
        // What is already known is shown at once, even if the server is asked again below.
        if (Properties.GachaInfo != null)
            PrepareBannerList();
        // The tutorial points at a button, so it makes sure of what is left.
        if (Properties.GachaInfo == null || (!IsBeingShown && !TutorialManager.TutorialCleared))
            Fetch(PrepareBannerList);
    }
}

sealed class WidgetGachaBanner : WidgetItemBox<GachaTable.Item>;

sealed class PWidgetGachaBanner : PWidgetItemBoxItem<GachaTable.Item>
{
    [Authored(Required = true)] SceneObject choiceFrame = null!, ticketLabel = null!;

    public override void Reset(GachaTable.Item? record)
    {
        base.Reset(record);
        Object.Name = record?.Name ?? "";
        PressArea!.Sprite = record?.Banner;
        // One button that is paid with a ticket is enough for the label.
        ticketLabel.Switch(record?.GetAllPurchaseCurrencyId().Exists(id => GachaPurchaseCommon.Item(id) is GachaTicket.Item) == true);
    }

    public void ShowChoice(bool isChosen) => choiceFrame.Switch(isChosen);

    public override void ShortPress() => Choose();
}
