/*
 * Carries damage, block, healing and the fall of life for a character. Block is the way in for a
 * hit that block may stop: without block it hands over to TakeDamage, otherwise it works out the
 * modifiers itself and sends only the rest to ApplyDamage. ApplyDamage raises the events and calls
 * LoseHP, which starts the loss and goes on to popup and animation. The loss runs as one coroutine
 * that follows hpLossTarget, so later hits and heals only move that number. When it ends at zero
 * life, it sets IsDying and posts the StartDying action.
 */
namespace Teka.Characters;

/// <remarks>
/// A hit passes the attacker's output, the defender's resistances, the block and then the life. The life falls for a quarter of a second
/// while play goes on; <see cref="IsLosingHp"/> and <see cref="GetHpLossTarget"/> tell at once where it will end.
/// </remarks>
partial class Character<TModel, TView>
{
    const float HpLossDuration = 0.25f;

    bool isImmortal, isLosingHp;
    int hpLossTarget;
    float hpLossCooldown;

    int CurrentHp { get => GetHP()?.CurrentValue ?? 0; set => GetHP()?.CurrentValue = value; }

    int CurrentBlock { get => GetBlock()?.CurrentValue ?? 0; set => GetBlock()?.CurrentValue = value; }

    /// <summary>While set, no HP is lost.</summary>
    public void SetInvulnerable(bool isImmortal) => this.isImmortal = isImmortal;

    /// <summary>
    /// Looks at the life as it stands now: one whose life is still falling to 0 is not dead yet,
    /// which GetHpLossTarget would show.
    /// </summary>
    public bool IsDead() => CurrentHp < 1;

    public bool IsLosingHp() => isLosingHp;

    public int GetHpLossTarget() => isLosingHp ? hpLossTarget : CurrentHp;

    public IEnumerator<Wait> Block(ITargetable? attacker, Damage incomingDamage, IDamagingAction? damagingAction)
    {
        if (CurrentBlock > 0)
        {
            Raise(new WillBlock(this, attacker, incomingDamage));
            yield return default;
        }
        // Read after the wait: another hit of the same frame may have taken it.
        int block = CurrentBlock;
        if (block <= 0)
        {
            // The unmodified damage is handed on, because TakeDamage applies output and
            // resistances itself.
            yield return Wait.For(TakeDamage(attacker, incomingDamage, damagingAction));
            yield break;
        }
        SFX.Play(ESFX.Block);
        Damage damage = incomingDamage;
        if (attacker is ICharacter fighter)
            damage.Amount = fighter.GetDamageOutput().ApplyModifiers(damage);
        // What the hit is worth after both modifiers, compared with the block. With a block of 8,
        // a hit worth 12 counts 8 as blocked and passes 4 on; one worth 8 leaves the block at 0
        // and the life alone.
        int taken = GetResistances().ApplyModifiers(damage);
        GameTick.RunCoroutine(VFX.PlayAt(taken > block ? "Hit_Break" : "Hit_Block", GetVfxCenterTransform(), default, true, ESortingLayer.ActionVFX));
        Popup.BlockDamagePopup(GetPopupCenter());
        Popup? popup = Popup.BlockDownPopup(Math.Min(taken, block), GetPopupCenter());
        bool isOwnHit = attacker == this;
        if (taken > block)
        {
            if (!isOwnHit)
                Raise(new BlockEvent(this, attacker, Part(block)));
            damage.Amount = taken - block;
            yield return Wait.For(GuardBreak(attacker, damage));
            // Not TakeDamage, which would apply the modifiers a second time.
            yield return Wait.For(ApplyDamage(attacker, damage, damagingAction));
            yield return Wait.For(UntilShown(popup));
            yield break;
        }
        CurrentBlock = block - taken;
        if (!isOwnHit)
        {
            Raise(new FullBlockEvent(this, attacker, damage with { Amount = taken }));
            Raise(new BlockEvent(this, attacker, Part(taken)));
            Raise(new TryDamageEvent(this, attacker, Part(0)));
        }
        yield return Wait.For(UntilShown(popup));
        yield return Wait.For(Animate(ECharacterPose.Damage_Guard));

        Damage Part(int amount) => new(damage.Source, amount, damage.Property);
    }

