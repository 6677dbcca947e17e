/*
 * Foresees what the heroine will lose and how much guard she will gain when her turn ends, without
 * running any ability. Read gathers the abilities that would answer that moment, from what she
 * carries and from the cards still in her hand, leaves out those that affect enemies, and adds up
 * the rest by the type of their action.
 */
namespace Teka.Abilities;

/// <summary>What ending her turn does to the heroine before the enemies act: a burn, a mask left in her hand, a talisman that guards her.</summary>
readonly record struct TurnEndPlan(int Loss, int Block)
{
    /// <summary>Nothing, unless it is her turn.</summary>
    public static TurnEndPlan Read()
    {
        if (Player.Hero is not { } hero || Turn.GetCurrent() is not HeroTurn { IsFulfilled: false } turn)
            return default;
        var end = new TurnEndEvent(turn);
        IEnumerable<BaseAbility> held = Carried(hero).SelectMany(thing => thing.GetAbilities())
            .Where(ability => ability.Trigger is AutoAbilityTrigger<TurnEndEvent> { IsDue: true, DispatcherCull: not ETriggerDispatcher.Other } trigger
                && trigger.TriggerCondition.IsMatchOrEmpty(end));
        // Only leftover abilities without a condition are counted; one that has a condition stays
        // out of both sums.
        IEnumerable<BaseAbility> leftOver = (Hand.Instance?.GetEntities() ?? []).SelectMany(card => card.GetAbilities())
            .Where(ability => ability.Trigger is { TriggerCategory: ETriggerCategory.OnLeftover, TriggerCondition: null });
        List<BaseAbility> due = [.. held.Concat(leftOver).Where(ability => !ability.IsAffectEnemies())];
        return new(Sum<LoseHP>(), Sum<Guard>());

        // An ability shown at level 3 that repeats twice adds 6; one whose action is disabled for
        // her adds nothing.
        int Sum<T>() where T : BaseAction
            => due.Where(ability => ability.Model?.Action is T action && !hero.IsActionDisabled(action)).Sum(ability => ability.ShownLevel * ability.AbilityRepetition);
    }

    static IEnumerable<IAbilityContainer> Carried(PlayerCharacter hero)
    {
        IEnumerable<IEnchantable> worn = new IEnchantable?[] { PlayerInventory.Weapon, PlayerInventory.Armor }.Concat(PlayerInventory.Accessories).OfType<IEnchantable>();
        // A worn piece counts by itself only if it holds abilities, but its enchants are counted
        // either way.
        return [.. hero.GetPermanentCollection().GetEntities(), .. PlayerInventory.GetRelics() ?? [], .. worn.OfType<IAbilityContainer>(), .. worn.SelectMany(piece => piece.GetEnchants())];
    }
}
