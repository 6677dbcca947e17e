/*
 * Adds and clears modifiers on the damage that characters deal and take. ModifyDamage and
 * AddResistance use a template for source, match and application type, but build a new modifier
 * from Intensity when they resolve. The two clearing actions share UnmodifyDamage.Clear, one for
 * the damage output and one for the resistances.
 */
namespace Teka.ActionSystem;

/// <summary>Changes the damage that characters deal: by the intensity.</summary>
/// <param name="template">Says which damage is changed, and how.</param>
class ModifyDamage(BaseDamageModifier template, int repeats)
    : BaseCharacterAction(Player.Hero, BaseTarget.Hero, (int)MathF.Floor(template.Value), repeats), ICrossCombatAction, IOngoingAction, ILoadableAction
{
    public BaseDuration? Duration { get; set; }

    /// <summary>
    /// Intensity starts as the template's value rounded down, so 2.7 gives 2 and -1.5 gives -2; the
    /// sign stays in it, unlike in AddResistance.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve()
        => RessolveSynchronously(character => character.ModifyDamageOutput(
            new DamageModifier(template.AffectedSource, template.DamageMatch, Intensity, template.ApplicationType), this.GetDuration()));
}

class UnmodifyDamage(EDamageSource damageSource, EDamageModifierAxis targetAxis) : TargetiveAction<ICharacter>(Player.Hero, BaseTarget.Hero, 0, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => Clear(character.GetDamageOutput(), damageSource, targetAxis));

    /// <summary>Takes the helpful modifiers away, the harmful ones, or without a side all.</summary>
    public static IEnumerator<Wait> Clear(DamageModifierCollection modifiers, EDamageSource source, EDamageModifierAxis side)
    {
        // Nothing is cleared until the coroutine is resumed after this yield, so a caller has to
        // run it to its end.
        yield return default;
        if (side == EDamageModifierAxis.Buff)
            modifiers.ClearBuffs(source);
        else if (side == EDamageModifierAxis.Debuff)
            modifiers.ClearDebuffs(source);
        else
            modifiers.RemoveModifier(source);
    }
}

/// <summary>Changes the damage that characters take: by the intensity, in the direction of the template's value.</summary>
class AddResistance(BaseDamageModifier template, int repeats)
    : BaseCharacterAction(Player.Hero, BaseTarget.Hero, (int)Math.Abs(template.Value), repeats), ICrossCombatAction, IOngoingAction, ILoadableAction
{
    public BaseDuration? Duration { get; set; }

    /// <summary>
    /// The constructor keeps only the size of the template's value, so the sign is put back here:
    /// -3.5 becomes a strength of 3 and then a modifier of -3. A template of 0 counts as positive.
    /// </summary>
    public DamageModifier ModifierOf(int intensity)
        => new(template.AffectedSource, template.DamageMatch, template.Value >= 0 ? intensity : -intensity, template.ApplicationType);

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(character => character.AddResistance(ModifierOf(Intensity), this.GetDuration()));
}

class RemoveResistance(EDamageSource damageSource, EDamageModifierAxis targetAxis) : BaseCharacterAction(Player.Hero, BaseTarget.Hero, 0, 1), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => UnmodifyDamage.Clear(character.GetResistances(), damageSource, targetAxis));
}
