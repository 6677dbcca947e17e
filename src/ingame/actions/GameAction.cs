namespace Teka.ActionSystem;

/// <summary>The base of all actions that resolve: the state of the game decides when. One that it does not allow is dropped.</summary>
abstract class GameAction(IActionUser? actionUser, int intensity, int repeats) : BaseAction(actionUser, intensity, repeats)
{
    protected override IEnumerator<Wait> TryResolve()
    {
        while (!Dungeon.IsReady)
            yield return default;
        while (!IsImmediate && ActionChain.IsLock)
            yield return default;
        while (GameState.IsOngoing(EGameState.TalkPart))
            yield return default;

        bool isAllowed = GameState.IsBattleReady() ? this is ICombatAction : this is INonCombatAction;
        if (!isAllowed && !GameState.IsBattleReady() && IsGameHeld())
        {
            do
                yield return default;
            while (IsGameHeld());
            isAllowed = this is ICombatAction && GameState.IsBattleReady();
        }
        if (isAllowed)
            yield return Wait.For(EndResolve());
    }

    /// <summary>The player looks at something else and will come back.</summary>
    static bool IsGameHeld() => GameState.GetFirst() == EGameState.Inspector
        || GameState.IsOngoing(EGameState.MapPreview) || GameState.IsOngoing(EGameState.BattlePause) || GameState.IsOngoing(EGameState.TalkPart)
        || GameState.IsOngoing(EGameState.IAP);
}
