/*
 * Holds the permanents of one owner in a dictionary by id and steers how they come, change and go.
 * AddPermanent asks the block check first, then either brings the newcomer into play or tries to
 * merge it into the one held under its id. Removals end in Remove, which takes the permanent out
 * of the gallery and the dictionary before it disposes of it. Permanents that end by themselves
 * report by event, and OnPermanentEnd brings them to the same place; it listens only between
 * ShowView and OnTrashView. The methods that return Wait are coroutines and do nothing until they
 * are run.
 */
namespace Teka.Permanents;

interface IHasPermanents : ITargetable
{
    PermanentCollection GetPermanentCollection();
    /// <summary>Whether the permanent may not be added to the owner now.</summary>
    bool IsPreventing<T>(T permanent) where T : class, IPermanent;
}

/// <summary>The statuses and powers of a character, one of each id. Here they come and go, the other part keeps them away.</summary>
partial class PermanentCollection(IHasPermanents? owner, EntityGalleryModel? model) : EntityGallery<IPermanent>(model, null)
{
    readonly Dictionary<string, IPermanent> permanents = [];

    protected IHasPermanents? Owner { get; } = owner;
    ICharacter? Character => Owner as ICharacter;

    public IPermanent? GetPermanent(string id) => permanents.GetValueOrDefault(id);
    public T? GetPermanent<T>(string id) where T : class, IPermanent => GetPermanent(id) as T;

    /// <summary>
    /// What it returns has already been disposed of, since Remove runs first; null when the id is
    /// not held.
    /// </summary>
    public IPermanent? PopPermanent(string id)
    {
        IPermanent? permanent = GetPermanent(id);
        Remove(id);
        return permanent;
    }

    public List<T> GetAll<T>(EEffectAffinity targetAffinity) where T : class, IPermanent
        => [.. permanents.Values.OfType<T>().Where(permanent => targetAffinity == EEffectAffinity.All || permanent.GetAffinity() == targetAffinity)];

    /// <summary>Whether one of those that the condition is about has the stacks it asks for. One that is not there has none.</summary>
    public bool ContainsMatch<T, U>(PermanentsMatch<T, U>? match) where T : class, IPermanent where U : PermanentModel
    {
        if (match == null)
            return false;
        bool isThere = false;
        foreach (IPermanent permanent in permanents.Values)
        {
            if (permanent is not T own || !match.IsAbout(own))
                continue;
            if (match.StacksMatch.IsMatchOrEmpty(own.GetStacks()?.CurrentValue ?? 0))
                return true;
            isThere = true;
        }
        // Zero is tested only when no permanent that the condition is about is held: one held with
        // 3 stacks that fails does not also count as absent. Without a StacksMatch, absence is no
        // match.
        return !isThere && match.StacksMatch?.IsMatch(0) == true;
    }

    public IEnumerator<Wait> AddPermanent<T>(ICharacter? cause, T permanent, bool silent) where T : class, IPermanent
    {
        if (!silent)
        {
            Raise(new WillAdd<T>(Character, permanent));
            yield return default;
        }
        // A null permanent counts as blocked, so the code below can rely on having one.
        if (IsPermanentBlocked(permanent))
        {
            if (!silent)
                Raise(new PreventPermanentEvent<T>(Character, permanent));
            permanent?.Dispose(false);
            yield break;
        }
        // Read now because a merge disposes of the newcomer, and a disposed Status has 0 stacks.
        // With 2 held and 3 added, the held one goes to 5 and the popup shows 3.
        int stacks = permanent.GetStacks()?.CurrentValue ?? 0;
        // Merge refuses when either is not exactly of class T; the newcomer is then dropped and
        // the held one stays as it is.
        if (GetPermanent(permanent.GetID()) is not { } held)
            EnterPlay(cause, permanent, silent);
        else if (!Permanent.Merge<T>(held, permanent))
            permanent.Dispose(false);
        if (!silent)
            ShowChange(permanent, stacks, isUp: true);
        yield return GameTick.wait150ms;
    }

    public IEnumerator<Wait> RemovePermanent<T>(string id) where T : class, IPermanent
    {
        // A TemporaryPower that ends raises two events, as Power and as itself; the second removal
        // finds the id gone and stops here at the latest, so the popup comes once.
        if (GetPermanent(id) is not { } permanent)
            yield break;
        if (permanent.GetAffinity() == EEffectAffinity.Debuff)
            Popup.DebuffUpPopup("", Owner?.GetArtTransform(), permanent.GetArtwork());
        else
            Popup.BuffUpPopup("", Owner?.GetPopupCenter(), permanent.GetArtwork());
        Remove(permanent);
        yield return GameTick.wait150ms;
    }

