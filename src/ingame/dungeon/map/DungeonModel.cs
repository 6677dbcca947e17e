/*
 * Holds a dungeon's settings so that readers need no null checks on its texts and lists. The main
 * constructor fills in whatever is missing, and the one taking a save passes its values through
 * it, so both follow the same rules. Lists are kept as passed, not copied.
 */
namespace Teka.DungeonMap;

class DungeonModel : GameSectionModel
{
    /// <summary>Starter decks are chosen by the dungeon's tag.</summary>
    public DungeonModel(string? id, string? name, int floors, string? backgroundSet, string? bgmSheet, string? tag, List<FloorModel>? floorList, float difficultyModifier,
        List<string>? talkPartLabels, bool isEndless, bool isRandom) : base(id, name)
    {
        FloorList = floorList ?? [];
        // Needs FloorList set first: with floors 0 and three models listed, Floors becomes 3.
        Floors = floors > 0 ? floors : FloorList.Count;
        BackgroundSet = backgroundSet ?? "";
        BgmSheet = bgmSheet ?? "";
        Tag = tag ?? "";
        DifficultyModifier = difficultyModifier;
        TalkPartLabels = talkPartLabels ?? [];
        IsEndless = isEndless;
        IsRandom = isRandom;
    }

    /// <summary>
    /// A null save gives 0 floors and a modifier of 1, which leaves a product unchanged.
    /// </summary>
    public DungeonModel(DungeonSave? save) : this(save?.DungeonID, save?.DungeonName, save?.FloorCount ?? 0, save?.BackgroundSet, save?.BgmSheet, "", save?.FloorList,
        save?.DifficultyModifier ?? 1, save?.TalkPartLabels, save?.IsEndless ?? false, save?.IsRandom ?? false)
    { }

    public string BackgroundSet { get; }
    public string BgmSheet { get; }
    public string Tag { get; }
    public int Floors { get; }
    public List<FloorModel> FloorList { get; }
    public List<string> TalkPartLabels { get; }
    /// <summary>Begins its floors again when all are played.</summary>
    public bool IsEndless { get; }
    public bool IsRandom { get; }
    /// <summary>What the clear bonus is multiplied by.</summary>
    public float DifficultyModifier { get; }
}
