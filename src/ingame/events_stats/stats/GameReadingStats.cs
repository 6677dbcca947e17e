namespace Teka.StatSystem;

/// <summary>How often an event has happened in the current turn, round, battle, floor or dungeon.</summary>
class EventCountStat(Type? eventType, EArchiveTarget scope, BaseMatch? condition) : ModifiableStat($"{eventType?.Name}.Count({scope})", EStat.EventCount), ILinkBroadcaster
{
    /// <summary>Only kept: log books count events by their class alone.</summary>
    public BaseMatch? Condition { get; } = condition;

    /// <summary>None where the section does not exist, such as a turn outside a battle.</summary>
    public LogBook? TargetLogbook => scope switch
    {
        EArchiveTarget.Turn or EArchiveTarget.Round or EArchiveTarget.Combat when !GameState.IsOngoing(EGameState.Battling) => null,
        EArchiveTarget.Turn => Turn.GetCurrent()?.GetLog(),
        EArchiveTarget.Round => Round.GetCurrent()?.GetLog(),
        EArchiveTarget.Combat => Battle.GetCurrent()?.GetLog(),
        EArchiveTarget.Stage => Floor.GetCurrent()?.GetLog(),
        _ => Dungeon.GetCurrent()?.GetLog(),
    };

    public override int Value => TargetLogbook?.CountEvent(eventType) ?? 0;

    public virtual void BoradcastLinkChanges() => GameEvents.AddEventListener<RecordEvent>(OnRecordEvent);
    public virtual void IgnoreStatChanges() => GameEvents.RemoveEventListener<RecordEvent>(OnRecordEvent);

    void OnRecordEvent(RecordEvent record)
    {
        if (record.EventType == eventType && record.Recorder == TargetLogbook)
            RaiseRefresh();
    }
}

/// <summary>How many entities of a zone match a condition.</summary>
class ZoneCountStat(EZone targetZone, BaseMatch? condition) : ModifiableStat($"{UtilEnum.NameOf(targetZone)}.Count()", EStat.ZoneCount), ILinkBroadcaster
{
    public BaseMatch? Condition { get; } = condition;

    /// <summary>A card that is being played still counts as in the hand.</summary>
    public override int Value => ApplyModifiers(
        ZoneManager.CountIn(targetZone, Condition) + (targetZone == EZone.Hand ? ZoneManager.CountIn(EZone.PlayStack, Condition) : 0), EEffectAffinity.All);

    public virtual void BoradcastLinkChanges() => GameEvents.AddEventListener<RefreshZoneEvent>(OnRefreshZone);
    public virtual void IgnoreStatChanges() => GameEvents.RemoveEventListener<RefreshZoneEvent>(OnRefreshZone);

    void OnRefreshZone(RefreshZoneEvent refresh) => RaiseRefresh();
}

/// <summary>The player's gold as a stat that formulas can link. One at a time.</summary>
class PlayerGold : ModifiableStat
{
    static PlayerGold? current;

    static PlayerGold() => RunScope.OnReset(Clear);

    PlayerGold() => GameEvents.AddEventListener<RefreshGoldEvent>(OnChangeGold);

    public static PlayerGold Current => current ??= new();

    /// <summary>While gold is being counted, what it will come to.</summary>
    public override int Value => ApplyModifiers(PlayerInventory.TransactionResult, EEffectAffinity.All);

    public static void Clear()
    {
        if (current != null)
            GameEvents.RemoveEventListener<RefreshGoldEvent>(current.OnChangeGold);
        current = null;
    }

    void OnChangeGold(RefreshGoldEvent refresh) => RaiseRefresh();
}
