namespace Host;

/// <summary>
/// One turn of the game, in a fixed order: pointers and keys, what other threads hand back and the updates, routines, tweens and all that moves,
/// late updates, layout. Drawing comes after it. A mistake in any of them is logged and the frame goes on.
/// </summary>
public static class Frame
{
    static readonly List<Component> updating = [], moving = [], late = [], laidOut = [];

    /// <summary>Told before the game quits, in time to save.</summary>
    public static event Action? Quitting;

    /// <summary>Set from the moment the game quits.</summary>
    public static bool HasQuit { get; private set; }

    /// <summary>What moves by itself.</summary>
    internal static IReadOnlyList<Component> Moving => moving;

    /// <summary>Asks the driver to end the program after this frame.</summary>
    public static void Quit()
    {
        if (HasQuit)
            return;
        foreach (Delegate handler in Quitting?.GetInvocationList() ?? [])
            Guard.Run((Action)handler, "quitting");
        FinishWriting();
        Guard.Run(Preferences.Save, "saving the preferences");
        FinishWriting();
        HasQuit = true;

        // Whose file could not be written is told so, and may take back what the preferences say of it.
        static void FinishWriting()
        {
            PlayerFolder.Finish();
            MainThread.Run();
        }
    }

    internal static void Step(double elapsed)
    {
        Clock.Step(elapsed);
        Turn();
    }

    /// <summary>A frame that leaps over game time in which nothing happens.</summary>
    internal static void Jump(double gameSeconds)
    {
        Clock.Jump(gameSeconds);
        Turn();
    }

    internal static void Reset()
    {
        Scenes.Reset();
        Routines.Clear();
        MainThread.Clear();
        Pointer.Reset();
        Keyboard.Reset();
        Clipboard.Reset();
        Browser.Opened.Clear();
        foreach (var list in (List<Component>[])[updating, moving, late, laidOut])
            list.Clear();
        Motions.Clear();
        Clock.Reset();
        Quitting = null;
        HasQuit = false;
    }

    /// <summary>Puts a component that has become active into the lists for which it has a method. It leaves them by itself.</summary>
    internal static void List(Component component)
    {
        Into(updating, component, Component.ListedForUpdate, component is IUpdate || component.NeedsStart);
        Into(moving, component, Component.ListedForMove, component is IMove);
        Into(late, component, Component.ListedForLateUpdate, component is ILateUpdate);
        Into(laidOut, component, Component.ListedForLayout, component is ILayout);

        static void Into(List<Component> list, Component component, byte mark, bool wanted)
        {
            if (!wanted || (component.Listed & mark) != 0)
                return;
            component.Listed |= mark;
            list.Add(component);
        }
    }

    static void Turn()
    {
        Scenes.Tick();
        Keyboard.Tick();
        Pointer.Tick();
        MainThread.Run();
        Each(updating, Component.ListedForUpdate, static component =>
        {
            component.BeforeFirstUpdate();
            if (component.IsActive)
                (component as IUpdate)?.Update();
        }, static component => component is IUpdate);
        Routines.Tick();
        Tweens.Tick();
        Each(moving, Component.ListedForMove, static component => ((IMove)component).Move(Clock.Advance));
        Each(late, Component.ListedForLateUpdate, static component => ((ILateUpdate)component).LateUpdate());
        Layouts.Arrange(laidOut);
    }

    /// <summary>Calls every active component of a list, and drops those that are not active any more or need no further call.</summary>
    static void Each(List<Component> list, byte mark, Action<Component> call, Func<Component, bool>? keep = null)
    {
        int kept = 0, count = list.Count;
        for (int i = 0; i < count; i++)
        {
            Component component = list[i];
            if (component.IsActive)
            {
                try
                {
                    call(component);
                }
                catch (Exception error)
                {
                    Log.Error(error, $"{component.GetType().Name} on {component.Object.Name}");
                }
            }
            if (component.IsActive && keep?.Invoke(component) != false)
                list[kept++] = component;
            else
                component.Listed &= (byte)~mark;
        }
        // Those that joined meanwhile take their first turn in the next frame.
        for (int i = count; i < list.Count; i++)
            list[kept++] = list[i];
        list.RemoveRange(kept, list.Count - kept);
    }
}
