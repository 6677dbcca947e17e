/*
 * Reads the player, heroine, gold, dungeon and floor from the state of the run and writes them
 * into the HUD. The view is looked up anew on each use, so it follows a change of player, and
 * nothing is written while there is no view. Code that changes such state has to call the matching
 * refresh.
 */
namespace Teka;

/// <summary>Writes the state of the run into the current player's HUD.</summary>
static class PlayerHUD
{
    static PlayerView? View => Player.Instance?.GetRawView() as PlayerView;

    public static void Refresh()
    {
        RefreshPlayer();
        RefreshDungeon();
    }

    public static void RefreshPlayer()
    {
        if (View is not { } view || Player.Instance is not { } player)
            return;
        view.SetPlayerName(player.PlayerName);
        view.SetHeroName(Player.Hero?.GetName() ?? "");
        Player.Deck?.ShowView();
        if (view.DrawPileView is { } drawPile)
            drawPile.Hide();
        // Outside a battle the portrait stays as it was last set.
        if (GameState.IsOngoing(EGameState.Battling))
            RefreshAvatar(view);
        view.SetGold(PlayerInventory.Gold);
    }

    public static void RefreshAvatar() => RefreshAvatar(View);

    /// <summary>
    /// A heroine without a critical portrait keeps her usual one at critical health.
    /// </summary>
    public static void RefreshAvatar(PlayerView? playerView)
        => playerView?.SetHeroAvatar(IsCriticalHealth() ? Player.Hero?.CriticalAvatar ?? Player.Hero?.Avatar : Player.Hero?.Avatar);

    /// <summary>
    /// Without a heroine or HP the comparison is with null, which gives false.
    /// </summary>
    public static bool IsCriticalHealth() => Player.Hero?.GetHP()?.VitalState == EVitalState.Critical;

    public static void RefreshDungeon()
    {
        if (View is not { } view)
            return;
        view.RefreshPreviewButton();
        view.SetDungeonName(Dungeon.Instance?.GetName() ?? "");
        view.SetRules(DungeonRules.Describe(Dungeon.Instance));
        view.SetFloor(Floor.GetCurrent()?.GetName() ?? "");
        // Between cells the last row stays on show, while a missing dungeon or floor blanks its
        // name.
        if (Floor.CurrentCell is { } cell)
            view.SetRow(cell.GetRow());
    }

    public static void ToggleDungeonHUD() => Player.Instance?.ToggleDungeonHUD();

    public static void RefreshPreviewButton() => View?.RefreshPreviewButton();

    public static void ShowHp(bool show) => View?.ShowHp(show);

    /// <summary>Puts the HUD over the windows, or back below them.</summary>
    public static void OverlayWindow(bool overlay) => View?.OverlayWindow(overlay);
}
