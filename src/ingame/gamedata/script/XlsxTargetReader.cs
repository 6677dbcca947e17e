/*
 * Turns a target text into a model by searching for its parts. ReadTargetData takes off the
 * lock-on mark, tries the archive form, and otherwise expands the shortcuts and reads zone,
 * selection, offset, amount and must from the same text. The archive path returns early and so
 * expands the shortcuts itself. ReadNumber also gives the duration and trigger readers their
 * counts.
 */
using System.Globalization;

namespace Teka.XlsxDataSystem;

/// <summary>Reads whom or what an ability hits: <c>Enemies.Target</c>, <c>Hand.Random(2)</c>, <c>Turn.Played.All</c>.</summary>
static class XlsxTargetReader
{
    const string DestinationSymbol = "→", TargetDelimiter = ".", SelectionTrash = "Many", LockOn = ".lockon";

    static readonly DataBrackets targetOffsetBrackets = new('『', '』'), targetAmountBrackets = new('(', ')'), targetDataBrackets = new('【', '】');

    /// <summary>Shorter ways to say something, in the order in which they are replaced.</summary>
    static readonly (string Written, string Meant)[] shortcuts =
    [
        ("First", "Top"),
        ("Last", "Bottom"),
        ("None", ""),
        ("none", ""),
        ("Owner", "UserZone.User"),
        ("This", "MyZone.This"),
        ("Trigger.Subject", "Trigger.TriggerSubject"),
        ("Trigger.Cause", "Trigger.TriggerCause"),
        ("Revive.Source", "Trigger.ReviveSource"),
        ("SameTarget", "None.SameTarget"),
    ];

    public static BaseTargetModel ReadTargetData(string? targetData)
    {
        string text = targetData ?? "";
        bool isLockOn = text.Contains(LockOn, StringComparison.OrdinalIgnoreCase);
        // The mark has to go before the selection is read. ReadTargetSelection joins all that
        // follows the first dot, so Enemies.Target.LockOn would otherwise ask for a selection
        // called TargetLockOn.
        if (isLockOn)
            text = text.Replace(".LockOn", "").Replace(LockOn, "").Trim();
        if (ReadArchiveTarget(ref text) is { } archive)
            return archive;
        text = Curate(text);
        // Hand.Random(2) gives the zone Hand, the selection Random and the amount 2. With no 『』
        // group the offset is 0, the first position.
        return new TargetModel(ReadZone(text), ReadTargetSelection(text), null, ReadTargetOffset(text), ReadTargetAmount(text), ReadIsMust(text)) { IsLockOn = isLockOn };
    }

    /// <summary>Says what is wrong with a text that selects nothing.</summary>
    public static string? FindFault(string? targetData, BaseTargetModel read)
    {
        if (read.Selection == ETargetSelection.None)
            return $"'{targetData}' selects nothing: write a zone and a selection, such as Hand.Top";
        // Cards out of an archive have no zone, and the shortcut for SameTarget writes None in
        // front of the dot, so neither is a fault.
        bool needsZone = read.TargetArchive == EArchiveTarget.None && read.Selection != ETargetSelection.SameTarget;
        return needsZone && read.Zone == EZone.None ? $"'{targetData}' names no zone" : null;
    }

    public static EZone ReadZone(string? rawData)
    {
        string text = rawData ?? "";
        int end = text.IndexOf(TargetDelimiter, StringComparison.Ordinal);
        // Cutting at the dot can leave a group open: 【Enemies.Target】 becomes 【Enemies, whose lone
        // bracket has to be taken off before the name is parsed.
        string zone = BracketsGlossary.ExtractName(end < 0 ? text : text[..end]).Replace(DestinationSymbol, "").Replace($"{targetDataBrackets.Opening}", "");
        return UtilEnum.QuickParse<EZone>(zone);
    }

