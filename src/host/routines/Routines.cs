namespace Host;

/// <summary>
/// Resumes routines, in the order in which they went to wait. A wait made during a frame is not served in that frame;
/// who waits for another routine goes on in the frame in which that one ends.
/// </summary>
public static class Routines
{
    /// <summary>Waits are compared with this slack, so that a wait of exactly one frame ends in the next one.</summary>
    const double Slack = 1e-4;

    static readonly PriorityQueue<(Routine Routine, long Ticket), (double, long)> timed = new(), realTimed = new();
    static readonly Queue<Routine> released = new();
    static List<(Routine Routine, long Ticket, bool Watching)> nextFrame = [], thisFrame = [];
    static readonly List<(Routine Routine, long Ticket)> due = [];
    static long tickets;
    static int wantingFrame;
    static bool isRunning;

    /// <summary>Whether a routine wants the very next frame. While none does, a headless run may jump to the next wait that ends.</summary>
    internal static bool HoldsClock => wantingFrame > 0 || released.Count > 0;

    /// <summary>Starts a routine that belongs to no object and so outlives every scene.</summary>
    public static Routine Start(IEnumerator<Wait> steps) => Start(null, steps);

    internal static Routine Start(SceneObject? host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        host?.Adopt(routine);
        Advance(routine);
        return routine;
    }

    /// <summary>How many routines go on by themselves some time. More and more of them mean that somebody forgets to end his own.</summary>
    internal static int Count => nextFrame.Count(static entry => entry.Routine.Ticket == entry.Ticket)
        + timed.UnorderedItems.Concat(realTimed.UnorderedItems).Count(static entry => entry.Element.Routine.Ticket == entry.Element.Ticket);

    /// <summary>Game seconds until the next timed wait ends; infinite without one.</summary>
    internal static double UntilNextWait()
    {
        double soonest = double.PositiveInfinity;
        if (Next(timed, out double at))
            soonest = at - Clock.Now;
        if (Next(realTimed, out at))
            soonest = Math.Min(soonest, (at - Clock.RealNow) * Clock.Scale);
        return Math.Max(0, soonest);
    }

    internal static void Tick()
    {
        (thisFrame, nextFrame) = (nextFrame, thisFrame);
        wantingFrame = 0;
        due.Clear();
        CollectDue(timed, Clock.Now);
        CollectDue(realTimed, Clock.RealNow);
        if (due.Count > 1)
            due.Sort(static (a, b) => a.Ticket.CompareTo(b.Ticket));

        isRunning = true;
        Release();
        int timer = 0;
        foreach (var (routine, ticket, _) in thisFrame)
        {
            for (; timer < due.Count && due[timer].Ticket < ticket; timer++)
                Resume(due[timer].Routine, due[timer].Ticket);
            Resume(routine, ticket);
        }
        for (; timer < due.Count; timer++)
            Resume(due[timer].Routine, due[timer].Ticket);
        thisFrame.Clear();
        isRunning = false;
    }

    internal static void HasEnded(Routine routine)
    {
        routine.Host?.Release(routine);
        routine.Ticket = 0;
        if (routine.Waiting == null)
            return;
        foreach (Routine other in routine.Waiting)
            released.Enqueue(other);
        routine.Waiting.Clear();
    }

    internal static void Clear()
    {
        timed.Clear();
        realTimed.Clear();
        released.Clear();
        nextFrame.Clear();
        thisFrame.Clear();
        wantingFrame = 0;
    }

    static void Resume(Routine routine, long ticket)
    {
        if (routine.Ticket != ticket)
            return;
        Advance(routine);
        Release();
    }

    /// <summary>Lets those go on whose routine has ended. Outside the routines' turn they wait for it.</summary>
    static void Release()
    {
        while (isRunning && released.TryDequeue(out Routine? routine))
            Advance(routine);
    }

    static void Advance(Routine routine)
    {
        if (!routine.Step(out Wait wait))
            return;
        long ticket = routine.Ticket = ++tickets;
        switch (wait.What)
        {
            case Wait.Kind.Seconds:
                timed.Enqueue((routine, ticket), (Clock.Now + wait.Length - Slack, ticket));
                break;
            case Wait.Kind.RealSeconds:
                realTimed.Enqueue((routine, ticket), (Clock.RealNow + wait.Length - Slack, ticket));
                break;
            case Wait.Kind.Routine:
                ((Routine)wait.On!).AddWaiting(routine);
                break;
            default:
                nextFrame.Add((routine, ticket, wait.IsWatching));
                if (!wait.IsWatching)
                    wantingFrame++;
                break;
        }
    }

    static void CollectDue(PriorityQueue<(Routine Routine, long Ticket), (double, long)> queue, double now)
    {
        while (Next(queue, out double at) && at <= now)
            due.Add(queue.Dequeue());
    }

    /// <summary>Looks at the earliest wait, after dropping those whose routine was stopped.</summary>
    static bool Next(PriorityQueue<(Routine Routine, long Ticket), (double, long)> queue, out double at)
    {
        at = 0;
        while (queue.TryPeek(out var entry, out var when))
        {
            at = when.Item1;
            if (entry.Routine.Ticket == entry.Ticket)
                return true;
            queue.Dequeue();
        }
        return false;
    }
}
