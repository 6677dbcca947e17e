using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>
/// Plays the game without a window, stepped by hand at any speed: the same objects and views, but no sound and no drawing
/// unless a picture is asked for.
/// </summary>
public sealed class HeadlessDriver
{
    const double Step = 1 / 60.0, Slack = 1e-4;

    /// <summary>Lets the clock leap over game time in which nothing happens.</summary>
    public bool Leaps { get; set; } = true;

    /// <summary>An empty world with fixed chance. Tests of a process share it, so they run one after another.</summary>
    /// <param name="playerFolder">Where saves and preferences lie that are to be found again; otherwise there are none.</param>
    public static HeadlessDriver Start(ulong seed = 1, string? playerFolder = null)
    {
        Frame.Reset();
        RunScope.Reset();
        ProgramScope.Reset();
        Chance.Rules.Seed = seed;
        Chance.Looks.Seed = seed + 1;
        PlayerFolder.Lend(playerFolder);
        SharedLooks.Load();
        return new();
    }

    /// <summary>One frame. Answers how much game time it took.</summary>
    public double Next()
    {
        Go(60);
        return Clock.Advance;
    }

    /// <summary>One frame of a given length, such as a slow machine would have.</summary>
    public void Next(double seconds)
    {
        Errand.FinishAll();
        Frame.Step(seconds);
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Next();
    }

    /// <summary>Plays for some seconds of game time; of real time while that stands still.</summary>
    public void Play(double seconds)
    {
        for (double left = seconds - Slack; left > 0; left -= Passed)
            Go(left);
    }

    /// <summary>Plays until something holds; answers false where it does not within the time given.</summary>
    public bool Until(Func<bool> holds, double atMost = 60)
    {
        for (; !holds(); atMost -= Passed)
        {
            if (atMost < 0)
                return false;
            Next();
        }
        return true;
    }

    /// <summary>The active object of that name that comes first in the scene.</summary>
    public SceneObject? Find(string name) => Active().FirstOrDefault(thing => thing.Name == name);

    /// <summary>Whether a player can read these words somewhere: in a text that is neither switched off nor faded out.</summary>
    public bool Reads(string words) => FindWords(words) != null;

    /// <summary>The text that a player can read now and that holds these words.</summary>
    public SceneObject? FindWords(string words) => Active().FirstOrDefault(thing => thing.Graphic is Label { IsActive: true } label && label.Text.Contains(words, StringComparison.Ordinal) && Sheets.IsSeen(thing));

    /// <summary>Where a person would press to meet an object.</summary>
    public static Vector2 Middle(SceneObject thing) => Vector2.Transform(thing.Corner + thing.Size / 2, thing.ToWorld);

    /// <summary>Presses and releases in the middle of an object, as a person would: what lies in front of it gets the press.</summary>
    public void Press(SceneObject on)
    {
        Vector2 middle = Middle(on);
        Pointer.Press(middle);
        Next();
        Pointer.Release(middle);
        Next();
    }

    public void Press(string name) => Press(Find(name) ?? throw new InvalidOperationException($"nothing active is called {name}"));

    /// <summary>Holds an object down for some seconds.</summary>
    public void Hold(SceneObject thing, double seconds = 0.7)
    {
        Vector2 middle = Middle(thing);
        Pointer.Press(middle);
        Play(seconds);
        Pointer.Release(middle);
        Next();
    }

    /// <summary>Drags from the middle of an object to a point of the screen.</summary>
    public void Drag(SceneObject from, Vector2 to, int frames = 8)
    {
        Vector2 start = Middle(from);
        Pointer.Press(start);
        Next();
        for (int i = 1; i <= frames; i++)
        {
            Pointer.Move(Vector2.Lerp(start, to, i / (float)frames));
            Next();
        }
        Pointer.Release(to);
        Next();
    }

    /// <summary>Turns the wheel over an object and lets it roll out. Notches above 0 lead further down a list.</summary>
    public void Wheel(SceneObject over, float notches)
    {
        Pointer.Turn(Middle(over), -notches);
        for (int frame = 0; frame < 120; frame++)
            Next(Step);
    }

    /// <summary>Draws what a player would see now.</summary>
    public static SKImage Picture(int width = 1920)
    {
        float scale = width / Screen.Size.X;
        using var surface = SKSurface.Create(new SKImageInfo(width, (int)MathF.Round(Screen.Size.Y * scale)));
        surface.Canvas.Clear(SKColors.Black);
        Sheets.Draw(surface.Canvas, null, SKMatrix.CreateScale(scale, scale));
        return surface.Snapshot();
    }

    public static void Save(string path, int width = 1920)
    {
        using SKImage picture = Picture(width);
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using FileStream file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>An ordinary frame, or a leap to whatever ends next.</summary>
    void Go(double atMost)
    {
        Errand.FinishAll();
        double leap = 0;
        if (Leaps && !IsBusy)
            leap = Math.Min(atMost, Math.Min(Routines.UntilNextWait(), Motions.UntilNextEnd()));
        if (leap > Step)
            Frame.Jump(leap);
        else
            Frame.Step(Step);
    }

    /// <summary>Whether something is to happen in the very next frame.</summary>
    static bool IsBusy => Routines.HoldsClock || Scenes.IsLoading || Pointer.HoldsClock || Keyboard.HoldsClock || MainThread.HoldsClock;

    static double Passed => Clock.Scale > 0 ? Clock.Advance : Clock.RealAdvance;

    /// <summary>Everything that is switched on, in the order of the scene.</summary>
    public static IEnumerable<SceneObject> Active()
    {
        var open = new Stack<SceneObject>(Scenes.AllRoots.Reverse());
        while (open.TryPop(out SceneObject? thing))
        {
            if (!thing.IsActive)
                continue;
            yield return thing;
            for (int i = thing.Children.Count - 1; i >= 0; i--)
                open.Push(thing.Children[i]);
        }
    }
}
