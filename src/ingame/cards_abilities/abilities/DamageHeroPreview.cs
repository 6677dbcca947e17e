namespace Teka.Abilities;

/// <summary>What the enemies' announced skills will do to the heroine.</summary>
class DamageHeroPreview() : DamagePreview(Player.Hero)
{
    readonly HashSet<ICharacter> dealers = [];

    public override void Start()
    {
        base.Start();
        GameEvents.AddEventListener<DeathEvent>(OnDeath);
        GameEvents.AddEventListener<IntentChangeEvent>(OnIntentChange);
        GameEvents.AddEventListener<EnterBattleEvent>(OnEnterBattle);
    }

    public override void End()
    {
        base.End();
        GameEvents.RemoveEventListener<DeathEvent>(OnDeath);
        GameEvents.RemoveEventListener<IntentChangeEvent>(OnIntentChange);
        GameEvents.RemoveEventListener<EnterBattleEvent>(OnEnterBattle);
    }

    protected override void Forecast() => Forecast(null);
    protected override IEnumerable<ICharacter> GetDamageDealers() => dealers;
    protected override void Renew(BaseEvent cause) => ForecastAgain();
    protected override void Redraw(BaseEvent cause) => ForecastAgain();

    void Forecast(ICharacter? fallen)
    {
        CertainDamage.Clear();
        dealers.Clear();
        // In her own round every enemy will do what he shows; in theirs, only who has not acted yet.
        bool isHerRound = Round.GetCurrent() is PlayerRound;
        foreach (AiCharacter enemy in ZoneManager.GetZone(EZone.EnemyZone)?.GetEntities().OfType<AiCharacter>() ?? [])
        {
            if (enemy == fallen || enemy.IsDead() || enemy.Intent is not { } intent || !(intent.Ready || isHerRound))
                continue;
            foreach (BaseAbility ability in intent.GetAbilities())
                Add(enemy, ability);
        }
    }

    void Add(AiCharacter enemy, BaseAbility ability)
    {
        if (ability.Model?.Action is not IDamagingAction || !IsAimedAtHero(ability.Target))
            return;
        dealers.Add(enemy);
        CertainDamage.AddRange(Blows(ability, enemy));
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

    void OnIntentChange(IntentChangeEvent change)
    {
        if (Round.GetCurrent() is PlayerRound)
            ForecastAgain();
    }
}
