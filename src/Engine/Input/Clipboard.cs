using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>What was copied last, here or in another program. Without a window it is the program's own.</summary>
public static partial class Clipboard
{
    private static string _own = "";

    public static string Text
    {
        get => Display.Window is null ? _own : SDL_GetClipboardText() ?? "";
        set
        {
            _own = value;
            if (Display.Window is not null)
                SDL_SetClipboardText(value);
        }
    }
}
