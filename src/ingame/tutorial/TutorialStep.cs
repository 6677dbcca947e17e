namespace Teka.TutorialSystem;

/// <summary>What a step is called and says.</summary>
readonly record struct StepModule(string ID, string Name, string Description, bool IsSkippable = false);

/// <summary>Where a step's text hangs, unless it would cover there what it explains.</summary>
readonly record struct StepPosition(EScreenAnchor Anchor = EScreenAnchor.None, Vector2 Offset = default);

class TutorialStepModel(StepModule module, StepPosition position = default, Action? onStart = null, EventCondition? clearCondition = null, Action? onClear = null)
    : EntityModel(module.ID, module.Name, module.Description)
{
    public bool IsSkippable { get; } = module.IsSkippable;
    public StepPosition Position { get; } = position;
    public Action? OnStartActions { get; } = onStart;
    public EventCondition ClearCondition { get; } = clearCondition ?? new();

    /// <summary>What is lifted and pointed at still is while these run.</summary>
    public Action? OnClearActions { get; } = onClear;
}

/// <summary>One explanation of a tutorial, cleared by an event. One without words only waits.</summary>
abstract class TutorialStep(TutorialStepModel model) : Entity<TutorialStepModel, TutorialStepView>(model)
{
    protected TutorialStepModel Content { get; } = model;

    /// <summary>A press anywhere takes it away; that press must not meet anything else.</summary>
    public abstract bool WaitsForTap { get; }

    /// <summary>The name of the event class that clears the step.</summary>
    public abstract string GetTypeToString();

    public abstract void Enable();

    public abstract void Disable();

    public void Start()
    {
        Enable();
        Tutorial.ShowStep(this);
        Content.OnStartActions?.Invoke();
        AttachedView?.KeepClear();
    }

    public void TrashAndDisable()
    {
        TrashView();
        Disable();
    }

    public override void RefreshView()
    {
        AttachedView?.SetDescription(Content.Description);
        AttachedView?.RepositionWidget(Content.Position.Anchor, Content.Position.Offset);
    }

    protected override void OnTrashView() => AttachedView?.StopTyping();
}

sealed class TutorialStep<T>(TutorialStepModel model) : TutorialStep(model) where T : GameplayEvent
{
    public override bool WaitsForTap => typeof(T) == typeof(PlayerTapEvent) || typeof(T) == typeof(HideBalloonEvent);

    public override string GetTypeToString() => typeof(T).ToString();

    public override void Enable()
    {
        if (Content.IsSkippable)
            Listen<SkipTutorialStepEvent>(OnSkip);
        Listen<T>(OnClear);
    }

    public override void Disable()
    {
        StopListening<SkipTutorialStepEvent>(OnSkip);
        StopListening<T>(OnClear);
    }

    void OnClear(T gameEvent)
    {
        if (!Content.ClearCondition.IsMet(gameEvent))
            return;
        Content.OnClearActions?.Invoke();
        TrashAndDisable();
        TutorialSequence.ClearStep(this);
    }

    void OnSkip(SkipTutorialStepEvent skip)
    {
        if (AttachedView != null && skip.StepView == AttachedView)
            TutorialSequence.ClearStep(this);
    }
}

/// <summary>Lets a routine wait for the next event of a class.</summary>
sealed class TutorialEventTrigger<T> where T : BaseEvent
{
    public TutorialEventTrigger() => GameEvents.AddEventListener<T>(OnEvent);

    public bool Result { get; private set; }

    public Wait Raised => Wait.For(Wait.Until(() => Result));

    void OnEvent(T gameEvent)
    {
        Result = true;
        GameEvents.RemoveEventListener<T>(OnEvent);
    }
}
