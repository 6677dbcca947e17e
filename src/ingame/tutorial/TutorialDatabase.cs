namespace Teka.TutorialSystem;

/// <summary>The tutorial dungeons and how far their scripts have come.</summary>
static class TutorialDatabase
{
    static TutorialDatabase() => RunScope.OnReset(() =>
    {
        Index = 0;
        CurrentStepID = null;
        IsPauseInGame = IsDisableKeyword = false;
    });

    public static IReadOnlyList<string> DungeonID { get; } = ["c0-e0-0", "c1-e1-1", "c1-e1-2", "c1-e1-3", "c1-e1-4", "c1-e2-1"];
    /// <summary>Which script runs.</summary>
    public static int Index { get; set; }
    public static string? CurrentStepID { get; set; }
    /// <summary>A battle's start waits while this is set.</summary>
    public static bool IsPauseInGame { get; set; }
    public static bool IsDisableKeyword { get; set; }

    public static void SetData() { }
    public static void EndTutorial() { }
    public static bool CanShowKeywords() => true;
}
