/*
 * Keeps an owner's permanents as an entity gallery and finds them by id, by affinity or by class.
 * Owner and collection know each other: the owner hands out its collection, and the collection
 * keeps a reference back to the owner. Adding, modifying and blocking are sequences of waits that
 * must be stepped through to take effect, while Remove and Cleanup are plain calls.
 */
namespace Teka.Permanents;

interface IHasPermanents : ITargetable
{
    /// <summary>
    /// Not nullable: an owner without permanents still has to return a collection.
    /// </summary>
    PermanentCollection GetPermanentCollection();
    /// <summary>Whether the permanent may not be added to the owner now.</summary>
    bool IsPreventing<T>(T permanent) where T : class, IPermanent;
}

/// <summary>The statuses and powers of a character, one of each id.</summary>
class PermanentCollection(IHasPermanents? owner, EntityGalleryModel? model) : EntityGallery<IPermanent>(model, null)
{
    /// <summary>
    /// Can be null, so check it before asking the owner anything, such as IsPreventing.
    /// </summary>
    protected IHasPermanents? Owner { get; } = owner;

    /// <summary>
    /// Callers must handle null here and in the generic overload.
    /// </summary>
    public IPermanent? GetPermanent(string id) => null;
    public T? GetPermanent<T>(string id) where T : class, IPermanent => null;
    public IPermanent? PopPermanent(string id) => null;
    public List<T> GetAll<T>(EEffectAffinity targetAffinity) where T : class, IPermanent => [];
    public bool ContainsMatch<T, U>(PermanentsMatch<T, U>? match) where T : class, IPermanent where U : PermanentModel => false;
    public bool IsPermanentBlocked<T>(T? permanent) where T : class, IPermanent => false;

    public IEnumerator<Wait> AddPermanent<T>(ICharacter? cause, T permanent, bool silent) where T : class, IPermanent { yield break; }
    public IEnumerator<Wait> RemovePermanent<T>(string id) where T : class, IPermanent { yield break; }
    public IEnumerator<Wait> RemovePermanents<T>(EEffectAffinity targetAffinity) where T : class, IPermanent { yield break; }
    public IEnumerator<Wait> ModifyPermanent<T>(string id, EModifierType modifierType, float value) where T : class, IPermanent { yield break; }
    public override void Remove(IPermanent permanent) { }
    public void Remove(string id) { }
    public void Cleanup() { }

    /// <summary>
    /// T appears in no parameter, so the compiler cannot infer it and callers have to name the
    /// class. The sibling overloads select by affinity or by id instead.
    /// </summary>
    public IEnumerator<Wait> Block<T>(BaseDuration? duration) where T : class, IPermanent { yield break; }
    public IEnumerator<Wait> Block(EEffectAffinity affinity, BaseDuration? duration) { yield break; }
    public IEnumerator<Wait> BlockPermanent(string id, BaseDuration? duration) { yield break; }
    /// <summary>Lifts all blocks of the kind that are in force.</summary>
    public IEnumerator<Wait> Unblock<T>() where T : class, IPermanent { yield break; }
    public IEnumerator<Wait> Unblock(EEffectAffinity affinity) { yield break; }
    public IEnumerator<Wait> UnblockPermament(string id) { yield break; }

    public override void ShowView(SceneObject? parent = null) { }
    protected override void OnTrashView() { }
    /// <summary>
    /// Hands over what GetEntities returns without filtering, so no permanent is exempt from
    /// shifting.
    /// </summary>
    protected override List<IPermanent> GetShiftable() => GetEntities();
}
