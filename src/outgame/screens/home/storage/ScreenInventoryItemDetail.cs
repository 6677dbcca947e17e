/*
 * Draws one item, or a blank sheet for none, from a record that the storage and library windows
 * fill before they ask for an update. OnPropertiesSet decides what is visible, and hiding resets
 * the record.
 */
namespace Outgame.UI.Screens;

sealed class PScreenInventoryItemDetail : PanelProperties
{
    /// <summary>None leaves the sheet blank.</summary>
    public IInventoryStorable? Item;

    /// <summary>The storage or the library.</summary>
    public ScreenEnumerations CallerScreenId;

    public bool ShowEquipmentUpgrades;
}

/// <summary>The sheet beside the shelves, which tells of the chosen thing.</summary>
sealed class ScreenInventoryItemDetail : PanelController<PScreenInventoryItemDetail>
{
    [Authored(Required = true)] ItemDetails details = null!;
    [Authored(Required = true)] SceneObject blank = null!;
    [Authored(Required = true)] Button sell = null!;

    IInventoryStorable? shown;

    protected override void OnCreate() => sell.Clicked.Add(SellButtonClick);

    protected override void OnPropertiesSet()
    {
        IInventoryStorable? item = Properties.Item;
        // Compared before shown is overwritten. The turn is played for a change of item while the
        // sheet is open, not when it first appears or the same item is redrawn.
        bool isAnother = item != shown && IsBeingShown;
        shown = item;
        blank.Switch(item == null);
        details.Object.Switch(item != null);
        // Selling needs a material, and the storage as caller; the library shows the same
        // materials without the button.
        sell.Object.Switch(item is Material.Item && Properties.CallerScreenId == ScreenEnumerations.ScreenInventoryWindow);
        if (item == null)
            return;
        bool isResearchable = item.IsResearchable();
        // Researchable items pass their progress and a count of 0; others pass no progress and
        // their real count.
        details.Show(item, isResearchable ? item.GetProgress() : null, isResearchable ? 0 : item.GetNumber(), showsEffects: Properties.ShowEquipmentUpgrades);
        if (isAnother)
            details.Get<TweenPlayer>()?.Restart("Turn");
    }

    protected override void OnHideAnimationEnd() => (Properties.Item, Properties.CallerScreenId, Properties.ShowEquipmentUpgrades) = (null, 0, false);

    void SellButtonClick() => UI.Show(new PScreenSellItem { ItemToSell = Properties.Item as ISellableItem });
}
