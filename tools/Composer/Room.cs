namespace Skirmish.Composer;

/// <summary>The small room in which the music is played: a little of everything comes back from its walls.</summary>
public static class Room
{
    private const float Wet = 0.16f, Dull = 0.35f;

    // Seconds to each wall, and how much of a sound comes back.
    private static readonly (double Delay, float Left)[] Walls = [(0.0297, 0.74f), (0.0371, 0.72f), (0.0411, 0.70f), (0.0437, 0.68f)];

    public static float[] Fill(float[] music)
    {
        var heard = (float[])music.Clone();
        foreach (var (delay, left) in Walls)
        {
            var wall = new float[(int)(delay * Sound.Rate)];
            var soft = 0f;
            // Once before it counts: music that repeats finds its own end still in the room.
            for (var i = -music.Length; i < music.Length; i++)
            {
                var at = (i + music.Length) % wall.Length;
                var back = wall[at];
                soft += (1 - Dull) * (back - soft);
                wall[at] = music[(i + music.Length) % music.Length] + left * soft;
                if (i >= 0)
                    heard[i] += Wet * back;
            }
        }
        return heard;
    }
}
