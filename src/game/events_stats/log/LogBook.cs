/*
 * Keeps the history of one section in five collections: counters by event type and by kind of
 * damage, pickups by type, cards by kind of history and a flat list of kills. Some counts are
 * derived from other queries: CountCards and CountPotions take the length of the filtered list,
 * and Count passes its type argument to CountEvent. The book is matchable itself, so a
 * LogBookMatch can take it as its subject.
 */
namespace Teka;

/// <summary>What happened in one section of a run: events counted, cards, damage, kills and finds listed.</summary>
class LogBook : IMatchable
{
    public LogBook() { }

    public LogBook(LogSaveData? record) { }

    /// <summary>
    /// The key is the exact type, so an event class and its base class are separate entries.
    /// </summary>
    public Dictionary<Type, VariableStat> EventHistory { get; } = [];
    /// <summary>
    /// Holds models, although RecordPickup receives the event of a picked-up entity.
    /// </summary>
    public Dictionary<Type, List<PickupModel>> PickupHistory { get; } = [];
    public Dictionary<ECardHistory, List<Card>> CardHistory { get; } = [];
    public Dictionary<EDamageHistory, VariableStat> DamageHistory { get; } = [];
    public List<AiCharacter> KillHistory { get; } = [];

    public void StartTracking() { }
    public void StopTracking() { }

    public void Record<T>(T gameEvent) where T : BaseEvent { }
    public void RecordPickup<T>(ObtainEvent<T> pickup) where T : class, IPickable { }
    public void RecordCard(ECardHistory history, Card card) { }
    public void RecordDamage(EDamageHistory history, int damage) { }
    public void RecordKill(AiCharacter character) { }

    public int CountEvent(Type? eventType) => 0;
    /// <summary>
    /// Counts for the type named in the call, so Count&lt;T&gt;() and CountEvent(typeof(T)) are
    /// interchangeable.
    /// </summary>
    public int Count<T>() where T : BaseEvent => CountEvent(typeof(T));
    public List<Card> GetCards(ECardHistory history, CardMatch? match = null) => [];
    /// <summary>
    /// Fetches the filtered list only for its length. A change to the filtering in GetCards
    /// therefore changes this number too.
    /// </summary>
    public int CountCards(ECardHistory history, CardMatch? match = null) => GetCards(history, match).Count;
    /// <summary>How many of the latest cards in a row match.</summary>
    public int CountCardStreak(ECardHistory history, CardMatch? match = null) => 0;
    public int GetDamage(EDamageHistory history) => 0;
    public List<Potion> GetPlayedPotions(PotionMatch? match = null) => [];
    public int CountPotions(PotionMatch? match = null) => GetPlayedPotions(match).Count;
    public int CountKills(ECharacterCategory category) => 0;
    public int CountKills(AiCharacterMatch? killMatch) => 0;
    public List<T> GetPickedUp<T>(EntityMatch? match = null) where T : class, IPickable => [];

    public LogSaveData ToLogData() => new();
    public string GetLogPrint() => "";
}
