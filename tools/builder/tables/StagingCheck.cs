using System.Text.RegularExpressions;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>What an ability looks and sounds like; the game passes over effects, sounds and cut-ins that are missing.</summary>
sealed partial class StagingCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from sheet in tables.Sheets
        from column in KeyedProperty.Of(sheet).Select(stored => stored.Property)
        let header = SheetReader.HeaderOf(column)
        where Abilities().IsMatch(header)
        from row in tables.Rows(sheet)
        let file = FileNamedBy(header, (string?)column.GetValue(row.Record) ?? "")
        where file != null && !tables.Has(file)
        select row.Fault($"there is no {file}", header);

    static string? FileNamedBy(string header, string text) => header.TrimEnd("0123456789".ToCharArray()) switch
    {
        _ when text == "" => null,
        "actionvfx" => $"templates/VFX/{text}.xml",
        "actionsfx" => $"audio/sfx/{text}.sound",
        _ => CutIn().Match(text) is { Success: true } cutIn ? $"templates/Prefabs/BattleCutIn/{cutIn.Groups[1].Value}.xml" : null,
    };

    [GeneratedRegex("^action(vfx|sfx)?[0-9]$")]
    private static partial Regex Abilities();

    [GeneratedRegex("^Cut-In【(.*)】")]
    private static partial Regex CutIn();
}
