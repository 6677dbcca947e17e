namespace Teka.ActionSystem;

/// <summary>Kills, surely or by a chance in percent.</summary>
class StartDying(IActionUser? killer, BaseTarget? target, int chance) : BaseCharacterAction(killer, target, chance, 1), ICrossCombatAction
{
    readonly bool isSureDeath = chance > 99;

    public StartDying() : this(Player.Hero, BaseTarget.RandomEnemy, 100) { }
    public StartDying(IActionUser? killer, ITargetable target, int chance) : this(killer, new Target(target), chance) { }

    protected override IEnumerator<Wait> DoResolve()
    {
        if (isSureDeath || Intensity >= Chance.Rules.Range(0, 100))
            yield return Wait.For(RessolveSynchronously(ForceKill));
    }

    IEnumerator<Wait> ForceKill(ICharacter character)
    {
        // An ability does not kill whose death is on its way already.
        if (SourceAbility != null && DealDamage.IsDamageDealerDead(character))
            yield break;
        character.GetHP()?.CurrentValue = 0;
        GameEvents.RaiseEvent(new DyingEvent(character, ActionUser, false));
        yield return default;
        GameEvents.RaiseEvent(new LateDyingEvent(character, ActionUser, false));
        // Beside the chain: the dying wait for a revival, which comes over the chain.
        GameTick.RunCoroutine(character.StartDying(ActionUser, 0));
        yield return Wait.For(Battle.Tempo.WaitForDamageTempo());
    }
}

/// <summary>Takes whom has died off the field, or finishes a revival that came in between.</summary>
class DeathCleanup(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICrossCombatAction
{
    public DeathCleanup(ITargetable target) : this(target as IActionUser, new Target(target)) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Die);

    static IEnumerator<Wait> Die(ICharacter character)
    {
        yield return default;
        if (character.IsDead())
            character.DeathCleanup();
        else
            character.ReviveCleanup();
    }
}

/// <summary>Brings the dead back. It is the one action on characters that can be posted while the heroine is dead.</summary>
class Revive(IActionUser? actionUser, BaseTarget? target, int heal, bool healPercent, EZone returnZone)
    : BaseCharacterAction(actionUser, target, heal, 1), ICrossCombatAction
{
    public Revive(EZone returnZone, int heal, bool healPercent) : this(Player.Hero, new Target(EZone.Graveyard, ETargetSelection.Random), heal, healPercent, returnZone) { }

    /// <summary>Nothing is to be seen of it where nobody is dead.</summary>
    protected override IEnumerator<Wait> EndResolve()
    {
        if (Targets.Exists(character => character.IsDead()))
            yield return Wait.For(base.EndResolve());
    }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(ReturnToCombat);

    IEnumerator<Wait> ReturnToCombat(ICharacter character)
    {
        if (!character.IsDead())
            yield break;
        yield return Wait.For(character.Revive(ActionUser, SourceAbility?.Source, Intensity, ChooseZone(character), healPercent));
        if (character is PlayerCharacter hero && !hero.IsDead())
            new Respite(hero).Begin();
    }

    EZone ChooseZone(ICharacter character) => character switch
    {
        PlayerCharacter => EZone.HeroZone,
        AiCharacter when returnZone is EZone.EnemyZone or EZone.HeroZone => returnZone,
        AiCharacter { Alliance: ECharacterAlliance.Player } => EZone.HeroZone,
        AiCharacter => EZone.EnemyZone,
        _ => returnZone,
    };

    /// <summary>Nothing hurts the heroine until somebody's turn begins or ends.</summary>
    sealed class Respite(PlayerCharacter hero)
    {
        public void Begin()
        {
            hero.SetInvulnerable(true);
            Listen(true);
        }

        void End(BaseEvent goesOn)
        {
            Listen(false);
            hero.SetInvulnerable(false);
        }

        void Listen(bool isOn)
        {
            Listen<TurnStartEvent>(isOn);
            Listen<WillTakeTurnEvent>(isOn);
            Listen<TurnTakeEvent>(isOn);
            Listen<TurnEndEvent>(isOn);
            Listen<CombatStartEvent>(isOn);
            Listen<CombatEndEvent>(isOn);
        }

        void Listen<T>(bool isOn) where T : BaseEvent
        {
            if (isOn)
                GameEvents.AddEventListener<T>(End);
            else
                GameEvents.RemoveEventListener<T>(End);
        }
    }
}
