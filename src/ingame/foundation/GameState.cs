namespace Teka;

/// <summary>The stack of game states that gates input and actions. A state may lie in it several times.</summary>
static class GameState
{
    static readonly List<EGameState> stack = [EGameState.Idle];

    static GameState() => RunScope.OnReset(Clear);

    public static void Start(EGameState state) => stack.Add(state);

    public static bool IsOngoing(EGameState state) => stack.Contains(state);

    /// <summary>The top of the stack.</summary>
    public static EGameState GetFirst() => stack[^1];

    public static EGameState Pop()
    {
        var top = stack[^1];
        stack.RemoveAt(stack.Count - 1);
        KeepBottom();
        return top;
    }

    /// <summary>Ends the topmost entry of the state and everything above it.</summary>
    public static void End(EGameState state)
    {
        var index = stack.LastIndexOf(state);
        if (index < 0) return;
        stack.RemoveRange(index, stack.Count - index);
        KeepBottom();
    }

    /// <summary>Ends exactly one entry of the state, the one begun first, and leaves all others.</summary>
    public static void EndOnlyTop(EGameState state)
    {
        stack.Remove(state);
        KeepBottom();
    }

    public static void EndAllOf(EGameState state)
    {
        stack.RemoveAll(entry => entry == state);
        KeepBottom();
    }

    public static void Clear()
    {
        stack.Clear();
        KeepBottom();
    }

    /// <summary>A battle runs and nothing that holds it lies above it.</summary>
    public static bool IsBattleReady()
        => IsOngoing(EGameState.Battling) && GetFirst() is EGameState.Battling or EGameState.SelectTargetPickup or EGameState.Target or EGameState.CutIn;

    static void KeepBottom()
    {
        if (stack.Count == 0) stack.Add(EGameState.Idle);
    }
}
