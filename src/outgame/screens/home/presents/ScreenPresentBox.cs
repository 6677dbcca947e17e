using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

/// <summary>The pigeonholes at the stage door: presents that have arrived, and what cleared missions pay.</summary>
[InLayout(LayoutEnumerations.LeftStorage)]
sealed class ScreenPresentBox : PanelController<PScreenPresentBox>
{
    /// <summary>The tabs. Those of the missions have the numbers of their categories.</summary>
    public enum Types { Present, Daily, Weekly, Achievement, Event }

    /// <summary>What the analytics call each tab.</summary>
    static readonly string[] trackedAs = ["storage", "daily_mission", "weekly_mission", "mission", "event_mission"];

    [Authored(Required = true)] WidgetToggle toggles = null!;
    [Authored(Required = true)] WidgetItemBoxStorage widgetItemBoxStorage = null!;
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
        Properties.AllReceiveCallback = ReceiveAll;
        toggles.Set((int)Types.Present);
        FillLists(keepsPlace: false);
    }

    protected override void OnHideAnimationEnd()
    {
        widgetItemBoxStorage.RemoveAll();
        foreach (WidgetItemBoxMission list in missionLists.Values)
            list.RemoveAll();
    }

    void FillLists(bool keepsPlace)
    {
        widgetItemBoxStorage.Fill(Properties.Storage.storageContainer, keepsPlace);
        foreach (var (category, missions) in MissionBoard.Listed(Properties.Mission, Properties.Character))
            missionLists[(Types)category].Fill(missions, keepsPlace);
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
        UI.Record<PScreenItemAllReceive>().AllReceiveButtonInteractable = Waiting(Tab) > 0;
        UI.UpdateScreen(ScreenEnumerations.ScreenItemAllReceive);
    }

    int Waiting(Types tab) => tab == Types.Present ? Properties.Storage.storageContainer.Count : Due(tab).Count;

    List<Mission.Item> Due(Types tab) => [.. Properties.Mission.Rows.Where(row => row.CategoryID == (int)tab && row.IsClear && !row.IsReceived)];

    void ReceiveAll()
    {
        if (Waiting(Tab) == 0)
            return;
        if (Tab != Types.Present)
        {
            ReceiveRewards(Due(Tab), ApiName.GetCategoryMissionReward, new GetCategoryMissionReward.Request { category_id = (MissionCategory)Tab });
            return;
        }
        ServerCall.Send<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = "" }, user =>
        {
            List<Storage.Item> shown = Properties.Storage.storageContainer.FindAll(row => row.Expiration == 0 || !GameTime.HasDatePassed(row.Expiration));
            Apply(user);
            Properties.Storage.FirebaseUserInfo(user);
            Finish([.. shown.Select(row => ReceiveItem.Of(row, row.Ammount))]);
            AnalyticsManager.TrackEvent("storage", "storage_get_all");
        });
    }

    void ReceivePresent(Storage.Item? present)
    {
        if (present == null)
            return;
        ServerCall.Send<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = present.PresentID }, user =>
        {
            Apply(user);
            Properties.Storage.RemoveFirebaseUserInfo(user);
            Finish([ReceiveItem.Of(present, present.Ammount)]);
            AnalyticsManager.TrackEvent("storage", "storage_get_once");
        });
    }

    void ReceiveReward(Mission.Item? mission)
    {
        if (mission is { IsClear: true })
            ReceiveRewards([mission], ApiName.GetMissionReward, new GetMissionReward.Request { mission_id = mission.ID });
    }

    void ReceiveRewards(List<Mission.Item> missions, ApiName call, object request) => ServerCall.Send<User.Info>(call, request, user =>
    {
        Apply(user);
        Properties.Storage.AddFirebaseUserInfo(user);
        // The day may have ended since the list was drawn.
        List<Mission.Item> paid = missions.FindAll(mission => mission.IsReceived);
        Finish([.. paid.Select(mission => ReceiveItem.Of(mission.GetStorable() ?? mission, mission.RewardNum))]);
        foreach (string tab in paid.Select(mission => trackedAs[mission.CategoryID]))
            AnalyticsManager.TrackEvent(tab, $"{tab}_get_reward");
    });

    static void Apply(User.Info user) => NetworkDataStorage.Instance.Apply(user, [Category.UserInfo, Category.Mission, .. NetworkDataStorage.Holdings]);

    void Finish(List<ReceiveItem> received)
    {
        FillLists(keepsPlace: true);
        Purses.Refresh();
        if (received.Count == 0)
        {
            Popups.Notice("お知らせ", "受取期限が過ぎていました。");
            return;
        }
        parcels.Restart("Hop");
        AudioManager.Instance.PlaySE("se_107_itemget_r");
        ScreenReceiveItem.Tell(received);
    }
}

sealed class PScreenItemAllReceive : PanelProperties
{
    public bool AllReceiveButtonInteractable;
}

[InLayout(LayoutEnumerations.LeftStorage, ScreenEnumerations.ScreenPresentBox)]
sealed class ScreenItemAllReceive : PanelController<PScreenItemAllReceive>
{
    [Authored(Required = true)] Button allReceive = null!;

    protected override void OnCreate() => allReceive.Clicked.Add(static () => UI.Record<PScreenPresentBox>().AllReceiveCallback?.Invoke());

    protected override void OnPropertiesSet() => allReceive.Interactable = Properties.AllReceiveButtonInteractable;
}
