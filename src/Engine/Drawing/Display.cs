using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>Where the cameras' pictures end up: in a window, off-screen, or nowhere. The rest of the frame is the same.</summary>
public static unsafe class Display
{
    private static Vector2 _size = new(960, 540);

    static Display()
    {
        Frame.Input += Poll;
        Frame.Show += static () => Window?.Show();
    }

    public delegate void EventHandler(in SDL_Event e);

    /// <summary>Whatever the player or the desktop did to the window, in order, before anything else of the frame.</summary>
    public static event EventHandler? Happened;

    /// <summary>None in a program that draws nothing.</summary>
    public static Window? Window { get; private set; }

    /// <summary>
    /// What looks the same as in the frame before is not painted again. Where nearly everything moves, that costs more than it spares.
    /// </summary>
    public static bool PaintsOnlyChanges { get; set; }

    /// <summary>
    /// In a large window, the world is painted in half its size and stretched. Names, bars, numbers and screens keep all their pixels.
    /// </summary>
    public static bool PaintsWorldSmall { get; set; }

    /// <summary>In pixels. Without a window it may be set, so that a test can ask for any shape.</summary>
    public static Vector2 Size
    {
        get => Window is null ? _size : new(Window.Width, Window.Height);
        set => _size = value;
    }

    /// <summary>Null, with a line in the log, on a machine that cannot show anything.</summary>
    public static Window? Open(string title, int width, int height, bool offscreen = false)
    {
        Close();
        KeepRoom();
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
                Window.Say(title, e.Message);
        }
        return Window;
    }

    public static void Close()
    {
        Window?.Dispose();
        Window = null;
    }

    /// <summary>What the player sees; null where there is nothing to see.</summary>
    public static Texture? Capture() =>
        Window is { Width: > 0, Height: > 0 } ? Window.Batch.Read(null, Window.Width, Window.Height) : null;

    /// <summary>The system gets back what nobody uses any more. Without a window, nothing large was made.</summary>
    public static void GiveBackRoom(GCCollectionMode mode)
    {
        if (Window is null)
            return;
        GC.Collect(GC.MaxGeneration, mode, blocking: true, compacting: true);
        if (FindInSystem("malloc_trim") is var trim and not 0)
            _ = ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    // The first screen would wait for them: the first paint looks through the system's fonts, the first template for its classes.
    private static void PrepareScreens()
    {
        Task.Run(static () => new SKPaint().Dispose());
        Task.Run(static () => TypeFactory.GetTypes(typeof(Component)));
    }

    // Pictures are large and come and go. Unless told so, the system's allocator keeps their room for small things.
    private static void KeepRoom()
    {
        const int LargestKept = -3;
        if (FindInSystem("mallopt") is var set and not 0)
            _ = ((delegate* unmanaged<int, int, int>)set)(LargestKept, 256 * 1024);
    }

    // Other systems give back by themselves.
    private static nint FindInSystem(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var system)
        && NativeLibrary.TryGetExport(system, function, out var found) ? found : 0;

    private static void Poll()
    {
        while (Window is not null && Window.Poll(out var e))
            Happened?.Invoke(e);
    }
}
