namespace Outgame.UI.Utility;

enum TutorialType { Explanation, Battle, Story, Checkpoint }

/// <summary>What a step points at: nothing, a list's cell, a part of its screen.</summary>
enum ClickTargetType { None, BoxContent, Predefined }

enum TextPosition { None, Up, Down }

/// <summary>One tutorial: a file under <c>templates/tutorials</c>.</summary>
sealed class EntityTutorialContent
{
    [Authored(Name = "order", Required = true)] public TutorialOrder TutorialOrder { get; set; }
    [Authored] public List<TutorialMarker> Markers { get; set; } = [];
}

/// <summary>A step as it is written. <see cref="On"/> makes the live one, which finds its parts on a screen, lifts them and hears them pressed.</summary>
sealed class TutorialMarker
{
    /// <summary>Above the tutorial's mask and the glow, below the hand.</summary>
    const int LiftedOrder = 100;

    /// <summary>Names of parts of the screen: what is pressed; what is lifted, if that is more; the list that holds the cell.</summary>
    [Authored] string? clickEventOwner, highlightOwner, targetBoxContent;

    [Authored] int boxItemID;
    [Authored] bool moveBoxItemToHead, highlightBoxItemButtonOnly;

    /// <summary>Off: the press only takes the step out of the way, and one of its calls finishes it.</summary>
    [Authored] bool needClickEvent = true;

    [Authored] int onRestoreRollbackTo;

    ScreenController? screen;
    Action? disarm, lower;
    bool finishesWithScreen;

    [Authored(Name = "step", Required = true)] public int TutorialID { get; set; }
    [Authored(Name = "screen", Required = true)] public ScreenEnumerations ScreenID { get; set; }
    [Authored] public TutorialType Type { get; set; }
    [Authored] public string BattleID { get; set; } = "";
    [Authored] public string StoryID { get; set; } = "";

    [Authored] public Character.Type Speaker { get; set; } = Character.Type.Avrel;
    [Authored] public string Text { get; set; } = "";
    [Authored] public TextPosition ExplanationPosition { get; set; }
    [Authored] public HighlightController.AnimationType HighlightPointerType { get; set; } = HighlightController.AnimationType.Pointer;
    [Authored] public HighlightController.PointerPosition HighlightPointerPosition { get; set; }

    /// <summary>What is lifted is written in ink, and needs paper behind it.</summary>
    [Authored] public bool NeedPaper { get; set; }

    /// <summary>The part is only shown: a press anywhere goes on.</summary>
    [Authored] public bool ForceClickEventToCanvas { get; set; }

    /// <summary>Presses do not count: the screen, or a call, says when it is done.</summary>
    [Authored] public bool manualTransitionCall { get; set; }

    /// <summary>Where a player is set down who comes back at this step.</summary>
    [Authored] public LayoutEnumerations RestoreLayoutID { get; set; } = LayoutEnumerations.MainMenu;
    [Authored] public List<ScreenEnumerations> RestoreScreenID { get; set; } = [];

    // Calls of the TutorialHelper. The first is made at a login for every step that is done, the second for the one at which she goes on.
    [Authored] public List<Call> BeforeLayoutRestore { get; set; } = [];
    [Authored] public List<Call> OnLayoutRestore { get; set; } = [];
    [Authored] public List<Call> OnOpenScreen { get; set; } = [];
    [Authored] public List<Call> OnCloseScreen { get; set; } = [];
    [Authored] public List<Call> OnTutorialFinishedCallback { get; set; } = [];

    /// <summary>The step at which a player goes on who comes back at this one.</summary>
    public int RollbackTutorialID => onRestoreRollbackTo > 0 ? onRestoreRollbackTo : TutorialID;

    public ClickTargetType HighlightType => boxItemID != 0 ? ClickTargetType.BoxContent : clickEventOwner != null ? ClickTargetType.Predefined : ClickTargetType.None;

    public bool IsClearedAnywhere => HighlightType == ClickTargetType.None || ForceClickEventToCanvas;

    public SceneObject? ClickEventOwner { get; private set; }
    public SceneObject? HighlightOwner { get; private set; }

    /// <summary>Its press has been taken.</summary>
    public bool IsClicked { get; private set; }

    public TutorialMarker On(ScreenController shown)
    {
        var live = (TutorialMarker)MemberwiseClone();
        live.screen = shown;
        return live;
    }

