/*
 * Holds the panels and dialogs around the strengthening counter: the name ribbon, the list of
 * effects a piece can draw, the choice between old and drafted effect, and the closing notice.
 * They draw what their records hold whenever the properties are set, and EffectFace does the
 * drawing of an effect for the cells and both dialogs. Only the select dialog sends something
 * back, through the callback that the counter put in its own record.
 */
namespace Outgame.UI.Screens;

sealed class ScreenItemStrengthenName : PanelController<PScreenItemStrengthenName>
{
    [Authored(Required = true)] BenchRibbon nameRibbon = null!;

    protected override void OnPropertiesSet() => nameRibbon.Show(Properties.Equipment);
}

/// <summary>What the piece does by itself, and the effects that it can draw.</summary>
sealed class ScreenItemStrengthenLeft : PanelController<PScreenItemStrengthenLeft>
{
    [Authored(Required = true)] WidgetItemBoxStrengthenEffect widgetItemBoxStrengthenEffect = null!;
    [Authored(Required = true)] Label description = null!;

    protected override void OnPropertiesSet()
    {
        // Without a recipe the list is empty. Ids are put in ascending order, and those missing
        // from the effect table are left out.
        widgetItemBoxStrengthenEffect.Fill((Properties.Recipe?.EffectID ?? []).Order().Select(id => Properties.StrengthenEffect.GetItem(id)).OfType<StrengthenEffect.Item>());
        description.Text = Properties.Equipment?.EffectDescription ?? "";
    }
}

sealed class WidgetItemBoxStrengthenEffect : WidgetItemBox<StrengthenEffect.Item>;

sealed class PWidgetItemBoxStrengthenEffect : PWidgetItemBoxItem<StrengthenEffect.Item>
{
    public override void Reset(StrengthenEffect.Item? record)
    {
        base.Reset(record);
        Get<EffectFace>()!.Show(record);
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item);
}

/// <summary>An effect's picture, name and text, as far as its template has places for them.</summary>
sealed class EffectFace : Component
{
    /// <summary>
    /// Parts that the template does not bind stay null, and the assignments in Show skip them.
    /// </summary>
    [Authored] Image? effectIcon;
    [Authored] Label? effectName, effectText;

    public void Show(StrengthenEffect.Item? effect)
    {
        effectIcon?.Sprite = effect?.Icon;
        effectIcon?.Enabled = effect != null;
        effectName?.Text = effect?.EffectName ?? "";
        effectText?.Text = effect?.Description ?? "";
    }
}

/// <summary>What the slot holds beside what was drawn. Every way out is an answer.</summary>
sealed class ScreenItemStrengthenSelect : DialogController<PScreenItemStrengthenSelect>
{
    [Authored(Required = true)] EffectFace current = null!, drafted = null!;
    [Authored(Required = true)] Button okButton = null!;

    /// <summary>
    /// Leaving without a choice has to be answered too: the server still holds the draft, and false
    /// tells it to drop that.
    /// </summary>
    public override void OnDismiss() => CloseWith(() => Answer(isChange: false));

    protected override void OnCreate() => okButton.Clicked.Add(() => CloseWith(() =>
    {
        Answer(isChange: true);
        AnalyticsManager.TrackEvent("equpment", "overwrite");
    }));

    protected override void OnPropertiesSet()
    {
        current.Show(Properties.CurrentEffect);
        drafted.Show(Properties.NextEffect);
        // When the same effect was drawn again there is nothing to swap, so OK is closed and
        // dismissing is the way out.
        okButton.Interactable = Properties.CurrentEffect?.ID != Properties.NextEffect?.ID;
    }

    protected override void OnShowAnimationEnd() => AudioManager.Instance.PlaySE("flip");

    /// <summary>
    /// Reaches RequestStrengthen of the counter, which adds the piece and slot itself; nothing
    /// happens while no callback is set.
    /// </summary>
    static void Answer(bool isChange) => UI.Record<PScreenItemStrengthenRight>().RequestStrengthenCallback?.Invoke(isChange);
}

/// <summary>The effect that was sewn on.</summary>
sealed class ScreenItemStrengthenComplete : DialogController<PScreenItemStrengthenComplete>
{
    [Authored(Required = true)] EffectFace effect = null!;
    [Authored(Required = true)] Label slot = null!;
    [Authored] Sound? playSound;

    protected override void OnPropertiesSet()
    {
        effect.Show(Properties.StrengthenEffect);
        // The index counts from 0 and the text from 1, so index 0 is shown as slot 1.
        slot.Text = $"スロット{Properties.SlotIndex + 1}に付与されました！";
        AudioManager.Instance.PlaySE(playSound);
    }
}
