namespace Skirmish.Engine;

internal static partial class PlaceholderAsset
{
    private const int Rate = 22050;

    // A pentatonic scale, so that all combinations sound good together.
    private static readonly float[] Notes = [262, 294, 330, 392, 440, 523, 587, 659];

    /// <summary>Generates a soft, short tone.</summary>
    public static SoundClip Tone(string key)
    {
        var pitch = Notes[Hash(key) % Notes.Length];
        var clip = new SoundClip(key, Rate / 5, Rate);
        for (var i = 0; i < clip.Samples.Length; i++)
        {
            var (time, left) = ((float)i / Rate, 1 - (float)i / clip.Samples.Length);
            var rise = Math.Min(time * 200, 1);
            clip.Samples[i] = 0.2f * rise * left * left * MathF.Sin(MathF.Tau * pitch * time);
        }
        return clip;
    }
}
