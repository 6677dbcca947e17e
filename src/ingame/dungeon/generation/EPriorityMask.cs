namespace Teka;

/// <summary>The words by which the floor table ranks the kinds of cells of a row.</summary>
enum EPriorityMask
{
    None = 0,
    Bottom = 1,
    Low = 2,
    Normal = 3,
    High = 4,
    Top = 5,
}
