/*
 * Carries the signals of the tutorial: a sequence to clear, a step to skip or reclaim, a balloon
 * to hide and an automatic player round completed.
 */
namespace Teka.EventSystem;

class ClearTutorialSequenceEvent(TutorialSequence sequence) : BaseEvent
{
    public TutorialSequence Sequence { get; } = sequence;
}

class CompleteAutoPlayerRound : GameplayEvent;

class HideBalloonEvent : GameplayEvent;

class SkipTutorialStepEvent(TutorialStepView? stepView) : BaseEvent
{
    public TutorialStepView? StepView { get; } = stepView;
}

class ReclaimTutorialStepEvent(TutorialStepView? stepView) : GameplayEvent
{
    public TutorialStepView? StepView { get; } = stepView;
}
