/*
 * Keeps a single combo for the whole program: type and counter are static, so a change made
 * anywhere is seen everywhere. ComboCount is a shortcut to the counter's current value.
 * ComboColors holds the colour defaults, and ComboView has separate calls for the normal, ultra
 * and mega display.
 */
namespace Teka.ComboSystem;

/// <summary>Counts cards of one type that are played in a row.</summary>
static class Combo
{
    /// <summary>The type of the running combo; any attack counts as <see cref="ECardType.Attack"/>.</summary>
    public static ECardType ComboType => ECardType.None;
    /// <summary>
    /// Created once and never replaced, so others may hold on to this object; the value inside it
    /// is what changes.
    /// </summary>
    public static VariableStat ComboCounter { get; } = new(nameof(EStat.Combo), EStat.Combo);
    /// <summary>
    /// Read from the counter at each access, so a stored result goes stale as soon as the counter
    /// moves.
    /// </summary>
    public static int ComboCount => ComboCounter.CurrentValue;

    public static void Enable() { }
    public static void Disable() { }
    public static void EndCombo() { }
    public static void ResetCombo() { }
    public static int GetComboLevel() => 1;
    public static VariableStat GetComboCounter(EStat comboType) => ComboCounter;
}

/// <summary>The colours of the battle screen's combo counter.</summary>
class ComboColors : Sheet
{
    /// <summary>
    /// Channels are fractions of 1, not bytes: 0.7568 is about 193 of 255. The values here are
    /// defaults that stay until the property is set.
    /// </summary>
    [Authored] public Colour AttackLv1Color { get; set; } = new(0.7568f, 0.2f, 0.1176f);
    [Authored] public Colour AttackLv2Color { get; set; } = new(0.8117f, 0.2862f, 0.1529f);
    [Authored] public Colour AttackLv3Color { get; set; } = new(0.7765f, 0.5215f, 0.3568f);
    [Authored] public Colour AttackTextColor { get; set; } = new(1, 0.9647f, 0.8824f);
    [Authored] public Colour TechColor { get; set; } = new(0.3882f, 0.3764f, 0.1333f);
    [Authored] public Colour TechTextColor { get; set; } = new(1, 0.9882f, 0.6941f);
    [Authored] public Colour AssistColor { get; set; } = new(0.098f, 0.2588f, 0.8196f);
    [Authored] public Colour AssistTextColor { get; set; } = new(0.9137f, 1, 0.996f);
}

class ComboView : EntityView
{
    public static void PreloadAtlases() { }
    public static void UnloadAtlases() { }

    public void ShowNormal(int count, SceneObject? root) { }
    public void ShowUltra(int count, SceneObject? root) { }
    public void ShowMega(int count, SceneObject? root) { }
    public void Trash() { }
}
