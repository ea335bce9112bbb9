using System.Diagnostics;

namespace Skirmish.Composer;

/// <summary>Encodes samples as an Ogg file.</summary>
public static class Sound
{
    public const int Rate = 22050;

    // The target volume (RMS) of all pieces, and the limit that a soft clipper keeps.
    private const double TargetVolume = 0.11;
    private const float Limit = 0.6f;

    public static void Save(float[] samples, string ogg)
    {
        var audible = samples.Where(sample => Math.Abs(sample) > 0.001f);
        var gain = (float)(TargetVolume / Math.Sqrt(audible.Average(sample => sample * (double)sample)));
        string[] format = ["-r", "-B", "16", "-C", "1", "-R", $"{Rate}"];
        var start = new ProcessStartInfo("oggenc", ["-Q", "-q", "4", "-s", "1", .. format, "-o", ogg, "-"])
        {
            RedirectStandardInput = true,
        };
        using var encoder = Process.Start(start)!;
        using (var writer = new BinaryWriter(encoder.StandardInput.BaseStream))
        {
            foreach (var sample in samples)
                writer.Write((short)(Limit * MathF.Tanh(sample * gain / Limit) * short.MaxValue));
        }
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
            throw new IOException($"{ogg} could not be written");
    }
}
