/*
 * Decides when an ability fires and makes the trigger for it. ReadTriggerData cleans the cell and
 * splits two ways: a text with 【This】 or OnUse becomes a ManualTrigger, and any other goes to
 * ReadAutoTrigger, which looks its word up in gameEvents, then in characterEvents, and lets the
 * EventKind found make an AutoAbilityTrigger. The word chooses the event class, the argument may
 * narrow it to a kind of item or to whose events count, and a number sets the frequency. FindFault
 * runs afterwards and needs both the text and the trigger that was read from it.
 */
namespace Teka.XlsxDataSystem;

/// <summary>Reads when an ability fires: 【This】OnPlay for a moment of its own carrier, OnTurnStart【Owner】(2) for every second event of a class.</summary>
static class XlsxTriggerReader
{
    const string ManualMarker = "【This】", ManualUse = "OnUse";

    /// <summary>Events of the whole game. Who raised them does not matter.</summary>
    static readonly EventWords gameEvents = new(StringComparer.OrdinalIgnoreCase, StringComparison.OrdinalIgnoreCase)
    {
        { "None", (EventKind?)null },

        // items; with these words the argument says which
        { "OnPlay", ("card", EventKind.Of<PlayEvent<Card>>()), ("potion", EventKind.Of<PlayEvent<Potion>>()) },
        { "OnEarlyCardPlay", EventKind.Of<EnqueueCardPlayEvent>() },
        { "OnObtain", ("card", EventKind.Of<ObtainEvent<Card>>()), ("potion", EventKind.Of<ObtainEvent<Potion>>()), ("relic", EventKind.Of<ObtainEvent<Relic>>()) },
        { "OnDispose", ("card", EventKind.Of<DisposeEvent<Card>>()), ("potion", EventKind.Of<DisposeEvent<Potion>>()), ("relic", EventKind.Of<DisposeEvent<Relic>>()) },
        { "OnConsume", ("potion", EventKind.Of<ConsumeEvent<Potion>>()) },
        { "OnUpgrade", ("card", EventKind.Of<UpgradeEvent<Card>>()) },
        { "OnTransform", ("card", EventKind.Of<TransformEvent<Card>>()), ("potion", EventKind.Of<TransformEvent<Potion>>()), ("relic", EventKind.Of<TransformEvent<Relic>>()) },

        // cards
        { "OnDraw", EventKind.Of<DrawEvent>() },
        { "OnDiscard", EventKind.Of<DiscardEvent>() },
        { "OnExile", EventKind.Of<ExileEvent>() },
        { "OnLeftover", EventKind.Of<LeftoverEvent>() },
        { "OnEnterHand", EventKind.Of<EnterHandEvent>() },
        { "OnRecycleCards", EventKind.Of<RecycleCardsEvent>() },
        { "OnShuffleDeck", EventKind.Of<RecycleCardsEvent>() },
        { "OnAfterPlay", EventKind.Of<CleanupEvent>() },

        // the run
        { "OnDungeonStart", EventKind.Of<DungeonStartEvent>() },
        { "OnDungeonEnd", EventKind.Of<DungeonEndEvent>() },
        { "OnStageStart", EventKind.Of<FloorStartEvent>() },
        { "OnStageEnd", EventKind.Of<FloorEndEvent>() },
        { "OnRestEnter", EventKind.Of<CampEnterEvent>() },
        { "OnRestSleep", EventKind.Of<CampHealEvent>() },
        { "OnRestLeave", EventKind.Of<CampLeaveEvent>() },
        { "OnShopEnter", EventKind.Of<ShopEnterEvent>() },
        { "OnShopLeave", EventKind.Of<ShopLeaveEvent>() },
        { "OnTrassureEnter", EventKind.Of<TreasureEnterEvent>() },
        { "OnTrassureLeave", EventKind.Of<TreasureLeaveEvent>() },
        { "OnCombatStart", EventKind.Of<CombatStartEvent>() },
        { "OnCombatEnd", EventKind.Of<CombatEndEvent>() },
        { "OnPlayerRoundStart", EventKind.Of<StartEvent<PlayerRound>>() },
        { "OnPlayerRoundEnd", EventKind.Of<EndEvent<PlayerRound>>() },
        { "OnEnemyRoundStart", EventKind.Of<StartEvent<EnemyRound>>() },
        { "OnEnemyRoundEnd", EventKind.Of<EndEvent<EnemyRound>>() },
        { "OnCombatResults", EventKind.Of<CombatResultsEvent>() },
        { "OnComboUp", EventKind.Of<ComboUpEvent>() },
        { "OnEndCombo", EventKind.Of<EndComboEvent>() },
        { "OnDungeonClear", EventKind.Of<DungeonClearEvent>() },
    };

