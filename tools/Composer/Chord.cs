namespace Skirmish.Composer;

/// <summary>The chord of a bar or of a part of it.</summary>
/// <param name="Root">Semitones above C.</param>
/// <param name="Tones">Semitones above the root.</param>
public sealed record Chord(int Root, int[] Tones)
{
    // The tones by the suffix of the chord's name.
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["dim"] = [0, 3, 6],
        ["sus"] = [0, 5, 7], ["6"] = [0, 4, 7, 9],
    };

    /// <param name="name">For example "F", "Bb", "Dm" or "C7".</param>
    public static Chord Of(string name)
    {
        var root = name.Length > 1 && name[1] is '#' or 'b' ? name[..2] : name[..1];
        return new(Note.StepOf(root), Kinds[name[root.Length..]]);
    }

    /// <param name="number">
    /// 1 for the root, 2 for the next tone, and so on. After the last tone it continues with the root an octave higher.
    /// </param>
    public int Tone(int number, int octave) =>
        Root + Tones[(number - 1) % Tones.Length] + 12 * (octave + 1 + (number - 1) / Tones.Length);
}
