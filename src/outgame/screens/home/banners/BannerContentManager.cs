/*
 * Keeps a row of banners and the place of the current one, and opens what the current banner leads
 * to. Init sets the row and raises Filled, on which ArmContentManager fetches its pictures through
 * At; as its faces turn, it reports the move by BannerChanged. A click goes through Open, by the
 * kind of reaction, and on to OpenPage for pages of the game. Places are worked out in IndexAt,
 * which makes the row a ring.
 */
using PageType = Outgame.UI.Data.ScriptableNews.PageType;

namespace Outgame.UI.Screens;

/// <summary>One row of banners: which of them is in front, its dots, and where a press leads. A component beside it shows the pictures.</summary>
sealed class BannerContentManager : Component, IPointerDown, IDragBegin
{
    /// <summary>
    /// Episode keys for DungeonOf; that dungeon has to be cleared before the page opens.
    /// </summary>
    static readonly string[] unlockEventDungeon = ["1", "2", "4"], unlockFreeDailyDungeon = ["1", "2", "3"];

    [Authored(Required = true)] PageDots dots = null!;
    [Authored(Required = true)] ScreenChange change = null!;

    List<ScriptableNews> events = [];
    int currentBanner;
    bool wasDragged;

    /// <summary>Told when the row has other banners, and stands at the first.</summary>
    public Signal Filled { get; } = new();

    public ScriptableNews? Current => At(0);

    static UIManager UI => UIManager.Instance;

    public int GetSize() => events.Count;

    /// <summary>The banner so many places after the current one; the row goes round.</summary>
    public ScriptableNews? At(int steps) => events.Count == 0 ? null : events[IndexAt(steps)];

    public void Init(List<ScriptableNews> banners)
    {
        (events, currentBanner) = (banners, 0);
        SetActiveDot(0);
        // Raised last, since listeners read the new row and place at once. The list is kept, not
        // copied.
        Filled.Raise();
    }

    public void BannerChanged(int steps)
    {
        currentBanner = IndexAt(steps);
        // Zero steps, because currentBanner has already moved.
        SetActiveDot(0);
    }

    /// <summary>Lights the dot so many places after the current banner's.</summary>
    public void SetActiveDot(int steps) => dots.Show(IndexAt(steps), events.Count);

    public void OnPointerDown(PointerEvent pointer) => wasDragged = false;

    /// <summary>
    /// A drag may still end in a click. The mark stays until the next press, so a swipe doesn't
    /// open the banner.
    /// </summary>
    public void OnDragBegin(PointerEvent pointer) => wasDragged = true;

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(() =>
    {
        // A banner with EventEndBanner set can be seen but leads nowhere, as does an empty row.
        if (!wasDragged && Current is { EventEndBanner: false } news)
            Open(news);
    });

    /// <summary>
    /// Adding the count keeps a step back from going negative: with 3 banners at 0, −1 gives (0 − 1
    /// + 3) % 3 = 2. It is added once, so steps must not go back more than a full round.
    /// </summary>
    int IndexAt(int steps) => events.Count == 0 ? 0 : (currentBanner + steps + events.Count) % events.Count;

    void Open(ScriptableNews news)
    {
        if (news.ClickReactionType == ScriptableNews.Type.WebView)
            UI.Show(new PScreenNewsMain { Url = news.URL });
        else if (news.ClickReactionType == ScriptableNews.Type.Browser)
            Popups.Ask(news.HeaderText, news.BodyText, () => Browser.Open(news.URL));
        else if (news.ClickReactionType == ScriptableNews.Type.AppPage)
            OpenPage(news.ShowPage, news.EventID);
    }

    void OpenPage(PageType page, int id)
    {
        // The conditions do work of their own: IsClearedOrSaySo shows the popup when it refuses,
        // and then no case runs. A story whose title is not found does nothing, without a word.
        switch (page)
        {
            case PageType.Gacha:
                // The change of layout is handed over as a callback, so it is up to GachaEntrance
                // when it happens.
                GachaEntrance.Enter(id, () => GoTo(LayoutEnumerations.LeftGacha));
                break;
            case PageType.EventScreen when IsClearedOrSaySo(unlockEventDungeon):
                UI.Record<PScreenEventDungeon>().EventData = NetworkDataStorage.Table<Event>().GetItem(id);
                GoTo(LayoutEnumerations.FooterEventInfo);
                break;
            case PageType.Story when NetworkDataStorage.Table<DungeonBlock>().GetItem(id) is { } title:
                PScreenDungeonSelect.ShowTitle(title);
                GoTo(LayoutEnumerations.FooterDungeonStorySelect);
                break;
            case PageType.Daily when IsClearedOrSaySo(unlockFreeDailyDungeon):
                PScreenDungeonSelect.ShowWeekdays();
                GoTo(LayoutEnumerations.FooterDungeonDaily);
                break;
            case PageType.Free when IsClearedOrSaySo(unlockFreeDailyDungeon):
                UI.SetTransition(ScreenEnumerations.ScreenMainMenuCharacter, TransitionPreset.Return, isIn: true);
                GoTo(LayoutEnumerations.FooterDungeon);
                break;
        }
    }

    static bool IsClearedOrSaySo(string[] episode)
    {
        // A dungeon that isn't found compares as null > 0, which is false, so it counts as not
        // cleared.
        if (CommonDialogController.DungeonOf(episode)?.ClearCount > 0)
            return true;
        CommonDialogController.Show(PopupInfo.Popup.UnlockAtStoryClear, episode);
        return false;
    }

    void GoTo(LayoutEnumerations layout)
    {
        (change.CloseLayout, change.OpenLayout) = (UI.CurrentLayoutID, layout);
        // Both layouts have to be set before this; the one to close is whichever is current at the
        // press.
        change.ChangeScreen();
    }
}
