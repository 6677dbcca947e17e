namespace Teka.ActionSystem;

/// <summary>An attack that leaves a status on whom it hits.</summary>
class DamageAndApply(EDamageSource damageSource, EDamagePattern damagePattern, int damage) : DealDamage(damageSource, damagePattern, damage)
{
    string statusID = "";
    int stacks;

    public void SetSecondaryEffect(string statusID, int level) => (this.statusID, stacks) = (statusID, level);

    protected override IEnumerator<Wait> SufferAttack(Damage damage, List<ICharacter> targets) => Land(damage, targets);

    protected override void OnHit(HitAction hit, List<ICharacter> targets)
    {
        if (statusID == "")
            return;
        foreach (ICharacter target in targets)
            PostImmediate(new ApplyStatus(ActionUser, new Target(target), statusID, stacks, -1));
    }
}

/// <summary>An attack that gives the heroine energy when it kills. Whom it meets first decides, and it pays once for all repeats.</summary>
class HarvestMana(Damage damage, int harvestAmount) : DealDamage(damage)
{
    bool hasHarvested;
    HitAction? lastHit;

    protected override IEnumerator<Wait> SufferAttack(Damage damage, List<ICharacter> targets)
    {
        GameEvents.AddEventListener<TookDamageEvent>(OnTookDamage);
        GameEvents.AddEventListener<FullBlockEvent>(OnFullBlock);
        try
        {
            yield return Wait.For(base.SufferAttack(damage, targets));
            while (lastHit?.IsLanding == true)
                yield return default;
        }
        finally
        {
            StopListening();
        }

        void StopListening()
        {
            GameEvents.RemoveEventListener<TookDamageEvent>(OnTookDamage);
            GameEvents.RemoveEventListener<FullBlockEvent>(OnFullBlock);
        }

        void OnFullBlock(FullBlockEvent block)
        {
            if (block.Damage == damage)
                StopListening();
        }

        void OnTookDamage(TookDamageEvent taken)
        {
            if (taken.Damage != damage)
                return;
            StopListening();
            if (hasHarvested || !IsDamageDealerDead(taken.Subject))
                return;
            hasHarvested = true;
            Post(new Energize(harvestAmount, 1));
        }
    }

    protected override void OnHit(HitAction hit, List<ICharacter> targets) => lastHit = hit;
}

/// <summary>An attack that heals by a share of the life that it takes.</summary>
class DrainLife(Damage damage, BaseTargetModel? healTargetModel, float drainRatio) : DealDamage(damage)
{
    /// <summary>All repeats follow in one move.</summary>
    Routine? move;

    protected override IEnumerator<Wait> DoResolve()
    {
        List<ICharacter> targets = Targets;
        Announce(targets);
        yield return default;
        // What an enemy does next waits until he has his life back.
        if (ActionUser is AiCharacter)
            ActionChain.Lock();
        Damage = new Damage(Damage);
        GameTick.RunCoroutine(LifeDrain(Damage, targets));
    }

    /// <summary>Runs beside the chain: only what is really lost heals, and that is known last.</summary>
    IEnumerator<Wait> LifeDrain(Damage damage, List<ICharacter> targets)
    {
        ActionChain chain = ActionChain;
        bool isAi = ActionUser is AiCharacter;
        int drained = 0;
        GameEvents.AddEventListener<TakeDamageEvent>(OnDamage);
        try
        {
            while (!isAi && ActionChain.IsBusy())
                yield return default;
            if (move == null && AnimateAttack(targets) is { } attack)
                move = GameTick.RunCoroutine(attack);
            yield return Wait.For(move);
            yield return Wait.For(RessolveSynchronously(targets, target => damage.Property == EDamagePattern.Unblockable
                ? target.TakeDamage(ActionUser, damage, this) : target.Block(ActionUser, damage, this)));
            // The rest of an enemy's turn may already wait for the lock.
            while (isAi ? Turn.IsCurrent(ActionUser as ICharacter) && !ActionChain.IsBusy() : Turn.IsCurrent(Player.Hero) && ActionChain.IsBusy())
                yield return default;
            var heal = new Heal(ActionUser, NewRecipient(healTargetModel), drained);
            if (!isAi && Turn.IsCurrent(Player.Hero))
                Post(heal);
            else
                yield return Wait.For(heal.ResolveWithin());
        }
        finally
        {
            GameEvents.RemoveEventListener<TakeDamageEvent>(OnDamage);
            if (isAi)
                chain.Unlock();
        }

        void OnDamage(TakeDamageEvent taken)
        {
            if (taken.Damage == damage)
                drained += (int)MathF.Floor(taken.DamageAmount * drainRatio);
        }
    }
}
