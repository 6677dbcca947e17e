using Teka.Theatre;

namespace Teka;

/// <summary>What the program does first.</summary>
public static class Opening
{
    const string FirstScene = "rehearsal";

    static Rehearsal? rehearsal;

    /// <summary>Whether the first screen is fully visible.</summary>
    public static bool Stands => rehearsal is { IsDestroyed: false, Stands: true };

    static Template? Stage => Assets.Load<Template>("battle", "rehearsal");

    /// <summary>Reads what the first screen needs. Runs beside the opening of the window, so it touches no scene.</summary>
    public static void Prepare()
    {
        Stage?.Prepare();
        foreach (string sound in (string[])["curtain", "card-draw"])
            Assets.Load<Sound>("sounds", sound);
    }

    public static void Begin()
    {
        Scenes.Define(FirstScene, static () => rehearsal = Stage?.Make<Rehearsal>());
        Scenes.Load(FirstScene);
    }
}
