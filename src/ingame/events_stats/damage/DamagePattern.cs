namespace Teka;

/// <summary>How damage meets block.</summary>
enum EDamagePattern
{
    None = 0,
    Normal = 1,
    Unblockable = 2,
    GuardBreak = 3,
}
