using System.Text.RegularExpressions;
using TekaTalkPart;

namespace Teka.TalkPart;

/// <summary>
/// Knows at which moments of a dungeon the story goes on. The last piece of a scenario's name says it: start1, end1 after the last fight,
/// end2 after the results, bboss before the boss, dun3 on entering the third row, mar2 in the second shop.
/// </summary>
partial class TalkPartEvent
{
    static TalkPartEvent? instance;

    readonly List<(string Label, string Moment, int Number)> parts = [];

    public static TalkPartEvent Instance => instance ??= new TalkPartEvent();

    public string EndScenarioLabel => Find("end", 2);
    public string ExistAfterLastBattleScenario => Find("end", 1);
    public string ExistBeforeLastBattleScenario => Find("bboss");
    /// <summary>The dungeon has been cleared before: its story is known.</summary>
    public bool ClearDungeon { get; set; }

    public void Init(List<string>? labels)
    {
        Reset();
        if (ClearDungeon)
            return;
        foreach (string label in labels ?? [])
        {
            Match moment = Moment().Match(label ?? "");
            if (moment.Success)
                parts.Add((label!, moment.Groups[1].Value, int.TryParse(moment.Groups[2].Value, out int number) ? number : 0));
        }
        if (parts.Count == 0)
            return;
        GameEvents.AddEventListener<DungeonStartEvent>(OnDungeonStart);
        GameEvents.AddEventListener<EnterCellEvent>(OnEnterCell);
    }

    public void Reset()
    {
        parts.Clear();
        GameEvents.RemoveEventListener<DungeonStartEvent>(OnDungeonStart);
        GameEvents.RemoveEventListener<EnterCellEvent>(OnEnterCell);
    }

    /// <summary>Holds the run until the scene is over.</summary>
    public void TalkPartStateBegin(string? label, Action? callback)
    {
        if (string.IsNullOrEmpty(label) || TalkPartBoot.Instance.Talking)
            return;
        Player.PauseTimer();
        GameState.Start(EGameState.TalkPart);
        TalkPartBoot.Instance.BeginTalkPart(label, () =>
        {
            callback?.Invoke();
            TalkPartStateEnd();
        }, null);
    }

    public void TalkPartStateEnd()
    {
        Player.ResumeTimer();
        GameState.EndAllOf(EGameState.TalkPart);
    }

    void OnDungeonStart(DungeonStartEvent start) => TalkPartStateBegin(Find("start", 1), null);

    void OnEnterCell(EnterCellEvent enter)
    {
        if (enter.Cell is not { } cell)
            return;
        string label = Find("dun", cell.GetRow() + 1);
        if (label == "" && cell is ShopCell)
            label = Find("mar", Dungeon.CountAllCells<ShopCell>(clearedOnly: true) + 1);
        if (label == "" && cell is not BattleCell && Dungeon.CurrentFloor is { } floor && cell.GetRow() >= floor.Rows - 1)
            label = ExistBeforeLastBattleScenario;
        TalkPartStateBegin(label, null);
    }

    /// <param name="number">Any where none is given.</param>
    string Find(string moment, int? number = null) => parts.Find(part => part.Moment == moment && (number == null || part.Number == number)).Label ?? "";

    [GeneratedRegex("(?:^|_)([a-z]+)[^_]*?([0-9]*)$")]
    private static partial Regex Moment();
}
