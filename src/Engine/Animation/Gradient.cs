namespace Skirmish.Engine;

/// <summary>A color over time, with separate keys for the alpha value.</summary>
[TemplatePart]
public sealed class Gradient
{
    /// <summary>Sorted by time. The alpha values are ignored.</summary>
    public (float Time, Color Color)[] Colors = [];

    public (float Time, float Alpha)[] Alphas = [];

    public Color Evaluate(float time)
    {
        var (from, to, progress) = FindKeys(Colors, time);
        var color = Colors.Length == 0 ? Color.White : Color.Lerp(Colors[from].Color, Colors[to].Color, progress);
        (from, to, progress) = FindKeys(Alphas, time);
        return color with { a = Alphas.Length == 0 ? 1 : float.Lerp(Alphas[from].Alpha, Alphas[to].Alpha, progress) };
    }

    private static (int From, int To, float Progress) FindKeys<T>((float Time, T)[] keys, float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time < time)
            next++;
        if (next == 0 || next == keys.Length)
            return (Math.Max(next - 1, 0), Math.Max(next - 1, 0), 0);
        var (a, b) = (keys[next - 1].Time, keys[next].Time);
        return (next - 1, next, (time - a) / (b - a));
    }
}
