/*
 * Shows what an event offers: its banner, its period, the rule of its dungeons and its main
 * prizes. ScreenEventDungeon writes the IDs, the score and the league item into the record before
 * the page is used. OnPropertiesSet fills the common parts, then prepares the equipment widget for
 * a marathon or the two costume widgets for a league; a gacha only gets its boxes switched on. The
 * widgets share EventInfoPrize, which hides itself without a prize and opens the details on a
 * press.
 */
using Protocol;
using Ranks = Outgame.UI.Data.EventLeague.Item.Ranks;

namespace Outgame.UI.Screens;

sealed class PScreenEventInfo : PanelProperties
{
    public Event Event = null!;
    public Dungeon Dungeon = null!;
    public EventMarathonReward EventMarathonReward = null!;
    public Equipment Equipment = null!;
    public EventLeagueRankUpReward EventLeagueRankUpReward = null!;
    public EventLeagueCloseReward EventLeagueCloseReward = null!;
    public EventLeagueRewardPackage EventLeagueRewardPackage = null!;

    public int EventID, BlockID;

    /// <summary>Her points in a marathon.</summary>
    public int UserScore;

    public EventLeague.Item? LeagueItem;
}

/// <summary>An event's bill: when it is on, the rule of its dungeons, and the prize that it promises.</summary>
[InLayout(LayoutEnumerations.FooterEventInfo, ScreenEnumerations.ScreenEventDungeon)]
sealed class ScreenEventInfo : PanelController<PScreenEventInfo>
{
    [Authored(Required = true)] Image bill = null!;
    [Authored(Required = true), Format(4)] Label period = null!;
    [Authored(Required = true)] Label rule = null!;
    [Authored(Required = true)] EventInfoSenguWidget sengu = null!;
    [Authored(Required = true)] EventInfoCostumePrizeWidget promotionPrize = null!, closingPrize = null!;
    [Authored(Required = true)] SceneObject costumes = null!, boxes = null!;

    uint Block => (uint)Properties.BlockID;

    protected override void OnPropertiesSet()
    {
        if (Properties.Event.GetItem(Properties.EventID) is not { } held)
            return;
        bill.Sprite = held.GetInfoBannerSprite();
        period.Fill(held.OpenTime, GameTime.DayOfWeekKanji(held.OpenTime.DayOfWeek), held.CloseTime, GameTime.DayOfWeekKanji(held.CloseTime.DayOfWeek));
        rule.Text = Properties.Dungeon.GetByParent(Properties.BlockID)?.Description ?? "";
        // Hidden first, because only a marathon with a piece of equipment among its rewards shows
        // it again, through Show.
        sengu.Object.Switch(false);
        costumes.Switch(held.EventType == Event.Type.League);
        boxes.Switch(held.EventType == Event.Type.Gacha);
        if (held.EventType == Event.Type.Marathon)
            PrepareSenguWidget();
        else if (held.EventType == Event.Type.League)
            PrepareCostumeWidget(held);
    }

    /// <summary>
    /// With no league item both prize comparisons below are false, so a league left from another
    /// event cannot mark a prize as won.
    /// </summary>
    protected override void CheckProperties() => Properties.LeagueItem = null;

    /// <summary>
    /// Takes the equipment rows as copies of one piece, the first. With rows at 100, 500 and 1000
    /// points giving 1, 1 and 2 copies, a score of 600 has earned 2 of 4. Without such a row, or if
    /// the piece is not found, the widget stays hidden.
    /// </summary>
    void PrepareSenguWidget()
    {
        List<EventMarathonReward.Item> copies = [.. Properties.EventMarathonReward.GetEnumerableItems(Block).Where(row => PackedId.ClassOf(row.ItemID) == DataClass.Equipment)];
        if (copies is [var first, ..] && Properties.Equipment.GetItem(first.ItemID) is { } piece)
            sengu.Prepare(piece, copies.Where(row => row.Point <= Properties.UserScore).Sum(row => row.Num), copies.Sum(row => row.Num));
    }

    void PrepareCostumeWidget(Event.Item held)
    {
        // The package's entry with ElementID 1 stands for the whole reward. If the reward or the
        // entry is missing the result is null, and the widget hides.
        RewardPackages.Item? FirstOf(LeagueRewardRow? reward) => Properties.EventLeagueRewardPackage.GetRewardList(reward?.PackageID).Find(entry => entry.ElementID == 1);
        // A smaller rank is a better league, so below B means that she has been in A or higher,
        // even if she has dropped since.
        promotionPrize.Prepare(FirstOf(Properties.EventLeagueRankUpReward.GetItem([Block, (uint)Ranks.A])), Properties.LeagueItem?.BestRank < Ranks.B);
        // Unlike the promotion, this goes by her present league, and only when the event is no
        // longer running.
        closingPrize.Prepare(FirstOf(Properties.EventLeagueCloseReward.GetItem([Block, (uint)Ranks.S])), !held.IsValidTime && Properties.LeagueItem?.Rank == Ranks.S);
    }
}

/// <summary>A prize on the bill. A press tells what it is.</summary>
abstract class EventInfoPrize : ScriptableButton
{
    [Authored(Required = true)] protected ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!;

    /// <summary>
    /// Kept by Show, so that a later press opens the details of the prize on display.
    /// </summary>
    IInventoryStorable? item;

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(item);

    protected void Show(IInventoryStorable? prize, bool isObtained)
    {
        Object.Switch(prize != null);
        itemFace.Show(item = prize);
        (itemFace.IsGot, itemName.Text) = (isObtained, prize?.GetName() ?? "");
    }
}

/// <summary>A marathon's piece of equipment. Each copy is a level of its research.</summary>
sealed class EventInfoSenguWidget : EventInfoPrize
{
    [Authored(Required = true)] Image bar = null!;
    [Authored(Required = true), Format(2)] Label progressText = null!;
    [Authored(Required = true)] Label effect = null!;

    public void Prepare(Equipment.Item piece, int obtained, int total)
    {
        // Got means that her points have earned all the copies; the text below goes by the piece's
        // own progress instead.
        Show(piece, obtained == total);
        effect.Text = piece.GetDescription();
        // The cast comes first and the division drops the rest: a progress of 34 gives 3 + 1 = 4.
        // A piece not picked up yet shows 0 rather than 1.
        progressText.Fill(piece.GetIsPickedUp() ? (int)piece.GetProgress() / 10 + 1 : 0, total);
        // The half point keeps the bar from being quite empty at 0; a progress of 34 fills 0.345
        // of it.
        bar.Fill = (piece.GetProgress() + 0.5f) / 100;
    }
}

sealed class EventInfoCostumePrizeWidget : EventInfoPrize
{
    /// <summary>
    /// Without an entry the lookup is for ID 0; if that gives no prize, Show hides the widget and
    /// the bare count with it.
    /// </summary>
    public void Prepare(RewardPackages.Item? entry, bool obtained)
    {
        Show(NetworkDataStorage.Instance.GetByID(entry?.ItemID ?? 0), obtained);
        itemFace.Count = $"×{entry?.Num}";
    }
}
