using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>The system's clipboard. Without a window, an internal one is used.</summary>
public static partial class Clipboard
{
    private static string _internalText = "";

    public static string Text
    {
        get => Display.Window is null ? _internalText : SDL_GetClipboardText() ?? "";
        set
        {
            _internalText = value;
            if (Display.Window is not null)
                SDL_SetClipboardText(value);
        }
    }
}
