using System.Numerics;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;

namespace Tests;

/// <summary>
/// Somebody before the home's screens: opens them, presses with the pointer, reads. Each step plays on until all is at rest,
/// and throws where a person could not have done it. Tests and <c>tools/film</c> share her.
/// </summary>
sealed partial class Visitor
{
    const double Patience = 30;

    readonly HeadlessDriver driver;

    public Visitor(HeadlessDriver driver)
    {
        (this.driver, IsNew) = (driver, false);
        Routines.Start(SkipStories());
    }

    public HeadlessDriver Driver => driver;

    /// <summary>Off: a step ends as soon as it is done, so that what follows can be watched.</summary>
    public bool Settles { get; set; } = true;

    static UIManager UI => UIManager.Instance;

    /// <summary>Plays until nothing comes or goes, no call is under way and input is free.</summary>
    public void Settle()
    {
        for (int frames = 0, quiet = 0; quiet < 3; frames++, quiet = IsAtRest() ? quiet + 1 : 0)
        {
            if (frames > Patience * 60)
                throw new InvalidOperationException($"the home never came to rest; input is blocked by: {string.Join(", ", InputManager.Instance.Keys)}");
            driver.Play(1 / 60.0);
        }

        bool IsAtRest() => !IsSkipping && UI.IsAtRest && !ServerCall.IsBusy && InputManager.Instance.Keys.Count == 0;
    }

    /// <summary>Turns to a page, with the trail that leads there.</summary>
    public void Open(LayoutEnumerations layout)
    {
        UI.PopulateLayoutStack(layout);
        UI.ShowLayout(layout);
        Done();
    }

    /// <summary>Shows a screen with the record that is stored for it.</summary>
    public void Show(ScreenEnumerations screen)
    {
        UI.Show(screen);
        Done();
    }

    public void Show(ScreenProperties record) => Show(UIDataStorage.Instance.Set(record).ID);

    public bool IsOpen(ScreenEnumerations screen) => UI.IsVisible(screen);

    /// <summary>The screen, or any other component, of that class that is shown.</summary>
    public T Find<T>() where T : Component
        => HeadlessDriver.Active().Select(thing => thing.Get<T>()).FirstOrDefault(found => found != null) ?? throw new InvalidOperationException($"no {typeof(T).Name} is shown");

    /// <summary>Whether these words are part of a text that is shown.</summary>
    public bool Reads(string words) => driver.Reads(words);

    /// <summary>The text of the part of that id or name, on the screen that came last.</summary>
    public string Text(string name)
        => HeadlessDriver.Active().LastOrDefault(thing => thing.Name == name)?.GetBelow<Label>()?.Text ?? throw new InvalidOperationException($"no text is called {name}");

    /// <summary>Presses what has that id or name, or reads so, and is within the pointer's reach.</summary>
    public void Press(string nameOrWords) => Press(Reach(nameOrWords));

    public void Press(SceneObject thing)
    {
        driver.Press(thing);
        Done();
    }

    public void Hold(string nameOrWords, double seconds = 1.2)
    {
        driver.Hold(Reach(nameOrWords), seconds);
        Done();
    }

    /// <summary>Presses the dimmed page beside a dialog.</summary>
    public void PressBeside()
    {
        var corner = new Vector2(-950, -530);
        Pointer.Press(corner);
        Pointer.Release(corner);
        driver.Next();
        Done();
    }

    /// <summary>Writes into the field that has the caret.</summary>
    public void Type(string text)
    {
        Keyboard.Type(text);
        driver.Frames(2);
    }

    public void Wheel(string name, int notches)
    {
        driver.Wheel(Reach(name), notches);
        driver.Play(0.5);
    }

    /// <summary>Whole texts count before parts of texts. What lies under a dialog, or is scrolled out of sight, does not count.</summary>
    public static SceneObject Reach(string nameOrWords) => Within(nameOrWords)
        ?? throw new InvalidOperationException(Meant(nameOrWords).Count == 0 ? $"nothing is called {nameOrWords} or reads so" : $"the pointer cannot reach {nameOrWords}");

    /// <summary>The same, where it may not be there.</summary>
    public static SceneObject? Within(string nameOrWords) => Meant(nameOrWords).Find(IsWithinReach);

    static List<SceneObject> Meant(string nameOrWords)
    {
        List<SceneObject> all = [.. HeadlessDriver.Active()];
        return
        [
            .. all.Where(thing => thing.Name == nameOrWords || WordsOf(thing) == nameOrWords),
            .. all.Where(thing => WordsOf(thing)?.Contains(nameOrWords, StringComparison.Ordinal) == true),
        ];

        static string? WordsOf(SceneObject thing) => thing.Get<Label>() is { IsActive: true } label ? label.Text : null;
    }

    static bool IsWithinReach(SceneObject thing)
    {
        SceneObject? taker = thing;
        // A card that is only looked at leaves the pointer to the cell around it.
        for (SceneObject? at = thing; at != null; at = at.Parent)
            taker = at.Get<CanvasGroup>() is { TakesPointer: false } ? at.Parent : taker;
        while (taker != null && taker.Get<IPointerClick>() == null && taker.Get<IPointerDown>() == null && taker.Get<IWheel>() == null)
            taker = taker.Parent;
        return Pointer.Find(HeadlessDriver.Middle(thing))?.IsUnder(taker ?? thing) == true;
    }

    void Done()
    {
        if (Settles)
            Settle();
    }
}
