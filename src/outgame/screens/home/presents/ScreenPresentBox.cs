/*
 * Shows waiting presents and mission rewards in five tabs and collects them from the server.
 * FillLists draws lists and badges and ends in ShowTab, which shows the open tab and tells
 * ScreenItemAllReceive whether its button may be pressed. That button comes back through
 * AllReceiveCallback in the box's record. Presents are asked for in Open and missions in
 * ReceiveRewards; both apply the reply to the stored data first, then work out what was really
 * handed over and give it to Finish, which redraws and reports.
 */
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

/// <summary>The pigeonholes at the stage door: presents that have arrived, and what cleared missions pay.</summary>
[InLayout(LayoutEnumerations.LeftStorage)]
sealed class ScreenPresentBox : PanelController<PScreenPresentBox>
{
    /// <summary>The tabs. Those of the missions have the numbers of their categories.</summary>
    public enum Types { Present, Daily, Weekly, Achievement, Event }

    const string Lapsed = "受取期限が過ぎていました。", NoRoom = "これ以上は持てません。\n空きができるまで、お預かりします。";

    /// <summary>What the analytics call each tab.</summary>
    static readonly string[] trackedAs = ["storage", "daily_mission", "weekly_mission", "mission", "event_mission"];

    [Authored(Required = true)] WidgetToggle toggles = null!;
    [Authored(Required = true)] WidgetItemBoxStorage widgetItemBoxStorage = null!;
    /// <summary>
    /// Needs a list for every mission category, since FillLists looks each one up by its number and
    /// a missing key would throw.
    /// </summary>
    [Authored(Required = true)] Dictionary<Types, WidgetItemBoxMission> missionLists = [];

    /// <summary>By tab: its badge with the number on it, and what the doorman says there.</summary>
    [Authored(Required = true)] List<SceneObject> countRoots = [], remarks = [];

    [Authored(Required = true)] TweenPlayer parcels = null!;

    Types Tab => (Types)toggles.Get();

    protected override void OnCreate()
    {
        toggles.Changed.Add(_ =>
        {
            ShowTab();
            if (Tab != Types.Present)
                AnalyticsManager.TrackEvent(trackedAs[(int)Tab], $"{trackedAs[(int)Tab]}_open");
        });
        widgetItemBoxStorage.Chosen.Add(ReceivePresent);
        foreach (WidgetItemBoxMission list in missionLists.Values)
            list.Chosen.Add(ReceiveReward);
    }

    protected override void OnPropertiesSet()
    {
        // Put into the record because the button that receives everything belongs to another
        // panel.
        Properties.AllReceiveCallback = ReceiveAll;
        // New properties open the box at the presents. FillLists draws the tab by itself, so
        // nothing here depends on whether this raises Changed.
        toggles.Set((int)Types.Present);
        FillLists(keepsPlace: false);
    }

    protected override void OnHideAnimationEnd()
    {
        widgetItemBoxStorage.RemoveAll();
        foreach (WidgetItemBoxMission list in missionLists.Values)
            list.RemoveAll();
    }

    /// <summary>
    /// Redraws everything from the stored tables, so call it after they have changed. With
    /// keepsPlace the lists are asked to stay where the player was, as after a receipt.
    /// </summary>
    void FillLists(bool keepsPlace)
    {
        widgetItemBoxStorage.Fill(Properties.Storage.storageContainer, keepsPlace);
        foreach (var (category, missions) in MissionBoard.Listed(Properties.Mission, Properties.Character))
            missionLists[(Types)category].Fill(missions, keepsPlace);
        // The position in countRoots is the number of the tab, so the authored order has to follow
        // Types.
        foreach (var (tab, badge) in countRoots.Index())
        {
            int count = Waiting((Types)tab);
            badge.Switch(count > 0);
            badge.GetBelow<Label>()!.Text = $"{count}";
        }
        ShowTab();
    }

    void ShowTab()
    {
        widgetItemBoxStorage.Object.Switch(Tab == Types.Present);
        foreach (var (tab, list) in missionLists)
            list.Object.Switch(tab == Tab);
        foreach (var (tab, remark) in remarks.Index())
            remark.Switch(tab == (int)Tab);
        // Written before the update below, because the other panel reads it from its record when
        // its properties are set.
        UI.Record<PScreenItemAllReceive>().AllReceiveButtonInteractable = Waiting(Tab) > 0;
        UI.UpdateScreen(ScreenEnumerations.ScreenItemAllReceive);
    }

    int Waiting(Types tab) => tab == Types.Present ? Properties.Storage.storageContainer.Count : Due(tab).Count;

    /// <summary>
    /// Counts more than the list may show: if the steps for 10 and 20 of one chain are both cleared
    /// and unpaid, the list has only the step for 10, but the badge says 2 and receiving all asks
    /// for both.
    /// </summary>
    List<Mission.Item> Due(Types tab) => [.. Properties.Mission.Rows.Where(row => row.CategoryID == (int)tab && row.IsClear && !row.IsReceived)];

