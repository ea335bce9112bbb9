using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// The output of the cameras: a window, an off-screen image, or nothing. Everything else works the same in all cases.
/// </summary>
public static unsafe class Display
{
    private static Vector2 _size = new(960, 540);

    static Display()
    {
        Frame.Input += Poll;
        Frame.Show += static () => Window?.Show();
    }

    public delegate void EventHandler(in SDL_Event e);

    /// <summary>Raised for all events of the window and its input devices, at the start of a frame.</summary>
    public static event EventHandler? EventReceived;

    /// <summary>Null if the program has no graphics output.</summary>
    public static Window? Window { get; private set; }

    /// <summary>
    /// If true, only areas that have changed since the last frame are drawn. This is slower if nearly everything moves.
    /// </summary>
    public static bool PaintsOnlyChanges { get; set; }

    /// <summary>
    /// If true, the game world is rendered at half the resolution in large windows. The user interface, and text and bars in the game
    /// world, keep the full resolution.
    /// </summary>
    public static bool HalvesWorldResolution { get; set; }

    /// <summary>In pixels. Can be set if there is no window, for tests with different sizes.</summary>
    public static Vector2 Size
    {
        get => Window is null ? _size : new(Window.Width, Window.Height);
        set => _size = value;
    }

    /// <summary>Returns null and logs an error if the machine has no graphics output.</summary>
    public static Window? Open(string title, int width, int height, bool offscreen = false)
    {
        Close();
        ConfigureAllocator();
        PrepareScreens();
        VectorTexture.InBackground = !offscreen;
        Speaker.Silent = offscreen;
        try
        {
            Window = new(title, width, height, offscreen);
        }
        catch (InvalidOperationException e)
        {
            Log.Error(e.Message);
            if (!offscreen)
                Window.ShowError(title, e.Message);
        }
        return Window;
    }

    public static void Close()
    {
        Window?.Dispose();
        Window = null;
    }

    /// <summary>Captures the window's content. Returns null if there is none.</summary>
    public static Texture? Capture() =>
        Window is { Width: > 0, Height: > 0 } ? Window.Batch.Read(null, Window.Width, Window.Height) : null;

    /// <summary>Returns unused memory to the operating system.</summary>
    public static void ReleaseUnusedMemory(GCCollectionMode mode)
    {
        if (Window is null)
            return;
        GC.Collect(GC.MaxGeneration, mode, blocking: true, compacting: true);
        if (FindLibcFunction("malloc_trim") is var trim and not 0)
            _ = ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    // Initializes fonts and component types in the background, because the first screen would have to wait for them.
    private static void PrepareScreens()
    {
        Task.Run(static () => new SKPaint().Dispose());
        Task.Run(static () => TypeFactory.GetTypes(typeof(Component)));
    }

    // Makes malloc allocate images separately, so that their memory can be returned to the operating system.
    private static void ConfigureAllocator()
    {
        const int MmapThreshold = -3;
        if (FindLibcFunction("mallopt") is var set and not 0)
            _ = ((delegate* unmanaged<int, int, int>)set)(MmapThreshold, 256 * 1024);
    }

    // Only necessary on Linux.
    private static nint FindLibcFunction(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;

    private static void Poll()
    {
        while (Window is not null && Window.Poll(out var e))
            EventReceived?.Invoke(e);
    }
}
