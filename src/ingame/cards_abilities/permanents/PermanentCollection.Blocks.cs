/*
 * Keeps permanents away from the owner by counting blocks. Each Block method files a counter under
 * an id, a type or an affinity, and IsPermanentBlocked, which AddPermanent asks, looks for a
 * counter above zero whose key concerns the newcomer. Permanents already held are not touched.
 */
namespace Teka.Permanents;

partial class PermanentCollection
{
    /// <summary>How many blocks are in force, by the id, the type or the affinity that they keep away. Each ends by itself.</summary>
    readonly Dictionary<object, CharacterStat> blocks = [];

    public bool IsPermanentBlocked<T>(T? permanent) where T : class, IPermanent
        => permanent == null || Owner == null || Owner.IsPreventing(permanent) || blocks.Any(block => block.Value.Value > 0 && Concerns(block.Key, permanent));

    public IEnumerator<Wait> Block<T>(BaseDuration? duration) where T : class, IPermanent => BlockKey(typeof(T), duration);
    public IEnumerator<Wait> Block(EEffectAffinity affinity, BaseDuration? duration) => BlockKey(affinity, duration);
    public IEnumerator<Wait> BlockPermanent(string id, BaseDuration? duration) => BlockKey(id, duration);

    /// <summary>Lifts all blocks of the kind that are in force.</summary>
    public IEnumerator<Wait> Unblock<T>() where T : class, IPermanent => UnblockKey(typeof(T));
    public IEnumerator<Wait> Unblock(EEffectAffinity affinity) => UnblockKey(affinity);
    public IEnumerator<Wait> UnblockPermament(string id) => UnblockKey(id);

    /// <summary>
    /// A type also covers its subclasses: a block on Power keeps a TemporaryPower away too.
    /// </summary>
    static bool Concerns(object key, IPermanent permanent) => key switch
    {
        string id => permanent.GetID() == id,
        Type type => type.IsInstanceOfType(permanent),
        EEffectAffinity affinity => affinity == EEffectAffinity.All || affinity == permanent.GetAffinity(),
        _ => false,
    };

    IEnumerator<Wait> BlockKey(object key, BaseDuration? duration)
    {
        yield return default;
        if (!blocks.TryGetValue(key, out CharacterStat? counter))
            blocks[key] = counter = new(0);
        counter.AddModifier(Modifier.PlusOne(duration, counter));
    }

    /// <summary>
    /// Finds only the exact key: unblocking the type Status leaves a block by id or affinity in
    /// force, even one that concerns the same status.
    /// </summary>
    IEnumerator<Wait> UnblockKey(object key)
    {
        yield return default;
        if (!blocks.TryGetValue(key, out CharacterStat? counter))
            yield break;
        // Each modifier drops by one and stops at 0, so 1 becomes 0 and is then cleared, while the
        // counter stays filed for later blocks.
        foreach (BaseModifier modifier in counter.GetModifiers())
            modifier.Value = Math.Max(0, modifier.Value - 1);
        counter.ClearEmptyModifiers();
    }
}
