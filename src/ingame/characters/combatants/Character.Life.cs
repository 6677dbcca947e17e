/*
 * Takes a character into battle, out of it, through death and back. EnterBattle and LeaveBattle
 * start and stop listening for stat changes, and LeaveBattle also clears his turn, zone and view.
 * StartDying announces the death, waits until no revival is pending, and then posts the
 * DeathCleanup action. Revive returns him to a zone and ends in EndRevive, which clears IsDying
 * and heals. IsDying is shared with the loss of life, which posts no death while it is set.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    /// <summary>Its death has been posted and not yet undone.</summary>
    protected bool IsDying { get; set; }

    public virtual void EnterBattle(Battle? battle, bool isOnEnterTrigger)
    {
        Battle = battle;
        IsDying = false;
        Listen<RefreshStatEvent>(OnRefreshStat);
        if (isOnEnterTrigger)
            Raise(new EnterBattleEvent(this));
        ShowView();
        AttachedView?.ShowHUD();
    }

    public void LeaveBattle()
    {
        StopListening<RefreshStatEvent>(OnRefreshStat);
        // Who is gone takes no turn any more.
        Turn.RemoveFromPending(this);
        if (this is AiCharacter character)
            Battle.RemoveCharacter(character);
        if (ZoneManager.GetZone<CharacterZone>(currentZone) is { } zone && zone.Contains(this))
            zone.Remove(this);
        if (currentZone != EZone.None)
            SetCurrentZone(EZone.None);
        TrashView();
    }

    /// <summary>
    /// The event is raised and a wait given while he is still in battle; only then is he removed.
    /// </summary>
    public virtual IEnumerator<Wait> Escape()
    {
        Raise(new FleeCombatEvent(this));
        yield return default;
        LeaveBattle();
    }

    /// <summary>
    /// This base version only waits for the animation and does not touch the damage or the targets.
    /// </summary>
    public virtual IEnumerator<Wait> Attack(Damage damage, List<ICharacter> targets, bool isMelee)
    {
        yield return Wait.For(WaitForAnimation("Attack"));
    }

    public virtual IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg)
    {
        // Hits that are still on their way do not kill once more.
        IsDying = true;
        AttachedView?.HideHUD();
        GetPermanentCollection().Cleanup();
        Raise(new DeathEvent(this, killer));
        Raise(new KillEvent(this, killer, overkillDmg));
        yield return Wait.For(WaitForAnimation("Death"));
        yield return Wait.For(Animate(ECharacterPose.Defeat, returnIdle: false));
        yield return default;
        // A revival may be on its way, or on offer.
        while (GameState.IsOngoing(EGameState.IAP) || ActionChain.Contains<Revive>() || ActionChain.Contains<PayDropStones>())
            yield return default;
        var cleanup = new DeathCleanup(this);
        if (this is PlayerCharacter)
            BaseAction.PostImmediate(cleanup);
        else
            BaseAction.Post(cleanup);
    }

    public virtual void DeathCleanup()
    {
        // A character revived during the wait has life again and keeps listening.
        if (IsDead())
            StopListening<RefreshStatEvent>(OnRefreshStat);
    }

    public virtual IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent)
    {
        // One who has life again, or a zone that is not a CharacterZone, skips the revival.
        if (ZoneManager.GetZone<CharacterZone>(returnZone) is { } zone && IsDead())
        {
            if (zone.Contains(this))
            {
                // He still stands where he was about to fall.
                SetCurrentZone(returnZone);
            }
            else if (zone.HasSpace())
            {
                // He leaves the old place before joining the new zone, so that he does not stand
                // in the graveyard and among the living at once.
                LeaveFormerPlace();
                EnterBattle(Battle.GetCurrent(), true);
                zone.Add(this);
            }
            AttachedView?.ShowHUD();
            yield return Wait.For(EndRevive(healer, source, heal, returnZone, isPercent));
        }
        yield return default;
    }

    public IEnumerator<Wait> EndRevive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent)
    {
        // A percentage is of the maximum life and rounds up: 30 percent of 75 gives 23.
        int amount = isPercent ? (int)MathF.Ceiling((GetHP()?.MaxValue ?? 0) * (heal * 0.01f)) : heal;
        IsDying = false;
        // RecoverHp is used since TryHeal refuses the dead; at least 1 point is healed, or he
        // would stay dead.
        RecoverHp(Math.Max(1, amount), null);
        Raise(new ReviveEvent(this, healer as ITargetable, source, amount));
        if (this is PlayerCharacter)
            yield return Wait.For(Animate(ECharacterPose.Idle));
        ReviveCleanup();
    }

    public virtual void ReviveCleanup() { }

    /// <summary>The graveyard, or the side on which he has fought so far.</summary>
    void LeaveFormerPlace()
    {
        if (ZoneManager.GetZone<CharacterZone>(EZone.Graveyard) is { } graveyard && graveyard.Contains(this))
            graveyard.Remove(this);
        else if (this is AiCharacter fighter && ZoneManager.GetZone<CharacterZone>(EZone.Battlefield)?.Contains(this) == true)
            Battle.RemoveCharacter(fighter);
    }

    /// <summary>
    /// IsActionDisabled reads what is recorded here. The restrictions object is made on first use.
    /// </summary>
    public IEnumerator<Wait> Disable<T>(BaseDuration? duration) where T : BaseAction
    {
        yield return default;
        GetRestrictions().Disable<T>(duration);
    }

    public IEnumerator<Wait> Enable<T>() where T : BaseAction
    {
        yield return default;
        GetRestrictions().Enable<T>();
    }
}
