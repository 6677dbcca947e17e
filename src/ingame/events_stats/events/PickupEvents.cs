/*
 * Follows an item from being obtained to being played, upgraded, transformed or disposed of. The
 * item is the subject, and its user is asked for while the event is built, so raise the event when
 * the right user is set. The generic events are told apart by T: who listens for an obtained Card
 * hears nothing of an obtained Relic.
 */
namespace Teka.EventSystem;

/// <summary>Something happened to an item. Its user dispatches.</summary>
abstract class BasePickupEvent(IPickable? pickup) : GameplayEvent(pickup?.GetUser()), ISubjectableEvent
{
    public IPickable? Pickup { get; } = pickup;

    public ITargetable? GetSubject() => Pickup;
}

class EnqueueCardPlayEvent(Card card) : BasePickupEvent(card)
{
    public Card Card { get; } = card;
}

/// <summary>A card or a potion is played.</summary>
class PlayEvent<T>(T playable) : BasePickupEvent(playable) where T : class, IPlayable
{
    public T Playable { get; } = playable;
}

class ConsumeEvent<T>(T consumable) : BasePickupEvent(consumable) where T : class, IPickable
{
    public T Consumable { get; } = consumable;
}

class ObtainEvent<T>(IPickable? pickup) : BasePickupEvent(pickup) where T : class, IPickable
{
    /// <summary>
    /// Null when Pickup is null or is not a T, since the constructor takes any IPickable and does
    /// not compare it with T.
    /// </summary>
    public T? GetPickup() => Pickup as T;
}

class PreDisposeEvent<T>(IPickable? pickup) : BasePickupEvent(pickup) where T : class, IPickable
{
    public T? GetPickable() => Pickup as T;
}

class DisposeEvent<T>(IPickable? pickup) : BasePickupEvent(pickup) where T : class, IPickable
{
    public T? GetPickable() => Pickup as T;
}

class TransformEvent<T>(T transformable) : BasePickupEvent(transformable) where T : class, IPickable
{
    public T Transformable { get; } = transformable;
}

class UpgradeEvent<T>(T upgradeable) : BasePickupEvent(upgradeable) where T : class, IPickable
{
    public T Upgradeable { get; } = upgradeable;
}

class GetLootEvent(LootItem loot) : GameplayEvent
{
    public LootItem Loot { get; } = loot;
}
