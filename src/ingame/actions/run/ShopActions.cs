namespace Teka.ActionSystem;

/// <summary>In percent, and at once where a shop is open.</summary>
class AddShopDiscount : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Shop.AddDiscount(Intensity, duration);
}

class AddShopTax : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Shop.AddTax(Intensity, duration);
}

class UnlimitShopStock : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Shop.EnableUnlimitedStock(duration);
}

class UnlimitShopRemoval : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Shop.EnableUnlimitedRemoval(duration);
}

/// <summary>The removal of a card costs the action's strength, however many have been removed.</summary>
class LockShopRemoval : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Shop.LockCardRemoval(duration, Intensity);
}

class Buy(IPickable pickup) : TargetiveAction<IBuyable>(Player.Hero, new Target(pickup), 0, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(item => item.Buy());
}
