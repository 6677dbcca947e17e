namespace Outgame.UI.Widget;

/// <summary>Tabs, or any other choice of one among the toggles below it. They are numbered in their order, unless they say otherwise.</summary>
class WidgetToggle : Widget<WidgetProperties>, IWidget<int>, IWidgetCommon
{
    public const int None = -1;

    /// <summary>A radio toggle that is pressed again leaves its id behind, less this.</summary>
    const int Unchosen = 1000;

    /// <summary>When it is shown and nothing is chosen, the default is.</summary>
    [Authored] bool needDefaultActive;

    [Authored] bool deactivateOnDisable;

    /// <summary>Being shown changes nothing: the screen says what is chosen.</summary>
    [Authored] bool manualSetToggle;

    /// <summary>Pressing the chosen toggle again leaves none chosen.</summary>
    [Authored] bool isRadio;

    [Authored] int defaultToggleId;

    int currentToggleId = None;
    bool isShowing;

    /// <summary>Told the id of the toggle that was pressed; one below 0 is none. <see cref="Set"/> tells nobody.</summary>
    public Signal<int> Changed { get; } = new();

    public IReadOnlyList<WidgetToggleChild> Toggles => field ??= Gather();

    public int Get() => currentToggleId;

    public void Set(int id)
    {
        isShowing = true;
        foreach (WidgetToggleChild child in Toggles)
            child.Toggle.IsOn = child.IsDisable ? child.Toggle.IsOn : child.Id == id;
        isShowing = false;
        currentToggleId = id;
        foreach (WidgetToggleChild child in Toggles)
            child.Incoming(id);
    }

    /// <summary>As if that toggle were pressed.</summary>
    public void TogglePress(int id)
    {
        Set(id);
        Changed.Raise(id);
    }

    public void ClickDefaultToggle() => TogglePress(defaultToggleId);

    public void DeactivateAll() => Set(None);

    void IWidgetCommon.Override(int id) { }

    void IWidgetCommon.SetForOthers() { }

    void IWidgetCommon.UnsetForOthers() { }

    protected override void OnEnable()
    {
        bool isAnyOn = Toggles.Any(child => child.Toggle.IsOn);
        if (manualSetToggle)
            return;
        if (!needDefaultActive)
            DeactivateAll();
        else if (!isAnyOn)
            Set(defaultToggleId);
    }

    protected override void OnDisable()
    {
        if (deactivateOnDisable)
            DeactivateAll();
    }

    List<WidgetToggleChild> Gather()
    {
        Object.Force<ToggleGroup>().MayAllBeOff = isRadio;
        List<WidgetToggleChild> found = [.. Object.GetAll<Toggle>().Where(toggle => toggle.Group?.Object == Object)
            .Select(toggle => toggle.Object.Force<WidgetToggleChild>())];
        foreach (var (index, child) in found.Index())
        {
            child.Number ??= index;
            child.Toggle.Changed.Add(isOn => Outgoing(child, isOn));
            if (child.Toggle.IsOn)
                currentToggleId = child.Id;
        }
        return found;
    }

    void Outgoing(WidgetToggleChild child, bool isOn)
    {
        if (isShowing || child.IsDisable || !(isOn || isRadio))
            return;
        TogglePress(isOn ? child.Id : child.Id - Unchosen);
    }
}

/// <summary>One toggle of a <see cref="WidgetToggle"/>. The behaviours beside it get <c>Do</c> when it is chosen and <c>Undo</c> when it is not.</summary>
class WidgetToggleChild : WidgetChild<WidgetProperties>
{
    /// <summary>Its behaviours look chosen whatever is chosen.</summary>
    [Authored] bool allowAnyID;

    /// <summary>Its id, where that is not its place among the toggles.</summary>
    [Authored] public int? Number { get; set; }

    /// <summary>It can't be pressed, and stays as it is.</summary>
    public bool IsDisable
    {
        get;
        set => (field, Toggle.Interactable) = (value, !value);
    }

    public int Id => Number ?? 0;

    public Toggle Toggle => Object.Force<Toggle>();

    public void Incoming(int id)
    {
        if (IsDisable)
            return;
        foreach (WidgetProperties behaviour in Object.Components.OfType<WidgetProperties>())
        {
            if (allowAnyID || id == Id)
                behaviour.Do();
            else
                behaviour.Undo();
        }
    }
}
