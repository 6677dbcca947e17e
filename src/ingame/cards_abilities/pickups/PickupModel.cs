/*
 * Holds the price, rarity and unlock condition that every obtainable model shares, and tests that
 * condition against the model itself, which is how GetObtainableList leaves locked models out.
 */
namespace Teka.Pickups;

abstract class PickupModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, List<AbilityModel>? abilities, BaseMatch? unlockCondition)
    : AbilityContainerModel(id, name, description, sprite, abilities)
{
    public int Price { get; } = price;
    public ERarity Rarity { get; } = rarity;
    public BaseMatch? UnlockCondition { get; } = unlockCondition;
    /// <summary>A line of the stage manager's that changes nothing.</summary>
    public string? Flavour { get; set; }

    public bool IsUnlocked() => UnlockCondition.IsMatchOrEmpty(this);
}
