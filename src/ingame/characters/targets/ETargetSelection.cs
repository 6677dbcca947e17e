namespace Teka.Targets;

/// <summary>How a target picks among the entities of its zone.</summary>
enum ETargetSelection
{
    None = 0,
    This = 1,
    User = 2,
    All = 3,
    /// <summary>The player picks.</summary>
    Target = 4,
    Random = 5,
    Top = 6,
    Bottom = 7,
    SameTarget = 8,
    TriggerSubject = 9,
    TriggerCause = 10,
    ReviveSource = 11,
    Hero = 12,
}
