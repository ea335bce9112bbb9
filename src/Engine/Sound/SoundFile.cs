using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Decodes WAV and Ogg Vorbis files.</summary>
internal static unsafe class SoundFile
{
    // Pause after decoding one second of music, because the game is busy when music starts. Still ten times faster than playback.
    private const int DecodePauseMs = 100;

    /// <summary>Returns null and logs an error if the file is invalid.</summary>
    public static SoundClip? Decode(byte[] file, string name)
    {
        var clip = file.AsSpan().StartsWith("OggS"u8) ? DecodeOgg(file, name) : DecodeWav(file, name);
        if (!clip)
            Log.Error($"{name} is damaged or has an unsupported sound format");
        return clip;
    }

    /// <summary>
    /// The clip can be played immediately, because it is decoded in the background. If audio is disabled, it is only decoded on
    /// access.
    /// </summary>
    private static SoundClip? DecodeOgg(byte[] file, string name)
    {
        try
        {
            var reader = new VorbisReader(new MemoryStream(file));
            var samples = new float[reader.TotalSamples * reader.Channels];
            var isMusic = reader.TotalTime.TotalSeconds > 10;
            var reading = new Task(() => Read(reader, samples, name), isMusic ? TaskCreationOptions.LongRunning : default);
            if (!Speaker.Silent)
                reading.Start();
            return new(name, samples, reader.SampleRate, reader.Channels, reading);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or InvalidOperationException or EndOfStreamException)
        {
            return null;
        }
    }

    // If the file is damaged, the rest of the clip is silent.
    private static void Read(VorbisReader reader, float[] samples, string name)
    {
        using (reader)
        {
            try
            {
                var samplesPerSecond = reader.SampleRate * reader.Channels;
                for (int position = 0, read; (read = reader.ReadSamples(NextSecond(position))) > 0;)
                {
                    position += read;
                    if (position < samples.Length && !Speaker.Silent)
                        Thread.Sleep(DecodePauseMs);
                }

                Span<float> NextSecond(int start) => samples.AsSpan(start, Math.Min(samplesPerSecond, samples.Length - start));
            }
            catch (Exception e)
            {
                Log.Exception(e, $"{name} is damaged");
            }
        }
    }

    private static SoundClip? DecodeWav(byte[] file, string name)
    {
        SDL_AudioSpec spec;
        byte* data = null, converted = null;
        uint length;
        int size;
        fixed (byte* bytes = file)
        {
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Length), true, &spec, &data, &length))
                return null;
        }

        var target = spec with { format = SDL_AUDIO_F32 };
        var done = SDL_ConvertAudioSamples(&spec, data, (int)length, &target, &converted, &size);
        var clip = done ? new SoundClip(name, new Span<float>(converted, size / sizeof(float)).ToArray(), spec.freq, spec.channels) : null;
        SDL_free(data);
        SDL_free(converted);
        return clip;
    }
}
