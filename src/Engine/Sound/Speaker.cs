using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Where all sounds are mixed and heard.</summary>
internal static unsafe class Speaker
{
    private static readonly Lazy<SDL_AudioDeviceID> Opened = new(Open);

    /// <summary>
    /// Sounds run as always, but nobody hears them: in a program that shows nothing, and without a device. Asked once, at the
    /// first sound.
    /// </summary>
    public static bool Silent { get; set; } = true;

    public static SDL_AudioDeviceID Device => Opened.Value;

    private static SDL_AudioDeviceID Open()
    {
        if (!Silent && TryOpen() is var device and not 0)
            return device;

        if (!Silent)
            Log.Warning($"No sound: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        return TryOpen();
    }

    /// <summary>0 if there is none.</summary>
    private static SDL_AudioDeviceID TryOpen() =>
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) : 0;
}
