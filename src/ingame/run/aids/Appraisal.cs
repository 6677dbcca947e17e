using Teka.Abilities;
using Teka.ActionSystem;

namespace Teka.TestDebug;

/// <summary>
/// What a card in the hand is worth at this moment, in points of damage: the judgement of a player who reads her cards and the enemies' intents, and plans no turn ahead.
/// The game is balanced against it, so a change here moves every figure of <c>bench runs</c>.
/// </summary>
sealed class Appraisal
{
    /// <summary>An assist pays for the rest of the fight; of most other effects one only knows that they are some good.</summary>
    const float Assist = 15, Unknown = 3;

    const float CardDrawn = 3.5f, Mana = 5;

    readonly PlayerCharacter hero;
    readonly List<AiCharacter> enemies = Battle.GetCurrent()?.EnemyGroup.GetEnemies().FindAll(enemy => !enemy.IsDead()) ?? [];
    readonly List<Card> hand = [.. Hand.Instance?.GetEntities() ?? []];

    public Appraisal(PlayerCharacter hero)
    {
        this.hero = hero;
        Threat = Damage.Forecast(hero, [.. enemies.SelectMany(Blows)]);
    }

    /// <summary>The life that the enemies are about to take, beyond her guard.</summary>
    public int Threat { get; }

    public int Life => hero.GetHP()?.CurrentValue ?? 0;

    int Energy => hero.Energy?.CurrentValue ?? 0;

    /// <summary>For each mana that it costs. What is worth nothing stays in the hand.</summary>
    public float Of(Card card)
    {
        int cost = card.Cost?.Value ?? 0;
        float worth = card.GetCardType() == ECardType.Power ? Assist : 0.5f;
        foreach (BaseAbility ability in card.GetAbilities())
            if (ability.Trigger is { TriggerCategory: ETriggerCategory.OnPlay } trigger && trigger.TriggerCondition.TryManualMatchOrEmpty(card))
                worth += Of(ability, card, cost) * (card.Model!.CostsAllEnergy && ability.Model?.Action is DealDamage or Guard ? cost : ability.AbilityRepetition);
        return worth / (0.4f + Math.Max(0, cost));
    }

    float Of(BaseAbility ability, Card card, int cost)
    {
        int level = ability.ShownLevel, left = Energy - cost;
        bool isOnHer = ability.TargetModel?.Selection == ETargetSelection.User;
        return ability.Model?.Action switch
        {
            LoseHP when isOnHer => Life - level <= Threat ? -100 : -level * (Life < 30 ? 2.5f : 0.8f),
            IDamagingAction => Hit(ability).Sum(enemy => Math.Min(level, Stamina(enemy)) + (level >= Stamina(enemy) ? Harm(enemy) : 0)),
            Guard => Math.Min(level, Threat) * (Threat >= Life ? 4 : 1.3f) + Math.Max(0, level - Threat) * (HasUseForBlock ? 0.8f : 0.05f),
            BreakGuard when isOnHer => -1.3f * Math.Min(hero.GetBlock()?.CurrentValue ?? 0, enemies.Sum(Harm)),
            Heal => Math.Min(level, (hero.GetHP()?.MaxValue ?? 0) - Life),
            ApplyStatus apply when isOnHer => apply.Statuses.Exists(status => status.Affinity == EEffectAffinity.Debuff) ? -level : level,
            ApplyStatus apply => Hit(ability).Sum(enemy => Of(apply.Statuses.FirstOrDefault()?.ID, level, enemy)),
            ModifyStatus or CopyStatus => Hit(ability).Sum(enemy => 2 * Stacks(enemy, (BaseStatusAction)ability.Model.Action)) - 6,
            Draw or DrawUpTo => left > 0 ? CardDrawn * Math.Min(level, 3) : 0.2f,
            Energize => hand.Where(other => other != card).Sum(other => other.Cost?.Value ?? 0) > left ? Mana * level : 0,
            Consume => -6,
            StartCutin or Exile or Discard or StartDying => 0,
            AddPower when card.GetCardType() == ECardType.Power => 0,
            AddCard or PlayCard or CopyCard or ModifyStat or ModifyDamage => 2 * Unknown,
            Obtain<Potion> or FillPotions or Replicate => PlayerInventory.GetPotionSpace() > 0 ? 3 * Unknown : 0,
            _ => Unknown,
        };
    }

    static float Of(string? status, int stacks, AiCharacter enemy) => status switch
    {
        "毒" or "燃焼" => Math.Min(2.2f * stacks, Stamina(enemy)),
        "封印" => 1.3f * Harm(enemy) - 4,
        "弱体" => 0.3f * Harm(enemy) + stacks,
        _ => 2.5f * stacks,
    };

    /// <summary>Block stays, or something in the hand strikes with it.</summary>
    bool HasUseForBlock => hero.GetStat(EStat.BlockPreserve)?.Value > 0 || hand.Exists(card => card.ContainsAttack() && card.Description.Contains("ブロックの", StringComparison.Ordinal));

    /// <summary>A single enemy is always the weakest, as the stand-in picks him.</summary>
    IEnumerable<AiCharacter> Hit(BaseAbility ability)
    {
        IEnumerable<AiCharacter> aimedAt = ability.Target?.Selection == ETargetSelection.All ? enemies : enemies.OrderBy(enemy => enemy.GetHP()?.CurrentValue).Take(1);
        return aimedAt.Where(enemy => ability.TargetModel?.TargetCondition.IsMatchOrEmpty(enemy) != false);
    }

    static int Stamina(AiCharacter enemy) => enemy.GetHpLossTarget() + (enemy.GetBlock()?.CurrentValue ?? 0);

    static int Stacks(AiCharacter enemy, BaseStatusAction action) => action.Statuses.Sum(status => enemy.GetPermanentCollection().GetPermanent<Status>(status.ID)?.Stacks.CurrentValue ?? 0);

    static int Harm(AiCharacter enemy) => Blows(enemy).Sum(blow => blow.Amount);

    static IEnumerable<Damage> Blows(AiCharacter enemy) => (enemy.Intent?.GetAbilities() ?? [])
        .Where(ability => ability.TargetModel?.Zone == EZone.HeroZone && !enemy.IsActionDisabled(ability.Model?.Action)).SelectMany(ability => DamagePreview.Blows(ability, enemy));
}
