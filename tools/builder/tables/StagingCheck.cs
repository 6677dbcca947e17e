/*
 * Turns each cell that names an effect, a sound or a cut-in into a path below the content folder,
 * and reports the paths at which no file lies.
 */
using System.Text.RegularExpressions;

namespace Builder.Tables;

/// <summary>What an ability looks and sounds like; the game passes over effects, sounds and cut-ins that are missing.</summary>
sealed partial class StagingCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from cell in tables.Cells(Abilities().IsMatch)
        let file = FileNamedBy(cell)
        where file != null && !tables.Has(file)
        select cell.Fault($"there is no {file}");

    /// <summary>
    /// Null for an action without a cut-in, which is then not looked for.
    /// </summary>
    static string? FileNamedBy(SourceCell cell) => cell.Family switch
    {
        "actionvfx" => $"templates/VFX/{cell.Text}.xml",
        "actionsfx" => $"audio/sfx/{cell.Text}.sound",
        _ => CutIn().Match(cell.Text) is { Success: true } cutIn ? $"templates/Prefabs/BattleCutIn/{cutIn.Groups[1].Value}.xml" : null,
    };

    /// <summary>
    /// Anchored at both ends, so actionvfx1 fits but actionlevel1 does not.
    /// </summary>
    [GeneratedRegex("^action(vfx|sfx)?[0-9]$")]
    private static partial Regex Abilities();

    [GeneratedRegex("^Cut-In【(.*)】")]
    private static partial Regex CutIn();
}
