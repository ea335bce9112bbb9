using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>
/// The program's window and its graphics context. The window can have any size, including 0. Off-screen windows create the same
/// images without a display.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    // Maximum height of the title bar, in desktop units.
    private const int TitleHeight = 40;

    // True while the window's event watcher runs the frames instead of the main loop.
    private static bool _isMainLoopBlocked;

    // Names of software renderers.
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software"];

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly bool _offscreen;
    private int _refreshesPerFrame;
    // True if there were events since the last frame. The window's content may have been lost then.
    private bool _hadEvents;

    /// <exception cref="InvalidOperationException">The machine has no display, or does not support OpenGL 3.3.</exception>
    public Window(string title, int width, int height, bool offscreen = false)
    {
        _offscreen = offscreen;

        // Other systems do not have this driver, but a hidden window works the same way.
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        Check(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), "start the display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        // Off-screen images have the requested size, independent of the display's scaling.
        var kind = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | (offscreen ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (!offscreen)
            FitDesktop(ref width, ref height);
        _window = SDL_CreateWindow(title, width, height, kind);
        Check(_window != null, "open a window");
        _context = SDL_GL_CreateContext(_window);
        Check(_context != null, "draw with OpenGL 3.3");
        Batch = new(FindFunction);
        HasGpu = !Array.Exists(SoftwareRenderers, Batch.RendererName.Contains);
        Measure();
        SDL_AddEventWatch(&RunWhileBlocked, 0);
    }

    public Batch Batch { get; }

    /// <summary>False if a software renderer is used.</summary>
    public bool HasGpu { get; }

    /// <summary>In pixels. 0 if the window is minimized.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Pixels per desktop unit. Mouse positions are in desktop units.</summary>
    public float Density => SDL_GetWindowPixelDensity(_window);

    /// <summary>Size of the display's notch in pixels. Usually 0.</summary>
    public float Notch
    {
        get
        {
            SDL_Rect safeArea;
            int width, height;
            return SDL_GetWindowSafeArea(_window, &safeArea) && SDL_GetWindowSize(_window, &width, &height)
                ? Math.Max(width - safeArea.w, height - safeArea.h) * Density
                : 0;
        }
    }

    public bool Focused { get; private set; } = true;

    /// <summary>True after the player has closed the window.</summary>
    public bool Closing { get; private set; }

    public void Close() => Closing = true;

    /// <summary>Shows an error in a dialog, because players who started the game from the desktop do not see the log.</summary>
    public static void ShowError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>The address of an OpenGL function.</summary>
    public static nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>Returns the next event. False if there are no more.</summary>
    public bool Poll(out SDL_Event e)
    {
        fixed (SDL_Event* next = &e)
        {
            if (!ReadEvent(next))
                return false;
        }
        FrameLimiter.Wake();
        _hadEvents = true;
        HandleEvent(e.Type);
        return true;
    }

    /// <summary>Keeps the display on, or lets the system turn it off if there is no input.</summary>
    public void KeepOn(bool on)
    {
        if (on)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    /// <summary>Enables or disables text input, including input methods.</summary>
    public void SetTyping(bool on)
    {
        if (on)
            SDL_StartTextInput(_window);
        else
            SDL_StopTextInput(_window);
    }

    /// <summary>Sets the window's icon.</summary>
    public void SetIcon(Texture icon)
    {
        var surface = icon.ToSurface();
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Sets the position of the input method's window, in pixels from the lower left corner.</summary>
    public void SetTextInputArea(Rect position)
    {
        var top = Height - position.y - position.height;
        var area = new SDL_Rect
        {
            x = (int)(position.x / Density), y = (int)(top / Density),
            w = (int)(position.width / Density), h = (int)(position.height / Density),
        };
        SDL_SetTextInputArea(_window, &area, 0);
    }

    /// <summary>
    /// Presents the frame, synchronized with the monitor if the frame rates match. Off-screen output waits until the frame is
    /// drawn, because the driver would queue an unlimited number of frames.
    /// </summary>
    public void Show()
    {
        if (_refreshesPerFrame != FrameLimiter.RefreshesPerFrame)
            SDL_GL_SetSwapInterval(_refreshesPerFrame = FrameLimiter.RefreshesPerFrame);
        if (Batch.Present(_hadEvents))
            SDL_GL_SwapWindow(_window);
        _hadEvents = false;
        if (_offscreen)
            Batch.Finish();
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&RunWhileBlocked, 0);
        Batch.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    // Within an event callback, only the events that are already queued can be read.
    private static bool ReadEvent(SDL_Event* next) =>
        _isMainLoopBlocked ? SDL_PeepEvents(next, 1, SDL_EventAction.SDL_GETEVENT, 0, uint.MaxValue) > 0 : (bool)SDL_PollEvent(next);

    // Applies the desktop's scaling, and limits the window to the usable area of the desktop.
    private static void FitDesktop(ref int width, ref int height)
    {
        SDL_Rect usable;
        var display = SDL_GetPrimaryDisplay();
        var scale = SDL_GetDisplayContentScale(display);
        if (scale == 0 || !SDL_GetDisplayUsableBounds(display, &usable))
            return;
        width = Math.Min((int)(width * scale), usable.w);
        height = Math.Min((int)(height * scale), usable.h - (int)(TitleHeight * scale));
    }

    /// <summary>
    /// Keeps the game running while the player moves or resizes the window. Windows and macOS block the main loop during that time,
    /// but send events to redraw the window, which run the frames instead.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool RunWhileBlocked(nint data, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 == 0 || _isMainLoopBlocked)
            return true;
        _isMainLoopBlocked = true;
        FrameLimiter.Wake();
        Frame.Run();
        FrameLimiter.Wait();
        _isMainLoopBlocked = false;
        return true;
    }

    private void HandleEvent(SDL_EventType type)
    {
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: Closing = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Focused = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Focused = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Measure(); break;

            // The refresh rate may be another one, even if the size stays the same.
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED: Measure(); break;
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

    private static void Check(bool succeeded, string action)
    {
        if (!succeeded)
            throw new InvalidOperationException($"Cannot {action}: {SDL_GetError()}");
    }
}
