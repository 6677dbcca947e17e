/*
 * Keeps at most one zone for each EZone value in a shared dictionary, from which targets and zones
 * look up the others. AddZone has to run before a lookup can find anything, and a reset of the run
 * empties the dictionary.
 */
namespace Teka.Zones;

/// <summary>The zones that exist now, and who may be in which.</summary>
static class ZoneManager
{
    /// <summary>
    /// Looked up by the exact type: a new entity type needs its own row, even if a base type has
    /// one, or AddZone drops its zone without a word.
    /// </summary>
    static readonly Dictionary<Type, EZone[]> zoneTypes = new()
    {
        [typeof(Card)] = [EZone.DungeonDeck, EZone.CombatDeck, EZone.DiscardPile, EZone.ExilePile, EZone.Hand, EZone.PlayStack],
        [typeof(ICharacter)] = [EZone.HeroZone, EZone.EnemyZone, EZone.Graveyard, EZone.Battlefield],
        [typeof(AiCharacter)] = [EZone.HeroZone, EZone.EnemyZone, EZone.Graveyard, EZone.Battlefield],
        [typeof(PlayerCharacter)] = [EZone.HeroZone, EZone.Battlefield],
        [typeof(Potion)] = [EZone.PotionZone],
        [typeof(Relic)] = [EZone.RelicZone],
    };

    static readonly Dictionary<EZone, BaseZone> zones = [];

    static ZoneManager() => RunScope.OnReset(ClearZones);

    public static IReadOnlyDictionary<EZone, BaseZone> Zones => zones;

    /// <summary>A zone that takes another's place empties it.</summary>
    public static void AddZone<T>(Zone<T> zone) where T : ITargetable
    {
        if (!IsZoneOf<T>(zone.ZoneType))
            return;
        BaseZone? old = GetZone(zone.ZoneType);
        // Without this, registering the same zone twice would empty it.
        if (old == zone)
            return;
        // The battlefield shares its characters with the enemy and hero zones, so its group is
        // left alone.
        if (zone.ZoneType != EZone.Battlefield)
            old?.Clear();
        zones[zone.ZoneType] = zone;
    }

    public static BaseZone? GetZone(EZone zone) => zones.GetValueOrDefault(zone);

    public static T? GetZone<T>(EZone zone) where T : BaseZone => GetZone(zone) as T;

    public static Zone<T>? GetZoneOf<T>(EZone zone) where T : ITargetable => GetZone(zone) as Zone<T>;

    /// <summary>Whether entities of exactly that type can be in the zone.</summary>
    public static bool IsZoneOf<T>(EZone zone) => zoneTypes.GetValueOrDefault(typeof(T))?.Contains(zone) ?? false;

    public static bool Contains(EZone zone) => zones.ContainsKey(zone);

    public static int CountIn(EZone targetZone, BaseMatch? condition)
    {
        int count = 0;
        foreach (BaseEntity entity in GetZone(targetZone)?.GetEntities() ?? [])
            if (condition.IsMatchOrEmpty(entity))
                count++;
        return count;
    }

    /// <summary>
    /// Forgets the zones without emptying their groups, unlike a replacement in AddZone.
    /// </summary>
    public static void ClearZones() => zones.Clear();
}
