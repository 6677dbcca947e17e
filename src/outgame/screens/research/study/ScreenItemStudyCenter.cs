/*
 * Draws the item under research, its progress and the preview of a raise. It puts StudySequence
 * and UpdateRaiseGauge into its record, and the right panel calls them from there: the preview
 * whenever the chosen amount changes, the sequence once a reply has been applied. currentProgress
 * is the value on show, which lags behind the row's own progress until the sequence has caught up.
 */
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

/// <summary>The research cabinet: the thing under its glass, its progress, and how far the chosen price would take that.</summary>
sealed class ScreenItemStudyCenter : PanelController<PScreenItemStudyCenter>
{
    const float StudySeconds = 0.8f, Complete = ResearchableRow.Complete;

    /// <summary>A card is shown as the card, anything else as its bare picture.</summary>
    [Authored(Required = true)] ItemFace cardFace = null!;

    [Authored(Required = true)] Image icon = null!, gauge = null!, raiseGauge = null!;
    [Authored(Required = true)] Label beforeRate = null!, afterRate = null!;
    [Authored(Required = true)] SceneObject afterRateRoot = null!;

    /// <summary>The preview's, and the preview's where it reaches a milestone.</summary>
    [Authored(Required = true)] List<Sprite> gaugeSprites = [];

    [Authored(Required = true)] EnchantInfoController milestone = null!;
    [Authored(Required = true)] TweenPlayer cabinetAnimation = null!;
    [Authored(Required = true)] Particles studyEffect = null!, endEffect = null!;

    /// <summary>
    /// Last value drawn on the gauge. The preview is measured against it and the sequence starts
    /// from it.
    /// </summary>
    float currentProgress;

    bool IsEquipment => Properties.Category == Category.Equipment;

    protected override void OnPropertiesSet()
    {
        (Properties.StudySequenceCallback, Properties.UpdateRaiseGaugeCallback) = (StudySequence, UpdateRaiseGauge);
        bool isCard = Properties.Category == Category.Card;
        cardFace.Object.Switch(isCard);
        // For other kinds the face is given null, so that no earlier card is left on it.
        cardFace.Show(isCard ? Properties.Card : null);
        icon.Object.Switch(!isCard);
        icon.Sprite = Properties.Item?.Icon;
        UpdateProgress(Properties.Progress);
        milestone.Object.Switch(IsEquipment);
        if (Properties.Item is Equipment.Item piece)
            milestone.SetData(piece);
        ScreenCommonHeader.SetTitle($"{(IsEquipment ? "戦具" : isCard ? "カード" : "ポーション")}研究");
    }

    void UpdateProgress(float nowValue)
    {
        // Cut, not rounded: 49.9 is shown as 49.
        beforeRate.Text = $"{(int)nowValue}";
        gauge.Fill = (currentProgress = nowValue) / Complete;
    }

    void UpdateStudy(float nowValue)
    {
        UpdateProgress(nowValue);
        if (IsEquipment)
            milestone.UpdateStudy(nowValue);
    }

    /// <summary>
    /// Shows where the progress would end, capped at Complete. A value of 0 hides the preview, both
    /// number and gauge.
    /// </summary>
    void UpdateRaiseGauge(float raiseRate)
    {
        raiseRate = Math.Min(raiseRate, Complete);
        afterRate.Text = $"{(int)raiseRate}";
        afterRateRoot.Switch(raiseRate > 0);
        // Sprite 1 is for equipment whose raise reaches a milestone: from 40 to 55 passes 50 and
        // takes it, while from 50 to 60 takes sprite 0, as 50 is already reached.
        raiseGauge.Sprite = gaugeSprites.ElementAtOrDefault(IsEquipment && EnchantInfoController.Milestones.Any(percent => currentProgress < percent && percent <= raiseRate) ? 1 : 0);
        raiseGauge.Fill = raiseRate / Complete;
        raiseGauge.Object.Switch(raiseRate > currentProgress);
    }

    /// <summary>From the number that is shown to the progress that the row has by now.</summary>
    IEnumerator<Wait> StudySequence()
    {
        // The caller must have applied the server's reply before this, because Properties.Progress
        // is read as the goal.
        cabinetAnimation.Restart("study_start");
        cabinetAnimation.Restart("study_start2");
        studyEffect.Play();
        AudioManager.Instance.PlaySE("wind-up");
        // Starts from the whole number on the label, so 40.7 begins at 40, and runs UpdateStudy at
        // each step, which also stamps milestones as they are passed.
        yield return Wait.For(Shows.Hurriable(Tweens.Value(MathF.Floor(currentProgress), Properties.Progress, StudySeconds, UpdateStudy).Eased(Ease.InOutQuad)));

        // Sets the exact end value, wherever the tween stopped, before the closing effects.
        UpdateStudy(Properties.Progress);
        cabinetAnimation.Complete("study_start");
        cabinetAnimation.Complete("study_start2");
        cabinetAnimation.Restart("study_end2");
        endEffect.Play();
        AudioManager.Instance.PlaySE("learn");
        // The raise is now part of the real gauge, so its preview is put away.
        UpdateRaiseGauge(0);
    }
}
