namespace Skirmish.Battle;

/// <summary>A visual variant that is chosen by weight.</summary>
public class RandomResItem
{
    public string Path = "";
    public int Weight = 1;

    public static int GetSumWeight(RandomResItem[] ary) => ary.Sum(item => item.Weight);

    /// <summary>Only for visuals. The random numbers must not be those of the simulation.</summary>
    public static string? GetPath(RandomResItem[] ary, IRandom random) => GetPath(ary, random.NextInt(GetSumWeight(ary)));

    /// <summary>Null if <paramref name="w"/> is not less than the sum of the weights.</summary>
    public static string? GetPath(RandomResItem[] ary, int w)
    {
        foreach (var item in ary)
        {
            if (w < item.Weight)
                return item.Path;

            w -= item.Weight;
        }

        return null;
    }
}
