namespace Teka.TalkPart;

/// <summary>Knows at which moments of a dungeon the story goes on.</summary>
class TalkPartEvent
{
    static TalkPartEvent? instance;

    public static TalkPartEvent Instance => instance ??= new TalkPartEvent();

    public string EndScenarioLabel { get; private set; } = "";
    public string ExistAfterLastBattleScenario { get; private set; } = "";
    public string ExistBeforeLastBattleScenario { get; private set; } = "";
    /// <summary>The dungeon has been cleared before.</summary>
    public bool ClearDungeon { get; set; }

    public void Init(List<string>? labels) { }
    public void Reset() { }
    public void TalkPartStateBegin(string? label, Action? callback) { }
    public void TalkPartStateEnd() { }
}
