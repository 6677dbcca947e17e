/*
 * Base for items that work while owned: the model adds two effect names to PickupModel, and the
 * entity adds a coroutine that announces the item with a popup at the hero and ends once that
 * popup has left the queue.
 */
namespace Teka.Pickups;

class PassiveItemModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities, BaseMatch? unlockCondition) : PickupModel(id, name, sprite, description, price, rarity, abilities, unlockCondition)
{
    public string? VisualEffect { get; } = visualEffect;
    public string? SoundEffect { get; } = soundEffect;
}

/// <summary>An item that acts for as long as it is owned.</summary>
abstract class PassiveItem<T, U> : Pickup<T, U>, IPassiveAbilityContainer where T : PassiveItemModel where U : PassiveItemView
{
    protected PassiveItem(T? model) : base(model) { }

    protected PassiveItem(T? model, U? view) : base(model, view) { }

    /// <summary>Shows over the heroine which item it was that acts.</summary>
    public virtual IEnumerator<Wait> TriggerPopup()
    {
        SceneObject? root = Player.Hero?.GetPopupCenter();
        Popup popup = Popup.ItemPopup(GetArtwork(), root);
        if (this is Relic relic)
            PlayerInventory.RelicDisc?.FocusOn(relic);
        // Only the animation needs a view, so an item without one is still announced by the popup
        // and, if a relic, by the disc.
        if (AttachedView != null)
            Animate("Pickup");
        while (Popup.IsInQueue(popup, root))
            yield return default;
    }
}

class PassiveItemView : PickupView;