    /// <summary>What happens to a character, or what he does: 【Owner】, 【Other】 or 【Hero】 says whose events count.</summary>
    static readonly EventWords characterEvents = new(StringComparer.OrdinalIgnoreCase, StringComparison.OrdinalIgnoreCase)
    {
        { "OnEarlyTurnStart", EventKind.Of<EarlyTurnStartEvent>() },
        { "OnTurnStart", EventKind.Of<TurnStartEvent>() },
        { "OnTurnEnd", EventKind.Of<TurnEndEvent>() },
        { "OnAttack", EventKind.Of<AttackEvent>() },
        { "OnBreakBlock", EventKind.Of<BreakBlockEvent>() },
        { "OnDealDamage", EventKind.Of<DealDamageEvent>() },
        { "OnTakeDamage", EventKind.Of<TakeDamageEvent>() },
        { "OnBlock", EventKind.Of<BlockEvent>() },
        { "OnBlockFull", EventKind.Of<FullBlockEvent>() },
        { "OnBlockBroken", EventKind.Of<BlockBrokenEvent>() },
        { "OnDying", EventKind.Of<DyingEvent>() },
        { "OnLateDying", EventKind.Of<LateDyingEvent>() },
        { "OnKill", EventKind.Of<KillEvent>() },
        { "OnDeath", EventKind.Of<DeathEvent>() },
        { "OnRevive", EventKind.Of<ReviveEvent>() },
        { "OnLoseHP", EventKind.Of<LoseHpEvent>() },
        { "OnRecoverHp", EventKind.Of<RecoverHpEvent>() },
        { "OnGainBlock", EventKind.Of<GainBlockEvent>() },
        { "OnStatUp", EventKind.Of<StatUpEvent>() },
        { "OnStatDown", EventKind.Of<StatDownEvent>() },
        { "OnSteal", EventKind.Of<StealEvent>() },
        { "OnGainEnergy", EventKind.Of<GainEnergyEvent>() },
        { "OnSpendEnergy", EventKind.Of<SpendEnergyEvent>() },
        { "OnFleeCombat", EventKind.Of<FleeCombatEvent>() },
        { "OnEnterCombat", EventKind.Of<EnterBattleEvent>() },
        { "OnWinCombat", EventKind.Of<WinCombatEvent>() },
        { "OnLoseCombat", EventKind.Of<LoseCombatEvent>() },
        { "OnAttack_Pierce", EventKind.Of<AttackEvent_Pierce>() },
        { "OnAttack_Blunt", EventKind.Of<AttackEvent_Blunt>() },
        { "OnAttack_Slash", EventKind.Of<AttackEvent_Slash>() },
        { "OnAttack_Magic", EventKind.Of<AttackEvent_Magic>() },
        { "OnWillAdd", ("status", EventKind.Of<WillAdd<Status>>()), ("power", EventKind.Of<WillAdd<Power>>()) },
        { "OnPrevent", ("status", EventKind.Of<PreventPermanentEvent<Status>>()), ("power", EventKind.Of<PreventPermanentEvent<Power>>()) },
        { "OnAdd", ("status", EventKind.Of<AddPermanentEvent<Status>>()), ("power", EventKind.Of<AddPermanentEvent<Power>>()) },
        { "OnWillSufferAttack", EventKind.Of<WillSufferAttack>() },
        { "OnSufferAttack", EventKind.Of<SufferAttack>() },
        { "OnWillBlock", EventKind.Of<WillBlock>() },
        { "OnWillTakeDamage", EventKind.Of<WillTakeDamage>() },
        { "OnWillGuard", EventKind.Of<WillGuard>() },
        { "OnRemove", ("status", EventKind.Of<RemovePermanentEvent<Status>>()), ("power", EventKind.Of<RemovePermanentEvent<Power>>()) },
        { "OnCutIn", EventKind.Of<CutInEvent>() },
    };

