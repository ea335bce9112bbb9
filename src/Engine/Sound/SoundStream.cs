using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>
/// A sound that is being played. SDL requests its samples on another thread. The fields that both threads use are protected by the
/// stream's lock.
/// </summary>
internal sealed unsafe class SoundStream : IDisposable
{
    // Length of the fade-out when a sound is stopped, to avoid a click.
    private const int FadeSamples = 128;

    private readonly SDL_AudioStream* _stream;
    private GCHandle _self;
    private float[] _samples = [];
    private int _next;
    private bool _loop;

    public SoundStream()
    {
        _self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = 44100 };
        _stream = SDL_CreateAudioStream(&format, &format);
        SDL_SetAudioStreamGetCallback(_stream, &OnSamplesRequested, GCHandle.ToIntPtr(_self));
        SDL_BindAudioStream(Speaker.Device, _stream);
    }

    public bool Playing => _next < _samples.Length;

    /// <summary>Index of the next sample.</summary>
    public int Position
    {
        get => _next;
        set
        {
            SDL_LockAudioStream(_stream);
            SDL_ClearAudioStream(_stream);
            _next = Math.Clamp(value, 0, _samples.Length);
            SDL_UnlockAudioStream(_stream);
        }
    }

    public float Gain { set => SDL_SetAudioStreamGain(_stream, Math.Max(value, 0)); }

    public float Speed { set => SDL_SetAudioStreamFrequencyRatio(_stream, Math.Clamp(value, 0.01f, 100)); }

    public void Play(SoundClip clip, bool loop)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.Rate };
        SDL_LockAudioStream(_stream);
        SDL_ClearAudioStream(_stream);
        SDL_SetAudioStreamFormat(_stream, &format, null);
        (_samples, _next, _loop) = (clip.AvailableSamples, 0, loop);
        SDL_UnlockAudioStream(_stream);
    }

    public void Stop()
    {
        SDL_LockAudioStream(_stream);
        FadeOut();
        (_samples, _next) = ([], 0);
        SDL_UnlockAudioStream(_stream);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnSamplesRequested(nint self, SDL_AudioStream* stream, int bytes, int total) =>
        ((SoundStream)GCHandle.FromIntPtr(self).Target!).AddSamples(bytes / sizeof(float));

    private void FadeOut()
    {
        var faded = stackalloc float[FadeSamples];
        var count = Math.Min(FadeSamples, _samples.Length - _next);
        for (var i = 0; i < count; i++)
            faded[i] = _samples[_next + i] * (count - 1 - i) / count;
        SDL_PutAudioStreamData(_stream, (nint)faded, count * sizeof(float));
        SDL_FlushAudioStream(_stream);
    }

    private void AddSamples(int requested)
    {
        while (requested > 0 && Playing)
        {
            var count = Math.Min(requested, _samples.Length - _next);
            fixed (float* samples = &_samples[_next])
                SDL_PutAudioStreamData(_stream, (nint)samples, count * sizeof(float));
            requested -= count;
            _next += count;

            if (_next < _samples.Length)
                return;
            if (_loop)
                _next = 0;
            else
                SDL_FlushAudioStream(_stream);
        }
    }
}
