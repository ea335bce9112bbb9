/*
 * Feeds window events into the state of the pointers. The static constructor subscribes to the
 * events and to the input step of each frame, and Begin triggers it. HandleEvent converts
 * positions to pixels and passes them on, with id 0 for the mouse and a positive id for a finger.
 */
using SDL;

namespace Skirmish.Engine;

public static partial class Pointers
{
    static Pointers()
    {
        Display.EventReceived += HandleEvent;
        Frame.Input += UpdateAll;
    }

    /// <summary>Called at startup to run the static constructor.</summary>
    internal static void Begin() { }

    private static void HandleEvent(in SDL_Event e)
    {
        switch (e.Type)
        {
            // SDL can also report touches as mouse events with this id. They are skipped because
            // the finger events below handle them.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL3.SDL_TOUCH_MOUSEID:
                Move(ToPixels(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsMouse(e.button):
                Press(ToPixels(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsMouse(e.button):
                Release(ToPixels(e.button.x, e.button.y));
                break;
            // While the button is down, this jump would count as drag movement.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !Mouse.IsDown:
                Move(Outside);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Scroll(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Move(ToPixels(e.tfinger), IdOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Press(ToPixels(e.tfinger), IdOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Release(ToPixels(e.tfinger), IdOf(e.tfinger));
                break;
        }
    }

    private static bool IsMouse(in SDL_MouseButtonEvent button) =>
        button.which != SDL3.SDL_TOUCH_MOUSEID && button.Button == SDLButton.SDL_BUTTON_LEFT;

    // Desktop coordinates start at the upper left corner, and may be scaled.
    private static Vector2 ToPixels(float x, float y)
    {
        var density = Display.Window?.Density ?? 1;
        // With density 2 and a height of 1200 pixels, y = 100 becomes 1200 - 200 = 1000.
        return new(x * density, Display.Size.Y - y * density);
    }

    private static Vector2 ToPixels(in SDL_TouchFingerEvent finger) => new Vector2(finger.x, 1 - finger.y) * Display.Size;

    /// <summary>
    /// Adding 1 keeps 0 free for the mouse. The remainder is at most int.MaxValue - 1, so the sum
    /// cannot overflow.
    /// </summary>
    private static int IdOf(in SDL_TouchFingerEvent finger) => 1 + (int)((ulong)finger.fingerID % int.MaxValue);
}
