/*
 * Bans and frees potions, fills the belt and uses potions up. The ban and its lifting are left to
 * PlayerRestrictions, which gets the action's duration for the ban. FillPotions obtains one potion
 * after the other and raises ObtainEvent for each when it has been taken.
 */
namespace Teka.ActionSystem;

class DisablePotions : BasePlayerAction, ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => PlayerRestrictions.DisablePotions(this.GetDuration());
}

/// <summary>Lifts every ban on potions.</summary>
class EnablePotions : BasePlayerAction, ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => PlayerRestrictions.EnablePotions();
}

/// <summary>Fills the belt with random potions.</summary>
/// <param name="maxRarity">Itself not included, unless both are the same.</param>
class FillPotions(ERarity minRarity, ERarity maxRarity) : GameAction(null, 0, 1), ICrossCombatAction
{
    public FillPotions(ERarity rarity) : this(rarity, rarity) { }

    protected override IEnumerator<Wait> DoResolve()
    {
        // The free places are counted once at the start, so 3 of them mean at most 3 potions.
        for (int space = PlayerInventory.GetPotionSpace(); space > 0; space--)
        {
            var rarity = (ERarity)Chance.Rules.Range((int)minRarity, (int)maxRarity);
            // The first failure ends the filling; no other rarity is drawn, and places may stay
            // empty.
            if (DatabaseManager.Instantiate<Potion>(new PotionMatch(rarity)) is not { } potion || !potion.CanObtain())
                yield break;
            yield return GameTick.wait150ms;
            // Asked again because the belt may have changed during the pause.
            if (!potion.CanObtain())
                yield break;
            yield return Wait.For(GameTick.RunCoroutine(potion.StartObtain()));
            GameEvents.RaiseEvent(new ObtainEvent<Potion>(potion));
        }
    }
}

/// <summary>Uses potions up without their effect.</summary>
class Consume() : TargetiveAction<Potion>(Player.Hero, new Target(EZone.PotionZone, ETargetSelection.Random), 0, 1), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(static potion => potion.DoConsume());
}
