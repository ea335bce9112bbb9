using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Reads sounds from WAV and Ogg Vorbis files.</summary>
internal static unsafe class SoundFile
{
    /// <summary>Null, with a line in the log, if the file is neither, or damaged.</summary>
    public static SoundClip? Decode(byte[] file, string name)
    {
        var clip = file.AsSpan().StartsWith("OggS"u8) ? DecodeOgg(file, name) : DecodeWav(file, name);
        if (!clip)
            Log.Error($"{name} is no sound, or a damaged one");
        return clip;
    }

    /// <summary>The clip can be played at once: its samples are there long before they are heard. In silence, all of them are.</summary>
    private static SoundClip? DecodeOgg(byte[] file, string name)
    {
        try
        {
            var reader = new VorbisReader(new MemoryStream(file));
            var samples = new float[reader.TotalSamples * reader.Channels];
            var reading = Task.Run(() => Read(reader, samples));
            if (Speaker.Silent)
                reading.GetAwaiter().GetResult();
            else
                reading.ContinueWith(
                    failed => Log.Exception(failed.Exception!.InnerException!, $"{name} is damaged"), TaskContinuationOptions.OnlyOnFaulted);
            return new(name, samples, reader.SampleRate, reader.Channels);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or InvalidOperationException or EndOfStreamException)
        {
            return null;
        }
    }

    private static void Read(VorbisReader reader, float[] samples)
    {
        using (reader)
        {
            for (int at = 0, read; (read = reader.ReadSamples(samples.AsSpan(at))) > 0;)
                at += read;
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

        var wanted = spec with { format = SDL_AUDIO_F32 };
        var done = SDL_ConvertAudioSamples(&spec, data, (int)length, &wanted, &converted, &size);
        var clip = done ? new SoundClip(name, new Span<float>(converted, size / sizeof(float)).ToArray(), spec.freq, spec.channels) : null;
        SDL_free(data);
        SDL_free(converted);
        return clip;
    }
}
