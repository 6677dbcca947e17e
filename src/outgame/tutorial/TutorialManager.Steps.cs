namespace Outgame.UI.Utility;

// From step to step.
sealed partial class TutorialManager
{
    /// <summary>Await: the step's screen is not there. Finished: no step is followed until the next login.</summary>
    enum States { Await, Show, Finished }

    const ScreenEnumerations Dialog = ScreenEnumerations.ScreenDialogTutorial;

    States _managerState = States.Finished;
    int _tutorialPointer;

    /// <summary>Something that the step waits for. It ends with the step.</summary>
    Routine? watch;
    Func<bool>? awaited;

    /// <summary>The current step on its screen, once that has been shown.</summary>
    public TutorialMarker? CurrentActive { get; private set; }

    public TutorialMarkerNavigator? FetchCurrent() => _tutorialStack.ElementAtOrDefault(_tutorialPointer);

    /// <summary>Presents the current step if its screen is there, and else takes the tutorial's dialog away.</summary>
    public bool NextTutorial()
    {
        if (_managerState == States.Finished)
            return false;
        if (TryNextTutorial() is not { } entry)
        {
            if (_managerState == States.Show)
                _managerState = States.Await;
            UI.ForceClose(Dialog);
            return false;
        }
        if (_managerState == States.Show && CurrentActive != null)
            return true;
        TutorialMarker marker = CurrentActive = _referenceTutorials[entry.TutorialID].On(UI.Find(entry.ScreenID)!);
        _managerState = States.Show;
        UI.Record<PScreenDialogTutorial>().Tutorial = marker;
        if (UI.IsVisible(Dialog))
            UI.UpdateScreen(Dialog);
        else
            UI.Show(Dialog);
        Raise(marker.OnOpenScreen);
        return true;
    }

    public void FinishTutorial()
    {
        if (FetchCurrent() is not { } entry || CurrentActive is not { } marker)
            return;
        entry.IsCleared = true;
        DropMarker();
        Progress = entry.TutorialID;
        Raise(marker.OnTutorialFinishedCallback);
        NextTutorial();
    }

    /// <summary>Finishes the current step as soon as something holds.</summary>
    public void FinishWhen(Func<bool> holds)
    {
        watch?.Stop();
        awaited = holds;
        watch = StartRoutine(Watch());

        IEnumerator<Wait> Watch()
        {
            do
                yield return Wait.Watching;
            while (!holds());
            watch = null;
            FinishTutorial();
        }
    }

    /// <summary>The current step has lost its screen: the one before it opens that again.</summary>
    public void StepBack()
    {
        DropMarker();
        _tutorialPointer = Math.Max(0, _tutorialPointer - 1);
        _tutorialStack[_tutorialPointer].IsCleared = false;
    }

    /// <summary>Ends the tutorial that runs where it stands.</summary>
    public void BreakOff()
    {
        Active.Skip();
        DeactivateTutorial();
    }

    /// <summary>Moves on over what is done. Answers the step that is due, if its screen is there.</summary>
    TutorialMarkerNavigator? TryNextTutorial()
    {
        // Before its steps are known a tutorial has no end.
        if (!Active.Initialized)
            return null;
        while (FetchCurrent() is { } passed && (passed.IsCleared || passed.SubType != activeTutorial))
            _tutorialPointer++;
        if (FetchCurrent() is { } entry)
            return UI.IsVisible(entry.ScreenID) ? entry : null;
        Active.Finished();
        return null;
    }

    void OnShowScreen(ScreenEnumerations id)
    {
        if (id != Dialog)
            NextTutorial();
    }

    void OnCloseScreen(ScreenEnumerations id)
    {
        if (CurrentActive is not { } marker || marker.ScreenID != id)
            return;
        // In a long frame a screen can be gone before the watch has seen what it opened.
        if (awaited?.Invoke() == true)
            FinishTutorial();
        else
            marker.ScreenHasClosed();
        if (marker == CurrentActive)
            Raise(marker.OnCloseScreen);
        NextTutorial();
    }

    void DropMarker()
    {
        watch?.Stop();
        CurrentActive?.Withdraw();
        (watch, awaited, CurrentActive) = (null, null, null);
    }

    void LeaveStep()
    {
        DropMarker();
        _managerState = States.Finished;
        UI.ForceClose(Dialog);
    }
}

/// <summary>A step's entry in the list of all steps.</summary>
sealed record TutorialMarkerNavigator(int TutorialID, ScreenEnumerations ScreenID, TutorialOrder SubType)
{
    public bool IsCleared { get; set; }
}
