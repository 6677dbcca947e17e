/*
 * Shows the piece on the strengthening bench, with its research progress and its slots, and plays
 * the show when an effect is set. OnPropertiesSet hands out two callbacks through the properties,
 * one for the toggle and one for StrengthenSequence, then chooses a slot and fills the slot
 * controllers. A change of slot is passed to the right panel's record as IsOverride. The show
 * works on the slot that the toggle has chosen when it starts.
 */
namespace Outgame.UI.Screens;

/// <summary>The sewing machine: the piece in its hoop, its research, and the slots of which one is chosen.</summary>
sealed class ScreenItemStrengthenCenter : PanelController<PScreenItemStrengthenCenter>
{
    [Authored(Required = true)] List<StrengthenSlotController> strengthenSlotControllers = [];
    [Authored(Required = true)] WidgetToggle widgetToggle = null!;
    [Authored(Required = true)] Image icon = null!, gauge = null!;
    [Authored(Required = true)] Label rate = null!;
    [Authored(Required = true)] TweenPlayer machineAnimation = null!;
    [Authored(Required = true)] Particles stitches = null!;

    protected override void OnCreate() => widgetToggle.Changed.Add(ToggleValueChanged);

    protected override void OnPropertiesSet()
    {
        (Properties.GetWidgetToggleCallback, Properties.StrengthenSequenceCallback) = (() => widgetToggle, StrengthenSequence);
        // The callbacks are set before this return, so they are there even without a piece.
        if (Properties.Equipment is not { } piece)
            return;
        icon.Sprite = piece.Icon;
        // The cast cuts the fraction off, so 99.6 reads 99 and never looks complete too early; the
        // gauge keeps the fraction.
        rate.Text = $"{(int)piece.Progress}";
        gauge.Fill = piece.Progress / ResearchableRow.Complete;

        // An update comes in the middle of a strengthening, whose slot has to stay chosen.
        int firstEmpty = Array.FindIndex(piece.Slots, slot => slot.EffectID == 0);
        // On a fresh showing the first slot without an effect is chosen, or the first unlocked one
        // if all are filled: effects 7, 0, 0 give index 1.
        widgetToggle.TogglePress(IsBeingShown ? widgetToggle.Get() : firstEmpty >= 0 ? firstEmpty : Array.FindIndex(piece.Slots, slot => slot.IsUnlock));
        foreach (var (index, controller) in strengthenSlotControllers.Index())
        {
            controller.Object.Switch(index < piece.SlotNum);
            // Controllers beyond SlotNum are hidden but still filled, so Slots needs an entry for
            // each controller.
            controller.SetData(index, piece.Slots[index], Properties.ResearchEquipment.GetItem(piece.ID), Properties.StrengthenEffect.GetItem(piece.Slots[index].EffectID));
        }
    }

    /// <summary>
    /// Without a piece, or with an index outside the slots, the comparison is with null and gives
    /// false.
    /// </summary>
    void ToggleValueChanged(int index) => UI.Record<PScreenItemStrengthenRight>().IsOverride = Properties.Equipment?.Slots.ElementAtOrDefault(index)?.EffectID > 0;

    IEnumerator<Wait> StrengthenSequence(StrengthenEffect.Item effect)
    {
        // Fetched once, so the flash and the new icon land on the same slot even if the choice
        // changes meanwhile.
        StrengthenSlotController currentSlot = strengthenSlotControllers[widgetToggle.Get()];
        machineAnimation.Restart("study_start2");
        stitches.Play();
        AudioManager.Instance.PlaySE("wind-up");
        // A press ends the current beat early; left alone, the four last 1.27 seconds together.
        yield return Shows.Beat(0.27f);
        currentSlot.Flash();
        AudioManager.Instance.PlaySE("needle");
        yield return Shows.Beat(0.1f);
        currentSlot.SetIcon(effect);
        yield return Shows.Beat(0.4f);
        // Hurried beats can get here before the first animation is through, so it is brought to
        // its end before the next one starts.
        machineAnimation.Complete("study_start2");
        machineAnimation.Restart("study_end2");
        AudioManager.Instance.PlaySE("snip");
        yield return Shows.Beat(0.5f);
    }
}

/// <summary>One slot: locked, empty, or with an effect, of which a long press tells.</summary>
sealed class StrengthenSlotController : Component, IPointerDown, IPointerUp
{
    const int HoldMilliseconds = 300, HoldStep = 10;

    readonly PressClock press;

    [Authored(Required = true)] SceneObject unlockPanel = null!, lockPanel = null!, notStrengthen = null!;
    [Authored(Required = true)] Label researchRate = null!;
    [Authored(Required = true)] TweenPlayer iconAnimation = null!;
    [Authored(Required = true)] Particles setEffect = null!;

    StrengthenEffect.Item? item;

    /// <summary>
    /// The long press reads the field when it fires, and so tells of the effect shown at that time.
    /// </summary>
    public StrengthenSlotController() => press = new(static () => { }, static () => { }, () => ItemDetails.Open(item));

    /// <param name="index">From 0.</param>
    public void SetData(int index, Equipment.Slot slot, ResearchEquipment.Item? researchEquipment, StrengthenEffect.Item? effect)
    {
        Get<Toggle>()!.Interactable = slot.IsUnlock;
        unlockPanel.Switch(slot.IsUnlock);
        lockPanel.Switch(!slot.IsUnlock);
        int opening = (int)EnchantInfoController.IconTypes.SlotOpen1 + index;
        // Looks for the first milestone whose achievement opens this slot; index 2 looks for
        // SlotOpen1 + 2. Without a match or a research row the result is 0, and the label stays
        // empty.
        int percent = EnchantInfoController.Milestones.FirstOrDefault(milestone => researchEquipment?.Achievements.GetValueOrDefault(milestone) == opening);
        researchRate.Text = percent > 0 ? $"研究値\n{percent}％\nで解放" : "";
        SetIcon(effect);
    }

    public void SetIcon(StrengthenEffect.Item? effect)
    {
        Get<EffectFace>()!.Show(item = effect);
        notStrengthen.Switch(effect == null);
        // A press begun on the former effect must not open the details of the new one.
        press.Cancel();
    }

    public void Flash()
    {
        iconAnimation.Restart();
        setEffect.Play();
    }

    public void OnPointerDown(PointerEvent pointer) => press.Press(Object, HoldMilliseconds, HoldStep);

    public void OnPointerUp(PointerEvent pointer) => press.Cancel();
}