    void ReceiveAll()
    {
        if (Waiting(Tab) == 0)
            return;
        if (Tab != Types.Present)
        {
            // The request names only the category; the list from Due is kept to find out
            // afterwards which missions were paid.
            ReceiveRewards(Due(Tab), ApiName.GetCategoryMissionReward, new GetCategoryMissionReward.Request { category_id = (MissionCategory)Tab });
            return;
        }
        Open("", Properties.Storage.FirebaseUserInfo, "storage_get_all");
    }

    void ReceivePresent(Storage.Item? present)
    {
        if (present == null)
            return;
        if (HasLapsed(present))
        {
            // No call is made for a lapsed present. All lapsed ones leave the box together, and
            // the empty result makes Finish say that the time had run out.
            Properties.Storage.storageContainer.RemoveAll(HasLapsed);
            Finish([]);
            return;
        }
        Open(present.PresentID, Properties.Storage.RemoveFirebaseUserInfo, "storage_get_once");
    }

    /// <param name="id">Empty for all of them.</param>
    /// <param name="takeOut">Brings the box up to the reply.</param>
    void Open(string id, Action<User.Info> takeOut, string trackedName) => ServerCall.Send<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = id }, user =>
    {
        // Noted before takeOut changes the box, as afterwards a present that was handed over could
        // no longer be found. Lapsed ones are left out, so they are not reported as received.
        List<Storage.Item> box = Properties.Storage.storageContainer, asked = box.FindAll(row => (id == "" || row.PresentID == id) && !HasLapsed(row));
        Apply(user);
        takeOut(user);
        // Whatever is still in the box after the reply was not handed over. Of three asked for
        // with one still there, two are reported as received.
        ILookup<bool, Storage.Item> byKept = asked.ToLookup(row => box.Exists(kept => kept.PresentID == row.PresentID));
        // The text matters only if nothing was received: lack of room if something stayed behind,
        // otherwise the lapsed time.
        Finish([.. byKept[false].Select(row => ReceiveItem.Of(row, row.Ammount))], byKept[true].Any() ? NoRoom : Lapsed);
        AnalyticsManager.TrackEvent("storage", trackedName);
    });

    /// <summary>
    /// An expiration of 0 means that the present does not lapse.
    /// </summary>
    static bool HasLapsed(Storage.Item present) => present.Expiration != 0 && GameTime.HasDatePassed(present.Expiration);

    void ReceiveReward(Mission.Item? mission)
    {
        // An unfinished mission can be pressed too, but has nothing to give.
        if (mission is not { IsClear: true })
            return;
        // The server would refuse a mission of a day that has ended; asked for all of its kind, it answers with the new day's list.
        if (mission.Expiration is { } end && GameTime.HasDatePassed(end))
            ReceiveAll();
        else
            ReceiveRewards([mission], ApiName.GetMissionReward, new GetMissionReward.Request { mission_id = mission.ID });
    }

    void ReceiveRewards(List<Mission.Item> missions, ApiName call, object request) => ServerCall.Send<User.Info>(call, request, user =>
    {
        // Has to come before the check of IsReceived below, which reads the same mission objects
        // that were listed before the call and so relies on the reply being written into them.
        Apply(user);
        Properties.Storage.AddFirebaseUserInfo(user);
        // The day may have ended since the list was drawn.
        List<Mission.Item> paid = missions.FindAll(mission => mission.IsReceived);
        Finish([.. paid.Select(mission => ReceiveItem.Of(mission.GetStorable() ?? mission, mission.RewardNum))]);
        // Sends one event for each paid mission, so three daily rewards taken together count as
        // three. The category number is the index into trackedAs.
        foreach (string tab in paid.Select(mission => trackedAs[mission.CategoryID]))
            AnalyticsManager.TrackEvent(tab, $"{tab}_get_reward");
    });

    static void Apply(User.Info user) => NetworkDataStorage.Instance.Apply(user, [Category.UserInfo, Category.Mission, .. NetworkDataStorage.Holdings]);

    /// <summary>
    /// The common end of every receipt. An empty list brings the notice with whyNothing; otherwise
    /// that text is ignored and the items are shown.
    /// </summary>
    void Finish(List<ReceiveItem> received, string whyNothing = Lapsed)
    {
        FillLists(keepsPlace: true);
        Purses.Refresh();
        if (received.Count == 0)
        {
            Popups.Notice("お知らせ", whyNothing);
            return;
        }
        parcels.Restart("Hop");
        AudioManager.Instance.PlaySE("se_107_itemget_r");
        ScreenReceiveItem.Tell(received);
    }
}

sealed class PScreenItemAllReceive : PanelProperties
{
    /// <summary>
    /// False until the box has counted what waits in the open tab.
    /// </summary>
    public bool AllReceiveButtonInteractable;
}

[InLayout(LayoutEnumerations.LeftStorage, ScreenEnumerations.ScreenPresentBox)]
sealed class ScreenItemAllReceive : PanelController<PScreenItemAllReceive>
{
    [Authored(Required = true)] Button allReceive = null!;

    /// <summary>
    /// The callback is looked up at the press, not at creation, when the box may not have set it
    /// yet; without one the press does nothing.
    /// </summary>
    protected override void OnCreate() => allReceive.Clicked.Add(static () => UI.Record<PScreenPresentBox>().AllReceiveCallback?.Invoke());

    protected override void OnPropertiesSet() => allReceive.Interactable = Properties.AllReceiveButtonInteractable;
}
