/*
 * Displays a permanent's stacks and category, and a status's retains, in labels that the permanent
 * itself writes, turning a count on while it is above zero and off otherwise.
 */
namespace Teka.Abilities;

class PermanentView : DetailedContainerView
{
    [Authored] protected Label? StacksText { get; set; }
    [Authored] protected Label? CategoryText { get; set; }

    /// <summary>
    /// Goes by the written text, not by the count: HideStacks turns the label off but does not
    /// clear it, so this stays false after stacks have once been shown.
    /// </summary>
    public bool IsZeroStacks() => string.IsNullOrEmpty(StacksText?.Text);
    public void ShowStacks() => StacksText.Turn(true);
    public void HideStacks() => StacksText.Turn(false);
    public void SetCategory(string category) => CategoryText.Write(category);
    public void ChangeStacks(int stacks, string colour) => StacksText.Write($"<color={colour}>{stacks}</color>");
    /// <summary>Its page of the character's statuses is being turned.</summary>
    public bool IsFadingOut() => GetAnimator()?.State == "FadeOut";

    public override void ShowDetails(bool left)
    {
        if (!IsFadingOut())
            base.ShowDetails(left);
    }
}

class StatusView : PermanentView
{
    [Authored] protected Colour DefaultRetainsColor { get; set; } = Colour.White;
    [Authored] protected Label? RetainsLabel { get; set; }

    public void ShowRetains() => RetainsLabel.Turn(true);
    public void HideRetains() => RetainsLabel.Turn(false);
    public void ChangeRetains(int retains) => RetainsLabel.Write($"{retains}");
    public void ColorizeRetains(Colour colour) => RetainsLabel?.Colour = colour;
    public void ResetRetainsColor() => ColorizeRetains(DefaultRetainsColor);

    /// <summary>One without stacks has nothing to show.</summary>
    protected override void OnLateEnable()
    {
        // The stacks must have been written before this runs, or the view hides itself.
        if (IsZeroStacks())
            Hide();
    }
}

class PowerView : PermanentView;
