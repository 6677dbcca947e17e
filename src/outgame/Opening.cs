using Teka;
using Teka.DatabaseSystem;
using Teka.Theatre;

namespace Outgame;

/// <summary>What the program does first, and the scenes that there are.</summary>
public static class Opening
{
    static StageDoor? door;

    /// <summary>Whether the first screen is fully visible.</summary>
    public static bool Stands => door.Exists() && door.Stands;

    static Template? Door => Assets.Load<Template>("stage", "startgame");

    /// <summary>Reads what the first screen needs. Runs beside the opening of the window, so it touches no scene.</summary>
    public static void Prepare()
    {
        Door?.Prepare();
        Assets.Load<Template>("stage", "intermission")?.Prepare();
        Assets.Load<Sound>("sfx", "curtain");
        DatabaseManager.LoadAll();
    }

    /// <param name="arguments">What stood behind the program's name. Players need none.</param>
    public static void Begin(params string[] arguments)
    {
        DefineScenes();
#if DEBUG
        if (Teka.TestDebug.Shortcut.TryTake(arguments))
            return;
#endif
        Scenes.Load(Home.Scene);
    }

    internal static void DefineScenes()
    {
        Home.Current = new DoorKeeper();
        InGame.DefineScene();
        Scenes.Define(Home.Scene, static () => door = Door?.Make<StageDoor>());
    }
}
