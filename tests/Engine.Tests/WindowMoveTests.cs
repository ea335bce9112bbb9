using SDL;

namespace Skirmish.Engine.Tests;

/// <summary>While the player moves or resizes the window, some systems block the main loop and only call a redraw handler.</summary>
public sealed class WindowMoveTests : SceneTest
{
    private sealed class FrameCounter : Component
    {
        public int Frames { get; private set; }

        protected override void OnUpdate() => Frames++;
    }

    [Fact]
    public unsafe void The_game_continues_while_its_window_is_moved()
    {
        Display.Open("The one before", 320, 180, offscreen: true);
        Display.Open("Test", 320, 180, offscreen: true);
        var counter = new SceneNode("Onlooker").Add<FrameCounter>();

        var draw = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
        for (var i = 0; i < 3; i++)
            SDL3.SDL_PushEvent(&draw);
        Assert.Equal(3, counter.Frames);
    }

    // With an outdated rate, the game would wait for several refreshes of a slower monitor in each frame.
    [Fact]
    public unsafe void The_refresh_rate_is_measured_again_on_another_monitor()
    {
        Display.Open("Test", 320, 180, offscreen: true);
        var rate = FrameLimiter.MonitorRate;
        FrameLimiter.MonitorRate = rate + 180;
        var moved = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED } };
        SDL3.SDL_PushEvent(&moved);
        Frames(1);
        Assert.Equal(rate, FrameLimiter.MonitorRate);
    }
}
