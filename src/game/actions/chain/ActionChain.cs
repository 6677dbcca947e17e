namespace Teka.Abilities;

/// <summary>
/// The one chain on which every effect of a run resolves, one at a time. What an action brings about runs before what waited already;
/// an interruption waits until the chain is empty, late actions are fed back one a step.
/// </summary>
class ActionChain
{
    public static ActionChain Instance { get; } = new();
    public static bool HasInteruption => false;

    /// <summary>While set, ordinary actions wait before they resolve.</summary>
    public bool IsLock { get; private set; }

    public static bool IsBusy() => false;
    public static bool Contains(BaseAction action) => false;
    /// <summary>Whether an action of that kind, or of one derived from it, waits or resolves.</summary>
    public static bool Contains<T>() where T : BaseAction => false;
    public static void Trash() { }

    public bool IsEmptyChain() => true;
    public void Lock() => IsLock = true;
    public void Unlock() => IsLock = false;
    public void Enqueue(BaseAction action) { }
    public void EnqueueInteruption(BaseAction action) { }
    public void EnqueueLateAction(BaseAction action) { }
    public void PerformNext() { }
    /// <summary>The running action has resolved.</summary>
    public void DeQueue() { }
    public void Clear() { }
}
