using Builder.HomeTables;
using Builder.Tables;
using TekaTalkPart;

namespace Builder.Stories;

/// <summary>Every scene that a dungeon names is written: the game would pass over it without a word.</summary>
sealed class TalkPartCheck : TableCheck
{
    public static string FileOf(string scene) => $"{Story.Bundle}/{scene}{Story.Extension}";

    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from cell in tables.Cells(header => SourceCell.FamilyOf(header) == "talkpart")
        where !tables.Has(FileOf(cell.Text))
        select cell.Fault($"there is no {FileOf(cell.Text)}");
}

/// <summary>The same for the scenes that the home's rows name.</summary>
sealed class StoryListCheck : HomeCheck
{
    static readonly string[] columns = ["StoryList", "ScenarioID"];

    public override IEnumerable<ContentException> FindFaults(HomeBook book) =>
        from row in book.All
        from column in columns
        from scene in (row.Text(column) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        where !book.Run.Has(TalkPartCheck.FileOf(scene))
        select row.Fault($"there is no {TalkPartCheck.FileOf(scene)}", column);
}
