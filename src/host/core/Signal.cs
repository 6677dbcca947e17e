namespace Host;

/// <summary>Listeners in the order in which they came. An object, so that one button can take over another's.</summary>
public sealed class Signal : Listeners<Action>
{
    /// <inheritdoc cref="Signal{T}.Raise"/>
    public void Raise()
    {
        foreach (Action listener in All)
            Guard.Run(listener, "a listener");
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : Listeners<Action<T>>
{
    /// <summary>Calls those who listen now; who comes or goes meanwhile counts from the next time.</summary>
    public void Raise(T value)
    {
        foreach (Action<T> listener in All)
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

/// <summary>What all signals have in common, whatever they tell.</summary>
public abstract class Listeners<T> where T : Delegate
{
    private protected T[] All { get; private set; } = [];

    public int Count => All.Length;

    public void Add(T listener) => All = [.. All, listener];

    public void Remove(T listener)
    {
        int index = Array.IndexOf(All, listener);
        if (index >= 0)
            All = [.. All[..index], .. All[(index + 1)..]];
    }

    public void Clear() => All = [];
}
