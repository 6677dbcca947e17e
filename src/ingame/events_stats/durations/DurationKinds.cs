/*
 * Turns a duration model into a duration that counts events of one class. Make looks up the
 * model's kind in a table of factories, where each entry fixes the event class. Most entries go
 * through a wrapper that settles whether the duration outlives a battle and whose events count,
 * and Count then builds the ActionDuration. Nothing is counted until the caller starts the result
 * on an effect or a callback.
 */
namespace Teka.DurationSystem;

/// <summary>What each kind of duration counts. Kinds that are missing here count nothing: they make no duration.</summary>
static class DurationKinds
{
    /// <summary>
    /// Listeners hear only the exact class they registered for, so an entry must name the class
    /// that is raised, not a base of it. The wrapper matters as much: CountAll drops the model's
    /// DispatcherCull, and CountBeyondCombat drops IsPersistent as well. ComboEnd calls Count
    /// itself, so it ends with the battle even if the model is persistent.
    /// </summary>
    static readonly Dictionary<EDurationType, Func<DurationModel, BaseDuration>> kinds = new()
    {
        [EDurationType.CombatEnd] = CountAll<CombatEndEvent>,
        [EDurationType.CombatStart] = CountAll<CombatStartEvent>,
        [EDurationType.RoundStart] = CountAll<StartEvent<PlayerRound>>,
        [EDurationType.RoundEnd] = CountAll<EndEvent<PlayerRound>>,
        [EDurationType.EnemyRoundStart] = CountAll<StartEvent<EnemyRound>>,
        [EDurationType.EnemyRoundEnd] = CountAll<EndEvent<EnemyRound>>,
        [EDurationType.TurnStart] = CountDispatched<EarlyTurnStartEvent>,
        [EDurationType.TurnEnd] = CountDispatched<TurnEndEvent>,
        [EDurationType.Attack] = CountDispatched<AttackEvent>,
        [EDurationType.DealDamage] = CountDispatched<DealDamageEvent>,
        [EDurationType.Block] = CountDispatched<BlockEvent>,
        [EDurationType.Guard] = CountDispatched<GainBlockEvent>,
        [EDurationType.TakeDamage] = CountDispatched<TakeDamageEvent>,
        [EDurationType.OnSufferAttack] = CountDispatched<SufferAttack>,
        [EDurationType.Kill] = CountDispatched<KillEvent>,
        [EDurationType.Death] = CountDispatched<DeathEvent>,
        [EDurationType.PlayCard] = CountAll<PlayEvent<Card>>,
        [EDurationType.Draw] = CountAll<DrawEvent>,
        [EDurationType.Discard] = CountAll<DiscardEvent>,
        [EDurationType.Exile] = CountAll<ExileEvent>,
        [EDurationType.DungeonEnd] = CountBeyondCombat<DungeonEndEvent>,
        [EDurationType.StageStart] = CountBeyondCombat<FloorStartEvent>,
        [EDurationType.StageEnd] = CountBeyondCombat<FloorEndEvent>,
        [EDurationType.RestEnter] = CountBeyondCombat<CampEnterEvent>,
        [EDurationType.RestSleep] = CountBeyondCombat<CampHealEvent>,
        [EDurationType.RestLeave] = CountBeyondCombat<CampLeaveEvent>,
        [EDurationType.ShopEnter] = CountBeyondCombat<ShopEnterEvent>,
        [EDurationType.ShopLeave] = CountBeyondCombat<ShopLeaveEvent>,
        [EDurationType.TreassureEnter] = CountBeyondCombat<TreasureEnterEvent>,
        [EDurationType.TreassureLeave] = CountBeyondCombat<TreasureLeaveEvent>,
        [EDurationType.WillGuard] = CountDispatched<WillGuard>,
        [EDurationType.WillSufferAttack] = CountDispatched<WillSufferAttack>,
        [EDurationType.TryDamage] = CountDispatched<TryDamageEvent>,
        [EDurationType.ComboEnd] = model => Count<EndComboEvent>(model, false, ETriggerDispatcher.Any),
        [EDurationType.CombatResult] = CountAll<CombatResultsEvent>,
        [EDurationType.DungeonClear] = CountBeyondCombat<DungeonClearEvent>,
    };

    /// <summary>
    /// A kind without an entry looks up as null, so the call is skipped and the caller gets null. A
    /// TurnEnd model with 2 ticks gives an ActionDuration of TurnEndEvent, whose timer ends at the
    /// second event that passes the cull.
    /// </summary>
    public static BaseDuration? Make(DurationModel model) => kinds.GetValueOrDefault(model.DurationType)?.Invoke(model);

    static BaseDuration CountAll<T>(DurationModel model) where T : GameplayEvent => Count<T>(model, model.IsPersistent, ETriggerDispatcher.Any);

    /// <summary>Only events of those whom the model names.</summary>
    static BaseDuration CountDispatched<T>(DurationModel model) where T : GameplayEvent => Count<T>(model, model.IsPersistent, model.DispatcherCull);

    /// <summary>For events that only come when no battle is on.</summary>
    static BaseDuration CountBeyondCombat<T>(DurationModel model) where T : GameplayEvent => Count<T>(model, true, ETriggerDispatcher.Any);

    /// <summary>
    /// Persistence and cull come as arguments because the wrappers may overrule the model; only
    /// kind and ticks are read from it. The ticks are passed on unchecked.
    /// </summary>
    static BaseDuration Count<T>(DurationModel model, bool remainAfterCombat, ETriggerDispatcher cull) where T : GameplayEvent
        => new ActionDuration<T>(model.DurationType, model.DurationTicks, remainAfterCombat, cull);
}
