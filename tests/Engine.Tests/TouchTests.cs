/*
 * Sends finger events through SDL's queue and checks what reaches pointers and buttons. Two
 * buttons stand 200 to the left and right of the center of a 960 by 540 window, so their centers
 * are at x = 280 and 680 with y = 270. Events are pushed first and take effect in the next frame,
 * so several can arrive in the same one.
 */
using SDL;

namespace Skirmish.Engine.Tests;

/// <summary>Touch events of the operating system.</summary>
public sealed class TouchTests : SceneTest
{
    private const int Width = 960, Height = 540;

    private readonly List<string> _events = [];

    [Fact]
    public void Each_finger_is_a_separate_pointer()
    {
        Display.Open("Test", Width, Height, offscreen: true);
        var screen = new SceneNode("screen");
        screen.Add<Canvas>();
        AddButton(screen, "left", -200);
        AddButton(screen, "right", 200);
        Frames(2);

        SendEvent(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 280, 270);
        SendEvent(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72, 680, 270);
        Frames(1);
        // Both fingers count as down, but neither is taken for the mouse.
        Assert.Equal((2, false, true), (Pointers.DownCount, Pointers.Mouse.IsDown, Pointers.IsTouched));

        // Leaving the control cancels the click.
        SendEvent(SDL_EventType.SDL_EVENT_FINGER_MOTION, 71, 280, 30);
        SendEvent(SDL_EventType.SDL_EVENT_FINGER_UP, 71, 280, 30);
        SendEvent(SDL_EventType.SDL_EVENT_FINGER_UP, 72, 680, 270);
        Frames(1);
        // The left button's finger was released elsewhere, and this must not disturb the click of
        // the other finger.
        Assert.Equal(["right"], _events);
        Assert.Equal(0, Pointers.DownCount);
    }

    private void AddButton(SceneNode screen, string name, float x)
    {
        var node = new SceneNode(name, screen);
        var rectangle = node.Add<Rectangle>();
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (new(100, 40), new(x, 0));
        node.Add<Image>();
        node.Add<Button>().Click.Add(() => _events.Add(name));
    }

    /// <summary>The system's coordinates start in the upper left corner and are fractions of the window's size.</summary>
    private static unsafe void SendEvent(SDL_EventType type, ulong finger, float x, float y)
    {
        var e = new SDL_Event();
        e.tfinger = new() { type = type, fingerID = (SDL_FingerID)finger, x = x / Width, y = y / Height };
        // SDL copies the event into its queue, so a pointer to a local variable is enough.
        SDL3.SDL_PushEvent(&e);
    }
}
