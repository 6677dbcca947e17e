/*
 * Plays the heroine's experience and the research of her worn equipment, then opens the dialogs
 * that follow from them. ResultStep calls Prepare before the leaf is shown and Play once its
 * animation has ended. Prepare fills the list "pieces" with one cell for each worn item that
 * gained research, and Play animates these cells and announces them one after another.
 */
namespace Outgame.UI.Core;

sealed class PScreenBattleResultProgress : ResultProperties;

sealed class WidgetItemBoxResultEquipment : WidgetItemBox<Equipment.Item>;

/// <summary>A piece that was worn, and how far that has taken its research.</summary>
sealed class PWidgetItemBoxResultEquipment : ItemCell<Equipment.Item>
{
    [Authored(Required = true)] Image bar = null!;
    [Authored(Required = true)] Label ResearchLevel = null!;
    [Authored(Required = true)] Particles sparks = null!;

    public int PreviousRate { get; private set; }
    public int NewRate { get; private set; }

    /// <summary>
    /// Takes the rate after the run and what the run added, and keeps both ends as whole percents:
    /// 30.4 with 7.2 gained runs from 23 to 30.
    /// </summary>
    public void Set(float level, float progress)
    {
        // Rounded first, or 25 less what was gained may lie a hair below where it stood.
        (PreviousRate, NewRate) = ((int)MathF.Round(level - progress, 3), (int)level);
        PlayProgress(0);
    }

    public void PlayProgress(float part)
    {
        float rate = float.Lerp(PreviousRate, NewRate, part);
        (bar.Fill, ResearchLevel.Text) = (rate / 100, $"{rate:n0}%");
        // Whole-number division tells which step a rate has reached, so sparks fly only if the
        // gain crossed a step. If Step were 25, 23 to 30 would cross one and 26 to 30 would not.
        // The part must have reached 1, so the first drawing in Set stays quiet.
        if (part >= 1 && PreviousRate / ScreenItemStudyAchievement.Step != NewRate / ScreenItemStudyAchievement.Step)
            sparks.Play();
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item);
}

/// <summary>The second leaf: what the heroine and her equipment have learned.</summary>
sealed class ScreenBattleResultProgress : ResultStep<PScreenBattleResultProgress>
{
    [Authored(Required = true)] Image CharacterIcon = null!;
    [Authored(Required = true)] Label CharacterName = null!;
    [Authored(Required = true)] GrowthGauge level = null!;
    [Authored(Required = true)] WidgetItemBoxResultEquipment EquipmentWidget = null!;
    [Authored(Required = true)] SceneObject nothingWorn = null!;

    readonly List<PWidgetItemBoxResultEquipment> pieces = [];

    protected override void Prepare()
    {
        Character.Item heroine = Report.Party.Hero;
        (CharacterIcon.Sprite, CharacterName.Text) = (heroine.GetIcon(), heroine.Name);
        // A level missing from the table gives null, which the gauge treats as the highest.
        level.Prepare(Report.Before.Level, Report.Before.Experience, Report.Earned.exp, static level => NetworkDataStorage.Table<CharacterLevel>().GetItem(level)?.Exp);
        // Cells and list are emptied together, so that "pieces" holds just the cells on show.
        EquipmentWidget.RemoveAll();
        pieces.Clear();
        foreach (Equipment.Item piece in Report.Party.Worn.Reverse())
        {
            // Skips items without an entry, and all of them if the run brought no equipment list.
            if (Report.Earned.equipment_list?.ContainsKey(piece.ID) != true)
                continue;
            pieces.Add((PWidgetItemBoxResultEquipment)EquipmentWidget.Add(piece));
            pieces[^1].Set(piece.Progress, Report.Earned.equipment_list[piece.ID]);
        }
        nothingWorn.Switch(pieces.Count == 0);
    }

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.For(level.Play(Time));
        if (pieces.Count > 0)
            yield return Time.Over(0.7f, part => pieces.ForEach(piece => piece.PlayProgress(Showtime.Settling(part))));
        if (Report.After.Level != Report.Before.Level)
        {
            yield return Tell(new PScreenLevelUp { levelBefore = Report.Before.Level, levelAfter = Report.After.Level, CharacterType = Report.Party.Hero.DataType });
            // Dismissing the level dialog may have opened the card dialog, so the equipment has to
            // wait for that one too.
            yield return UI.UntilClosed(ScreenEnumerations.ScreenLevelUpCard);
        }
        // The flag stays down while the pieces are told, and goes up afterwards only if there were
        // any.
        UI.Record<PScreenItemStudyAchievement>().IsFinished = false;
        foreach (PWidgetItemBoxResultEquipment piece in pieces)
            yield return Wait.For(ScreenItemStudyAchievement.Tell(piece.Item!, piece.PreviousRate, piece.NewRate));
        UI.Record<PScreenItemStudyAchievement>().IsFinished = pieces.Count > 0;
    }
}
