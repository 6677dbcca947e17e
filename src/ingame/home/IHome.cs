namespace Teka;

/// <summary>All that a run asks of the home around it. The game's home answers with its server; a <see cref="Rehearsal"/> answers by itself.</summary>
interface IHome
{
    /// <summary>A floor has been built. Unless it was taken up from a save, it opens when the home raises its session's finish event.</summary>
    /// <param name="enemies">The ids of the floor's enemy groups by column and row.</param>
    void FloorIsSetUp(IReadOnlyDictionary<int, Dictionary<int, string>> enemies);

    /// <summary>What the run has brought; told before it is torn down, and only of a run that has a result.</summary>
    void CreateResults(RunHarvest harvest);

    /// <summary>The run is torn down: the home takes over.</summary>
    void LeaveGame(EGameResult gameResult);

    /// <summary>The drop stones that the player has.</summary>
    int Stones { get; }

    /// <summary>The stones that the home takes for a revival.</summary>
    int RevivalPrice { get; }

    /// <summary>Shows the stone shop over the run, and ends when that has closed.</summary>
    IEnumerator<Wait> VisitStoneShop();

    /// <summary>How many payments the home has booked for the open run.</summary>
    int PaidInRun { get; }

    /// <summary>Answers on a later frame whether the stones were taken.</summary>
    IEnumerator<Wait> PayStones(int price, Action<bool> onAnswer);

    Volumes Volumes { get; }

    void OpenSettings();

    void TrackEvent(string category, string name);

    /// <summary>She has never cleared this dungeon: where it has a lesson, she is led through it.</summary>
    bool IsFirstVisit(string dungeonID);

    /// <summary>Keeps the pointer off the home's own screens while any key is set, at most until the run ends.</summary>
    void BlockInput(string key, bool isBlocked);

    /// <summary>Tells the story into which the opening battle leads, and then ends the run.</summary>
    /// <param name="onComplete">Told in between.</param>
    IEnumerator<Wait> TellOpeningStory(string chapter, Action onComplete);
}

static class Home
{
    /// <summary>Where a run ends, whatever stands there.</summary>
    public const string Scene = "StartGame";

    public static IHome Current { get; set; } = new Rehearsal();
}

/// <summary>How loud the player wants it, each from 0 to 1.</summary>
readonly record struct Volumes(float Music, float Sounds, float Voices);

/// <summary>What a run takes home. Things are named by their ids in the run's tables.</summary>
/// <param name="ClearTime">In seconds.</param>
record RunHarvest(int ClearedCells, List<string> Materials, List<string> Cards, List<string> Potions, List<string> Talismans, DungeonLog Log, int ClearTime);
