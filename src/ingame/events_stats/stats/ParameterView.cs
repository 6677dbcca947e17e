/*
 * Draws what Parameter.RefreshView hands over: texts, icon, total, buff and debuff parts and
 * multiplier, each through its own setter. The details panel is a separate state that Parameter
 * toggles on a long press. Opening it also enlarges the whole badge and hiding it restores the
 * size, so both should go through ShowDetails and HideDetails.
 */
using System.Globalization;

namespace Teka.StatSystem;

/// <summary>The badge of a stat, with a panel of details that opens to either side.</summary>
class ParameterView : EntityView
{
    const float HighlightScale = 1.25f;

    [Authored] Image? icon;
    /// <summary>The total.</summary>
    [Authored] Label? value;
    [Authored] Label? buffValue;
    [Authored] Label? debuffValue;
    [Authored] Label? multipierValue;
    [Authored] SceneObject? detailsPanel;
    [Authored] Label? nameText;
    [Authored] Label? description;
    [Authored] SceneObject? leftPanel;
    [Authored] SceneObject? rightPanel;

    public void SetName(string text) => nameText.Write(text);

    public void SetDescription(string text) => description.Write(text);

    public void SetIcon(Sprite? sprite) => icon.Picture(sprite);

    public void ChangeTotalValue(int value) => this.value.Write(Text(value));

    public void ShowValue() => value.Turn(true);

    public void HideTotalValue() => value.Turn(false);

    public void SetBuffValue(int value) => SetPart(buffValue, value);

    public void SetDebuffValue(int value) => SetPart(debuffValue, value);

    /// <summary>
    /// A multiplier of 1 changes nothing and leaves the label empty; 3 gives "x3".
    /// </summary>
    public void SetMultiplier(int multiplier) => multipierValue.Write(multiplier == 1 ? "" : $"x{Text(multiplier)}");

    /// <summary>Answers whether the details are open now.</summary>
    public bool ToggleDetails(bool left)
    {
        if (!detailsPanel.Exists())
            return false;
        if (detailsPanel.IsOn)
            HideDetails();
        else
            ShowDetails(left);
        // Read back from the panel after the switch, since the caller listens for other details
        // only while these are open.
        return detailsPanel.IsOn;
    }

    public void ShowDetails(bool left)
    {
        if (!detailsPanel.Exists())
            return;
        // The right side also serves when the left is asked for but has no panel.
        detailsPanel.OpenAt(left && leftPanel.Exists() ? leftPanel : rightPanel);
        Highlight();
    }

    public void HideDetails()
    {
        // Parameter calls this before each showing as well, so it has to work on details that are
        // already closed.
        detailsPanel.Turn(false);
        UnHighlight();
    }

    public void Highlight() => Object.Scale = new(HighlightScale);

    /// <summary>
    /// Sets the scale to one outright, so a different scale given to the badge elsewhere is lost
    /// here.
    /// </summary>
    public void UnHighlight() => Object.Scale = Vector2.One;

    /// <summary>What buffs or debuffs have no part in is not mentioned.</summary>
    static void SetPart(Label? label, int value)
    {
        // The sign is dropped because the label itself tells buff from debuff: -3 becomes "3", and
        // 0 turns the label off.
        label.Write(Text(Math.Abs(value)));
        label.Turn(value != 0);
    }

    /// <summary>
    /// The invariant culture keeps the minus sign of a negative total the same under every system
    /// language.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
