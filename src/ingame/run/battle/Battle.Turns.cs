/*
 * Ends the heroine's turn and tells when it may be ended. EndTurn closes the combo and runs
 * RessolveTurnEnd as a coroutine, which lets everything in progress settle before the next turn
 * starts. Meanwhile a static flag makes CanEndTurn false, and with it the two checks built on it.
 */
namespace Teka.Encounters;

partial class Battle
{
    /// <summary>
    /// True from the first to the last step of RessolveTurnEnd, even if it finds no heroine's turn
    /// to end.
    /// </summary>
    static bool isEndingPlayerRound;

    /// <summary>The player has had enough of the turn.</summary>
    public static void EndTurn()
    {
        Combo.EndCombo();
        GameTick.RunCoroutine(RessolveTurnEnd());
    }

    public static IEnumerator<Wait> RessolveTurnEnd()
    {
        isEndingPlayerRound = true;
        EnemyGroup? enemies = GetCurrent()?.EnemyGroup;
        if (GameState.IsOngoing(EGameState.Battling) && Turn.GetCurrent() is HeroTurn turn)
        {
            PlayerInventory.ClosePotions();
            // Set before the waits, so that TryResumeTurn does not switch the button on again when
            // an enemy dies meanwhile.
            turn.IsFulfilled = true;
            DisableEndTurn();
            Hand.RefreshPlayability();
            yield return GameTick.wait300ms;
            // Holds the next turn until effects have resolved, played cards have reached their
            // piles and no enemy is still losing HP.
            while (IsBusyStack() || CardCleanup.Count > 0 || enemies?.IsAnyLosingHp() == true)
                yield return default;
            Turn.StartNext();
        }
        DisableEndTurn();
        isEndingPlayerRound = false;
    }

    /// <summary>Shows whether the turn can be ended, and that it should be when nothing is left to play.</summary>
    public static void TrySuggestEndTurn()
    {
        if (GetCurrent() == null)
            return;
        if (Player.Hero is not { } hero || hero.IsDead())
        {
            DisableEndTurn();
            return;
        }
        if (!CanSuggestEndTurn())
        {
            Instance.Animate("Idle");
            return;
        }
        EnableEndTurn();
        bool isAnyPlayable = Hand.Instance?.GetEntities().Exists(static card => card.IsPlayable()) == true;
        Instance.Animate(isAnyPlayable ? "Idle" : "SuggestTurnEnd");
    }

    public static bool CanEndTurn()
        => !IsAllowLeave && !GameState.IsOngoing(EGameState.BattleResults) && Shared != null && Round.GetCurrent() is PlayerRound && !isEndingPlayerRound && !Turn.IsSwitching;

    public static bool IsEndTurnEnabled() => Shared?.IsEndTurnEnabled() ?? false;

    /// <summary>
    /// Stricter than CanSkipPlayerTurn: effects that are still resolving rule out the suggestion,
    /// though not the skip.
    /// </summary>
    public static bool CanSuggestEndTurn() => CanEndTurn() && IsEndTurnEnabled() && !ActionChain.IsBusy();

    public static bool CanSkipPlayerTurn() => CanEndTurn() && IsEndTurnEnabled();

    public static void EnableEndTurn() => GetCurrent()?.Screen?.EnableEndTurn();

    public static void DisableEndTurn()
    {
        if (GetCurrent() is not { } battle)
            return;
        battle.Screen?.DisableEndTurn();
        Instance.Animate("Idle");
    }

    /// <summary>Effects resolve or cards are being played.</summary>
    public static bool IsBusyStack() => ActionChain.IsBusy() || GetCurrent()?.playStack?.IsEmpty() == false;
}
