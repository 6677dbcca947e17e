namespace Teka;

/// <summary>Writes the state of the run into the current player's HUD.</summary>
static class PlayerHUD
{
    public static void Refresh() { }

    public static void RefreshPlayer() { }

    public static void RefreshAvatar(PlayerView? playerView) { }

    public static bool IsCriticalHealth() => false;

    public static void RefreshDungeon() { }

    public static void ToggleDungeonHUD() { }

    public static void RefreshPreviewButton() { }
}
