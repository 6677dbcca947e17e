namespace Teka;

enum EDebugDeck
{
    None = 0,
    DungeonDeck = 1,
    Expand = 2,
    Override = 3,
}

/// <summary>Starts a run straight away, without the home screens.</summary>
class InGame_SampleLoader : Component;
