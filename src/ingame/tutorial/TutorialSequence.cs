namespace Teka.TutorialSystem;

/// <summary>Steps that an event begins and that follow each other. One sequence runs at a time, and each runs once.</summary>
abstract class TutorialSequence(IEnumerable<TutorialStep> steps)
{
    TutorialStep? currentStep;

    static TutorialSequence() => RunScope.OnReset(() => Current = null);

    public static TutorialSequence? Current { get; protected set; }

    /// <summary>Those that have not begun.</summary>
    public List<TutorialStep> Steps { get; } = [.. steps];

    /// <summary>Goes on behind a step. One that is not the running sequence's own ends that sequence.</summary>
    public static void ClearStep(TutorialStep step)
    {
        Tutorial.Hide();
        if (Current?.currentStep == step)
            Current.StartNextStep();
        else
            Current?.End();
    }

    public abstract void Enable();

    public abstract void Disable();

    public void End()
    {
        Disable();
        Current = null;
        Tutorial.Hide();
    }

    protected void StartNextStep()
    {
        if (Steps.Count == 0)
        {
            GameEvents.RaiseEvent(new ClearTutorialSequenceEvent(this));
            End();
            return;
        }
        currentStep = Steps[0];
        Steps.RemoveAt(0);
        currentStep.Start();
    }
}

sealed class TutorialSequence<T>(IEnumerable<TutorialStep> steps, EventCondition? startCondition = null) : TutorialSequence(steps) where T : GameplayEvent
{
    public override void Enable() => GameEvents.AddEventListener<T>(OnStart);

    public override void Disable() => GameEvents.RemoveEventListener<T>(OnStart);

    void OnStart(T gameEvent)
    {
        if (startCondition?.IsMet(gameEvent) == false || Steps.Count == 0 || Current != null)
            return;
        Current = this;
        Disable();
        StartNextStep();
    }
}
