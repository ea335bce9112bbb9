namespace Skirmish.Composer;

/// <summary>What a bar's accompaniment is made of.</summary>
/// <param name="Root">In semitones above a c.</param>
/// <param name="Tones">In semitones above the root.</param>
public sealed record Chord(int Root, int[] Tones)
{
    // By what follows the root's name.
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["dim"] = [0, 3, 6],
        ["sus"] = [0, 5, 7], ["6"] = [0, 4, 7, 9],
    };

    /// <param name="name">As in "F", "Bb", "Dm" or "C7".</param>
    public static Chord Of(string name)
    {
        var root = name.Length > 1 && name[1] is '#' or 'b' ? name[..2] : name[..1];
        return new(Note.StepOf(root), Kinds[name[root.Length..]]);
    }

    /// <param name="number">1 for the root, then upward; after the last tone the root follows again, an octave higher.</param>
    public int Tone(int number, int octave) =>
        Root + Tones[(number - 1) % Tones.Length] + 12 * (octave + 1 + (number - 1) / Tones.Length);
}
