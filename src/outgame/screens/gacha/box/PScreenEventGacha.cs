using TekaFirebaseApi;
using BoxState = TekaFirebaseApi.BoxGachaScreenComposition.Response.GachaInfo;

namespace Outgame.UI.Screens;

/// <summary>What all screens of an event's box gacha know of it.</summary>
sealed class PScreenEventGacha : DialogProperties
{
    public BoxGachaTable BoxGachaTable = null!;
    public Currency Currency = null!;
    public EventMarathonStory StoryInfo = null!;

    public string EventName = "";
    public EventGacha.Item? GachaEventItem;

    /// <summary>The server's last word on the boxes, by the gacha's id.</summary>
    public OrderedDictionary<string, BoxState>? BoxGachaList;

    /// <summary>Which of its three steps the second button draws.</summary>
    public int Purchase2ButtonCurrentIndex;

    /// <summary>A new box has opened a chapter, and she has not been told yet.</summary>
    public bool ShowUnlockStoryDialogFlg;

    public BoxGachaTable.Item? Gacha => BoxGachaTable.GetItem(GachaEventItem?.GachaID ?? 0);

    public BoxState? CurrentGachaInfo => BoxGachaList?.GetValueOrDefault($"{GachaEventItem?.GachaID}");

    public int CurrentBoxNum => CurrentGachaInfo?.box_num ?? 0;

    /// <summary>The points that pay for it.</summary>
    public Currency.Item? CurrencyItem => Gacha is { } gacha ? BoxGachaPurchase.PointsOf(gacha, 0) : null;

    IEnumerable<int?> StoryUnlockNumList
        => StoryInfo.GetEnumerableItems((uint)(GachaEventItem?.ID ?? 0)).Where(row => row.ScenarioType == EventMarathonStory.Type.Gacha).Select(row => row.Unlock);

    /// <summary>Asks how the boxes stand, and tells the event's page.</summary>
    /// <param name="resetTable">The table whose box is to be put aside first.</param>
    /// <param name="onTaken">Runs only if the answer has come.</param>
    public Wait Fetch(int resetTable = 0, Action? onTaken = null)
        => ServerCall.Send<BoxGachaScreenComposition.Response>(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Request { boxTableId = resetTable }, reply =>
        {
            if (reply.gacha == null)
            {
                Popups.Notice(PopupInfo.Popup.FirebaseInternal);
                return;
            }
            Take(reply.gacha);
            onTaken?.Invoke();
        });

    public void RefreshPlate()
    {
        if ((Gacha, CurrencyItem) is ({ } gacha, { } points))
            UIManager.Instance.Record<PScreenEventDungeon>().GachaInfoPlateWidget?.Prepare(points.Number, gacha.Purchase1Price, points);
    }

    void Take(OrderedDictionary<string, BoxState> boxes)
    {
        int before = CurrentBoxNum;
        BoxGachaList = boxes;
        // One draw may go through several boxes.
        ShowUnlockStoryDialogFlg = before > 0 && StoryUnlockNumList.Any(box => before < box && box <= CurrentBoxNum);
        UIManager.Instance.Record<PScreenEventStorySelect>().boxGachaInfo = CurrentGachaInfo;
        UIManager.Instance.UpdateScreen(ScreenEnumerations.ScreenEventStorySelect);
        RefreshPlate();
    }
}
