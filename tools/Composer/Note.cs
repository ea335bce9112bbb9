namespace Skirmish.Composer;

/// <param name="Start">In seconds, as is <paramref name="Length"/>.</param>
/// <param name="Pitch">The MIDI note number: in semitones, 69 for the A of 440 Hz.</param>
/// <param name="Accent">The relative volume. 1 for the first note of a bar.</param>
public readonly record struct Note(Instrument Instrument, double Start, double Length, int Pitch, float Accent)
{
    private static readonly Dictionary<char, int> Steps = new()
    {
        ['c'] = 0, ['d'] = 2, ['e'] = 4, ['f'] = 5, ['g'] = 7, ['a'] = 9, ['b'] = 11,
    };

    public double Frequency => 440 * Math.Pow(2, (Pitch - 69) / 12.0);

    /// <param name="name">For example "c5", "f#4" or "bb3".</param>
    public static int PitchOf(string name) => StepOf(name[..^1]) + 12 * (name[^1] - '0' + 1);

    /// <summary>Semitones above C.</summary>
    public static int StepOf(string name) =>
        Steps[char.ToLowerInvariant(name[0])] + name.Count(sign => sign == '#') - name.Skip(1).Count(sign => sign == 'b');
}
