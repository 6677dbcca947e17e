namespace Teka.TestDebug;

/// <summary>
/// Plays in the player's place, by the same taps: for soak runs and tests. Call <see cref="Act"/> once a frame.
/// </summary>
/// <param name="seed">It has chance of its own, so that it plays the same whatever is shown.</param>
partial class StandIn(ulong seed = 1)
{
    readonly Chance mind = new(seed);

    /// <summary>Seconds between two presses. Quicker ones would be double taps.</summary>
    const float Pause = 0.35f;

    /// <summary>Where its finger is down.</summary>
    Vector2? pressed;
    Routine? pausing;

    /// <summary>The cards of a way to win that it is told to go for: it takes them wherever they are offered, and few others.</summary>
    public IReadOnlyCollection<string> Favourites { get; init; } = [];

    public bool IsPressing => pressed != null;

    /// <summary>One thing a player could do now.</summary>
    public void Act()
    {
        if (pressed != null)
        {
            LetGo();
            pausing = GameTick.RunCoroutine(Wait());

            static IEnumerator<Wait> Wait()
            {
                yield return Pause;
            }
        }
        else if (pausing is { HasEnded: false } || FollowLesson())
        {
            return;
        }
        else if (TekaTalkPart.TalkPartBehaviour.Engine is { } story)
            Press(story.WayOut);
        else if (Window.OpenWindows.Count > 0)
        {
            Answer(Window.OpenWindows[^1]);
        }
        else if (GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.BattleResults))
        {
            Fight();
        }
        else if (InGame.isInDungeon && !ActionChain.IsBusy())
        {
            WalkOn();
        }
    }

    /// <summary>Takes the finger off, for whoever goes on from here.</summary>
    public void LetGo()
    {
        if (pressed is { } at)
            Pointer.Release(at);
        pressed = null;
    }

    /// <summary>Puts a finger on the middle of a thing; the next act takes it off again. Answers false where that cannot be done, since it is not there or something lies before it.</summary>
    bool Press(SceneObject? thing)
    {
        if (!IsWithinReach(thing))
            return false;
        pressed = HeadlessDriver.Middle(thing!);
        Pointer.Press(pressed.Value);
        return true;
    }

    /// <summary>Presses a button that an entity's view has under this name.</summary>
    bool Press(IEntity? on, string button) => on?.GetRawView() is { } view && view.Exists() && Press(view.Object.Find(button));

    /// <summary>Whether a press on its middle would meet it.</summary>
    public static bool IsWithinReach(SceneObject? thing)
    {
        if (!thing.Exists() || !thing.IsActive || thing.Get<Button>() is { IsUsable: false })
            return false;
        for (SceneObject? met = Pointer.Find(HeadlessDriver.Middle(thing)); met != null; met = met.Parent)
            if (met == thing)
                return true;
        return false;
    }
}
