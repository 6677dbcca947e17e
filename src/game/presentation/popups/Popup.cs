/*
 * Describes popups as plain data and offers static methods for different occasions, such as
 * damage, healing, blocks, buffs and gold. A Popup holds its text, pictures and animation kind,
 * which stay fixed after construction, while a PopupModel holds a look that can be changed.
 * Enqueue and Display both take a popup and a root, one for waiting in line and the other for
 * showing at once. Methods that return a Popup may give null, and Enqueue, Display and IsInQueue
 * accept that null.
 */
namespace Teka.Popups;

/// <summary>A short message that flies off something: a number, a word, an icon. Each anchor shows its popups one after another.</summary>
class Popup(PopupModel? model, string? message, Sprite? icon, Sprite? background, EPopupAnim anim)
{
    public PopupModel? Model { get; } = model;
    /// <summary>
    /// Null becomes an empty string here, so readers can compare with "" and need no null check.
    /// </summary>
    public string Message { get; } = message ?? "";
    public Sprite? Icon { get; } = icon;
    public Sprite? Background { get; } = background;
    public EPopupAnim Anim { get; } = anim;

    public static Popup? DamagePopup(int damage, SceneObject? root) => null;
    public static Popup? GreatDamagePopup(int damage, SceneObject? root) => null;
    public static void RecoveryPopup(int heal, SceneObject? root) { }
    public static void GreatRecoveryPopup(int heal, SceneObject? root) { }
    public static void BlockUpPopup(int blockGain, SceneObject? root) { }
    public static Popup? BlockDownPopup(int block, SceneObject? root) => null;
    public static Popup? BlockDownPopup(int block, Sprite? icon, SceneObject? root) => null;
    public static void BlockDamagePopup(SceneObject? root) { }
    public static void BuffUpPopup(int amount, Sprite? icon, SceneObject? root) { }
    /// <summary>
    /// Here the root comes before the icon, the reverse of the overload that takes an amount;
    /// DebuffUpPopup has the same difference.
    /// </summary>
    public static void BuffUpPopup(string? message, SceneObject? root, Sprite? icon) { }
    public static void BuffDownPopup(int amount, Sprite? icon, SceneObject? root) { }
    public static void DebuffUpPopup(int amount, Sprite? icon, SceneObject? root) { }
    public static void DebuffUpPopup(string? message, SceneObject? root, Sprite? icon) { }
    public static void DebuffDownPopup(int amount, Sprite? icon, SceneObject? root) { }
    public static Popup? ComboPopup(int comboCount) => null;
    public static Popup? ItemPopup(Sprite? icon, SceneObject? root) => null;
    public static void GainGoldPopup(int amount) { }
    public static void LoseGoldPopup(int amount) { }
    public static void SystemPopup(string? message, SceneObject? root, Sprite? icon) { }
    public static Popup? MessagePopup(string? message, EPopupAnim anim, Sprite? icon, PopupModel? model, SceneObject? root) => null;
    public static void Enqueue(Popup? popup, SceneObject? root) { }
    /// <summary>Shows a popup at once, outside any queue.</summary>
    public static void Display(Popup? popup, SceneObject? root) { }
    /// <summary>The popup still waits to be shown.</summary>
    public static bool IsInQueue(Popup? popup, SceneObject? root) => false;
    public static void ClearQueue() { }
    public static void PreloadSettings() { }
}

/// <summary>The look of one kind of popup.</summary>
class PopupModel
{
    [Authored] public FontSettings? FontSettings { get; set; }
    /// <summary>
    /// Kept apart from Icon: assigning a sprite does not set this flag, and the flag can be true
    /// while Icon is null.
    /// </summary>
    [Authored] public bool OverrideIcon { get; set; }
    [Authored] public Sprite? Icon { get; set; }
    [Authored] public bool OverrideBackground { get; set; }
    [Authored] public Sprite? Background { get; set; }
}

class PopupView : EntityView
{
    public void SetMessage(string? text) { }
    public void SetIcon(Sprite? sprite, bool show) { }
    public void SetBackground(Sprite? sprite) { }
    public void StartAnimation(EPopupAnim kind) { }
}
