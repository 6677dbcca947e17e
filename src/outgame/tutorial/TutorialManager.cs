using TekaNetwork;

namespace Outgame.UI.Utility;

enum TutorialOrder { None, Main, ResearchPotion, ResearchEquipment, ResearchCard }

/// <summary>
/// Leads the player through the home, one step at a time. This file knows how far she has come and which tutorial runs;
/// the other part follows the screens from step to step.
/// </summary>
sealed partial class TutorialManager : SingletonComponent<TutorialManager>
{
    public const string ProgressKey = "TutorialCleared", BattleKey = "BrevikBattleCleared";

    /// <summary>The last step of the main tutorial, and a progress beyond all of them.</summary>
    public const int MainTutorialEnd = 2701, AllCleared = 9999;

    /// <summary>Up to here she has not been home yet.</summary>
    const int BeforeTheHome = 499;

    const string Bundle = "tutorials";

    readonly SortedDictionary<int, TutorialMarker> _referenceTutorials = [];
    readonly List<TutorialMarkerNavigator> _tutorialStack = [];

    TutorialOrder activeTutorial;
    SceneObject helper = null!;

    static TutorialManager() => ProgramScope.OnReset(static () => NewPlayersProgress = ProgressBySetting);

    public TutorialManager()
    {
        CommonTutorialInfo[] infos = [new DummyTutorialInfo(), new MainTutorialInfo(), new ResearchPotionTutorialInfo(), new ResearchEquipmentTutorialInfo(), new ResearchCardTutorialInfo()];
        TutorialContainers = new(infos.Select(info => KeyValuePair.Create(info.Order, info)));
    }

    /// <summary>Counts while no progress is stored. With TEKA_TUTORIALS=0 a new player has been through all of them.</summary>
    public static int NewPlayersProgress { get; set; } = ProgressBySetting;

    /// <summary>The id of the last step that was finished, over all tutorials. It is on disk at once: the game may end at any step.</summary>
    public static int Progress
    {
        get => Preferences.GetInt(ProgressKey, NewPlayersProgress);
        set
        {
            Preferences.Set(ProgressKey, value);
            Preferences.Save();
        }
    }

    public static TutorialOrder ActiveTutorial => Instance.activeTutorial;

    /// <summary>No tutorial runs.</summary>
    public static bool TutorialCleared => Instance.Active.Cleared;

    public static bool TutorialBattleCleared
    {
        get => Progress > BeforeTheHome || Preferences.GetInt(BattleKey) >= 1;
        set => Preferences.Set(BattleKey, value ? 1 : 0);
    }

    /// <summary>While this is set, granted login bonuses wait to be shown.</summary>
    public static bool BlockLoginBonus
    {
        get => Instance.Main.BlockLoginBonus;
        set => Instance.Main.BlockLoginBonus = value;
    }

    public OrderedDictionary<TutorialOrder, CommonTutorialInfo> TutorialContainers { get; }

    /// <summary>The markers as they are written, by id.</summary>
    public IReadOnlyDictionary<int, TutorialMarker> ReferenceTutorials => _referenceTutorials;

    /// <summary>One entry a step, lowest id first.</summary>
    public IReadOnlyList<TutorialMarkerNavigator> TutorialStack => _tutorialStack;

    CommonTutorialInfo Active => TutorialContainers[activeTutorial];

    MainTutorialInfo Main => (MainTutorialInfo)TutorialContainers[TutorialOrder.Main];

    static int ProgressBySetting => Environment.GetEnvironmentVariable("TEKA_TUTORIALS") is "0" or "false" or "off" ? AllCleared : 0;

    static UIManager UI => UIManager.Instance;

    /// <summary>The home's scene has been loaded: a new player is on her way into the opening battle.</summary>
    public void InitializeOffline()
    {
        if (Progress > BeforeTheHome)
            return;
        activeTutorial = TutorialOrder.Main;
        // Nothing in that battle raises her progress, so it has a mark of its own.
        if (!TutorialBattleCleared)
            StartupSequence.Instance.AddBattle(DungeonSession.TutorialSampleBattleDungeonID);
    }

