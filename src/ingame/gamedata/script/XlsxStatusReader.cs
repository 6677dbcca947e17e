/*
 * Finds the event class for a fade word and makes the fade object from it. ReadStatusFade splits
 * the cell into a word and an argument, looks both up in the table, and lets the EventKind found
 * create a StatusFade, a new one with each call. FindFault runs the same lookup and turns a null
 * into a message.
 */
namespace Teka.XlsxDataSystem;

/// <summary>Reads which event of its carrier takes a stack from a status.</summary>
static class XlsxStatusReader
{
    /// <summary>
    /// Words and arguments are compared with case here, unlike in the trigger tables: Card fits
    /// OnObtain, card does not. Kinds are tried in the order written, and the first whose name
    /// occurs in the argument wins. A word listed without a name stores an empty one, which any
    /// argument contains, so OnDraw is found whatever stands behind it. A word may be listed only
    /// once, as a second entry would throw while the table is built.
    /// </summary>
    static readonly EventWords fades = new(StringComparer.Ordinal, StringComparison.Ordinal)
    {
        { "OnPlay", ("Card", EventKind.Of<PlayEvent<Card>>()), ("Potion", EventKind.Of<PlayEvent<Potion>>()) },
        { "OnDraw", EventKind.Of<DrawEvent>() },
        { "OnExile", EventKind.Of<ExileEvent>() },
        { "OnDiscard", EventKind.Of<DiscardEvent>() },
        { "OnObtain", ("Card", EventKind.Of<ObtainEvent<Card>>()), ("Potion", EventKind.Of<ObtainEvent<Potion>>()), ("Relic", EventKind.Of<ObtainEvent<Relic>>()) },
        { "OnDispose", ("Card", EventKind.Of<DisposeEvent<Card>>()), ("Potion", EventKind.Of<DisposeEvent<Potion>>()), ("Relic", EventKind.Of<DisposeEvent<Relic>>()) },
        { "OnUpgrade", EventKind.Of<UpgradeEvent<Card>>() },
        { "OnPlayerRoundStart", EventKind.Of<StartEvent<PlayerRound>>() },
        { "OnPlayerRoundEnd", EventKind.Of<EndEvent<PlayerRound>>() },
        { "OnEnemyRoundStart", EventKind.Of<StartEvent<EnemyRound>>() },
        { "OnEnemyRoundEnd", EventKind.Of<EndEvent<EnemyRound>>() },
        { "OnCombatEnd", EventKind.Of<CombatEndEvent>() },
        { "OnDealDamage", EventKind.Of<DealDamageEvent>() },
        { "OnTakeDamage", EventKind.Of<TakeDamageEvent>() },
        { "OnBlock", EventKind.Of<BlockEvent>() },
        { "OnBlockFull", EventKind.Of<FullBlockEvent>() },
        { "OnDying", EventKind.Of<DyingEvent>() },
        { "OnLateDying", EventKind.Of<LateDyingEvent>() },
        { "OnKill", EventKind.Of<KillEvent>() },
        { "OnDeath", EventKind.Of<DeathEvent>() },
        { "OnRevive", EventKind.Of<ReviveEvent>() },
        { "OnLoseHP", EventKind.Of<LoseHpEvent>() },
        { "OnRecoverHP", EventKind.Of<RecoverHpEvent>() },
        { "OnGainBlock", EventKind.Of<GainBlockEvent>() },
        { "OnTurnStart", EventKind.Of<EarlyTurnStartEvent>() },
        { "OnTurnEnd", EventKind.Of<TurnEndEvent>() },
        { "OnWillAdd", ("Status", EventKind.Of<WillAdd<Status>>()), ("Power", EventKind.Of<WillAdd<Power>>()) },
        { "OnPrevent", ("Status", EventKind.Of<PreventPermanentEvent<Status>>()), ("Power", EventKind.Of<PreventPermanentEvent<Power>>()) },
    };

    /// <summary>None for a text that names no such event; the status then fades with each turn.</summary>
    public static BaseStatusFade? ReadStatusFade(string? fadeData) => fades.Find(BracketsGlossary.ExtractName(fadeData), BracketsGlossary.ExtractArguments(fadeData))?.NewFade();

    /// <summary>
    /// A known word can be a fault too: OnObtain with an empty argument names neither Card, Potion
    /// nor Relic, and so gives no fade.
    /// </summary>
    public static string? FindFault(string fadeData) =>
        ReadStatusFade(fadeData) == null ? $"'{fadeData}' is no event that takes stacks{Spelling.Guess(fadeData, fades.All)}" : null;
}
