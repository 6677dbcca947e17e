using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Host;

/// <summary>Shows the game in a window of any size, lets it be heard and plays it at the screen's pace. The logical screen is scaled to fit; the rest stays black.</summary>
public sealed unsafe class WindowDriver : IDisposable
{
    /// <summary>The longest pause between two frames while nobody can see them.</summary>
    const int HiddenPause = 50;

    /// <summary>Bytes that the layers of effects, the sheets of letters and the like may take on the card.</summary>
    const long LayersAndLetters = 96 << 20;

    /// <summary>Nanoseconds within which nobody presses again. Some X desktops tell of a quick tap twice.</summary>
    const ulong Echo = 50_000_000;

    /// <summary>Present while the player likes to play on the full screen.</summary>
    const string FullScreenKey = "FullScreen";

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext context;
    readonly bool isPacedByScreen;
    SKSurface? surface;
    (int Width, int Height) pixels;
    SKMatrix toPixels;
    Vector2 writingAt;
    ulong released;
    PointerLook pointerLook;

    /// <summary>The system's own, one for each <see cref="PointerLook"/>.</summary>
    readonly SDL_Cursor*[] cursors;

    /// <summary>
    /// Begins with what the first frame needs and other threads can do, while the window takes its time to open. Wait for it before the first scene.
    /// How fine pictures have to be is a guess until the window stands.
    /// </summary>
    /// <param name="scene">Reads what the first scene needs.</param>
    public static Task Prepare(Action scene)
    {
        SystemMemory.ReturnBitmaps();
        Pictures.Scale = 1;
        return Task.WhenAll(Task.Run(scene), Task.Run(LaidOutText.Prepare), Task.Run(static () => ParticleAtlas.Image));
    }

