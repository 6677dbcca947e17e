/*
 * Describes actions that change encounters: removing happening options, adding treasure and
 * swapping a cell. Each stores its settings for resolving.
 */
namespace Teka.ActionSystem;

class RemoveHappeningOption(HappeningOptionMatch? optionMatch) : BaseEncounterAction, ILoadableAction
{
    protected HappeningOptionMatch? OptionMatch { get; } = optionMatch;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// The amount is kept as the action's Intensity, so there is no property of its own for it.
/// </summary>
class AddTreasure(int amount, BaseDuration? duration) : LastingEncounterAction(amount, duration)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Turns the cell before the hero into another one.</summary>
class SwapCell(IActionUser? actionUser, EDungeonEncounter newType, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), INonCombatAction
{
    /// <summary>
    /// The cell type to change into; the number and repeats go to the base.
    /// </summary>
    protected EDungeonEncounter NewType { get; } = newType;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
