using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>The audio output device.</summary>
internal static unsafe class Speaker
{
    // Soft limiter: levels above this are compressed, because values above 1 would be clipped and distorted.
    private const float Knee = 0.7f;

    private static readonly Lazy<SDL_AudioDeviceID> Opened = new(Open);

    /// <summary>
    /// If true, sounds are processed normally but not audible. For programs without a window and machines without an audio device.
    /// Must be set before the first sound is loaded.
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

    /// <summary>Returns 0 if there is no device.</summary>
    private static SDL_AudioDeviceID TryOpen()
    {
        var device = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) : 0;
        if (device != 0)
            SDL_SetAudioPostmixCallback(device, &SoftClip, 0);
        return device;
    }

    /// <summary>Called on the audio thread with the mixed samples.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SoftClip(nint self, SDL_AudioSpec* format, float* samples, int bytes)
    {
        foreach (ref var sample in new Span<float>(samples, bytes / sizeof(float)))
        {
            if (MathF.Abs(sample) - Knee is > 0 and var excess)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(excess / (1 - Knee)), sample);
        }
    }
}
