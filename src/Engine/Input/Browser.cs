using SDL;

namespace Skirmish.Engine;

/// <summary>The player's web browser.</summary>
public static class Browser
{
    /// <summary>Shows a page there. Anything that is no web address is left alone: to open it could start a program.</summary>
    public static bool Open(string address) =>
        NetworkUtil.IsWebAddress(address) && SDL3.SDL_OpenURL(new Uri(address).AbsoluteUri);
}
