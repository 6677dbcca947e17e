/*
 * Forecasts what the heroine is about to lose and keeps that forecast current while the battle
 * changes. Start makes the first forecast through the base class, then listens for deaths, new
 * intents, arriving enemies and resolved actions, whose handlers refill CertainDamage and dealers
 * through ForecastAgain. Forecast walks the enemies' steps in the order of acting and carries the
 * remaining block and a broken guard from blow to blow, so that order decides the numbers.
 */
namespace Teka.Abilities;

/// <summary>What the end of her turn and the enemies' announced skills will do to the heroine.</summary>
class DamageHeroPreview() : DamagePreview(Player.Hero)
{
    readonly HashSet<ICharacter> dealers = [];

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
        // Must mirror Start, as PreviewHero and RestartHero call End and then Start on the same
        // object.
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
        bool isGuardBroken = false;
        var (loss, comingBlock) = TurnEndPlan.Read();
        if (loss > 0)
            CertainDamage.Add(new(EDamageSource.Misc, loss, EDamagePattern.Unblockable) { IsAsFelt = true });
        foreach (var (enemy, ability) in EnemyPlan.Steps(fallen))
        {
            BaseAction? action = ability.Model?.Action;
            if (action is not (IDamagingAction or BreakGuard) || !EnemyPlan.IsAimedAtHero(ability))
                continue;
            // Once set, the flag holds for this ability's own blows and for those of all later
            // enemies.
            isGuardBroken |= action is BreakGuard;
            dealers.Add(enemy);
            List<DamageModifier> coming = EnemyPlan.WeaknessesBefore(ability, fallen);
            foreach (Damage blow in Blows(ability, enemy))
            {
                EDamagePattern pattern = isGuardBroken ? EDamagePattern.Unblockable : blow.Property;
                int felt = blow.ForecastOn(Damageable, coming), warded = pattern is EDamagePattern.Unblockable or EDamagePattern.GuardBreak ? 0 : Math.Min(felt, comingBlock);
                // Coming block is used up blow by blow: with 5 to come and two blockable blows
                // felt as 3 and 4, the first is warded whole and the second leaves 2.
                comingBlock -= warded;
                CertainDamage.Add(new(blow.Source, felt - warded, pattern) { IsAsFelt = true });
            }
        }
    }

    void ForecastAgain(ICharacter? fallen = null)
    {
        Forecast(fallen);
        QuickRefresh();
    }

    /// <summary>
    /// Names the fallen so that Steps passes over it even if it does not count as dead yet.
    /// </summary>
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
        // The tags are rewritten even while a card is held, but the forecast waits: QuickRefresh
        // would end a preview that the card has put on the heroine.
        if (!IsPlayablePreview)
            ForecastAgain();
    }

    void OnIntentChange(IntentChangeEvent change)
    {
        if (Round.GetCurrent() is PlayerRound)
            ForecastAgain();
    }
}
