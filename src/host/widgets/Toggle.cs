namespace Host;

/// <summary>A switch with two states. Below a <see cref="ToggleGroup"/> it is one of several of which one is on.</summary>
public class Toggle : Control, IPointerClick
{
    /// <summary>Told the new state.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Setting it tells the listeners when it changes.</summary>
    [Authored]
    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            if (value)
                Group?.SwitchOffAllBut(this);
            field = value;
            Show();
            Changed.Raise(value);
        }
    }

    /// <summary>Shown only while it is on.</summary>
    [Authored] public SceneObject? WhenOn { get; set; }

    /// <summary>Shown only while it is off.</summary>
    [Authored] public SceneObject? WhenOff { get; set; }

    /// <summary>The nearest group above.</summary>
    public ToggleGroup? Group => Object.GetAbove<ToggleGroup>();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        Used.Raise(this);
        if (!(IsOn && Group is { MayAllBeOff: false }))
            IsOn = !IsOn;
    }

    protected override void OnCreate() => Show();

    void Show()
    {
        WhenOn?.Switch(IsOn);
        WhenOff?.Switch(!IsOn);
    }
}

/// <summary>Toggles of which one is on: the old one goes off first, then the new one on.</summary>
public class ToggleGroup : Component
{
    [Authored] public bool MayAllBeOff { get; set; }

    /// <summary>The one that is on, if any.</summary>
    public Toggle? Chosen => Members.FirstOrDefault(toggle => toggle.IsOn);

    IEnumerable<Toggle> Members => Object.GetAll<Toggle>().Where(toggle => toggle.Group == this);

    internal void SwitchOffAllBut(Toggle chosen)
    {
        foreach (Toggle toggle in Members.Where(toggle => toggle != chosen).ToList())
            toggle.IsOn = false;
    }
}
