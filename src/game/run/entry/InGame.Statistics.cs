/*
 * Answers what has been counted and collected in a run. SeenItems is the only list kept here, and
 * the reset in InGame's static constructor clears it; the mission goals come from GameModel, and
 * the other figures are constants.
 */
namespace Teka;

static partial class InGame
{
    /// <summary>Cards and potions that the player knows already.</summary>
    public static List<string> SeenItems { get; } = [];
    public static int FinishedCells => 0;
    /// <summary>
    /// This and the lists below are new and empty at each read, so additions by a caller are not
    /// kept.
    /// </summary>
    public static List<string> PickedMaterials => [];
    public static List<string> PickedCards => [];
    public static List<string> PickedPotions => [];
    public static List<string> PickedTalismans => [];
    public static int KilledBossEnemies => 0;
    public static int KilledEliteEnemies => 0;
    public static int KilledNormalEnemies => 0;
    public static int MaximumNumberOfPlayedCardsPerTurn => 0;
    public static int AssistsPlayed => 0;
    public static int TechicalPlayed => 0;

    /// <summary>
    /// Without a model, or with a model that has no goals, the answer is an empty list, so callers
    /// can loop without a check.
    /// </summary>
    public static List<MissionData> GetMissionGoals() => GameModel?.MissionGoals ?? [];

    public static void SetSeenItems(List<string>? items) { }

    public static void ClearSeenItems() => SeenItems.Clear();

    public static void AddSeenItems(List<string>? items) { }

    public static void AddSeenItem(string? id) { }

    public static bool IsNewItem(IPickable? item) => false;

    public static bool ContainsNew(IEnumerable<IPickable>? items) => false;
}
