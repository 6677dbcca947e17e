using System.Diagnostics;
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Bench;

/// <summary>
/// The least that a program can do to show pictures: it opens a window, loads them, draws each once and tells how long that took since it was started.
/// Runs as a program of its own, so that it starts as cold as the game does.
/// </summary>
static unsafe class BareShow
{
    public const string Command = "bare-show";

    /// <param name="list">A file with the addresses of sprites and figures, one a line.</param>
    public static int Run(string list)
    {
        Pictures.Scale = 1;
        string[] names = File.ReadAllLines(list);
        object[] pictures = [.. names.Select(Load).OfType<object>()];
        foreach (object picture in pictures)
        {
            (picture as Sprite)?.Prepare();
            (picture as Figure)?.Prepare();
        }
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_Window* window = SDL_CreateWindow("bare", 1600, 900, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        using var context = GRContext.CreateGl();
        using var target = new GRBackendRenderTarget(1600, 900, 0, 8, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
        using SKSurface surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Scale(1600 / Screen.Size.X);
        foreach (object picture in pictures)
            Draw(surface.Canvas, picture);
        context.Flush(submit: true, synchronous: true);
        SDL_GL_SwapWindow(window);
        using var self = Process.GetCurrentProcess();
        Console.WriteLine(FormattableString.Invariant($"shown after {(DateTime.Now - self.StartTime).TotalMilliseconds:0} ms"));
        return 0;
    }

    public static object? Load(string name)
    {
        var (bundle, asset) = Assets.Split(name);
        return (object?)Assets.Load<Sprite>(bundle, asset) ?? Assets.Load<Figure>(bundle, asset);
    }

    static void Draw(SKCanvas canvas, object picture)
    {
        if (picture is Sprite sprite)
        {
            sprite.Draw(canvas, SKRect.Create(sprite.Size.Width, sprite.Size.Height));
            return;
        }
        var figure = (Figure)picture;
        var joints = new Matrix3x2[figure.Joints.Count];
        figure.Arrange(figure.Poses[0].Turns, joints);
        canvas.Save();
        canvas.Translate(960, 700);
        figure.Draw(canvas, joints, figure.Poses[0].Shown);
        canvas.Restore();
    }
}
