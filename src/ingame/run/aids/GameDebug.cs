#if DEBUG
namespace Teka.TestDebug;

/// <summary>What development builds do beside the game. F1 opens the console in a battle, F5 reads the tables again.</summary>
static class GameDebug
{
    static DebugCommandConsole? commandConsole;

    public static DebugCommandConsole? CommandConsole => commandConsole.Exists() ? commandConsole : commandConsole = GameView.Fetch<DebugCommandConsole>();

    /// <summary>Holds tables to try in place of the game's own.</summary>
    public static string? TableFolder { get; set; }

    public static void ReloadTables()
    {
        string folder = TableFolder ?? Assets.Folder;
        XlsxData.Refresh(folder);
        Log.Info($"the tables were read from {folder}");
    }

    public static bool CanTryConsole() => !GameView.IsNull && GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.Tutorial);

    public static void Tick(float deltaTime)
    {
        if (Keyboard.HasGoneDown(Key.F1) && CanTryConsole() && CommandConsole is { IsReading: false } console)
            console.Enable();
        if (Keyboard.HasGoneDown(Key.F5))
            Log.Attempt(ReloadTables, "reading the tables again");
    }
}
#endif