    public IEnumerator<Wait> GuardBreak(ITargetable? attacker, Damage damage)
    {
        if (CurrentBlock <= 0)
            yield break;
        CurrentBlock = 0;
        SFX.Enqueue("block-break", SFX.SFXSheetVolume);
        Raise(new BlockBrokenEvent(this, attacker, false));
        Raise(new BreakBlockEvent(this, attacker, damage));
        yield return default;
    }

    public IEnumerator<Wait> Guard(int guard, ITargetable? buffer)
    {
        Popup.BlockUpPopup(guard, GetPopupCenter());
        yield return Wait.For(Animate(ECharacterPose.Skill));
        GetBlock()?.IncreaseBy(guard);
        Raise(new GainBlockEvent(this, buffer ?? this, guard));
    }

    /// <summary>The block of the last round goes, as far as nothing keeps it.</summary>
    public IEnumerator<Wait> ResetGuard()
    {
        if (GetStat(EStat.BlockPreserve)?.Value >= 1 || GetBlock() is not { } block)
            yield break;
        // Retained block is a ceiling: with 5 retained, a block of 12 falls to 5 and a block of 3
        // stays 3.
        if (GetStat(EStat.BlockRetain)?.Value is >= 1 and int retained)
        {
            yield return Wait.For(Animate(ECharacterPose.Idle));
            block.CurrentValue = Math.Min(retained, block.CurrentValue);
            yield break;
        }
        if (block.CurrentValue >= 1)
        {
            Popup.BlockDownPopup(block.CurrentValue, AttachedView?.BlockIcon?.Sprite, AttachedView?.BlockTransform);
            yield return Wait.For(Animate(ECharacterPose.Idle));
        }
        block.Reset();
    }

    public IEnumerator<Wait> TakeDamage(ITargetable? damageDealer, Damage damage, IDamagingAction? damagingAction)
    {
        Raise(new WillTakeDamage(this, damageDealer, damage));
        if (damageDealer is ICharacter fighter)
            damage.Amount = fighter.GetDamageOutput().ApplyModifiers(damage);
        yield return default;
        // Resistances are read after the wait, so one that was added or removed meanwhile counts
        // for this hit.
        damage.Amount = GetResistances().ApplyModifiers(damage);
        yield return Wait.For(ApplyDamage(damageDealer, damage, damagingAction));
    }

    /// <summary>
    /// Expects the final amount, with modifiers applied and block taken off. A hit of 0 still
    /// raises the try, deal and took events, but no TakeDamageEvent, and LoseHP then returns at
    /// once.
    /// </summary>
    public IEnumerator<Wait> ApplyDamage(ITargetable? damageDealer, Damage damage, IDamagingAction? damagingAction)
    {
        int amount = damage.Amount;
        Raise(new TryDamageEvent(this, damageDealer, damage));
        Raise(new DealDamageEvent(this, damageDealer, damage));
        if (this is PlayerCharacter)
            SFX.Play(ESFX.PlayerDamage);
        else
            damage.PlaySFX();
        damage.PlayVFX(GetVfxCenterTransform(), damagingAction);
        if (damageDealer != this && amount > 0)
            Raise(new TakeDamageEvent(this, damageDealer, damage));
        yield return Wait.For(LoseHP(amount, damageDealer, false));
        Raise(new TookDamageEvent(this, damageDealer, damage));
    }

    public IEnumerator<Wait> LoseHP(int amount, ITargetable? damageDealer, bool isLoseHpVFX)
    {
        if (isImmortal || amount <= 0)
            yield break;
        // Not waited for: popup and animations play while the life falls, so it may still be above
        // its target when this method ends.
        GameTick.RunCoroutine(StartHpLoss(damageDealer, amount));
        Popup? popup = amount >= Damage.GreatDamage ? Popup.GreatDamagePopup(amount, GetPopupCenter()) : Popup.DamagePopup(amount, GetPopupCenter());
        yield return Wait.For(UntilShown(popup));
        Raise(new LoseHpEvent(this, amount));
        if (this is not PlayerCharacter)
            yield return Wait.For(WaitForAnimation("Damage"));
        if (isLoseHpVFX)
            VFX.PlayDamage(EDamageVFX.LoseHp, GetVfxCenterTransform(), 0);
        yield return Wait.For(Animate(ECharacterPose.Damage));
    }

    public IEnumerator<Wait> TryHeal(int amount, SceneObject? popupRoot)
    {
        // A pending loss that will reach 0 refuses the heal too, though life is still left.
        // Revival therefore goes through RecoverHp, which has no such test.
        if (IsDying || IsDead() || GetHpLossTarget() <= 0)
            yield break;
        RecoverHp(amount, popupRoot);
        yield return default;
    }

