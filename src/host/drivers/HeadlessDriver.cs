using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>
/// Plays the game without a window, stepped by hand at any speed: the same objects and views, but no sound and no drawing
/// unless a picture is asked for.
/// </summary>
public sealed class HeadlessDriver
{
    const double Step = 1 / 60.0;

    /// <summary>Lets the clock leap over game time in which nothing happens.</summary>
    public bool Leaps { get; set; } = true;

    /// <summary>An empty world with fixed chance. Tests of a process share it, so they run one after another.</summary>
    public static HeadlessDriver Start(ulong seed = 1)
    {
        Frame.Reset();
        RunScope.Reset();
        Chance.Rules.Seed = seed;
        Chance.Looks.Seed = seed + 1;
        return new();
    }

    /// <summary>One frame. Answers how much game time it took.</summary>
    public double Next()
    {
        double leap = Leaps && !Routines.HoldClock && !Scenes.IsLoading ? Math.Min(Routines.UntilNextWait(), 60) : 0;
        if (leap > Step && !double.IsInfinity(leap))
            Frame.Jump(leap);
        else
            Frame.Step(Step);
        return Clock.Advance;
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Next();
    }

    /// <summary>Plays for some seconds of game time.</summary>
    public void Play(double seconds)
    {
        double until = Clock.Now + seconds - 1e-6;
        while (Clock.Now < until)
        {
            if (Leaps && !Routines.HoldClock && !Scenes.IsLoading && Math.Min(Routines.UntilNextWait(), until - Clock.Now) is var leap && leap > Step)
                Frame.Jump(leap);
            else
                Frame.Step(Step);
        }
    }

    /// <summary>Plays until something holds; answers false where it does not within the game time given.</summary>
    public bool Until(Func<bool> holds, double atMost = 60)
    {
        for (double end = Clock.Now + atMost; !holds();)
        {
            if (Clock.Now > end)
                return false;
            Next();
        }
        return true;
    }

    /// <summary>The active object of that name that comes first in the scene.</summary>
    public SceneObject? Find(string name)
    {
        foreach (SceneObject root in Scenes.AllRoots)
        {
            if ((root.Name == name ? root : root.Find(name)) is { IsActive: true } found)
                return found;
        }
        return null;
    }

    /// <summary>Presses and releases in the middle of an object, as a person would: what lies in front of it gets the press.</summary>
    public void Press(SceneObject on)
    {
        Vector2 middle = Vector2.Transform(on.Corner + on.Size / 2, on.ToWorld);
        Pointer.Press(middle);
        Next();
        Pointer.Release(middle);
        Next();
    }

    public void Press(string name) => Press(Find(name) ?? throw new InvalidOperationException($"nothing active is called {name}"));

    /// <summary>Drags from the middle of an object to a point of the screen.</summary>
    public void Drag(SceneObject from, Vector2 to, int frames = 8)
    {
        Vector2 start = Vector2.Transform(from.Corner + from.Size / 2, from.ToWorld);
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
}
