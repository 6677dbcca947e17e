namespace Teka.Abilities;

/// <summary>What the enemies' announced skills will do to the heroine.</summary>
class DamageHeroPreview() : DamagePreview(Player.Hero)
{
    readonly HashSet<ICharacter> dealers = [];
    /// <summary>While the blows are counted: an earlier one has cut her block away.</summary>
    bool isGuardBroken;

    public override void Start()
    {
        base.Start();
        GameEvents.AddEventListener<DeathEvent>(OnDeath);
        GameEvents.AddEventListener<IntentChangeEvent>(OnIntentChange);
        GameEvents.AddEventListener<EnterBattleEvent>(OnEnterBattle);
        GameEvents.AddEventListener<ActionRessolvedEvent>(OnActionResolved);
    }

    public override void End()
    {
        base.End();
        GameEvents.RemoveEventListener<DeathEvent>(OnDeath);
        GameEvents.RemoveEventListener<IntentChangeEvent>(OnIntentChange);
        GameEvents.RemoveEventListener<EnterBattleEvent>(OnEnterBattle);
        GameEvents.RemoveEventListener<ActionRessolvedEvent>(OnActionResolved);
    }

    protected override void Forecast() => Forecast(null);
    protected override IEnumerable<ICharacter> GetDamageDealers() => dealers;
    protected override void Renew(BaseEvent cause) => ForecastAgain();
    protected override void Redraw(BaseEvent cause) => ForecastAgain();

    void Forecast(ICharacter? fallen)
    {
        CertainDamage.Clear();
        dealers.Clear();
        isGuardBroken = false;
        // In her own round every enemy will do what he shows; in theirs, only who has not acted yet.
        bool isHerRound = Round.GetCurrent() is PlayerRound;
        foreach (AiCharacter enemy in EnemyRound.InOrderOfActing())
        {
            if (enemy == fallen || enemy.IsDead() || enemy.Intent is not { } intent || !(intent.Ready || isHerRound))
                continue;
            foreach (BaseAbility ability in intent.GetAbilities())
                Add(enemy, ability);
        }
    }

    void Add(AiCharacter enemy, BaseAbility ability)
    {
        BaseAction? action = ability.Model?.Action;
        if (action is not (IDamagingAction or BreakGuard) || enemy.IsKeptFrom(action) || !IsAimedAtHero(ability.Target))
            return;
        isGuardBroken |= action is BreakGuard;
        dealers.Add(enemy);
        foreach (Damage blow in Blows(ability, enemy))
            CertainDamage.Add(isGuardBroken ? new Damage(blow.Source, blow.Amount, EDamagePattern.Unblockable) : blow);
    }

    bool IsAimedAtHero(BaseTarget? target)
    {
        if (target == null || ZoneManager.GetZone(target.Zone) is not CharacterZone zone)
            return false;
        // A forecast must not draw lots: whoever may be hit counts.
        return target.Selection is ETargetSelection.All or ETargetSelection.Random
            ? zone.GetEntities().Any(character => character == Damageable)
            : zone.Select(target.Selection) == Damageable;
    }

    void ForecastAgain(ICharacter? fallen = null)
    {
        Forecast(fallen);
        QuickRefresh();
    }

    void OnDeath(DeathEvent death) => ForecastAgain(death.Subject);

    void OnEnterBattle(EnterBattleEvent enter)
    {
        if (enter.Subject is AiCharacter)
            ForecastAgain();
    }

    /// <summary>A blow may hang on anything: a seal, the stacks of a power, the cards in her hand. So tags and forecast are read anew after every effect.</summary>
    void OnActionResolved(ActionRessolvedEvent resolved)
    {
        // While she hands over, some of her statuses have faded already and others not.
        if (!GameState.IsOngoing(EGameState.Battling) || Round.GetCurrent() is PlayerRound && Turn.GetCurrent() is HeroTurn { IsFulfilled: true })
            return;
        foreach (AiCharacter enemy in EnemyRound.InOrderOfActing())
            enemy.RewriteIntent();
        if (!IsPlayablePreview)
            ForecastAgain();
    }

    void OnIntentChange(IntentChangeEvent change)
    {
        if (Round.GetCurrent() is PlayerRound)
            ForecastAgain();
    }
}
