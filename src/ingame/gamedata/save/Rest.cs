namespace Teka.SaveSystem;

/// <summary>
/// A choice is saved whole or not at all. So the run is only ever written at rest: when all that the player has chosen has had its effect, and the game waits
/// for the next choice. Whoever leaves in between, however she does it, comes back to the last rest, and to the dice as they lay then.
/// </summary>
/// <remarks>In a fight the choice is a whole turn, and the loot is one more. The fight says itself when it rests: <see cref="GameSave.Checkpoint"/>.</remarks>
static class Rest
{
    public static bool IsReached => !ActionChain.IsBusy() && !ActionChain.Instance.IsLock && IsPlayersMove && !IsAnythingBesideTheChain;

    /// <summary>What takes its time outside the chain: a thing on its way to her, a change of the deck until it is paid for, a payment in stones, a death.</summary>
    public static bool IsAnythingBesideTheChain => Pickup.IsAnyArriving || Deck.IsEditing || GameState.IsOngoing(EGameState.IAP) || IsAnybodyFalling;

    static bool IsAnybodyFalling => GameState.IsOngoing(EGameState.Battling)
        && (Player.Hero?.GetHpLossTarget() < 1 || Battle.GetCurrent()?.EnemyGroup.GetEntities().Exists(static enemy => enemy.GetHpLossTarget() < 1) == true);

    static bool IsPlayersMove => GameSection.CurrentSection is IEncounter { IsResolvingEnd: false } encounter
        ? encounter.IsAtRest
        : CellNavigator.Entering == null && Floor.GetCurrent() is { HasOpened: true };
}
