/*
 * Shows the camp's options and lets each be shown, hidden or locked by its enum value, so callers
 * need not handle the buttons themselves.
 */
namespace Teka.Encounters;

class CampView : EncounterView, ISingletonView
{
    public Button? HealButton => null;
    public Button? UpgradeButton => null;
    public Canvas? UpgradeCanvas => null;

    public void ShowOption(ECampOption option, bool show) { }
    /// <summary>
    /// Goes through ShowOption, so showing and hiding stay in one place.
    /// </summary>
    public void HideOption(ECampOption option) => ShowOption(option, false);
    public void SetInteractable(ECampOption option, bool interactable) { }
    public void DisableAllOptions() { }
    public void DisableAllInteractions() { }
    public void RefreshHealAmount() { }
    public void ResetScrollbar() { }
}
