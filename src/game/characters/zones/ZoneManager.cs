namespace Teka.Zones;

/// <summary>The zones that exist now.</summary>
static class ZoneManager
{
    public static IReadOnlyDictionary<EZone, BaseZone> Zones { get; } = new Dictionary<EZone, BaseZone>();

    public static void AddZone<T>(Zone<T> zone) where T : ITargetable { }
    public static BaseZone? GetZone(EZone zone) => null;
    public static T? GetZone<T>(EZone zone) where T : BaseZone => GetZone(zone) as T;
    public static Zone<T>? GetZoneOf<T>(EZone zone) where T : ITargetable => GetZone(zone) as Zone<T>;
    /// <summary>Whether entities of exactly that type can be in the zone.</summary>
    public static bool IsZoneOf<T>(EZone zone) => false;
    public static bool Contains(EZone zone) => false;
    public static int CountIn(EZone targetZone, BaseMatch? condition) => 0;
    public static void ClearZones() { }
}
