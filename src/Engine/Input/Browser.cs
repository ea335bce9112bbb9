using SDL;

namespace Skirmish.Engine;

/// <summary>The player's web browser.</summary>
public static class Browser
{
    /// <summary>Shows a page there. Anything that is no web address is left alone: to open it could start a program.</summary>
    public static bool Open(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page)
        && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp)
        && SDL3.SDL_OpenURL(page.AbsoluteUri);
}
