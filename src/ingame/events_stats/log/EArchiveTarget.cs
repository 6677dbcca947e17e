namespace Teka.Targets;

/// <summary>The section whose log book is read.</summary>
enum EArchiveTarget
{
    None = 0,
    Turn = 1,
    Round = 2,
    Combat = 3,
    Stage = 4,
    Dungeon = 5,
}