    /// <summary>A selection may stand among other arguments, in a group of its own: 【Enemies.Target】.</summary>
    public static ETargetSelection ReadTargetSelection(string? rawData)
    {
        string text = rawData ?? "";
        // The first group with a dot in it wins, so other arguments may stand before it. If no
        // group has one, the whole text is searched.
        if (targetDataBrackets.IsInString(text)
            && RegexUtils.ExtractAllBetween(text, targetDataBrackets.Opening, targetDataBrackets.Closing).FirstOrDefault(group => group.Contains(TargetDelimiter)) is { } group)
        {
            text = group;
        }
        // The dot is required: Hand alone names a zone but selects nothing.
        int start = text.IndexOf(TargetDelimiter, StringComparison.Ordinal);
        return start < 0 ? ETargetSelection.None : UtilEnum.QuickParse<ETargetSelection>(BracketsGlossary.ExtractName(text[start..].Replace(TargetDelimiter, "")).Replace(SelectionTrash, ""));
    }

    /// <summary>Written counting from 1.</summary>
    public static int ReadTargetOffset(string? rawData) => Math.Max(0, ReadNumber(targetOffsetBrackets, rawData, 1) - 1);

    public static int ReadTargetAmount(string? rawData) => ReadNumber(targetAmountBrackets, rawData, 1);

    public static bool ReadIsMust(string? rawData) => rawData?.Contains("must", StringComparison.OrdinalIgnoreCase) ?? false;

    /// <summary>
    /// Brackets around nothing but spaces count as no data, because the contents are trimmed.
    /// </summary>
    public static bool HasTargetData(string? source) => targetDataBrackets.ExtractContents(source) != "";

    public static string MakeTargetData(string targetData) => targetDataBrackets.Insert(targetData);

    /// <summary>The first number of the first group.</summary>
    internal static int ReadNumber(DataBrackets brackets, string? source, int absent) =>
        int.TryParse(RegexUtils.Numbers(brackets.ExtractContents(source)), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : absent;

    static string Curate(string text)
    {
        // Each replacement works on the result of those before it. None is erased before
        // SameTarget turns into None.SameTarget; the other way round that None would be lost.
        // Matches count inside longer words too, and case matters.
        foreach (var (written, meant) in shortcuts)
            text = text.Replace(written, meant);
        return text;
    }

    /// <summary>Reads cards out of the past, such as <c>Turn-1.Played.All</c>. What it has taken from the text stays away, even if it is no such target.</summary>
    static ArchiveTargetModel? ReadArchiveTarget(ref string text)
    {
        foreach (EArchiveTarget archive in Enum.GetValues<EArchiveTarget>())
        {
            string name = archive.ToString();
            // The word deck anywhere in the text rules out the archive form.
            if (archive == EArchiveTarget.None || !text.Contains(name, StringComparison.OrdinalIgnoreCase) || text.Contains("deck", StringComparison.OrdinalIgnoreCase))
                continue;
            // Taking the name out leaves only the number in front of the first dot:
            // Turn-1.Played.All becomes -1.Played.All.
            text = text.Replace(name, "");
            foreach (ECardHistory history in Enum.GetValues<ECardHistory>())
            {
                if (history == ECardHistory.None || !text.Contains(history.ToString(), StringComparison.OrdinalIgnoreCase))
                    continue;
                int end = text.IndexOf(TargetDelimiter, StringComparison.Ordinal);
                // From -1.Played.All this reads -1. Without a number, as in Turn.Played.All, the
                // parse fails and leaves the index at 0.
                int.TryParse(RegexUtils.SignedNumbers(end < 0 ? "" : text[..end]), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int index);
                // The history word goes together with its dot, so -1.Played.All becomes -1.All and
                // the selection reads as All, not PlayedAll.
                string selection = Curate(text.Replace($"{TargetDelimiter}{history}", ""));
                return new(archive, index, ReadTargetSelection(selection), history, ReadTargetOffset(selection), ReadTargetAmount(selection), null, false);
            }
        }
        return null;
    }
}
