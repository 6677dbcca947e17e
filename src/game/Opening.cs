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
        Assets.Load<Sound>("sounds", "curtain");
    }

    /// <param name="battle">A group of enemies to fight at once, for whoever wants to see one.</param>
    public static void Begin(string? battle = null, string? hero = null)
    {
        SortingLayerManager.DefineLayers();
        if (battle != null)
        {
            BattleTrial.Begin(battle, UtilEnum.TryParse(hero, out EHero chosen) ? chosen : EHero.Avrel);
            return;
        }
        Scenes.Define(FirstScene, static () => rehearsal = Stage?.Make<Rehearsal>());
        Scenes.Load(FirstScene);
    }
}
