using Outgame.UI.Core;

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

    /// <summary>Told the id when a press has changed it; one below 0 is none. <see cref="Set"/> tells nobody.</summary>
    public Signal<int> Changed { get; } = new();

    public IReadOnlyList<WidgetToggleChild> Toggles => field ??= Gather();

    public int Get() => currentToggleId;

    public void Set(int id) => TogglePress(id);

    public void ClickDefaultToggle() => TogglePress(defaultToggleId);

    public void DeactivateAll() => TogglePress(None);

    public void TogglePress(int id)
    {
        currentToggleId = isRadio && id == currentToggleId && id >= 0 ? id - Unchosen : id;
        isShowing = true;
        foreach (WidgetToggleChild child in Toggles)
            child.Incoming(currentToggleId);
        isShowing = false;
    }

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
            ClickDefaultToggle();
    }

    protected override void OnDisable()
    {
        if (deactivateOnDisable)
            DeactivateAll();
    }

    List<WidgetToggleChild> Gather()
    {
        Object.Force<ToggleGroup>().MayAllBeOff = isRadio;
        List<WidgetToggleChild> found = [.. Object.GetAll<Toggle>().Where(toggle => toggle.Group?.Object == Object).Select(toggle => toggle.Object.Force<WidgetToggleChild>())];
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
        TogglePress(child.Id);
        Changed.Raise(currentToggleId);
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
        Toggle.IsOn = id == Id;
        foreach (WidgetProperties behaviour in Object.Components.OfType<WidgetProperties>())
        {
            if (allowAnyID || id == Id)
                behaviour.Do();
            else
                behaviour.Undo();
        }
    }
}
