namespace Teka.TutorialSystem;

/// <summary>Leads a new player through the first dungeons: dims, lifts and points.</summary>
static class Tutorial
{
    /// <summary>The step whose text is shown now.</summary>
    public static TutorialStep? CurrrentWidget => null;
    /// <summary>Canvases that are lifted above the dimming.</summary>
    public static List<Canvas> Highlighted { get; } = [];

    public static bool IsTutorialDungeon() => false;
    public static void Enable(bool ignoreDungeon = false) { }
    public static void Disable() { }
}
