using static Outgame.UI.Utility.ScreenEnumerations;

namespace Outgame.UI.Core;

/// <summary>Opens, refreshes and closes screens by their ids. This file has the single screens; its other parts have pages, errors and stories.</summary>
sealed partial class UIManager : SingletonComponent<UIManager>
{
    /// <summary>A run needs them too.</summary>
    static readonly ScreenEnumerations[] StaticScreenIgnoreList =
        [ScreenEnumerations.ScreenLoading, ScreenEnumerations.ScreenNetworkLoading, ScreenEnumerations.ScreenDialogTutorial, ScreenGameSettings, ScreenCommonHelp];

    LayerDialog dialogs = null!;
    ALayerController panels = null!;
    ALayerController[] _layers = [];

    /// <summary>Whether nothing is coming, going or about to.</summary>
    public bool IsAtRest => !IsChanging && delayed.Count == 0 && !needErrorCheck && !Array.Exists(_layers, static layer => layer.IsMoving);

    /// <summary>The dialog that lies in front, or is about to; none where the page is free.</summary>
    public ScreenEnumerations FrontDialog => dialogs.Latest;

    /// <summary>Told when a screen begins to come.</summary>
    public Signal<ScreenEnumerations> ScreenShown { get; } = new();

    /// <summary>Told when a screen has gone.</summary>
    public Signal<ScreenEnumerations> ScreenClosed { get; } = new();

    /// <summary>A <see cref="ScreenChange"/> is under way. There is one at a time.</summary>
    public bool IsChanging { get; set; }

    /// <summary>Whether the boot runs by itself when the home's scene has been loaded. Off, the player stands at the title until she presses.</summary>
    public bool autoStart { get; set; } = true;

    /// <summary>The stored record of a screen, to be edited before it is shown or updated.</summary>
    public T Record<T>() where T : ScreenProperties, new() => UIDataStorage.Instance.Get<T>();

    /// <summary>The same for who knows only the id. The screen is made if need be; null where it has no template.</summary>
    public ScreenProperties? RecordOf(ScreenEnumerations id) => Make(id) == null ? null : UIDataStorage.Instance.Get(id);

    /// <summary>Shows a screen with the record that is stored for it. One that is open stays as it is.</summary>
    public void Show(ScreenEnumerations id)
    {
        if (!Array.Exists(_layers, layer => layer.RequestScreen(id)))
            Log.Warning($"{id} has no template");
    }

    /// <summary>Stores a new record and shows its screen.</summary>
    public void Show(ScreenProperties record) => Show(UIDataStorage.Instance.Set(record).ID);

    /// <summary>Hands those of the screens that are open their records again.</summary>
    public void UpdateScreen(params ReadOnlySpan<ScreenEnumerations> ids)
    {
        foreach (ScreenEnumerations id in ids)
            LayerOf(id)?.RequestUpdateScreen(id);
    }

    /// <summary>Does nothing while the screen is still coming.</summary>
    public void Close(ScreenEnumerations id) => LayerOf(id)?.RequestCloseScreen(id, force: false);

    /// <summary>One that is still coming goes as soon as it has come.</summary>
    public void ForceClose(ScreenEnumerations id) => LayerOf(id)?.RequestCloseScreen(id, force: true);

    /// <summary>Sets a dialog aside: it comes back when the next one closes.</summary>
    public void Hide(ScreenEnumerations id) => dialogs.RequestHideScreen(id);

    /// <summary>Forgets the dialogs that were set aside.</summary>
    public void CleanCallStack() => dialogs.RequestCleanStack();

    /// <summary>From the request to show it until it begins to go; a dialog until it has gone.</summary>
    public bool IsVisible(ScreenEnumerations id) => LayerOf(id)?.IsVisible(id) == true;

    public bool IsDialogVisible(ScreenEnumerations id) => dialogs.IsVisible(id);

    /// <summary>For a routine that goes on when the player has closed a dialog.</summary>
    public Wait UntilClosed(ScreenEnumerations id) => Wait.For(Wait.Until(() => !IsVisible(id)));

    /// <summary>The screen, if it has been made.</summary>
    public ScreenController? Find(ScreenEnumerations id) => LayerOf(id)?.Find(id);

    public List<ScreenEnumerations> CloseAllDialogs()
    {
        CleanCallStack();
        List<ScreenEnumerations> open = [.. dialogs.VisibleScreens];
        open.ForEach(ForceClose);
        return open;
    }

    public void PlayWidgetAnimation(ScreenEnumerations screenID, CharacterAnimation animation, bool isInAnime)
    {
        if (Find(screenID) is IAnimate screen and ScreenController { IsBeingShown: true })
            screen.PlayAnimation(animation, isInAnime);
    }

    /// <summary>Gives a screen another entrance or exit, from its next showing on.</summary>
    public void SetTransition(ScreenEnumerations screenID, TransitionPreset transitionID, bool isIn)
    {
        if (RecordOf(screenID) is not { } record)
            return;
        if (isIn)
            record.InAnimID = transitionID;
        else
            record.OutAnimID = transitionID;
    }

    /// <summary>Blocks input while a screen moves.</summary>
    public void RegisterTransition(ScreenEnumerations screenID, float duration)
    {
        if (duration <= 0)
            return;
        // The block of its exit may still last when it comes again.
        string key = $"{(int)screenID}";
        InputManager.Instance.RemoveBlockingEvents(key);
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.ScreenChange, key, duration);
    }

    /// <summary>Makes room before a run: destroys the dialogs and panels that are not shown.</summary>
    public void OutgameGarbageCollect()
    {
        dialogs.DisposeOfInactive(StaticScreenIgnoreList);
        panels.DisposeOfInactive(StaticScreenIgnoreList);
        Object.GetAll<IItemPool>().ToList().ForEach(pool => pool.Clean());
    }

    protected override void OnAwake()
    {
        Teka.SortingLayerManager.DefineLayers();
        TekaFirebaseApi.Api.OnError += Error.ErrorHandling.Handle;
        _layers = [dialogs = new(Object), panels = new(LayerType.Panel, Object), new(LayerType.Custom, Object)];
    }

    ScreenController? Make(ScreenEnumerations id) => Find(id) ?? _layers.Select(layer => layer.InitScreen(id)).FirstOrDefault(made => made != null);

    ALayerController? LayerOf(ScreenEnumerations id)
    {
        foreach (ALayerController layer in _layers)
        {
            if (layer.Find(id) != null)
                return layer;
        }
        return null;
    }
}
