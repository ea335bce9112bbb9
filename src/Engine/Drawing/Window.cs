using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>
/// The program's window with the means to draw in it. It may have any size, none included, and may be drawn nowhere:
/// off-screen, the same pictures come out on a machine without a display.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    // Above what is drawn, at most.
    private const int TitleHeight = 40;

    // The frames do not come from the program's own loop just now.
    private static bool _held;

    // How the drivers call themselves that draw without a card.
    private static readonly string[] WithoutCard = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software"];

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly bool _offscreen;
    private int _beats;
    private bool _touched;

    /// <exception cref="InvalidOperationException">The machine has no display, or one that draws no OpenGL 3.3.</exception>
    public Window(string title, int width, int height, bool offscreen = false)
    {
        _offscreen = offscreen;

        // Elsewhere there is no such driver, and a window that nobody sees does the same.
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        Check(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), "start the display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        // Off-screen, pictures have the size that was asked for, whatever the display.
        var kind = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | (offscreen ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (!offscreen)
            FitDesktop(ref width, ref height);
        _window = SDL_CreateWindow(title, width, height, kind);
        Check(_window != null, "open a window");
        _context = SDL_GL_CreateContext(_window);
        Check(_context != null, "draw with OpenGL 3.3");
        Batch = new(FindFunction);
        HasCard = !Array.Exists(WithoutCard, Batch.Card.Contains);
        Measure();
        SDL_AddEventWatch(&GoOnWhileHeld, 0);
    }

    public Batch Batch { get; }

    /// <summary>Without one, the processor paints every pixel.</summary>
    public bool HasCard { get; }

    /// <summary>In pixels; 0 while there is nothing to draw on.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>How many pixels one unit of the desktop has, in which pointers are told.</summary>
    public float Density => SDL_GetWindowPixelDensity(_window);

    /// <summary>How much of an edge the display's camera takes, in pixels; 0 for most.</summary>
    public float Notch
    {
        get
        {
            SDL_Rect free;
            int width, height;
            return SDL_GetWindowSafeArea(_window, &free) && SDL_GetWindowSize(_window, &width, &height)
                ? Math.Max(width - free.w, height - free.h) * Density
                : 0;
        }
    }

    public bool Focused { get; private set; } = true;

    /// <summary>The player wants to end the program.</summary>
    public bool Closing { get; private set; }

    public void Close() => Closing = true;

    /// <summary>Beside the game: whoever started it with a double click sees no log.</summary>
    public static void Say(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>The address of a function of the graphics driver.</summary>
    public static nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>What happened next; false when there is nothing more.</summary>
    public bool Poll(out SDL_Event e)
    {
        fixed (SDL_Event* next = &e)
        {
            if (!Take(next))
                return false;
        }
        FrameLimiter.Wake();
        _touched = true;
        Heed(e.Type);
        return true;
    }

    /// <summary>Whether the keyboard, or an input method, writes text.</summary>
    public void SetTyping(bool on)
    {
        if (on)
            SDL_StartTextInput(_window);
        else
            SDL_StopTextInput(_window);
    }

    /// <summary>What stands for the program on the desktop.</summary>
    public void SetIcon(Texture icon)
    {
        var surface = icon.ToSurface();
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Where input methods show what they offer: in pixels, from the lower left corner.</summary>
    public void SetTextPlace(Rect place)
    {
        var top = Height - place.y - place.height;
        var area = new SDL_Rect
        {
            x = (int)(place.x / Density), y = (int)(top / Density), w = (int)(place.width / Density), h = (int)(place.height / Density),
        };
        SDL_SetTextInputArea(_window, &area, 0);
    }

    /// <summary>
    /// Shows what was drawn, on the monitor's own beat where the frames go together with it. Off-screen nothing waits for the
    /// pictures: without an end to each, the driver would pile them up.
    /// </summary>
    public void Show()
    {
        if (_beats != FrameLimiter.Beats)
            SDL_GL_SetSwapInterval(_beats = FrameLimiter.Beats);
        if (Batch.Present(_touched))
            SDL_GL_SwapWindow(_window);
        _touched = false;
        if (_offscreen)
            Batch.Finish();
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&GoOnWhileHeld, 0);
        Batch.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    // What waits already is all that can be had in the middle of a poll.
    private static bool Take(SDL_Event* next) =>
        _held ? SDL_PeepEvents(next, 1, SDL_EventAction.SDL_GETEVENT, 0, uint.MaxValue) > 0 : (bool)SDL_PollEvent(next);

    // As large as the player has all things on his desktop. On a small one the lower edge would lie behind its bar.
    private static void FitDesktop(ref int width, ref int height)
    {
        SDL_Rect room;
        var display = SDL_GetPrimaryDisplay();
        var scale = SDL_GetDisplayContentScale(display);
        if (scale == 0 || !SDL_GetDisplayUsableBounds(display, &room))
            return;
        width = Math.Min((int)(width * scale), room.w);
        height = Math.Min((int)(height * scale), room.h - (int)(TitleHeight * scale));
    }

    /// <summary>
    /// While the player moves or stretches the window, Windows and macOS keep the program's loop waiting in the middle of a poll.
    /// They tell when to draw, and the frames come from here: a battle goes on, and so does the house for the friends in it.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool GoOnWhileHeld(nint data, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 == 0 || _held)
            return true;
        _held = true;
        FrameLimiter.Wake();
        Frame.Run();
        FrameLimiter.Wait();
        _held = false;
        return true;
    }

    private void Heed(SDL_EventType what)
    {
        switch (what)
        {
            case SDL_EventType.SDL_EVENT_QUIT: Closing = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Focused = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Focused = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Measure(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: Frame.Pause(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED: Frame.Pause(false); break;
        }
    }

    private void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        (Width, Height) = (width, height);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        FrameLimiter.MonitorRate = mode == null ? 0 : mode->refresh_rate;
    }

    private static void Check(bool done, string what)
    {
        if (!done)
            throw new InvalidOperationException($"Cannot {what}: {SDL_GetError()}");
    }
}