    public void RecoverHp(int amount, SceneObject? popupRoot)
    {
        SceneObject? root = popupRoot ?? GetPopupCenter();
        if (amount < Damage.GreatRecovery)
            Popup.RecoveryPopup(amount, root);
        else
            Popup.GreatRecoveryPopup(amount, root);
        RecoverHP(amount);
    }

    /// <summary>
    /// With the life at 18 and falling to 10, a heal of 5 moves the target to 15, so the same 8
    /// points are still lost. The maximum caps the target.
    /// </summary>
    public void RecoverHP(int amount)
    {
        GetHP()?.IncreaseBy(amount);
        // What is healed while the life still falls is not taken away again.
        if (isLosingHp)
            hpLossTarget = Math.Min(hpLossTarget + Math.Abs(amount), GetHP()?.MaxValue ?? 0);
        Raise(new RecoverHpEvent(this, amount));
    }

    public IEnumerator<Wait> ModifyDamageOutput(BaseDamageModifier damageModifier, BaseDuration? duration)
    {
        yield return default;
        GetDamageOutput().AddAModifier(damageModifier, duration);
    }

    public IEnumerator<Wait> RemoveDamageModifier(EDamageSource source)
    {
        yield return default;
        GetDamageOutput().RemoveModifier(source);
    }

    public IEnumerator<Wait> AddResistance(BaseDamageModifier resistance, BaseDuration? duration)
    {
        yield return default;
        GetResistances().AddAModifier(resistance, duration);
    }

    public IEnumerator<Wait> RemoveResistance(EDamageSource source)
    {
        yield return default;
        GetResistances().RemoveModifier(source);
    }

    IEnumerator<Wait> UntilShown(Popup? popup)
    {
        while (Popup.IsInQueue(popup, GetPopupCenter()))
            yield return default;
    }

    /// <summary>Begins to lose HP, or lets the loss that is running go further down.</summary>
    IEnumerator<Wait> StartHpLoss(ITargetable? damageDealer, int amount)
    {
        bool isFirst = !isLosingHp;
        // Starts from the running target, not from the life, so hits add up: at 20, hits of 5 and
        // 3 aim at 15 and then 12.
        hpLossTarget = Math.Max(0, GetHpLossTarget() - amount);
        // Spreads what is left over the quarter second: 10 points get 0.025 seconds each. The
        // lower bound avoids a division by zero when nothing is left to lose.
        hpLossCooldown = HpLossDuration / Math.Max(0.01f, CurrentHp - hpLossTarget);
        isLosingHp = true;
        // Nobody aims at an enemy that will not survive the hit.
        if (hpLossTarget < 1 && this is AiCharacter && currentZone != EZone.Graveyard)
            SetCurrentZone(EZone.Graveyard);
        // A later hit starts no second loop; the running one reads the lowered target on its next
        // pass.
        if (isFirst)
            yield return Wait.For(GameTick.RunCoroutine(LoseHpOverTime(damageDealer)));
    }

    IEnumerator<Wait> LoseHpOverTime(ITargetable? damageDealer)
    {
        var view = GetRawView() as AiCharacterView;
        // Becoming invulnerable midway ends the fall, and what was left of it is dropped.
        while (hpLossTarget < CurrentHp && !isImmortal)
        {
            float frame = Clock.FrameTime;
            // When a point takes less than a frame, several go at once: 0.005 seconds per point in
            // a frame of 0.016 gives 3.
            int ticks = hpLossCooldown > 0 && hpLossCooldown < frame ? (int)MathF.Round(frame / hpLossCooldown) : 1;
            CurrentHp = Math.Max(hpLossTarget, CurrentHp - ticks);
            if (view.Exists() && !DamagePreview.IsPlayablePreview)
                view.PreviewDamage(GetHP(), Math.Max(0, CurrentHp - hpLossTarget), false);
            yield return Math.Max(hpLossCooldown, frame);
        }
        isLosingHp = false;
        // Whom somebody else has killed meanwhile does not die of this loss as well.
        if (!IsDead() || IsDying || hpLossTarget > 0)
            yield break;
        // Set before the action has run, so that another loss ending in between posts no second
        // death.
        IsDying = true;
        BaseAction.Post(new StartDying(damageDealer as IActionUser, new Target(this), 100));
    }
}
