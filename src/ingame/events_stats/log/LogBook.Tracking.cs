/*
 * Feeds a log book from the bus. StartTracking and StopTracking run the same list in Track, which
 * ties each event class to a handler. The handlers decide whether the event concerns the heroine,
 * by its causer or by its subject, and then pass it to a card, damage, pickup or kill history, to
 * the event count, or to several of these. GameEvents.Trash drops these registrations with the
 * bus, so a book that should go on listening must start tracking again.
 */
namespace Teka;

partial class LogBook
{
    public void StartTracking() => Track(true);
    public void StopTracking() => Track(false);

    /// <summary>All that a log book listens to. Cards, potions and finds have histories of their own and are not counted as events.</summary>
    void Track(bool isListening)
    {
        // One list serves both directions, so an entry added here is also removed again. Starting
        // twice does not count twice, because the bus ignores a listener it already has, and
        // stopping without a start does nothing. Use methods as handlers, not lambdas, or the
        // removal finds no match.
        Set<PlayEvent<Card>>(OnPlayCard);
        Set<DrawEvent>(OnDraw);
        Set<DiscardEvent>(OnDiscard);
        Set<ExileEvent>(OnExile);
        Set<PlayEvent<Potion>>(OnPlayPotion);
        Set<DealDamageEvent>(OnDealDamage);
        Set<TakeDamageEvent>(OnTakeDamage);
        Set<BlockEvent>(OnBlock);
        Set<RecoverHpEvent>(OnRecoverHp);
        Set<GainBlockEvent>(OnGainBlock);
        Set<AttackEvent>(OnAttack);
        Set<KillEvent>(OnKill);
        Set<FullBlockEvent>(RecordOfHero);
        Set<GainEnergyEvent>(RecordOfHero);
        Set<ObtainEvent<Card>>(RecordPickup);
        Set<ObtainEvent<Relic>>(RecordPickup);
        Set<ObtainEvent<Potion>>(RecordPickup);
        Set<GainBuffEvent>(RecordOfHero);
        Set<ApplyDebuffEvent>(OnApplyDebuff);
        Set<HappeningEnterEvent>(Record);
        Set<CampHealEvent>(Record);
        Set<CampPowerUpEvent>(Record);
        Set<CampRemoveCardEvent>(Record);
        Set<CampUpgradeCardEvent>(Record);
        Set<StartNormalBattleEvent>(Record);
        Set<StartEliteBattleEvent>(Record);
        Set<StartBattleEvent>(Record);
        Set<StartEvent<PlayerRound>>(Record);

        void Set<T>(GameEvents.EventDelegate<T> listener) where T : BaseEvent
        {
            if (isListening)
                GameEvents.AddEventListener(listener);
            else
                GameEvents.RemoveEventListener(listener);
        }
    }

    void OnPlayCard(PlayEvent<Card> play) => RecordCard(ECardHistory.Played, play.Playable);
    /// <summary>
    /// The card is read at once because RaiseFor can reuse one event object for several cards in
    /// turn.
    /// </summary>
    void OnDraw(DrawEvent draw) => RecordCard(ECardHistory.Drawn, draw.Card);
    void OnDiscard(DiscardEvent discard) => RecordCard(ECardHistory.Discarded, discard.Card);
    void OnExile(ExileEvent exile) => RecordCard(ECardHistory.Exiled, exile.Card);
    void OnPlayPotion(PlayEvent<Potion> play) => playedPotions.Add(play.Playable);

    /// <summary>
    /// Damage dealt is judged by the causer, damage taken by the subject. If the heroine hits an
    /// enemy for 7, this handler books 7 under Dealt, while OnTakeDamage ignores the enemy's
    /// TakeDamageEvent.
    /// </summary>
    void OnDealDamage(DealDamageEvent damage)
    {
        if (IsHero(damage.Causer))
            RecordAmount(damage, EDamageHistory.Dealt, damage.DamageAmount);
    }

    void OnTakeDamage(TakeDamageEvent damage) => RecordAmountOfHero(damage, EDamageHistory.Taken, damage.DamageAmount);
    void OnBlock(BlockEvent block) => RecordAmountOfHero(block, EDamageHistory.Blocked, block.DamageAmount);
    void OnRecoverHp(RecoverHpEvent recovery) => RecordAmountOfHero(recovery, EDamageHistory.Healed, recovery.Amount);
    void OnGainBlock(GainBlockEvent gain) => RecordAmountOfHero(gain, EDamageHistory.GainedBlock, gain.Amount);

    void OnAttack(AttackEvent attack)
    {
        // An attack on three enemies arrives as one AttackEvent and is recorded once; the event of
        // its kind is another class and is not heard here.
        if (IsHero(attack.Causer))
            Record(attack);
    }

    void OnKill(KillEvent kill)
    {
        if (!IsHero(kill.Causer))
            return;
        Record(kill);
        // The cast gives null when the victim is not an AiCharacter, and RecordKill is called with
        // that null.
        RecordKill(kill.Subject as AiCharacter);
    }

    /// <summary>Every debuff but those that the heroine gets from others.</summary>
    void OnApplyDebuff(ApplyDebuffEvent debuff)
    {
        // An enemy's debuff on the heroine is left out, and so is one without a causer, since null
        // is not the heroine. One she puts on herself or on an enemy is recorded, as is one that
        // passes between enemies.
        if (!IsHero(debuff.Subject) || IsHero(debuff.Causer))
            Record(debuff);
    }

    void RecordOfHero<T>(T happened) where T : BaseCharacterEvent
    {
        if (IsHero(happened.Subject))
            Record(happened);
    }

    void RecordAmountOfHero<T>(T happened, EDamageHistory history, int amount) where T : BaseCharacterEvent
    {
        if (IsHero(happened.Subject))
            RecordAmount(happened, history, amount);
    }

    void RecordAmount<T>(T happened, EDamageHistory history, int amount) where T : BaseCharacterEvent
    {
        // The amount goes in before the event is recorded, so whatever Record sets off comes after
        // it. An amount of 0 is passed on and recorded like any other.
        RecordDamage(history, amount);
        Record(happened);
    }

    /// <summary>
    /// Without the null test, an event with no causer would count as the heroine's whenever
    /// Player.Hero is null as well.
    /// </summary>
    static bool IsHero(ITargetable? character) => character != null && character == Player.Hero;
}
