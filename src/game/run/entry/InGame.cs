namespace Teka;

/// <summary>The way into a run and out of it; what it counts has a file of its own.</summary>
static partial class InGame
{
    static InGame() => RunScope.OnReset(() =>
    {
        DropMap = [];
        SeenItems.Clear();
    });

    public static InGameModel? GameModel { get; private set; }
    /// <summary>Of the last run that has ended.</summary>
    public static GameResult? Result => null;
    public static bool isContinueReady => false;
    public static bool isContinueCancel => false;
    /// <summary>The materials that the cells of the floor drop, by column and row.</summary>
    public static Dictionary<int, Dictionary<int, List<string>>> DropMap { get; private set; } = [];

    public static void Start(InGameModel model) { }

    public static IEnumerator<Wait> Continue(InGameModel model, string cryptoKey, float waitTime, bool continueCancel) { yield break; }

    public static bool CanContinue(string key) => false;

    public static void StartAutoSave(string cryptoKey) { }

    /// <summary>Loads the saved run without entering it.</summary>
    public static void OnConinueCancel() { }

    public static IEnumerator<Wait> SetupInventory() { yield break; }

    public static void UpdateAssetReferences() { }

    public static void InitializeGameSettings() { }

    public static IEnumerator<Wait> EndGame(EGameResult gameResult) { yield break; }

    public static IEnumerator<Wait> ReturnTitle() { yield break; }

    public static void ClearResult() { }

    /// <summary>Whether the result of the run is to be sent.</summary>
    public static bool NeedResult() => false;

    public static void SetDropMap(Dictionary<int, Dictionary<int, List<string>>>? dropMap) => DropMap = dropMap ?? [];

    public static bool IsLegalCard(CardModel? card) => card != null;

    public static List<string> GetBaseCards(EHero hero, string dungeonID) => [];

    public static void DebugSetGameModel(InGameModel model) => GameModel = model;
}
