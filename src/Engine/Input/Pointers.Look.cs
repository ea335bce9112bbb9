/*
 * Turns a texture into the native mouse cursor: setting the image builds a cursor from its pixels,
 * activates it and then frees the previous one.
 */
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <content>The mouse cursor.</content>
public static unsafe partial class Pointers
{
    private static SDL_Cursor* _cursor;

    /// <summary>The cursor's image. Its center is the hot spot. Null for the default cursor.</summary>
    public static Texture? CursorImage
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Display.Window is null)
                return;

            // The old cursor is kept until its replacement, or the default, is set, so the one on
            // screen is not destroyed.
            var old = _cursor;
            _cursor = value ? CreateCursor(value) : null;
            SDL_SetCursor(_cursor != null ? _cursor : SDL_GetDefaultCursor());
            SDL_DestroyCursor(old);
        }
    }

    private static SDL_Cursor* CreateCursor(Texture image)
    {
        var surface = image.ToSurface();
        var cursor = SDL_CreateColorCursor(surface, surface->w / 2, surface->h / 2);
        SDL_DestroySurface(surface);
        return cursor;
    }
}