    /// <summary>Looks its parts up. False while they are not there, or cannot be pressed.</summary>
    public bool UpdateTarget()
    {
        if (HighlightType == ClickTargetType.None)
            return true;
        SceneObject? within = targetBoxContent == null ? screen!.Object : Part(screen!.Object, targetBoxContent);
        IMasterBoxItem? cell = HighlightType == ClickTargetType.BoxContent ? FindBoxItem(within) : null;
        if (HighlightType == ClickTargetType.BoxContent)
            within = cell?.GetGameobject();
        ClickEventOwner = clickEventOwner != null ? Part(within, clickEventOwner) : within;
        HighlightOwner = highlightOwner != null ? Part(within, highlightOwner) : cell == null ? ClickEventOwner : highlightBoxItemButtonOnly ? cell.GetButton()?.Object : within;
        return ClickEventOwner != null && HighlightOwner != null
            && (IsClearedAnywhere || manualTransitionCall || ClickEventOwner.Get<Control>() is null or { IsActive: true, IsUsable: true });
    }

    /// <summary>Hears the press that finishes it, after whatever the thing itself does about it.</summary>
    public void AddClickEvent(Button mask)
    {
        RemoveClickEvent();
        IsClicked = false;
        SceneObject owner = IsClearedAnywhere ? mask.Object : ClickEventOwner!;
        if (owner.Get<ScriptableButton>() is { } held)
        {
            (held.ScriptableShortPress, disarm) = (ClickEvent, held.CleanScriptablePresses);
        }
        else if (owner.Get<IMasterBoxItem>() is { } cell)
        {
            // A cell takes a slow click for a click.
            (cell.ScriptableShortPress, cell.ScriptableLongPress, disarm) = (ClickEvent, ClickEvent, cell.CleanScriptablePresses);
        }
        else if (owner.GetBelow<Button>() is { } button)
        {
            button.Clicked.Add(ClickEvent);
            disarm = () => button.Clicked.Remove(ClickEvent);
        }
        else if (owner.Get<Toggle>() is { } toggle)
        {
            toggle.Changed.Add(Toggled);
            disarm = () => toggle.Changed.Remove(Toggled);
            // One of a group that is on already would never change.
            Toggled(toggle.IsOn);
        }
        else
        {
            (finishesWithScreen, disarm) = (true, () => finishesWithScreen = false);
        }
    }

    public void RemoveClickEvent()
    {
        disarm?.Invoke();
        disarm = null;
    }

    public void ClickEvent()
    {
        if (manualTransitionCall || IsClicked)
            return;
        IsClicked = true;
        CanvasCleanup();
        if (needClickEvent && TutorialManager.Instance.CurrentActive == this)
            TutorialManager.Instance.FinishTutorial();
    }

    public void ScreenHasClosed()
    {
        if (finishesWithScreen)
            ClickEvent();
    }

    /// <summary>Lifts its part above the mask.</summary>
    public void PrepareCanvas()
    {
        CanvasCleanup();
        if (HighlightOwner == null)
            return;
        bool hadCanvas = HighlightOwner.Get<Canvas>() != null;
        Canvas canvas = HighlightOwner.Force<Canvas>();
        var before = (canvas.Layer, canvas.Order, canvas.Overrides, canvas.TakesPointer);
        (canvas.Layer, canvas.Order, canvas.Overrides, canvas.TakesPointer) = (nameof(Teka.ESortingLayer.UIDialogHigh), LiftedOrder, true, !IsClearedAnywhere);
        lower = hadCanvas ? () => (canvas.Layer, canvas.Order, canvas.Overrides, canvas.TakesPointer) = before : canvas.Destroy;
        if (HighlightType == ClickTargetType.BoxContent)
            lower += HighlightOwner.Add<Pin>().Destroy;
    }

    public void CanvasCleanup()
    {
        lower?.Invoke();
        lower = null;
    }

    /// <summary>Leaves its screen as it found it.</summary>
    public void Withdraw()
    {
        RemoveClickEvent();
        CanvasCleanup();
    }

    /// <summary>The first of that name that is switched on.</summary>
    static SceneObject? Part(SceneObject? within, string name)
        => within is not { IsActive: true } ? null : within.Name == name ? within : within.Children.Select(child => Part(child, name)).FirstOrDefault(found => found != null);

    IMasterBoxItem? FindBoxItem(SceneObject? list)
    {
        IMasterBoxItem? cell = list?.GetAll<IMasterBoxItem>().FirstOrDefault(each => each.GetGameobject().IsActive && each.GetMasterItem()?.GetID() == boxItemID);
        if (moveBoxItemToHead)
            cell?.GetGameobject().MoveToBack();
        return cell;
    }

    void Toggled(bool isOn)
    {
        if (isOn)
            ClickEvent();
    }

    /// <summary>Keeps wheel and drags from a cell's list: a cell that is flung out of sight could not be fetched back.</summary>
    sealed class Pin : Component, IDragMove, IWheel
    {
        public void OnDragMove(PointerEvent pointer) { }

        public void OnWheel(PointerEvent pointer) { }
    }
}
