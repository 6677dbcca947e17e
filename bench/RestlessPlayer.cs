using System.Numerics;

namespace Bench;

/// <summary>
/// A <see cref="StandIn"/> with restless fingers: between its sensible presses it presses, holds and drags whatever there is, at any moment.
/// What it opened by that it closes again as a player would, by its button.
/// </summary>
/// <param name="trail">The last things that were done, for whoever wants to know how it came to a fault.</param>
sealed class RestlessPlayer(HeadlessDriver driver, ulong seed, Queue<string> trail)
{
    /// <summary>Seconds between two looks at what is open.</summary>
    const double Pause = 0.5;

    /// <summary>A place where there is nothing to press.</summary>
    static readonly Vector2 aside = new(-955, -535);

    readonly Chance mind = new(seed);
    readonly StandIn sense = new(seed);
    double next;

    /// <summary>Whether there is anything that a press would meet.</summary>
    public static bool CanPress() => Things().Any(StandIn.IsWithinReach);

    /// <summary>Some seconds of sense.</summary>
    public void Play()
    {
        double until = Clock.Now + mind.Range(0f, 4f);
        driver.Until(() =>
        {
            Act();
            return Clock.Now >= until || !InGame.isInDungeon;
        }, 10);
        LetGo();
    }

    /// <summary>The next sensible thing.</summary>
    public void Act()
    {
        if (WayBack() is not { } button)
        {
            sense.Act();
        }
        else if (Clock.Now >= next)
        {
            next = Clock.Now + Pause;
            LetGo();
            driver.Press(button);
        }
    }

    /// <summary>A few presses without any.</summary>
    public void Fidget()
    {
        for (int left = mind.Range(1, 5); left > 0; left--)
        {
            List<SceneObject> things = [.. Things()];
            if (things.Count == 0)
                return;
            SceneObject thing = things[mind.Range(0, things.Count)];
            // an end of the run is worth having, but not at once
            if (EndsRun(thing) && mind.Range(0, 4) > 0)
                continue;
            int way = mind.Range(0, 6);
            Note($"{(way switch { 0 => "hold", 1 => "double", 2 => "drag", 3 => "Escape over", _ => "press" })} {thing.Parent?.Parent?.Name}/{thing.Parent?.Name}/{thing.Name}");
            switch (way)
            {
                case 0:
                    driver.Hold(thing);
                    break;
                case 1:
                    driver.Press(thing);
                    if (thing.Exists())
                        driver.Press(thing);
                    break;
                case 2:
                    driver.Drag(thing, HeadlessDriver.Middle(mind.Pick(things)!));
                    break;
                case 3:
                    Keyboard.Press(Key.Escape);
                    driver.Next();
                    driver.Next();
                    break;
                default:
                    driver.Press(thing);
                    break;
            }
        }
    }

    public void Note(string what)
    {
        trail.Enqueue(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Clock.Now:0.0} {GameState.GetFirst()} {Window.OpenWindows.LastOrDefault()?.GetType().Name}: {what}"));
        if (trail.Count > 14)
            trail.Dequeue();
    }

    public void LetGo()
    {
        Pointer.Release(aside);
        driver.Next();
    }

    /// <summary>The button that closes what a <see cref="StandIn"/> does not open, where that lies in front.</summary>
    static SceneObject? WayBack()
    {
        SceneObject? player = Player.Instance?.GetRawView()?.Object;
        if (Window.OpenWindows.Count > 0 && Reach((Window.OpenWindows[^1] as QuitWindow)?.GetRawView()?.Object, "cancelButton") is { } stay)
            return stay;
        if (GameState.IsOngoing(EGameState.Inspector) && !GameState.IsOngoing(EGameState.UpgradeSelection) && !GameState.IsOngoing(EGameState.RemoveSelection)
            && EntityInspector.Inspector?.Object is { } inspector && (Reach(inspector, "returnButton") ?? Reach(inspector, "cancelButton")) is { } back)
            return back;
        if (Window.OpenWindows.Count > 0)
            return null;
        if (GameState.IsOngoing(EGameState.MapPreview))
            return Reach(player, "mapToggle");
        // in a fight it opens potions to drink them
        if (!GameState.IsOngoing(EGameState.Battling) && PlayerInventory.GetPotions().Select(static potion => Reach(potion.GetRawView()?.Object, "closeButton")).FirstOrDefault(static button => button != null) is { } shut)
            return shut;
        return Reach(player, "giveupButton") != null ? Reach(player, "dungeonHUDToggle") : null;
    }

    static SceneObject? Reach(SceneObject? on, string name) => on?.Find(name) is { } button && IsOnScreen(button) && StandIn.IsWithinReach(button) ? button : null;

    static bool EndsRun(SceneObject thing) => Window.OpenWindows is [.., QuitWindow] && thing.Name is "titleButton" or "acceptButton";

    /// <summary>All on the screen that listens to a finger.</summary>
    static IEnumerable<SceneObject> Things() => HeadlessDriver.Active().Where(static thing =>
        (thing.Get<Control>() is { IsActive: true } || thing.Get<EntityView>() is { IsActive: true }) && IsOnScreen(thing));

    static bool IsOnScreen(SceneObject thing) => Vector2.Abs(HeadlessDriver.Middle(thing)) is var at && at.X < Screen.Size.X / 2 && at.Y < Screen.Size.Y / 2;
}
