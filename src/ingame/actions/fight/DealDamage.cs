namespace Teka.ActionSystem;

/// <summary>An attack. Posted by an ability, it deals the ability's level.</summary>
class DealDamage(IActionUser? attacker, BaseTarget? target, Damage damage) : BaseCharacterAction(attacker, target, 0, 1), ICombatAction, IDamagingAction, ICompoundAction
{
    public DealDamage(EDamageSource damageSource, EDamagePattern damagePattern, int damage) : this(new Damage(damageSource, damage, damagePattern)) { }
    public DealDamage(Damage damage) : this(Player.Hero, BaseTarget.RandomEnemy, damage) { }

    /// <summary>Every repeat is a hit with a stamp of its own.</summary>
    public Damage Damage { get; protected set; } = damage;

    /// <summary>Dead, or losing the last of its life.</summary>
    public static bool IsDamageDealerDead(ICharacter? damageDealer) => damageDealer != null && (damageDealer.IsDead() || damageDealer.IsLosingHp() && damageDealer.GetHpLossTarget() < 1);

    public EDamageSource GetDamageSource() => Damage.Source;
    public EDamagePattern GetDamagePattern() => Damage.Property;

    protected override void SetSourceAbility(BaseAbility ability)
    {
        base.SetSourceAbility(ability);
        Damage = Damage with { Amount = Intensity, DamageType = Damage.GetDamageType(ability.Source as Card) };
    }

    protected override IEnumerator<Wait> DoResolve()
    {
        var dealer = ActionUser as ICharacter;
        if (IsDamageDealerDead(dealer))
            yield break;
        Announce(Targets);
        // Repeats follow in one move, and who strikes back does not wind up.
        if (RessolveCount < 1 && Target?.Selection != ETargetSelection.TriggerCause)
            yield return Wait.For(AnimateAttack(Targets));
        else if (RessolveCount >= 1 && dealer is PlayerCharacter hero)
            GameTick.RunCoroutine(hero.StrikeAgain(Damage, Targets));
        if (IsDamageDealerDead(dealer))
            yield break;
        Damage = new Damage(Damage);
        GameTick.RunCoroutine(SufferAttack(Damage, Targets));
        // The hit has to be on the chain before this leaves it.
        yield return default;
    }

    /// <summary>Lets the hit land and tells of it once everything that it has set off is over. Runs beside the chain.</summary>
    protected virtual IEnumerator<Wait> SufferAttack(Damage damage, List<ICharacter> targets)
    {
        yield return Wait.For(Land(damage, targets));
        GameEvents.RaiseEvent(new AfterAttackEvent(targets, ActionUser, damage));
    }

    protected IEnumerator<Wait> Land(Damage damage, List<ICharacter> targets)
    {
        yield return default;
        HitAction hit = damage.Property == EDamagePattern.Unblockable ? new TakeDamageAction(ActionUser, targets, damage, this) : new BlockAction(ActionUser, targets, damage, this);
        Post(hit);
        OnHit(hit, targets);
        yield return default;
        while (ActionChain.IsBusy())
            yield return default;
        foreach (ICharacter target in targets)
            GameEvents.RaiseEvent(new SufferAttack(target, ActionUser, damage));
    }

    /// <summary>The hit is on the chain.</summary>
    protected virtual void OnHit(HitAction hit, List<ICharacter> targets) { }

    protected void Announce(List<ICharacter> targets)
    {
        if (Damage.Source != EDamageSource.Attack)
            return;
        AttackEvent.Raise(targets, ActionUser, Damage);
        foreach (ICharacter target in targets)
            GameEvents.RaiseEvent(new WillSufferAttack(target, ActionUser, Damage));
    }

    protected IEnumerator<Wait>? AnimateAttack(List<ICharacter> targets)
        => ActionUser is IAttacker attacker && !GameState.IsOngoing(EGameState.CutIn) ? attacker.Attack(Damage, targets, false) : null;
}
