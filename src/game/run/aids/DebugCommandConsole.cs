/*
 * Gives access to a debug console; CommandConsole is null and CanTryConsole is false, so callers
 * need a null check.
 */
namespace Teka.TestDebug;

class DebugCommandConsole : EntityView
{
    public bool IsReading => false;

    public void Enable() { }

    public void Disable() { }
}

static class GameDebug
{
    public static DebugCommandConsole? CommandConsole => null;

    public static bool CanTryConsole() => false;

    public static void Tick(float deltaTime) { }
}
