namespace Host;

/// <summary>The handle of a started routine.</summary>
public sealed class Routine
{
    Stack<IEnumerator<Wait>>? outer;
    IEnumerator<Wait> steps;
    bool isStepping, isStopping;

    internal Routine(SceneObject? host, IEnumerator<Wait> steps)
    {
        Host = host;
        this.steps = steps;
    }

    public bool HasEnded { get; private set; }

    /// <summary>What the routine, or a step nested in it, threw.</summary>
    public Exception? Error { get; private set; }

    internal SceneObject? Host { get; }

    /// <summary>Tells the wait that counts from one that was given up.</summary>
    internal long Ticket { get; set; }

    /// <summary>Who waits for this one, in the order in which they came.</summary>
    internal List<Routine>? Waiting { get; private set; }

    internal Routine? NextOfHost { get; set; }
    internal Routine? PreviousOfHost { get; set; }

    /// <summary>Ends it with its nested steps, their <c>finally</c> blocks included. Who waits for it goes on. A routine may stop itself.</summary>
    public void Stop()
    {
        if (HasEnded || isStopping)
            return;
        isStopping = true;
        if (!isStepping)
            End();
    }

    internal void AddWaiting(Routine other) => (Waiting ??= []).Add(other);

    /// <summary>Runs up to the next wait. Answers whether there is one.</summary>
    internal bool Step(out Wait wait)
    {
        wait = default;
        if (HasEnded)
            return false;
        isStepping = true;
        while (true)
        {
            bool goesOn;
            try
            {
                goesOn = steps.MoveNext();
                if (goesOn)
                    wait = steps.Current;
            }
            catch (Exception error)
            {
                Error ??= error;
                Log.Error(error, "in a routine");
                goesOn = false;
            }
            if (isStopping)
                break;
            if (goesOn && wait.What == Wait.Kind.Steps)
            {
                (outer ??= new()).Push(steps);
                steps = (IEnumerator<Wait>)wait.On!;
            }
            else if (goesOn && wait.What == Wait.Kind.Routine && ((Routine)wait.On!).HasEnded)
            {
                continue;
            }
            else if (goesOn)
            {
                isStepping = false;
                return true;
            }
            else if (outer is { Count: > 0 })
            {
                Release(steps);
                steps = outer.Pop();
            }
            else
            {
                break;
            }
        }
        isStepping = false;
        End();
        return false;
    }

    void End()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Release(steps);
        while (outer is { Count: > 0 })
            Release(outer.Pop());
        Routines.HasEnded(this);
    }

    static void Release(IEnumerator<Wait> steps)
    {
        try
        {
            steps.Dispose();
        }
        catch (Exception error)
        {
            Log.Error(error, "ending a routine");
        }
    }
}
