namespace Teka.TutorialSystem;

class TutorialStepModel(string id, string name, string description) : EntityModel(id, name, description);

/// <summary>One explanation of a tutorial, cleared by an event.</summary>
abstract class TutorialStep(TutorialStepModel? model) : Entity<TutorialStepModel, TutorialStepView>(model)
{
    /// <summary>The name of the event class that clears the step.</summary>
    public abstract string GetTypeToString();
}

/// <summary>Steps that an event begins and that follow each other.</summary>
abstract class TutorialSequence;