    /// <summary>
    /// Null means that no trigger was made: the word is None, or it is known but its argument fits
    /// none of its kinds. TranslateAbilityList then leaves that ability's trigger conditions out.
    /// </summary>
    public static BaseTrigger? ReadTriggerData(string? triggerData)
    {
        string text = BracketsGlossary.RemoveTrash(triggerData);
        // The marks are tested before the event tables, so 【This】OnPlay is a moment of the
        // carrier, while OnPlay【Card】 listens for cards played in the whole game. Only 【This】 is
        // cut out before the parse; OnUse stays, because it is itself the name of the category to
        // be parsed.
        return text.Contains(ManualMarker) || text.Contains(ManualUse)
            ? new ManualTrigger(UtilEnum.QuickParse<ETriggerCategory>(text.Replace(ManualMarker, "")))
            : ReadAutoTrigger(text);
    }

    /// <summary>An unknown word means when the carrier is played.</summary>
    public static BaseTrigger? ReadAutoTrigger(string triggerData)
    {
        string name = BracketsGlossary.ExtractName(triggerData), argument = BracketsGlossary.ExtractArguments(triggerData);
        // Contains is asked apart from Find, because Find gives null both for an unknown word and
        // for a known one whose argument does not fit. A known word has to end here: OnObtain with
        // an empty argument gives no trigger, and must not slip through to the OnPlay at the end.
        // An argument that names both card and potion takes the kind listed first. The dispatcher
        // is fixed to Any, so 【Owner】 changes nothing for these words.
        if (gameEvents.Contains(name))
            return gameEvents.Find(name, argument)?.NewTrigger(ETriggerDispatcher.Any, ReadFrequency(triggerData));
        // OnTurnStart【Owner】(2) is not in gameEvents and is found here; its kind accepts any
        // argument, the dispatcher becomes Owner and the frequency 2. Without a number the
        // frequency is 1, which is every event. For a word such as OnAdd the argument must also
        // name status or power, or the result is null.
        if (characterEvents.Contains(name))
            return characterEvents.Find(name, argument)?.NewTrigger(ReadDispatcherCull(triggerData), ReadFrequency(triggerData));
        // An empty name is in neither table and ends here as well, so a blank cell also means
        // OnPlay.
        return new ManualTrigger(ETriggerCategory.OnPlay);
    }

    /// <summary>Every how many events it fires.</summary>
    public static int ReadFrequency(string? triggerData) => XlsxTargetReader.ReadNumber(BracketsGlossary.FrequencyBrackets, triggerData, 1);

    /// <summary>
    /// Reads whose events count, for triggers and for durations such as TurnEnd【2】【Owner】. The
    /// group must hold exactly the name of the enum value: 【owner】 or a name with spaces around it
    /// gives Any, and so does null.
    /// </summary>
    public static ETriggerDispatcher ReadDispatcherCull(string? triggerData)
    {
        // The order decides when a text has several of these groups: Other goes before Owner, and
        // Owner before Hero.
        foreach (ETriggerDispatcher dispatcher in (ReadOnlySpan<ETriggerDispatcher>)[ETriggerDispatcher.Other, ETriggerDispatcher.Owner, ETriggerDispatcher.Hero])
        {
            if (triggerData?.Contains($"【{dispatcher}】") ?? false)
                return dispatcher;
        }
        return ETriggerDispatcher.Any;
    }

    /// <summary>Says what is wrong with a text that gives no trigger, or the one for unknown words.</summary>
    public static string? FindFault(string? triggerData, BaseTrigger? read)
    {
        // The text gets the same cleaning as in ReadTriggerData, so the tests for the marks below
        // see what the reader saw.
        string text = BracketsGlossary.RemoveTrash(triggerData), name = BracketsGlossary.ExtractName(text);
        // This covers texts with a mark whose category came out as None. The next test passes over
        // texts with a mark, so they have to be caught here.
        if (read is ManualTrigger { TriggerCategory: ETriggerCategory.None })
            return $"'{text}' is no moment of a carrier, such as 【This】OnPlay";
        // A ManualTrigger from a text without either mark can only be the one that ReadAutoTrigger
        // gives for words in neither table. An empty name gets the same trigger but is no fault,
        // since a cell may be left blank. The guess draws on the words of both tables.
        if (read is ManualTrigger && !text.Contains(ManualMarker) && !text.Contains(ManualUse) && name != "")
            return $"there is no event '{name}'{Spelling.Guess(name, gameEvents.All.Concat(characterEvents.All))}";
        // A null that is left here comes from a known word whose argument fits no kind, such as
        // OnUpgrade without card. None also gives null, but on purpose, and is compared without
        // case, just as the table looks it up.
        return read == null && !name.Equals("None", StringComparison.OrdinalIgnoreCase) ? $"{name} needs to know of what: {name}【Card】" : null;
    }
}
