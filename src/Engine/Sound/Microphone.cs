using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Records from the default microphone. Only one recording at a time.</summary>
public static unsafe class Microphone
{
    private static SDL_AudioStream* _stream;
    private static SoundClip? _clip;
    private static int _position;

    public static int DeviceCount
    {
        get
        {
            // Initializes the audio subsystem, which may be disabled.
            _ = Speaker.Device;
            int count;
            SDL_free(SDL_GetAudioRecordingDevices(&count));
            return count;
        }
    }

    /// <summary>True until the clip is full or the recording is stopped.</summary>
    public static bool IsRecording => _clip && Position < _clip.Samples.Length;

    /// <summary>Number of samples that were recorded.</summary>
    public static int Position
    {
        get
        {
            ReadSamples();
            return _position;
        }
    }

    /// <summary>Starts a recording. Returns a clip that is filled while recording, or null if there is no microphone.</summary>
    public static SoundClip? Start(float seconds, int rate)
    {
        End();
        _ = Speaker.Device;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &format, null, 0);
        if (_stream == null || !SDL_ResumeAudioStreamDevice(_stream))
        {
            Log.Warning($"No microphone: {SDL_GetError()}");
            End();
            return null;
        }
        _position = 0;
        return _clip = new("Microphone", (int)(seconds * rate), rate);
    }

    public static void End()
    {
        ReadSamples();
        if (_stream != null)
            SDL_DestroyAudioStream(_stream);
        _stream = null;
        _clip = null;
    }

    private static void ReadSamples()
    {
        if (_stream == null || !_clip || _position >= _clip.Samples.Length)
            return;
        var remainingBytes = (_clip.Samples.Length - _position) * sizeof(float);
        fixed (float* destination = &_clip.Samples[_position])
            _position += Math.Max(SDL_GetAudioStreamData(_stream, (nint)destination, remainingBytes), 0) / sizeof(float);
    }
}
