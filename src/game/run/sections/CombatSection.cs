namespace Teka.GameCycle;

/// <summary>A section inside a battle: a round or a turn.</summary>
abstract class CombatSection(int index = 0, LogBook? log = null) : IGameSection
{
    public int Index { get; protected set; } = index;
    protected LogBook Log { get; set; } = log ?? new();

    public virtual LogBook GetLog() => Log;

    public virtual int GetIndex() => Index;

    public virtual int GetTotalCount() => 0;

    public virtual bool IsLocal<T>(T? section) where T : CombatSection => section?.GetType() == GetType();

    public virtual IEnumerator<Wait> ResolveStart() { yield break; }

    public virtual IEnumerator<Wait> Start() { yield break; }

    public virtual IEnumerator<Wait> ResetView() { yield break; }

    public virtual void SetAsCurrent() { }

    public virtual IEnumerator<Wait> ResolveEnd() { yield break; }

    public virtual IEnumerator<Wait> End() { yield break; }

    public virtual IEnumerator<Wait> Repeat() { yield break; }
}

/// <summary>The rounds or the turns of a battle: which one is current, and all that were.</summary>
abstract class CombatSection<T>(int index = 0, LogBook? log = null) : CombatSection(index, log), IGameSection<T> where T : CombatSection
{
    public static T? GetCurrent() => null;

    /// <summary>The live history, or a new list of the sections that are local to the given one.</summary>
    public static List<T> GetHistory(T? local = null) => [];

    public static int GetCount(T? local = null) => GetHistory(local).Count;

    public static T? GetAt(int index, T? local = null) => null;

    public static U? GetAt<U>(int index) where U : class => null;

    /// <summary>0 is the last one, 1 the one before it.</summary>
    public static T? GetPrevious(int count, T? local = null) => null;

    public static U? GetPrevious<U>(int index) where U : class => null;

    /// <summary>0 is the current one; below 0 counts back, above 0 from the start.</summary>
    public static T? Find<U>(int index, T? local = null) where U : T => null;

    /// <summary>The current section stays.</summary>
    public static void ClearHistory() { }

    public virtual bool IsLocal(T? section) => IsLocal<T>(section);

    public virtual T? Clone() => null;

    public override int GetTotalCount() => GetCount();

    public override void SetAsCurrent() { }

    public override IEnumerator<Wait> ResolveStart() { yield break; }

    public override IEnumerator<Wait> ResolveEnd() { yield break; }
}
