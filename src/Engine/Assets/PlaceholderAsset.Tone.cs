namespace Skirmish.Engine;

internal static partial class PlaceholderAsset
{
    private const int SampleRate = 22050;

    // Frequencies in hertz: a pentatonic scale, so that all combinations sound good together.
    private static readonly float[] Notes = [262, 294, 330, 392, 440, 523, 587, 659];

    /// <summary>Generates a soft, short tone.</summary>
    public static SoundClip Tone(string key)
    {
        var frequency = Notes[Hash(key) % Notes.Length];
        var clip = new SoundClip(key, SampleRate / 5, SampleRate);
        for (var i = 0; i < clip.Samples.Length; i++)
        {
            var (time, remaining) = ((float)i / SampleRate, 1 - (float)i / clip.Samples.Length);
            var fadeIn = Math.Min(time * 200, 1);
            clip.Samples[i] = 0.2f * fadeIn * remaining * remaining * MathF.Sin(MathF.Tau * frequency * time);
        }
        return clip;
    }
}
