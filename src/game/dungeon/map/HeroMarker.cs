namespace Teka.DungeonMap;

/// <summary>The heroine's figure on the map.</summary>
static class HeroMarker
{
    public static SceneObject? MarkerObj => null;

    public static void PlaceAt(IDungeonCell? cell) { }
    public static void CharaOutAnimation() { }
    public static void CharaInAnimation() { }
}
