using SDL;

namespace Skirmish.Engine;

/// <summary>The player's web browser.</summary>
public static class Browser
{
    /// <summary>Opens a web page. Other URLs are ignored, because they could start programs.</summary>
    public static bool Open(string address) =>
        NetworkUtil.IsWebAddress(address) && SDL3.SDL_OpenURL(new Uri(address).AbsoluteUri);
}
