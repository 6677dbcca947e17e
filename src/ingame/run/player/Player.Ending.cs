/*
 * Ends a run by victory, defeat or escape, each through InGame.EndGame with its own result. A
 * defeat first stops the round and turn cycles, dissolves the cards in play and waits for the
 * curtain. An escape first reports which kind of dungeon was left.
 */
namespace Teka;

partial class Player
{
    /// <summary>What an escape is counted as, by how the dungeon's id begins.</summary>
    static readonly (string Start, string Category)[] escapes =
    [
        ("Ore", "ore_dungeon"), ("Ink", "ink_dungeon"), ("Giff", "giff_dungeon"), ("Herb", "herb_dungeon"), ("Rp", "rp3_dungeon"), ("Exp", "exp3_dungeon"),
    ];

    public static IEnumerator<Wait> WinGame()
    {
        // An ending already under way must not be followed by a second one with another result.
        if (GameState.IsOngoing(EGameState.EndingGame))
            yield break;
        GameEvents.RaiseEvent(new DungeonClearEvent(Dungeon.Instance));
        if (Dungeon.Instance is { } dungeon)
            yield return Wait.For(dungeon.ResolveEnd());
        yield return Wait.For(InGame.EndGame(EGameResult.PlayerWin));
    }

    /// <summary>The heroine has fallen: the curtain comes down.</summary>
    public static IEnumerator<Wait> LoseGame()
    {
        if (GameState.IsOngoing(EGameState.EndingGame))
            yield break;
        BGM.Play(EBGM.Battle_Lose);
        Round.EndCycle();
        Turn.EndCycle();
        if (GameState.IsOngoing(EGameState.Battling))
        {
            GameEvents.RaiseEvent(new LoseCombatEvent(Hero));
            // The list is copied, so the loop does not depend on the play stack staying unchanged
            // while its cards dissolve.
            foreach (Card card in Battle.GetCurrent()?.PlayStack.GetEntities().ToList() ?? [])
                GameTick.RunCoroutine(CardVFX.Dematerialize(card));
        }
        // Comes after the block above, which asks whether the battle is still ongoing.
        GameState.End(EGameState.Battling);
        if (GameView.Fetch<GameOverView>() is { } view)
        {
            view.Show(GameView.CanvasTransform, default);
            // In the same layer the curtain gets -1 and the heroine 1000, which keeps her in front
            // of it.
            view.EnableSorting(ESortingLayer.GameOver, -1);
            Hero?.EnableSorting(ESortingLayer.GameOver, 1000);
            yield return Wait.For(GameAnimation.WaitFor(view, ETweenTrigger.OnGameOver));
        }
        yield return Wait.For(InGame.EndGame(EGameResult.PlayerLose));
    }

    public static IEnumerator<Wait> EscapeDungeon()
    {
        string id = Dungeon.Instance?.GetID() ?? "";
        if (id == "freeflagment_A")
        {
            Home.Current.TrackEvent("free_dungeon", $"free_dungeon_{Dungeon.Instance?.CurrentFloorNumber}fkikan");
        }
        else
        {
            // The match minds upper and lower case: an id starting with "Ore" counts as
            // ore_dungeon, one starting with "ore" matches nothing. No match gives a default pair
            // whose Category is null, hence "dungeon".
            string category = escapes.FirstOrDefault(escape => id.StartsWith(escape.Start, StringComparison.Ordinal)).Category ?? "dungeon";
            Home.Current.TrackEvent(category, $"{id}_kikan");
        }
        yield return Wait.For(InGame.EndGame(EGameResult.PlayerEscape));
    }
}
