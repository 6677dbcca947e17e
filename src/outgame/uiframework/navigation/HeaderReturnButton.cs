namespace Outgame.UI.Utility;

/// <summary>Goes back one page, and home when it is held.</summary>
sealed class HeaderReturnButton : ScriptableButton
{
    /// <summary>The pages on which the home's heroine waits for a player who comes back.</summary>
    static readonly LayoutEnumerations[] withHeroine = [LayoutEnumerations.FooterDungeon, LayoutEnumerations.FooterDungeonStoryTitle,
        LayoutEnumerations.FooterEventEntrance];

    [Authored] TransitionPreset MenuCharaTrantionID = TransitionPreset.Return;

    ScreenChange? change;

    static UIManager UI => UIManager.Instance;

    /// <summary>To the page's parent, or else to where the player came from, or else home.</summary>
    public override void ShortPress()
    {
        LayoutEnumerations target = UI.GetCurrentLayout is { Parent: > 0 and var parent } ? parent
            : UI.LayoutStack is [.., var before, _] ? before.layoutID
            : LayoutEnumerations.MainMenu;
        GoTo(target);
    }

    public override void TimedPress()
    {
        if (UI.TutorialCleared())
            GoTo(LayoutEnumerations.MainMenu);
    }

    void GoTo(LayoutEnumerations target)
    {
        if (UI.IsChanging)
            return;
        // On an object of its own, where no button starts it.
        change ??= new SceneObject("change", Object).Add<ScreenChange>();
        change.OpenLayout = target;
        change.CloseLayout = target == LayoutEnumerations.MainMenu ? UI.CurrentLayoutID : LayoutEnumerations.None;
        change.playTransition = withHeroine.Contains(target)
            ? [new() { screenID = ScreenEnumerations.ScreenMainMenuCharacter, transitionID = MenuCharaTrantionID, isIn = true }] : [];
        change.ChangeScreen();
    }
}

/// <summary>Makes the calls that its template wrote: <c>&lt;Call id="onShortPress" method="…"/&gt;</c>.</summary>
sealed class EventButton : ScriptableButton
{
    [Authored] List<Call> OnShortPress = [], OnLongPress = [], OnTimedPress = [];

    public override void ShortPress() => OnShortPress.Raise(Object);

    public override void LongPress() => OnLongPress.Raise(Object);

    public override void TimedPress() => OnTimedPress.Raise(Object);
}

/// <summary>Does nothing but what others hang on its presses.</summary>
sealed class SecretButton : ScriptableButton
{
    public override void ShortPress() { }
}
