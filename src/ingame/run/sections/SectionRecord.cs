namespace Teka.GameCycle;

/// <summary>The sections of one kind: which one is current, and all that were, oldest first.</summary>
sealed class SectionRecord<T> where T : class
{
    readonly Func<T, T, bool> isLocal;

    /// <param name="isLocal">Whether the second section counts as one of the first one's row.</param>
    public SectionRecord(Func<T, T, bool> isLocal)
    {
        this.isLocal = isLocal;
        RunScope.OnReset(Clear);
    }

    public T? Current { get; set; }
    public List<T> History { get; } = [];

    public void Clear()
    {
        Current = null;
        History.Clear();
    }

    public List<T> Get(T? local)
    {
        if (local == null)
            return History;
        var found = new List<T>();
        foreach (T section in History)
            if (isLocal(local, section))
                found.Add(section);
        return found;
    }

    public T? At(int index, T? local)
    {
        List<T> list = Get(local);
        return list.IsValidIndex(index) ? list[index] : null;
    }

    public U? At<U>(int index) where U : class
    {
        foreach (T section in History)
            if (section is U found && index-- == 0)
                return found;
        return null;
    }

    public T? Previous(int count, T? local)
    {
        List<T> list = Get(local);
        int index = list.Count - Math.Abs(count) - 1;
        return list.IsValidIndex(index) ? list[index] : null;
    }

    public U? Previous<U>(int count) where U : class
    {
        int all = 0;
        foreach (T section in History)
            if (section is U)
                all++;
        return At<U>(all - Math.Abs(count) - 1);
    }

    /// <summary>Without a local section the count from the start begins with 0, so 1 is the second one.</summary>
    public T? Find<U>(int index, T? local) where U : class, T => index switch
    {
        0 => Current,
        < 0 => local != null ? Previous(index, local) : Previous<U>(index),
        _ => local != null ? At(index - 1, local) : At<U>(index),
    };
}