    /// <summary>Opens the window. Throws <see cref="NotPlayableException"/> where the machine lacks something.</summary>
    public WindowDriver(string title, int width = 1600, int height = 900)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NotPlayableException($"no screen to open a window on ({SDL_GetError()})");
        (width, height) = Fitting(width, height);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (Preferences.Has(FullScreenKey) ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : 0));
        gl = window == null ? null : SDL_GL_CreateContext(window);
        if (gl == null)
            throw new NotPlayableException($"OpenGL is missing ({SDL_GetError()}). On Debian and Ubuntu: sudo apt install libgl1 libgl1-mesa-dri. Elsewhere install your graphics card's driver.");
        isPacedByScreen = SDL_GL_SetSwapInterval(1);
        context = Connect()!;
        if (context == null)
            throw new NotPlayableException("this machine's OpenGL is too old: version 3 or newer is needed");
        if (!Fonts.HasJapanese)
            throw new NotPlayableException("no Japanese font is installed. On Debian and Ubuntu: sudo apt install fonts-noto-cjk. Elsewhere install Noto Serif CJK JP and Noto Sans CJK JP.");
        SDL_SetWindowMinimumSize(window, 640, 360);
        SDL_StartTextInput(window);
        cursors = [SDL_GetDefaultCursor(), SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER), SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT)];
        Clipboard.System = (static () => SDL_GetClipboardText() ?? "", static text => SDL_SetClipboardText(text));
        Browser.System = static address => SDL_OpenURL(address);
        Fit();
        SharedLooks.Load();
        Sounds.Open();
    }

    /// <summary>Draws through the GL context that is current. Null where it is too old.</summary>
    internal static GRContext? Connect()
    {
        using GRGlInterface? found = GRGlInterface.Create();
        GRContext? made = found == null ? null : GRContext.CreateGl(found);
        made?.SetResourceCacheLimit(LayersAndLetters);
        return made;
    }

    /// <summary>Told when a frame has been drawn, before it is shown; for screenshots and measurements.</summary>
    public event Action<SKSurface>? Drawn;

    /// <summary>What is drawn over the finished screen, in pixels: the grain of the paper.</summary>
    public Action<SKCanvas, SKMatrix>? Finish { get; set; }

    /// <summary>Milliseconds that the last frame took to update and to draw.</summary>
    public (double Update, double Draw) LastFrame { get; private set; }

    public bool IsFullScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    bool IsHidden => (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0;

    /// <summary>A message of the platform's own, for when the game itself can't be shown. Does nothing where there is no screen.</summary>
    public static void Tell(string title, string message) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    /// <summary>Plays until the game quits.</summary>
    public void Run()
    {
        // Logging out, or closing the terminal, is quitting too.
        using PosixSignalRegistration ended = QuitAt(PosixSignal.SIGTERM), interrupted = QuitAt(PosixSignal.SIGINT), hungUp = QuitAt(PosixSignal.SIGHUP);
        var watch = Stopwatch.StartNew();
        double last = 0;
        Pictures.KeepPace = true;
        while (!Frame.HasQuit)
        {
            ReadEvents();
            double now = watch.Elapsed.TotalSeconds;
            Frame.Step(now - last);
            PlaceSuggestions();
            ShowPointer();
            double updated = watch.Elapsed.TotalSeconds;
            if (IsHidden)
            {
                Thread.Sleep(HiddenPause);
            }
            else
            {
                Draw();
                double drawn = watch.Elapsed.TotalSeconds;
                LastFrame = ((updated - now) * 1000, (drawn - updated) * 1000);
                SDL_GL_SwapWindow(window);
                // Without a screen that sets the pace, sixty frames a second are enough.
                double left = 1 / 60.0 - (watch.Elapsed.TotalSeconds - now);
                if (!isPacedByScreen && left > 0.001)
                    Thread.Sleep((int)(left * 1000));
            }
            last = now;
        }
        // The frame in which it quit may still have written something.
        PlayerFolder.Finish();
    }

    public void Dispose()
    {
        Sounds.Close();
        (Clipboard.System, Browser.System) = (null, null);
        surface?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>The size as people see it, where the system counts in pixels, and no larger than the desktop has room for.</summary>
    static (int Width, int Height) Fitting(int width, int height)
    {
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        float scale = SDL_GetDisplayContentScale(display);
        if (scale <= 0 || !SDL_GetDisplayUsableBounds(display, &room))
            return (width, height);
        // The title bar needs some of it.
        scale = Math.Min(scale, Math.Min((float)room.w / width, room.h * 0.94f / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    static PosixSignalRegistration QuitAt(PosixSignal signal) => PosixSignalRegistration.Create(signal, static context =>
    {
        context.Cancel = true;
        MainThread.Post(Frame.Quit);
    });

    void Draw()
    {
        if (surface == null)
            return;
        SKCanvas canvas = surface.Canvas;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        int depth = canvas.Save();
        canvas.ClipRect(toPixels.MapRect(SKRect.Create(Screen.Size.X, Screen.Size.Y)));
        Sheets.Draw(canvas, context, toPixels);
        canvas.ResetMatrix();
        Finish?.Invoke(canvas, toPixels);
        canvas.RestoreToCount(depth);
        context.Flush();
        Drawn?.Invoke(surface);
    }

    /// <summary>Makes a new surface for the window's size, with the logical screen as large as it fits.</summary>
    void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if ((width, height) == pixels || width < 1 || height < 1)
            return;
        pixels = (width, height);
        surface?.Dispose();
        using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        float scale = Math.Min(width / Screen.Size.X, height / Screen.Size.Y);
        toPixels = SKMatrix.CreateScaleTranslation(scale, scale, MathF.Round((width - Screen.Size.X * scale) / 2), MathF.Round((height - Screen.Size.Y * scale) / 2));
        Pictures.Scale = scale;
    }

    void ShowPointer()
    {
        PointerLook look = Pointer.Look;
        if (look != pointerLook)
            SDL_SetCursor(cursors[(int)(pointerLook = look)]);
    }

    /// <summary>An input method shows what it suggests beside the text that is being written.</summary>
    void PlaceSuggestions()
    {
        if (Keyboard.WritingAt is not { } at || at == writingAt)
            return;
        writingAt = at;
        float density = SDL_GetWindowPixelDensity(window);
        SKPoint foot = toPixels.MapPoint(at.X + Screen.Size.X / 2, Screen.Size.Y / 2 - at.Y);
        var area = new SDL_Rect { x = (int)(foot.X / density), y = (int)(foot.Y / density) - 1, w = 1, h = 1 };
        SDL_SetTextInputArea(window, &area, 0);
    }

    void ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                    Frame.Quit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Fit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                    Pointer.Leave();
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    Pointer.Move(ToScreen(e.motion.x, e.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == 1:
                    if (e.button.timestamp - released > Echo)
                        Pointer.Press(ToScreen(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == 1:
                    released = e.button.timestamp;
                    Pointer.Release(ToScreen(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    Pointer.Turn(ToScreen(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    Keyboard.Composition = "";
                    Keyboard.Type(e.text.GetText() ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                    Keyboard.Composition = e.edit.GetText() ?? "";
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN:
                    KeyDown(e.key);
                    break;
            }
        }
    }

    void KeyDown(SDL_KeyboardEvent key)
    {
        bool alt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0, isCommand = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        if (!key.repeat && (key.key == SDL_Keycode.SDLK_F11 || (key.key == SDL_Keycode.SDLK_RETURN && alt)))
            ToggleFullScreen();
        else if ((isCommand ? Commands : Keys).TryGetValue(key.key, out Key known))
            Keyboard.Press(known);
    }

    void ToggleFullScreen()
    {
        if (IsFullScreen)
            Preferences.Delete(FullScreenKey);
        else
            Preferences.Set(FullScreenKey, 1);
        Preferences.Save();
        SDL_SetWindowFullscreen(window, !IsFullScreen);
    }

    /// <summary>From the window's coordinates to the logical screen, whose middle is (0, 0) and whose y points up.</summary>
    Vector2 ToScreen(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        SKPoint at = toPixels.Invert().MapPoint(x * density, y * density);
        return new(at.X - Screen.Size.X / 2, Screen.Size.Y / 2 - at.Y);
    }

    /// <summary>With Ctrl or Command held down.</summary>
    static readonly Dictionary<SDL_Keycode, Key> Commands = new() { [SDL_Keycode.SDLK_C] = Key.Copy, [SDL_Keycode.SDLK_X] = Key.Cut, [SDL_Keycode.SDLK_V] = Key.Paste };

    static readonly Dictionary<SDL_Keycode, Key> Keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_F1] = Key.F1,
        [SDL_Keycode.SDLK_F2] = Key.F2,
        [SDL_Keycode.SDLK_F3] = Key.F3,
        [SDL_Keycode.SDLK_F4] = Key.F4,
        [SDL_Keycode.SDLK_F5] = Key.F5,
        [SDL_Keycode.SDLK_F6] = Key.F6,
        [SDL_Keycode.SDLK_F7] = Key.F7,
        [SDL_Keycode.SDLK_F8] = Key.F8,
        [SDL_Keycode.SDLK_F9] = Key.F9,
        [SDL_Keycode.SDLK_F10] = Key.F10,
        [SDL_Keycode.SDLK_F12] = Key.F12,
        [SDL_Keycode.SDLK_0] = Key.Digit0,
        [SDL_Keycode.SDLK_1] = Key.Digit1,
        [SDL_Keycode.SDLK_2] = Key.Digit2,
        [SDL_Keycode.SDLK_3] = Key.Digit3,
        [SDL_Keycode.SDLK_4] = Key.Digit4,
        [SDL_Keycode.SDLK_5] = Key.Digit5,
        [SDL_Keycode.SDLK_6] = Key.Digit6,
        [SDL_Keycode.SDLK_7] = Key.Digit7,
        [SDL_Keycode.SDLK_8] = Key.Digit8,
        [SDL_Keycode.SDLK_9] = Key.Digit9,
    };
}

/// <summary>The machine lacks something without which the game can't be shown. The message says what to do about it.</summary>
public sealed class NotPlayableException(string message) : Exception(message);
