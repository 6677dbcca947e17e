namespace Teka.DungeonMap;

/// <summary>What waits on a cell of the map.</summary>
enum EDungeonEncounter
{
    None = 0,
    Any = 1,
    Start = 2,
    Battle = 3,
    Elite = 4,
    Boss = 5,
    Camp = 6,
    Shop = 7,
    Treassure = 8,
    Happening = 9,
    Retreat = 10,
}
