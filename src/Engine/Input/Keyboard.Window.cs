using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

public static partial class Keyboard
{
    /// <summary>Called at startup to run the static constructor.</summary>
    internal static void Begin() { }

    /// <summary>The label of a key on the player's keyboard layout.</summary>
    public static string LabelOf(Key key)
    {
        var character = key is >= Key.A and <= Key.Z
            ? KeyOf(SDL_GetKeyFromScancode(SDL_Scancode.SDL_SCANCODE_A + (key - Key.A), SDL_Keymod.SDL_KMOD_NONE, true))
            : Key.None;
        if (character is <= Key.Space or >= Key.Delete)
            character = key;
        return character == Key.None ? "" : ((char)character).ToString().ToUpperInvariant();
    }

    private static void HandleEvent(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(KeyOf(e.key.key), PhysicalKeyOf(e.key.scancode, e.key.key));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Release(PhysicalKeyOf(e.key.scancode, e.key.key));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                Press(KeyOf(e.button.Button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                Release(KeyOf(e.button.Button));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Compose(e.edit.GetText() ?? "");
                break;
        }
    }

    private static Key PhysicalKeyOf(SDL_Scancode scancode, SDL_Keycode keycode) => scancode switch
    {
        >= SDL_Scancode.SDL_SCANCODE_A and <= SDL_Scancode.SDL_SCANCODE_Z => Key.A + (scancode - SDL_Scancode.SDL_SCANCODE_A),
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 => Key.Digit1 + (scancode - SDL_Scancode.SDL_SCANCODE_1),
        SDL_Scancode.SDL_SCANCODE_0 => Key.Digit0,
        _ => KeyOf(keycode),
    };

    private static Key KeyOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.MouseLeft,
        SDLButton.SDL_BUTTON_RIGHT => Key.MouseRight,
        SDLButton.SDL_BUTTON_MIDDLE => Key.MouseMiddle,
        _ => Key.None,
    };

    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        < (SDL_Keycode)128 => (Key)code,
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9 => Key.Pad1 + (int)(code - SDL_Keycode.SDLK_KP_1),
        SDL_Keycode.SDLK_KP_0 => Key.Pad0,
        SDL_Keycode.SDLK_KP_PERIOD => Key.PadPoint,
        SDL_Keycode.SDLK_KP_DIVIDE => Key.PadDivide,
        SDL_Keycode.SDLK_KP_MULTIPLY => Key.PadMultiply,
        SDL_Keycode.SDLK_KP_MINUS => Key.PadMinus,
        SDL_Keycode.SDLK_KP_PLUS => Key.PadPlus,
        SDL_Keycode.SDLK_KP_ENTER => Key.PadEnter,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_INSERT => Key.Insert,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_RSHIFT => Key.RightShift,
        SDL_Keycode.SDLK_LSHIFT => Key.LeftShift,
        SDL_Keycode.SDLK_RCTRL => Key.RightControl,
        SDL_Keycode.SDLK_LCTRL => Key.LeftControl,
        SDL_Keycode.SDLK_RALT => Key.RightAlt,
        SDL_Keycode.SDLK_LALT => Key.LeftAlt,
        _ => Key.None,
    };
}
