namespace Teka;

/// <summary>What the program does first.</summary>
public static class Opening
{
    /// <summary>Whether the first screen is fully visible.</summary>
    public static bool Stands => Clock.FrameCount > 2;

    public static void Begin()
    {
    }
}
