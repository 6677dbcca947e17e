namespace Teka.XlsxDataSystem;

/// <summary>A class of events as the script names it.</summary>
abstract class EventKind
{
    public abstract BaseTrigger NewTrigger(ETriggerDispatcher dispatcherCull, int frequency);
    public abstract BaseStatusFade NewFade();

    public static EventKind Of<T>() where T : GameplayEvent => Known<T>.Kind;

    sealed class Known<T> : EventKind where T : GameplayEvent
    {
        public static readonly EventKind Kind = new Known<T>();

        public override BaseTrigger NewTrigger(ETriggerDispatcher dispatcherCull, int frequency) => new AutoAbilityTrigger<T>(dispatcherCull, null, frequency);
        public override BaseStatusFade NewFade() => new StatusFade<T>();
    }
}

/// <summary>Words for events. Some words need an argument that says of what kind: OnObtain【Relic】.</summary>
sealed class EventWords(StringComparer comparer, StringComparison comparison) : System.Collections.IEnumerable
{
    readonly Dictionary<string, List<(string Argument, EventKind? Kind)>> words = new(comparer);

    public IEnumerable<string> All => words.Keys;

    public void Add(string word, EventKind? kind) => Add(word, ("", kind));

    public void Add(string word, params ReadOnlySpan<(string Argument, EventKind? Kind)> kinds) => words.Add(word, [.. kinds]);

    /// <summary>None for an unknown word, and for one whose argument names none of its kinds.</summary>
    public EventKind? Find(string word, string argument) => words.GetValueOrDefault(word)?.Find(kind => argument.Contains(kind.Argument, comparison)).Kind;

    public bool Contains(string word) => words.ContainsKey(word);

    public System.Collections.IEnumerator GetEnumerator() => words.GetEnumerator();
}
