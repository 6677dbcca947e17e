/*
 * Shows one dialog for each research milestone that a piece of equipment has crossed, in rising
 * order. Tell is a coroutine: it finds the milestones, fills the dialog's record, shows it and
 * waits for it to close before it goes on. OnPropertiesSet turns the milestone type back into a
 * percentage for title and bar, fills in the prize and plays a sound. The later hooks only move
 * State along.
 */
namespace Outgame.UI.Common;

sealed class PScreenItemStudyAchievement : DialogProperties
{
    public enum Types { Achievement25, Achievement50, Achievement75, Achievement100 }

    public enum Status { Reset, Enter, Loop, Exit }

    public string? SortingLayer;
    public Equipment.Item? Equipment;
    public ResearchAchievement.Item? ResearchAchievement;
    public Types AchievementType;

    /// <summary>For the tutorial: the last of a row of these dialogs has been closed.</summary>
    public bool IsFinished;

    /// <summary>The dialog writes it.</summary>
    public Status State;
}

/// <summary>One milestone in the research of a piece of equipment, and what it brings.</summary>
sealed class ScreenItemStudyAchievement : DialogController<PScreenItemStudyAchievement>
{
    /// <summary>The percent from one milestone to the next.</summary>
    public const int Step = 25;

    const int LastOwnGrant = 9, CardGrant = 10;

    /// <summary>
    /// Indexed by the number of a Types value, so both must keep the same order and length.
    /// </summary>
    static readonly string[] sounds = ["se_110_itmstd_00", "se_111_itmstd_50", "se_112_itmstd_75", "se_113_itmstd100"];

    [Authored(Required = true)] ItemFace prize = null!;
    [Authored(Required = true)] Label progressTitle = null!, itemTitle = null!, description = null!;
    [Authored(Required = true)] Image bar = null!;

    /// <summary>The percent of the first milestone that lies between two percentages, or 0.</summary>
    public static int FirstPassed(IInventoryStorable item, float before, float after) => NetworkDataStorage.Table<ResearchEquipment>().GetItem(item.GetID())?.Achievements
        .FirstOrDefault(step => step.Value != 0 && before < step.Key && step.Key <= after).Key ?? 0;

    /// <summary>Tells each milestone that lies between two percentages, one after the other.</summary>
    public static IEnumerator<Wait> Tell(Equipment.Item piece, float before, float after, string? sortingLayer = null)
    {
        var steps = NetworkDataStorage.Table<ResearchEquipment>().GetItem(piece.ID)?.Achievements ?? [];
        // The lower bound is excluded and the upper included, so no milestone is told twice: 20 to
        // 50 tells 25 and 50, and 50 to 60 then tells neither.
        foreach ((int percent, int id) in steps.Where(step => before < step.Key && step.Key <= after).OrderBy(step => step.Key))
        {
            if (NetworkDataStorage.Table<ResearchAchievement>().GetItem(id) is not { } achievement)
                continue;
            var record = UI.Record<PScreenItemStudyAchievement>();
            (record.Equipment, record.ResearchAchievement, record.SortingLayer) = (piece, achievement, sortingLayer);
            // Whole division gives the enum's number: 50 / 25 - 1 = 1, Achievement50. A percent
            // below 25 gives -1, which OnPropertiesSet treats as 0.
            record.AchievementType = (PScreenItemStudyAchievement.Types)(percent / Step - 1);
            UI.Show(record.ID);
            yield return UI.UntilClosed(record.ID);
        }
    }

    protected override void OnPropertiesSet()
    {
        SetSortingLayer(Properties.SortingLayer);
        // An undefined type falls back to the first milestone, which keeps the index into sounds
        // in range.
        int step = Enum.IsDefined(Properties.AchievementType) ? (int)Properties.AchievementType : 0;
        progressTitle.Text = $"研究値 <color=#82FAFF>{(step + 1) * Step}</color>％達成";
        bar.Fill = (step + 1) * Step / 100f;
        // If either is missing, prize and texts stay as they were, while title, bar and sound
        // still follow the type.
        if (Properties is { Equipment: { } piece, ResearchAchievement: { } row })
        {
            prize.Show(row.GainFrom(piece));
            (itemTitle.Text, description.Text) = (row.TitleFor(piece), row.DescriptionFor(piece));
        }
        AudioManager.Instance.PlaySE(sounds[step]);
        Properties.State = PScreenItemStudyAchievement.Status.Enter;
    }

    protected override void OnShowAnimationEnd() => Properties.State = PScreenItemStudyAchievement.Status.Loop;

    protected override void CheckProperties() => Properties.State = PScreenItemStudyAchievement.Status.Exit;

    protected override void OnHideAnimationEnd() => Properties.State = PScreenItemStudyAchievement.Status.Reset;
}
