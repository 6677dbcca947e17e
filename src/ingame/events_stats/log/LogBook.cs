namespace Teka;

/// <summary>What happened in one section of a run: events counted, cards, damage, kills and finds listed.</summary>
/// <remarks>The log books of the dungeon, the floor, the encounter, the round and the turn all write down the same events.</remarks>
partial class LogBook : IMatchable
{
    readonly List<Potion> playedPotions = [];

    public LogBook() { }

    /// <summary>In all histories what came first stands first.</summary>
    public Dictionary<Type, VariableStat> EventHistory { get; } = [];
    /// <summary>By <see cref="Card"/>, <see cref="Relic"/> and <see cref="Potion"/>.</summary>
    public Dictionary<Type, List<PickupModel>> PickupHistory { get; } = [];

    public Dictionary<ECardHistory, List<Card>> CardHistory { get; } = new()
    {
        [ECardHistory.Played] = [],
        [ECardHistory.Drawn] = [],
        [ECardHistory.Discarded] = [],
        [ECardHistory.Exiled] = [],
    };

    public Dictionary<EDamageHistory, VariableStat> DamageHistory { get; } = new()
    {
        [EDamageHistory.Blocked] = new(0),
        [EDamageHistory.Dealt] = new(0),
        [EDamageHistory.Taken] = new(0),
        [EDamageHistory.Healed] = new(0),
        [EDamageHistory.GainedBlock] = new(0),
    };

    public List<AiCharacter> KillHistory { get; } = [];

    public void Record<T>(T gameEvent) where T : BaseEvent
    {
        if (gameEvent is INonRecordableEvent)
            return;
        if (!EventHistory.TryGetValue(gameEvent.GetType(), out VariableStat? counter))
            EventHistory.Add(gameEvent.GetType(), counter = new(0));
        counter.IncreaseBy(1);
        GameEvents.RaiseEvent(new RecordEvent(this, gameEvent.GetType(), counter));
    }

    public void RecordPickup<T>(ObtainEvent<T> pickup) where T : class, IPickable
    {
        if (pickup.GetPickup()?.GetModelAs<PickupModel>() is not { } model)
            return;
        if (!PickupHistory.TryGetValue(typeof(T), out List<PickupModel>? models))
            PickupHistory.Add(typeof(T), models = []);
        models.Add(model);
    }

    public void RecordCard(ECardHistory history, Card? card)
    {
        if (card != null && CardHistory.TryGetValue(history, out List<Card>? cards))
            cards.Add(card);
    }

    public void RecordDamage(EDamageHistory history, int damage)
    {
        if (!DamageHistory.TryGetValue(history, out VariableStat? counter))
            DamageHistory.Add(history, counter = new(0));
        counter.IncreaseBy(damage);
    }

    public void RecordKill(AiCharacter? character)
    {
        if (character != null)
            KillHistory.Add(character);
    }

    public int CountEvent(Type? eventType) => eventType == null ? 0 : EventHistory.GetValueOrDefault(eventType)?.CurrentValue ?? 0;
    public int Count<T>() where T : BaseEvent => CountEvent(typeof(T));

    /// <summary>The live list where nothing is filtered.</summary>
    public List<Card> GetCards(ECardHistory history, CardMatch? match = null) => Filter(CardHistory.GetValueOrDefault(history) ?? [], match);
    public int CountCards(ECardHistory history, CardMatch? match = null) => GetCards(history, match).Count;

    /// <summary>How many of the latest cards in a row match.</summary>
    public int CountCardStreak(ECardHistory history, CardMatch? match = null)
    {
        List<Card> cards = GetCards(history);
        return cards.Count - 1 - cards.FindLastIndex(card => !match.IsMatchOrEmpty(card));
    }

    public int GetDamage(EDamageHistory history) => DamageHistory.GetValueOrDefault(history)?.CurrentValue ?? 0;

    /// <summary>The live list where nothing is filtered.</summary>
    public List<Potion> GetPlayedPotions(PotionMatch? match = null) => Filter(playedPotions, match);
    public int CountPotions(PotionMatch? match = null) => GetPlayedPotions(match).Count;

    public int CountKills(ECharacterCategory category) => KillHistory.Count(character => category == ECharacterCategory.Any || character.Category == category);
    public int CountKills(AiCharacterMatch? killMatch) => KillHistory.Count(character => killMatch.IsMatchOrEmpty(character));

    /// <summary>New ones, made after those that were picked up.</summary>
    public List<T> GetPickedUp<T>(EntityMatch? match = null) where T : class, IPickable
        => [.. (PickupHistory.GetValueOrDefault(typeof(T)) ?? []).Select(BaseEntity.Instantiate<T>).OfType<T>().Where(pickup => match.IsMatchOrEmpty(pickup))];

    static List<T> Filter<T>(List<T> all, BaseMatch? match) where T : IMatchable => match == null ? all : all.FindAll(each => match.IsMatch(each));
}
