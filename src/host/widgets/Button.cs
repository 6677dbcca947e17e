namespace Host;

public class Button : Component
{
    /// <summary>Raised when it was pressed and released. Another button may take the object over.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Raised at the moment of the press.</summary>
    public Signal Pressed { get; set; } = new();

    [Authored] public bool Interactable { get; set; } = true;
}

/// <summary>A switch with two states.</summary>
public class Toggle : Component
{
    public Signal<bool> Changed { get; } = new();

    /// <summary>Setting it tells the listeners when it changes.</summary>
    [Authored] public bool IsOn { get; set; }

    [Authored] public bool Interactable { get; set; } = true;

    [Authored] public ToggleGroup? Group { get; set; }
}

/// <summary>Toggles of which one is on: the old one goes off first, then the new one on.</summary>
public class ToggleGroup : Component
{
    [Authored] public bool MayAllBeOff { get; set; }
}

/// <summary>A value between two ends, shown by a fill and moved by a handle.</summary>
public class Slider : Component
{
    public Signal<float> Changed { get; } = new();

    [Authored] public float Min { get; set; }
    [Authored] public float Max { get; set; } = 1;

    /// <summary>Kept between both ends; listeners are told at once when it changes.</summary>
    [Authored] public float Value { get; set; }

    [Authored] public bool Interactable { get; set; } = true;
}
