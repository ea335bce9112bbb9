namespace Skirmish.Composer;

/// <summary>Adds reverb.</summary>
public static class Reverb
{
    private const float Wet = 0.16f, Damping = 0.35f;

    // The comb filters: delay in seconds, and feedback.
    private static readonly (double Delay, float Feedback)[] CombFilters =
        [(0.0297, 0.74f), (0.0371, 0.72f), (0.0411, 0.70f), (0.0437, 0.68f)];

    public static float[] Apply(float[] music)
    {
        var output = (float[])music.Clone();
        foreach (var (delay, feedback) in CombFilters)
        {
            var buffer = new float[(int)(delay * Sound.Rate)];
            var filtered = 0f;
            // The first pass only fills the delay lines, so that the reverb of the end is heard at the beginning of a loop.
            for (var i = -music.Length; i < music.Length; i++)
            {
                var position = (i + music.Length) % buffer.Length;
                var delayed = buffer[position];
                filtered += (1 - Damping) * (delayed - filtered);
                buffer[position] = music[(i + music.Length) % music.Length] + feedback * filtered;
                if (i >= 0)
                    output[i] += Wet * delayed;
            }
        }
        return output;
    }
}
