using Teka.Theatre;

namespace Teka;

/// <summary>What the program does first.</summary>
public static class Opening
{
    const string FirstScene = "rehearsal";

    static Rehearsal? rehearsal;

    /// <summary>Whether the first screen is fully visible.</summary>
    public static bool Stands => rehearsal is { IsDestroyed: false, Stands: true };

    public static void Begin()
    {
        Scenes.Define(FirstScene, static () => rehearsal = Assets.Load<Template>("battle", "rehearsal")?.Make<Rehearsal>());
        Scenes.Load(FirstScene);
    }
}
