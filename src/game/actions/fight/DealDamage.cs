/*
 * Models attacks, with DealDamage as the plain one and subclasses that add a consequence to the
 * hit. DamageAndApply changes only SufferAttack, whereas DrainLife and HarvestMana override
 * DoResolve. The strength sits in Damage, not in the intensity, which is 0.
 */
namespace Teka.ActionSystem;

/// <summary>An attack. Posted by an ability, it deals the ability's level.</summary>
class DealDamage(IActionUser? attacker, BaseTarget? target, Damage damage) : BaseCharacterAction(attacker, target, 0, 1), ICombatAction, IDamagingAction, ICompoundAction
{
    /// <summary>
    /// Runs through the chain below: 1 becomes an Attack with pattern None, then a Damage, and last
    /// an attack by Player.Hero on a random enemy.
    /// </summary>
    public DealDamage() : this(1) { }
    public DealDamage(int damage) : this(EDamageSource.Attack, EDamagePattern.None, damage) { }
    public DealDamage(EDamageSource damageSource, EDamagePattern damagePattern, int damage) : this(new Damage(damageSource, damage, damagePattern)) { }
    public DealDamage(Damage damage) : this(Player.Hero, BaseTarget.RandomEnemy, damage) { }

    /// <summary>
    /// Can be replaced after construction; the source and pattern getters read it at each call and
    /// so follow the new value.
    /// </summary>
    public Damage Damage { get; set; } = damage;

    /// <summary>Dead, or losing the last of its life.</summary>
    public static bool IsDamageDealerDead(ICharacter? damageDealer) => false;

    public EDamageSource GetDamageSource() => Damage.Source;
    public EDamagePattern GetDamagePattern() => Damage.Property;
    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
    /// <summary>
    /// Gets the targets as a list, and lets a subclass change how the hit lands without replacing
    /// DoResolve.
    /// </summary>
    protected virtual IEnumerator<Wait> SufferAttack(Damage damage, List<ICharacter> targets) { yield break; }
}

/// <summary>An attack that leaves a status on whom it hurts.</summary>
class DamageAndApply(EDamageSource damageSource, EDamagePattern damagePattern, int damage) : DealDamage(damageSource, damagePattern, damage)
{
    /// <summary>
    /// The constructor takes only the damage, so the status and its level come in through this
    /// call.
    /// </summary>
    public void SetSecondaryEffect(string statusID, int level) { }
    protected override IEnumerator<Wait> SufferAttack(Damage damage, List<ICharacter> targets) { yield break; }
}

/// <summary>An attack that heals by a share of what it takes.</summary>
class DrainLife : DealDamage
{
    /// <summary>
    /// The forms without an attacker use the short constructors of DealDamage, hence Player.Hero
    /// against a random enemy.
    /// </summary>
    public DrainLife(int damage, float drainRatio) : base(damage) { }
    public DrainLife(Damage damage, float drainRatio) : base(damage) { }
    public DrainLife(IActionUser? attacker, BaseTarget? damageTarget, Damage damage, float drainRatio) : base(attacker, damageTarget, damage) { }
    public DrainLife(BaseTargetModel? healTargetModel, int damage, float drainRatio) : base(damage) { }
    public DrainLife(Damage damage, BaseTargetModel? healTargetModel, float drainRatio) : base(damage) { }
    public DrainLife(IActionUser? attacker, BaseTarget? damageTarget, Damage damage, BaseTargetModel? healTargetModel, float drainRatio) : base(attacker, damageTarget, damage) { }

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>An attack that gives energy when it kills.</summary>
class HarvestMana(Damage damage, int harvestAmount) : DealDamage(damage)
{
    /// <summary>
    /// Set apart from the damage; attacker and target are the defaults of DealDamage, as the
    /// constructor takes neither.
    /// </summary>
    protected int HarvestAmount { get; } = harvestAmount;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
