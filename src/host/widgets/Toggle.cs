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
    public ToggleGroup? Group { get; private set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable && !(IsOn && Group is { MayAllBeOff: false }))
            IsOn = !IsOn;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Group = Object.GetAbove<ToggleGroup>();
        Group?.Members.Add(this);
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Group?.Members.Remove(this);
    }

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
    public Toggle? Chosen => Members.Find(toggle => toggle.IsOn);

    internal List<Toggle> Members { get; } = [];

    internal void SwitchOffAllBut(Toggle chosen)
    {
        foreach (Toggle toggle in Members.ToArray())
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
