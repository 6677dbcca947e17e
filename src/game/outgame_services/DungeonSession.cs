namespace Outgame.UI.Teka;

/// <summary>The bridge between the house and a run: starts it, speaks with the server for it and takes its results home.</summary>
class DungeonSession
{
    public enum DungeonStatus
    {
        NotPlaying = 0,
        StartingDungeon = 1,
        ContinuingDungeon = 2,
        Started = 3,
        Continued = 4,
        Epilogue = 5,
    }

    public static DungeonSession Instance { get; } = new();

    public DungeonStatus Status { get; set; }

    /// <param name="enemies">The ids of the floor's enemy groups by column and row.</param>
    public void DungeonStarted(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) { }
    public void DungeonContinued() { }
    /// <inheritdoc cref="DungeonStarted"/>
    public void NextFloor(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) { }
    public void CreateResults(int clearedCells, List<string> materials, List<string> cards, List<string> potions, List<string> talismans, DungeonLog dungeonLog, int clearTime) { }
    public void LeaveGame(EGameResult gameResult) { }
}
