/*
 * Holds the look of each kind of popup. The methods of Popup pick a model by kind; MessagePopup
 * settles icon and background from it when the popup is built, while Display applies the font
 * settings only when its turn comes.
 */
namespace Teka.Popups;

/// <summary>The look of one kind of popup.</summary>
class PopupModel
{
    /// <summary>
    /// Where it is null, Display leaves the label's look as it finds it.
    /// </summary>
    [Authored] public FontSettings? FontSettings { get; set; }
    /// <summary>Its own icon, or none, takes the place of the one that belongs to the event.</summary>
    [Authored] public bool OverrideIcon { get; set; }
    [Authored] public Sprite? Icon { get; set; }
    [Authored] public bool OverrideBackground { get; set; }
    /// <summary>
    /// Counts only while OverrideBackground is set; otherwise the popup has no background.
    /// </summary>
    [Authored] public Sprite? Background { get; set; }
}

/// <summary>How popups look, kind by kind.</summary>
class PopupSettings : Sheet
{
    /// <summary>
    /// Starts as an empty model, which keeps the event's own icon and changes no font.
    /// </summary>
    [Authored] public PopupModel DamagePopup { get; set; } = new();
    [Authored] public PopupModel GreatDamagePopup { get; set; } = new();
    [Authored] public PopupModel RecoveryPopup { get; set; } = new();
    [Authored] public PopupModel GreatRecoveryPopup { get; set; } = new();
    [Authored] public PopupModel BlockUpPopup { get; set; } = new();
    [Authored] public PopupModel BlockDownPopup { get; set; } = new();
    [Authored] public PopupModel BlockDamagePopup { get; set; } = new();
    [Authored(Name = "buffPopup")] public PopupModel BuffUpPopup { get; set; } = new();
    [Authored] public PopupModel BuffDownPopup { get; set; } = new();
    [Authored(Name = "debuffPopup")] public PopupModel DebuffUpPopup { get; set; } = new();
    [Authored] public PopupModel DebuffDownPopup { get; set; } = new();
    [Authored] public PopupModel ItemPopup { get; set; } = new();
    [Authored] public PopupModel SystemPopup { get; set; } = new();
    [Authored] public PopupModel GainGoldPopup { get; set; } = new();
    [Authored] public PopupModel LoseGoldPopup { get; set; } = new();
    [Authored] public PopupModel ComboPopup { get; set; } = new();
}
