using System.Diagnostics;

namespace Skirmish.Composer;

/// <summary>Writes samples as a sound of the game.</summary>
public static class Sound
{
    public const int Rate = 22050;

    // All pieces are equally loud, and none is cut.
    private const double Loudness = 0.11;
    private const float Most = 0.6f;

    public static void Save(float[] samples, string ogg)
    {
        var gain = (float)(Loudness / Math.Sqrt(samples.Where(sample => Math.Abs(sample) > 0.001f).Average(sample => sample * (double)sample)));
        var start = new ProcessStartInfo("oggenc", ["-Q", "-q", "4", "-s", "1", "-r", "-B", "16", "-C", "1", "-R", $"{Rate}", "-o", ogg, "-"])
        {
            RedirectStandardInput = true,
        };
        using var encoder = Process.Start(start)!;
        using (var writer = new BinaryWriter(encoder.StandardInput.BaseStream))
        {
            foreach (var sample in samples)
                writer.Write((short)(Most * MathF.Tanh(sample * gain / Most) * short.MaxValue));
        }
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
            throw new IOException($"{ogg} could not be written");
    }
}
