namespace Outgame.UI.Screens;

/// <summary>Says which piece lies under the needle.</summary>
abstract class StrengthenProperties : PurseProperties
{
    public Equipment.Item? Equipment;
    public EquipmentStrengthen EquipmentStrengthen = null!;
    public StrengthenTable StrengthenTable = null!;
    public StrengthenEffect StrengthenEffect = null!;

    /// <summary>Its price and what it can draw.</summary>
    public StrengthenTable.Item? Recipe => EquipmentStrengthen.GetItem(Equipment?.ID ?? 0) is { } row ? StrengthenTable.GetItem(row.StrengthenTableID) : null;

    /// <summary>Lays it on the bench of all four panels.</summary>
    public static void Choose(Equipment.Item piece)
    {
        UIManager ui = UIManager.Instance;
        ui.Record<PScreenItemStrengthenCenter>().Equipment = ui.Record<PScreenItemStrengthenName>().Equipment = piece;
        ui.Record<PScreenItemStrengthenLeft>().Equipment = ui.Record<PScreenItemStrengthenRight>().Equipment = piece;
    }
}

sealed class PScreenItemStrengthenName : StrengthenProperties;

sealed class PScreenItemStrengthenLeft : StrengthenProperties;

sealed class PScreenItemStrengthenCenter : StrengthenProperties
{
    public ResearchEquipment ResearchEquipment = null!;

    // The panel puts these two here. The toggle's id is the chosen slot, from 0.
    public Func<WidgetToggle>? GetWidgetToggleCallback;
    public Func<StrengthenEffect.Item, IEnumerator<Wait>>? StrengthenSequenceCallback;
}

sealed class PScreenItemStrengthenRight : StrengthenProperties
{
    public StrengthenTicket StrengthenTicket = null!;
    public Material Material = null!;

    /// <summary>The chosen slot holds an effect already.</summary>
    public bool IsOverride;

    /// <summary>Takes the draft, or drops it. The panel puts it here.</summary>
    public Action<bool>? RequestStrengthenCallback;
}

sealed class PScreenItemStrengthenWindow : PanelProperties
{
    public Equipment equipments = null!;
}

sealed class PScreenItemStrengthenSelect : DialogProperties
{
    public StrengthenEffect.Item? CurrentEffect, NextEffect;
}

sealed class PScreenItemStrengthenComplete : DialogProperties
{
    public StrengthenEffect.Item? StrengthenEffect;

    /// <summary>From 0.</summary>
    public int SlotIndex;
}
