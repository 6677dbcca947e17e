namespace Teka.Abilities;

/// <summary>What the enemies have announced, effect by effect in the order in which it will happen. An early one can make a later blow worse.</summary>
static class EnemyPlan
{
    /// <summary>In her own round every enemy will do what he shows; in theirs, only who has not acted yet.</summary>
    public static IEnumerable<(AiCharacter Enemy, BaseAbility Ability)> Steps(ICharacter? fallen = null)
    {
        bool isHerRound = Round.GetCurrent() is PlayerRound;
        foreach (AiCharacter enemy in EnemyRound.InOrderOfActing())
        {
            if (enemy == fallen || enemy.IsDead() || enemy.Intent is not { } intent || !(intent.Ready || isHerRound))
                continue;
            foreach (BaseAbility ability in intent.GetAbilities().Where(ability => !enemy.IsKeptFrom(ability.Model?.Action)))
                yield return (enemy, ability);
        }
    }

    public static bool IsAimedAtHero(BaseAbility ability)
    {
        if (ability.Target is not { } target || ZoneManager.GetZone(target.Zone) is not CharacterZone zone)
            return false;
        // A forecast must not draw lots: whoever may be hit counts.
        return target.Selection is ETargetSelection.All or ETargetSelection.Random
            ? zone.GetEntities().Any(character => character == Player.Hero)
            : zone.Select(target.Selection) == Player.Hero;
    }

    /// <summary>The weaknesses that she does not have yet, but will have when this blow comes.</summary>
    public static List<DamageModifier> WeaknessesBefore(BaseAbility blow, ICharacter? fallen = null)
    {
        List<StatusModel> laid = [];
        foreach (var (_, ability) in Steps(fallen))
        {
            if (ability == blow)
                return [.. laid.Distinct().Where(IsNewToHer).SelectMany(WeaknessesOf)];
            if (ability.Model?.Action is ApplyStatus laying && ability.ShownLevel > 0 && IsAimedAtHero(ability))
                laid.AddRange(laying.Statuses);
        }
        return [];
    }

    /// <summary>A status that she still has by then only lasts longer.</summary>
    static bool IsNewToHer(StatusModel model)
    {
        if (Player.Hero?.GetPermanentCollection() is not { } hers)
            return false;
        bool stays = hers.GetPermanent<Status>(model.ID) is { } held && !(held.IsInLastTurn && Round.GetCurrent() is PlayerRound);
        return !stays && !hers.IsPermanentBlocked(new Status(model, 1));
    }

    static IEnumerable<DamageModifier> WeaknessesOf(StatusModel status)
    {
        foreach (AbilityModel ability in status.Abilities ?? [])
            if (ability is { Action: AddResistance change, LevelFormula: { } level })
                yield return change.ModifierOf((int)level.GetBaseValue());
    }
}
