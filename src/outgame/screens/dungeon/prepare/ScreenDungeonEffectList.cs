/*
 * Lists the chosen equipment, one cell for each piece, with its own effect and those worked into
 * its slots. The caller passes ids only; they are looked up in the Equipment table when the
 * properties are set.
 */
namespace Outgame.UI.Core;

sealed class PScreenDungeonEffectList : DialogProperties
{
    public Equipment Equipment = null!;
    public List<int> ChosenEquipment = [];
}

/// <summary>All that the chosen equipment does, with what is worked into its slots.</summary>
sealed class ScreenDungeonEffectList : DialogController<PScreenDungeonEffectList>
{
    [Authored(Required = true)] WidgetItemBoxEffectDescription widget = null!;

    /// <summary>
    /// An id without a row gives null, which OfType leaves out.
    /// </summary>
    protected override void OnPropertiesSet() => widget.Fill(Properties.ChosenEquipment.Select(id => Properties.Equipment.GetItem(id)).OfType<Equipment.Item>());
}

sealed class WidgetItemBoxEffectDescription : WidgetItemBox<Equipment.Item>;

sealed class PWidgetItemBoxEffectDescription : PWidgetItemBoxItem<Equipment.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label equipmentName = null!, equipmentType = null!, equipmentDescription = null!, enchantDescription = null!;

    public override void Reset(Equipment.Item? piece)
    {
        base.Reset(piece);
        itemFace.Show(piece);
        itemFace.ShowEffects(piece);
        (equipmentName.Text, equipmentType.Text, equipmentDescription.Text) = (piece?.Name ?? "", piece?.TypeAsString ?? "", piece?.EffectDescription ?? "");
        // One line for each effect: slots that yield none are left out, so three slots with two
        // effects give two lines. Line breaks inside a description are removed to keep it so.
        enchantDescription.Text = string.Join('\n', Enumerable.Range(0, piece?.Slots.Length ?? 0)
            .Select(slot => ItemFace.EffectIn(piece, slot)).OfType<IInventoryStorable>().Select(effect => $"◆ {effect.GetDescription().ReplaceLineEndings("")}"));
    }
}
