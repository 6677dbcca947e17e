#if DEBUG
namespace Teka.TestDebug;

/// <summary>What development builds do beside the game. F1 opens the console in a battle.</summary>
static class GameDebug
{
    static DebugCommandConsole? commandConsole;

    public static DebugCommandConsole? CommandConsole => commandConsole.Exists() ? commandConsole : commandConsole = GameView.Fetch<DebugCommandConsole>();

    public static bool CanTryConsole() => !GameView.IsNull && GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.Tutorial);

    public static void Tick(float deltaTime)
    {
        if (Keyboard.HasGoneDown(Key.F1) && CanTryConsole() && CommandConsole is { IsReading: false } console)
            console.Enable();
    }
}
#endif
