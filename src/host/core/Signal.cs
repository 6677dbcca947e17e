namespace Host;

/// <summary>Listeners in the order in which they came. An object, so that one button can take over another's.</summary>
public sealed class Signal
{
    readonly Signal<bool> listeners = new();
    readonly Dictionary<Action, Action<bool>> wrapped = [];

    public int Count => listeners.Count;

    public void Add(Action listener) => listeners.Add(wrapped[listener] = _ => listener());

    public void Remove(Action listener)
    {
        if (wrapped.Remove(listener, out var inner))
            listeners.Remove(inner);
    }

    public void Clear()
    {
        wrapped.Clear();
        listeners.Clear();
    }

    public void Raise() => listeners.Raise(true);
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    Action<T>[] listeners = [];

    public int Count => listeners.Length;

    public void Add(Action<T> listener) => listeners = [.. listeners, listener];

    public void Remove(Action<T> listener)
    {
        int index = Array.IndexOf(listeners, listener);
        if (index >= 0)
            listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
    }

    public void Clear() => listeners = [];

    /// <summary>Calls those who listen now; who comes or goes meanwhile counts from the next time.</summary>
    public void Raise(T value)
    {
        foreach (Action<T> listener in listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Log.Error(error, "a listener");
            }
        }
    }
}
