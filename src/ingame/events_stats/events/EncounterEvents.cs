/*
 * Tells of the entering, use and leaving of battles, camps, shops, treasures and happenings. Each
 * family has a base that hands its encounter to BaseEncounterEvent and keeps it again under its
 * own type, so listeners can read Battle or Camp without a cast while general code reads
 * IEncounter. Both properties hold the same object, or null. Listeners must register for the
 * concrete class, since the bus does not pass an event on to those of its base.
 */
namespace Teka.EventSystem;

class BaseEncounterEvent(IEncounter? encounter) : GameplayEvent
{
    public IEncounter? IEncounter { get; } = encounter;
}

/// <summary>The end of every encounter, battles included, after its own leave event.</summary>
class CleanEncounterEvent(IEncounter? encounter) : BaseEncounterEvent(encounter);

abstract class BaseCombatEvent(Battle? battle) : BaseEncounterEvent(battle)
{
    public Battle? Battle { get; } = battle;
}

/// <summary>Once a battle, when its first round starts.</summary>
class CombatStartEvent(Battle? battle) : BaseCombatEvent(battle);

class CombatEndEvent(Battle? battle) : BaseCombatEvent(battle);

class CombatResultsEvent(Battle? battle) : BaseCombatEvent(battle);

abstract class CampEvent(Camp? camp) : BaseEncounterEvent(camp)
{
    public Camp? Camp { get; } = camp;
}

class CampEnterEvent(Camp? camp) : CampEvent(camp);

class CampHealEvent(Camp? camp) : CampEvent(camp);

class CampPowerUpEvent(Camp? camp) : CampEvent(camp);

class CampUpgradeCardEvent(Camp? camp) : CampEvent(camp);

class CampRemoveCardEvent(Camp? camp) : CampEvent(camp);

/// <summary>
/// LogBook.Track registers for healing, powering up, and upgrading or removing a card at a camp,
/// but not for this event.
/// </summary>
class CampFindRelic(Camp? camp) : CampEvent(camp);

class CampLeaveEvent(Camp? camp) : CampEvent(camp);

abstract class ShopEvent(Shop? shop) : BaseEncounterEvent(shop)
{
    public Shop? Shop { get; } = shop;
}

class ShopEnterEvent(Shop? shop) : ShopEvent(shop);

class ShopLeaveEvent(Shop? shop) : ShopEvent(shop);

abstract class TreasureEvent(Treasure? treasure) : BaseEncounterEvent(treasure)
{
    public Treasure? Treasure { get; } = treasure;
}

class TreasureEnterEvent(Treasure? treasure) : TreasureEvent(treasure);

class TreasureOpenEvent(Treasure? treasure) : TreasureEvent(treasure);

class TreasureLeaveEvent(Treasure? treasure) : TreasureEvent(treasure);

abstract class HappeningEvent(Happening? happening) : BaseEncounterEvent(happening)
{
    public Happening? Happening { get; } = happening;
}

class HappeningEnterEvent(Happening? happening) : HappeningEvent(happening);

class HappeningLeaveEvent(Happening? happening) : HappeningEvent(happening);
