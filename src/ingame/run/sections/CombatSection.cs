namespace Teka.GameCycle;

/// <summary>A section inside a battle: a round or a turn.</summary>
abstract class CombatSection(int index = 0, LogBook? log = null) : IGameSection
{
    public int Index { get; protected set; } = index;
    protected LogBook Log { get; set; } = log ?? new();

    public virtual LogBook GetLog() => Log;

    public virtual int GetIndex() => Index;

    public abstract int GetTotalCount();

    public virtual bool IsLocal<T>(T? section) where T : CombatSection => section?.GetType() == GetType();

    public abstract IEnumerator<Wait> ResolveStart();

    public abstract IEnumerator<Wait> Start();

    public abstract IEnumerator<Wait> ResetView();

    public abstract void SetAsCurrent();

    public abstract IEnumerator<Wait> ResolveEnd();

    public abstract IEnumerator<Wait> End();

    public abstract IEnumerator<Wait> Repeat();

    /// <summary>A copy with the next number and a log of its own.</summary>
    protected CombatSection NewClone()
    {
        var clone = (CombatSection)MemberwiseClone();
        clone.Index++;
        clone.Log = new();
        return clone;
    }
}

/// <summary>The rounds or the turns of a battle: which one is current, and all that were.</summary>
abstract class CombatSection<T>(int index = 0, LogBook? log = null) : CombatSection(index, log), IGameSection<T> where T : CombatSection
{
    protected static SectionRecord<T> Record { get; } = new((local, section) => local.IsLocal<T>(section));

    public static T? GetCurrent() => Record.Current;

    /// <summary>The live history, or a new list of the sections that are local to the given one.</summary>
    public static List<T> GetHistory(T? local = null) => Record.Get(local);

    public static int GetCount(T? local = null) => GetHistory(local).Count;

    public static T? GetAt(int index, T? local = null) => Record.At(index, local);

    public static U? GetAt<U>(int index) where U : class => Record.At<U>(index);

    /// <summary>0 is the last one, 1 the one before it.</summary>
    public static T? GetPrevious(int count, T? local = null) => Record.Previous(count, local);

    public static U? GetPrevious<U>(int index) where U : class => Record.Previous<U>(index);

    /// <summary>0 is the current one; below 0 counts back, above 0 from the start.</summary>
    public static T? Find<U>(int index, T? local = null) where U : class, T => Record.Find<U>(index, local);

    /// <summary>The current section stays.</summary>
    public static void ClearHistory() => Record.History.Clear();

    public virtual bool IsLocal(T? section) => IsLocal<T>(section);

    public virtual T? Clone() => NewClone() as T;

    public override int GetTotalCount() => GetCount();

    public override void SetAsCurrent()
    {
        Record.Current = this as T;
        if (this is T section)
            Record.History.Add(section);
        GetLog().StartTracking();
    }

    public override IEnumerator<Wait> ResolveStart()
    {
        SetAsCurrent();
        yield return Wait.For(GameTick.RunCoroutine(Start()));
    }

    public override IEnumerator<Wait> ResolveEnd()
    {
        yield return Wait.For(GameTick.RunCoroutine(End()));
        GetLog().StopTracking();
    }
}
