namespace Teka.TutorialSystem;

class TutorialStepView : EntityView
{
    /// <summary>The text has been typed to its end.</summary>
    public bool IsShowComplete => true;
}

class TutorialPointerView : EntityView;

class TutorialBalloonView : EntityView;

class TutorialCursorView : EntityView;