    public void InitializeOnline()
    {
        foreach (EntityTutorialContent tutorial in ABResourceLoadFactory.LoadAll<EntityTutorialContent>(Bundle))
            RegisterTutorials(tutorial);
    }

    /// <summary>A step that is known already keeps its entry.</summary>
    public void RegisterTutorials(EntityTutorialContent tutorial)
    {
        if (tutorial.Markers.CountBy(marker => marker.TutorialID).FirstOrDefault(id => id.Value > 1) is { Value: > 1, Key: var twice })
        {
            Log.Error($"the tutorial {tutorial.TutorialOrder} has two steps {twice}");
            return;
        }
        foreach (TutorialMarker marker in tutorial.Markers)
        {
            if (!_referenceTutorials.ContainsKey(marker.TutorialID))
                _tutorialStack.Add(new(marker.TutorialID, marker.ScreenID, tutorial.TutorialOrder));
            _referenceTutorials[marker.TutorialID] = marker;
        }
        _tutorialStack.Sort((a, b) => a.TutorialID.CompareTo(b.TutorialID));
    }

    /// <summary>The home is about to open: the first tutorial that is due begins, or goes on from the stored progress.</summary>
    public void LateInit()
    {
        ResetTutorialsState();
        ReinitializeAllTutorials();
        if (TutorialContainers.Values.FirstOrDefault(info => !info.Cleared && info.CanStartTutorial()) is { } due)
            ActivateTutorial(due.Order);
        else
            DeactivateTutorial();
        TutorialHelper.ReportIfDue();
    }

    /// <summary>Does what the current step needs when the player comes back to it. Its marker says where she stands then.</summary>
    public TutorialMarker? RestoreMarker()
    {
        TutorialMarker? marker = TutorialCleared || FetchCurrent() is not { } current ? null : _referenceTutorials[current.TutorialID];
        Raise(marker?.OnLayoutRestore);
        return marker;
    }

    /// <summary>The account was played on another device, or with preferences that are lost. Her tables hold her record by now.</summary>
    public void RestoreProgress()
    {
        InitializeOnline();
        CommonTutorialInfo? open = TutorialContainers.Values.FirstOrDefault(info => !info.IsClearedServerDataCheck() && info.GetFirstTutorial() != null);
        Progress = open?.GetFirstTutorial()!.TutorialID ?? _tutorialStack.Select(entry => entry.TutorialID + 1).DefaultIfEmpty(MainTutorialEnd).Max();
        TutorialBattleCleared = true;
        ReinitializeAllTutorials();
        DeactivateTutorial();
    }

    public void ReinitializeTutorial(TutorialOrder order)
    {
        TutorialContainers[order].Initialized = false;
        TutorialContainers[order].UpdateTutorialStatus();
    }

    public void ReinitializeAllTutorials()
    {
        foreach (TutorialOrder order in TutorialContainers.Keys)
            ReinitializeTutorial(order);
    }

    /// <summary>Forgets what was done in this login. The stored progress stays.</summary>
    public void ResetTutorialsState()
    {
        LeaveStep();
        _tutorialStack.ForEach(entry => entry.IsCleared = false);
        _tutorialPointer = 0;
    }

    /// <summary>The next login registers the steps again, and chooses the next tutorial.</summary>
    public void DeactivateTutorial()
    {
        ResetTutorialsState();
        _referenceTutorials.Clear();
        _tutorialStack.Clear();
        foreach (CommonTutorialInfo info in TutorialContainers.Values)
            info.Initialized = false;
        (activeTutorial, _managerState) = (TutorialOrder.None, States.Finished);
    }

    /// <summary>Makes the calls that a marker has for one of its moments.</summary>
    public void Raise(List<Call>? calls) => calls?.Raise(helper);

    protected override void OnAwake()
    {
        (helper = new(nameof(TutorialHelper), Object)).Add<TutorialHelper>();
        UI.ScreenShown.Add(OnShowScreen);
        UI.ScreenClosed.Add(OnCloseScreen);
        UI.LoggingOut.Add(ResetTutorialsState);
        UI.ReturningToTitle.Add(ReinitializeAllTutorials);
    }

    void ActivateTutorial(TutorialOrder order)
    {
        (activeTutorial, _managerState) = (order, States.Await);
        TryNextTutorial();
    }
}