    /// <summary>One after the other.</summary>
    public IEnumerator<Wait> RemovePermanents<T>(EEffectAffinity targetAffinity) where T : class, IPermanent
    {
        foreach (T permanent in GetAll<T>(targetAffinity))
            yield return Wait.For(RemovePermanent<T>(permanent.GetID()));
    }

    /// <summary>Changes the stacks. A status that has none left ends.</summary>
    public IEnumerator<Wait> ModifyPermanent<T>(string id, EModifierType modifierType, float value) where T : class, IPermanent
    {
        yield return default;
        if (GetPermanent<T>(id) is not { } permanent || permanent.GetStacks() is not { } stacks)
            yield break;
        int old = stacks.CurrentValue;
        // Half values go to the even number: 3 stacks plus 50 percent are 4.5 and become 4, while
        // 5 stacks give 7.5 and become 8.
        permanent.SetStacks((int)MathF.Round(modifierType switch
        {
            EModifierType.Substruction => old - value,
            EModifierType.Addition => old + value,
            EModifierType.Percentage => old + old * value * 0.01f,
            EModifierType.Multiplication => old * value,
            EModifierType.Substitution => value,
            _ => old,
        }));
        // Measured afterwards, since SetStacks may do more than asked: a Status with 2 stacks that
        // loses 5 is disposed of and left at 0, so the popup shows 2.
        int change = stacks.CurrentValue - old;
        ShowChange(permanent, Math.Abs(change), isUp: change >= 0);
    }

    public override void Remove(IPermanent permanent)
    {
        base.Remove(permanent);
        // The id may already belong to a newer permanent, which must stay.
        if (GetPermanent(permanent.GetID()) == permanent)
            permanents.Remove(permanent.GetID());
        // Comes last because Dispose can raise a RemovePermanentEvent: with the entry gone,
        // OnPermanentEnd ignores it and starts no second removal.
        permanent.Dispose(true);
    }

    public void Remove(string id)
    {
        if (GetPermanent(id) is { } permanent)
            Remove(permanent);
    }

    public void Cleanup()
    {
        foreach (string id in permanents.Keys.ToArray())
            Remove(id);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        Listen<RemovePermanentEvent<Status>>(OnPermanentEnd);
        Listen<RemovePermanentEvent<Power>>(OnPermanentEnd);
        Listen<RemovePermanentEvent<TemporaryPower>>(OnPermanentEnd);
    }

    protected override void OnTrashView()
    {
        base.OnTrashView();
        StopListening<RemovePermanentEvent<Status>>(OnPermanentEnd);
        StopListening<RemovePermanentEvent<Power>>(OnPermanentEnd);
        StopListening<RemovePermanentEvent<TemporaryPower>>(OnPermanentEnd);
    }

    /// <summary>The timers of an enemy hang beside him.</summary>
    protected override List<IPermanent> GetShiftable() => Owner is PlayerCharacter ? GetEntities() : [.. GetEntities().Where(permanent => !permanent.IsTimer())];

    void EnterPlay<T>(ICharacter? cause, T permanent, bool silent) where T : class, IPermanent
    {
        permanents[permanent.GetID()] = permanent;
        if (Owner is IAbilityUser user)
            permanent.EnterPlay(user);
        Add(permanent);
        if (Owner is AiCharacter enemy && permanent.IsTimer())
            permanent.ShowView(enemy.GetViewAs<AiCharacterView>()?.TimersRoot);
        if (silent)
            return;
        Raise(new AddPermanentEvent<T>(Character, permanent));
        if (permanent.GetAffinity() == EEffectAffinity.Buff)
            Raise(new GainBuffEvent(Character, cause, false));
        else if (permanent.GetAffinity() == EEffectAffinity.Debuff)
            Raise(new ApplyDebuffEvent(Character, cause, false));
    }

    void ShowChange(IPermanent permanent, int stacks, bool isUp)
    {
        SceneObject? root = Owner?.GetPopupCenter();
        // Whatever is not a debuff gets the buff popups, affinity None included.
        bool isDebuff = permanent.GetAffinity() == EEffectAffinity.Debuff;
        Action<int, Sprite?, SceneObject?> show = (isDebuff, isUp) switch
        {
            (true, true) => Popup.DebuffUpPopup,
            (true, false) => Popup.DebuffDownPopup,
            (false, true) => Popup.BuffUpPopup,
            (false, false) => Popup.BuffDownPopup,
        };
        show(stacks, permanent.GetArtwork(), root);
    }

    /// <summary>It ended by itself: its last stack faded or its time was over.</summary>
    void OnPermanentEnd<T>(RemovePermanentEvent<T> end) where T : class, IPermanent
    {
        string id = end.Permanent.GetID();
        if (GetPermanent(id) == end.Permanent)
            GameTick.RunCoroutine(RemovePermanent<T>(id));
    }
}
