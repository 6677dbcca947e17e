/*
 * Provides the base for lasting encounter changes and the shop actions built on it, plus a single
 * purchase. The shop actions hand their number to the base as Intensity and leave Duration null.
 */
namespace Teka.ActionSystem;

/// <summary>Changes the shops, camps or treasures of the run, to its end unless an ability says otherwise.</summary>
abstract class LastingEncounterAction : BaseEncounterAction, IOngoingAction, ILoadableAction
{
    protected LastingEncounterAction(int intensity = 0, BaseDuration? duration = null)
    {
        Intensity = intensity;
        Duration = duration;
    }

    public BaseDuration? Duration { get; set; }

    /// <summary>
    /// Implemented explicitly, so it is visible only through IOngoingAction; Duration itself stays
    /// null when none was given.
    /// </summary>
    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;
}

class AddShopDiscount(int discount = 0) : LastingEncounterAction(discount)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class AddShopTax(int tax = 0) : LastingEncounterAction(tax)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnlimitShopStock : LastingEncounterAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnlimitShopRemoval : LastingEncounterAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// The fixed price travels as Intensity and is 0 when left out.
/// </summary>
class LockShopRemoval(int fixedPrice = 0) : LastingEncounterAction(fixedPrice)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Aimed at exactly the given item, with the hero as buyer. The parameter is an IPickable, while
/// the action handles its targets as IBuyable.
/// </summary>
class Buy(IPickable pickup) : TargetiveAction<IBuyable>(Player.Hero, new Target(pickup), 0, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
