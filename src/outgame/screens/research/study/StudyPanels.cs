/*
 * Fills three views of the research bench from their records and counts research progress for
 * analytics. Each controller reads Properties.Item when its properties are set, and a missing item
 * leaves the text labels empty. StudyAnalytics keeps no progress of its own, so its caller hands
 * in the values before and after a step.
 */
using Protocol;

namespace Outgame.UI.Screens;

/// <summary>What the thing on the bench does, and the scholar who looks on.</summary>
sealed class ScreenItemStudyLeft : PanelController<PScreenItemStudyLeft>
{
    [Authored(Required = true)] Label description = null!;

    protected override void OnPropertiesSet() => description.Text = Properties.Item?.GetDescription() ?? "";
}

sealed class ScreenItemStudyName : PanelController<PScreenItemStudyName>
{
    [Authored(Required = true)] BenchRibbon nameRibbon = null!;

    protected override void OnPropertiesSet() => nameRibbon.Show(Properties.Item);
}

/// <summary>A research has reached its end.</summary>
sealed class ScreenItemStudyComplete : DialogController<PScreenItemStudyComplete>
{
    [Authored(Required = true)] ItemFace icon = null!;
    [Authored(Required = true)] Label itemName = null!;

    protected override void OnPropertiesSet()
    {
        icon.Show(Properties.Item);
        itemName.Text = Properties.Item?.Name ?? "";
        // A missing item or any other rarity gives null, which fails the pattern, so no sound is
        // played.
        if (Properties.Item?.DataRarity switch { DataRarity.R => "se_107_itemget_r", DataRarity.SR => "se_108_itemge_sr", DataRarity.SSR => "se_109_itemg_ssr", _ => null } is { } sound)
            AudioManager.Instance.PlaySE(sound);
    }
}

static class StudyAnalytics
{
    static readonly Dictionary<int, string> trackNames = new()
    {
        [80758786] = "quadslash", [80758796] = "battleready", [80757764] = "swordthrow", [80757763] = "wideslash",
        [80759812] = "megaton", [80759816] = "stepbystep", [80759819] = "overdrive",
    };

    public static void TrackEventProgress(int id, float prevProgress, float progress)
    {
        // A mark counts only in the step that crosses it: 5 to 60 sends 10 and 50, but 10 to 60
        // sends 50 alone.
        foreach (int mark in ((int[])[10, 50, 100]).Where(mark => prevProgress < mark && progress >= mark))
            AnalyticsManager.TrackEvent("research_item", $"research_item_{mark}_{id}");
    }

    public static void TrackEventCard(int id)
    {
        // An id outside the table is not counted.
        if (trackNames.TryGetValue(id, out string? name))
            AnalyticsManager.TrackEvent("bench", $"bench_card_{name}_100");
    }
}
