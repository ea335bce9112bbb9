namespace Skirmish.Composer;

/// <summary>A synthesised instrument: a sum of sine waves, each with its own decay.</summary>
/// <param name="Octave">The octave in which it plays the tones of a chord.</param>
/// <param name="Attack">The attack time in seconds.</param>
/// <param name="Decay">
/// The decay time in seconds, until the volume has fallen to a third. 0 for an instrument that sustains its notes.
/// </param>
/// <param name="Partials">The sine waves: their frequencies as multiples of the note's, and their volumes.</param>
public sealed record Instrument(float Volume, int Octave, float Attack, float Decay, (float Ratio, float Volume)[] Partials)
{
    private const float Release = 0.06f, VibratoSpeed = 5.2f, VibratoDepth = 0.003f;

    public static readonly Dictionary<string, Instrument> All = new()
    {
        ["box"] = new(0.34f, 5, 0.002f, 0.55f, [(1, 1), (2, 0.25f), (3.01f, 0.2f), (5.4f, 0.08f)]),
        ["pluck"] = new(0.32f, 4, 0.003f, 0.28f, [(1, 1), (2, 0.55f), (3, 0.3f), (4, 0.15f), (5, 0.08f)]),
        ["bass"] = new(0.42f, 2, 0.006f, 0.5f, [(1, 1), (2, 0.5f), (3, 0.22f), (4, 0.08f)]),
        ["reed"] = new(0.2f, 4, 0.035f, 0, [(1, 1), (2, 0.16f), (3, 0.34f), (4, 0.06f), (5, 0.13f)]),
        ["glass"] = new(0.13f, 4, 0.12f, 0, [(1, 1), (2.01f, 0.12f), (2.76f, 0.05f)]),
        ["thimble"] = new(0.32f, 7, 0.001f, 0.018f, [(1, 1), (1.47f, 0.7f), (2.09f, 0.4f)]),
        ["button"] = new(0.45f, 6, 0.001f, 0.025f, [(1, 1), (1.31f, 0.8f), (1.73f, 0.5f)]),
        ["tin"] = new(0.5f, 2, 0.002f, 0.09f, [(1, 1), (1.59f, 0.5f), (2.14f, 0.25f)]),
    };

    private bool IsSustained => Decay == 0;

    /// <summary>Mixes a note into the music. What extends beyond the end wraps around to the beginning, for seamless loops.</summary>
    public void Play(Note note, float[] music)
    {
        var first = (int)(note.Start * Sound.Rate);
        var seconds = IsSustained ? note.Length + Release : Math.Min(note.Length + Decay, Decay * 6);
        for (var i = 0; i < seconds * Sound.Rate; i++)
        {
            var time = (float)i / Sound.Rate;
            var volume = Volume * note.Accent * Loudness(time, (float)note.Length);
            music[(first + i) % music.Length] += volume * Wave(time, (float)note.Frequency);
        }
    }

    private float Loudness(float time, float length)
    {
        var attack = Math.Min(1, time / Attack);
        return IsSustained
            ? attack * Math.Clamp((length + Release - time) / Release, 0, 1)
            : attack * Math.Clamp((length + Decay - time) / Decay, 0, 1);
    }

    // Higher partials of a struck note decay faster. A sustained note has some vibrato.
    private float Wave(float time, float frequency)
    {
        var phase = MathF.Tau * frequency * time;
        if (IsSustained)
            phase += VibratoDepth * frequency / VibratoSpeed * (1 - MathF.Cos(MathF.Tau * VibratoSpeed * time)) * Math.Min(1, time * 3);

        var wave = 0f;
        foreach (var (ratio, volume) in Partials)
        {
            if (ratio * frequency < Sound.Rate / 2.2f)
                wave += volume * MathF.Sin(ratio * phase) * (IsSustained ? 1 : MathF.Exp(-time * ratio / Decay));
        }
        return wave;
    }
}
