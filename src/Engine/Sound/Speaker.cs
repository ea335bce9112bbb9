using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Where all sounds are mixed and heard.</summary>
internal static unsafe class Speaker
{
    // Louder than this, the sum of all sounds is rounded off. Beyond 1 the device would cut it, and that crackles.
    private const float Knee = 0.7f;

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
    private static SDL_AudioDeviceID TryOpen()
    {
        var device = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) : 0;
        if (device != 0)
            SDL_SetAudioPostmixCallback(device, &RoundOff, 0);
        return device;
    }

    /// <summary>On the thread that plays, with all that is heard next.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void RoundOff(nint self, SDL_AudioSpec* format, float* samples, int bytes)
    {
        foreach (ref var sample in new Span<float>(samples, bytes / sizeof(float)))
        {
            if (MathF.Abs(sample) - Knee is > 0 and var over)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
        }
    }
}
