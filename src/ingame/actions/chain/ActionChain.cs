namespace Teka.Abilities;

/// <summary>
/// The one chain on which every effect of a run resolves, one at a time. What an action brings about runs before what waited already;
/// an interruption waits until the chain is empty, late actions are fed back one a step.
/// </summary>
class ActionChain
{
    static ActionChain? instance;

    /// <summary>What has arrived since the last step, in order.</summary>
    readonly List<BaseAction> queue = [];
    /// <summary>What waits, the next one last. The action that resolves stays there until it has ended.</summary>
    readonly List<BaseAction> stack = [];
    readonly Queue<BaseAction> interuptions = new(), lateActions = new();

    static ActionChain() => RunScope.OnReset(Trash);

    public static ActionChain Instance => instance ??= new();
    public static bool HasInteruption => instance?.interuptions.Count > 0;

    /// <summary>While set, ordinary actions wait before they resolve.</summary>
    public bool IsLock { get; private set; }

    public IEnumerable<BaseAction> All => interuptions.Concat(stack).Concat(queue).Concat(lateActions);

    public static bool IsBusy() => instance?.IsEmptyChain() == false;

    public static bool Contains(BaseAction action) => IsBusy() && Instance.All.Contains(action);

    /// <summary>Whether an action of that kind, or of one derived from it, waits or resolves.</summary>
    public static bool Contains<T>() where T : BaseAction => IsBusy() && Instance.All.Any(action => action is T);

    /// <summary>Forgets the chain. What still resolves of it leaves the next one alone.</summary>
    public static void Trash() => instance = null;

    public bool IsEmptyChain() => queue.Count == 0 && stack.Count == 0;
    public void Lock() => IsLock = true;
    public void Unlock() => IsLock = false;

    /// <summary>On an empty chain the action has begun when this returns.</summary>
    public void Enqueue(BaseAction action)
    {
        Tell(new ActionEnqueue());
        if (IsEmptyChain())
            Tell(new ActionChainLock(), isAlwaysHeard: true);
        queue.Add(action);
        if (stack.Count > 0)
            return;
        DumpQueueToStack();
        PerformNext();
    }

    public void EnqueueInteruption(BaseAction action) => EnqueueOr(interuptions, action);

    public void EnqueueLateAction(BaseAction action) => EnqueueOr(lateActions, action);

    /// <summary>The running action has resolved, or could not.</summary>
    public void DeQueue()
    {
        if (this != instance)
            return;
        if (stack.Count > 0)
            stack.RemoveAt(stack.Count - 1);
        DumpQueueToStack();
        if (stack.Count == 0 && interuptions.TryDequeue(out BaseAction? interuption))
            stack.Add(interuption);
        if (stack.Count > 0)
            PerformNext();
        else
            Tell(new ActionChainRelease(), isAlwaysHeard: true);
        if (lateActions.TryDequeue(out BaseAction? late))
            Enqueue(late);
        Tell(new ActionDequeue());
    }

    void EnqueueOr(Queue<BaseAction> waiting, BaseAction action)
    {
        if (IsEmptyChain())
            Enqueue(action);
        else
            waiting.Enqueue(action);
    }

    void PerformNext() => stack[^1].Perform();

    /// <summary>Puts the first that came next in line. Among equal priorities the later ones run first, so each is put behind those of its own.</summary>
    void DumpQueueToStack()
    {
        for (int i = queue.Count - 1; i >= 0; i--)
        {
            int place = stack.Count;
            while (place > 0 && stack[place - 1].Priority > queue[i].Priority)
                place--;
            stack.Insert(place, queue[i]);
        }
        queue.Clear();
    }

    /// <summary>Whoever listens badly must not hold the chain for good.</summary>
    static void Tell(BaseEvent step, bool isAlwaysHeard = false)
    {
        try
        {
            if (isAlwaysHeard)
                GameEvents.Instance.Raise(step);
            else
                GameEvents.RaiseEvent(step);
        }
        catch (Exception error)
        {
            Log.Error(error, $"hearing of {step.GetType().Name}");
        }
    }
}
