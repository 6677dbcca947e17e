/*
 * Extends the ability container's view with stacks, details and highlighting for permanents;
 * StatusView adds the display of retains.
 */
namespace Teka.Abilities;

class PermanentView : AbilityContainerView
{
    public bool IsDetailedView() => false;
    public bool IsZeroStacks() => true;
    public void ShowStacks() { }
    public void HideStacks() { }
    public void SetCategory(string category) { }
    /// <summary>
    /// The colour is passed as text here, while ColorizeRetains in StatusView takes a Colour.
    /// </summary>
    public void ChangeStacks(int stacks, string colour) { }
    public bool ToggleDetails(bool left) => false;
    public bool IsFadingOut() => false;
    public void ShowDetails(bool left) { }
    public void HideDetails() { }
    public void Highlight() { }
    public void UnHighlight() { }
}

class StatusView : PermanentView
{
    public void ShowRetains() { }
    public void HideRetains() { }
    public void ChangeRetains(int retains) { }
    public void ColorizeRetains(Colour colour) { }
    public void ResetRetainsColor() { }
}

/// <summary>
/// Adds nothing of its own, but gives Power a distinct view type to name in its base class.
/// </summary>
class PowerView : PermanentView;
