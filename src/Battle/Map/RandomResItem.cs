namespace Skirmish.Battle;

/// <summary>One of several looks, drawn by weight.</summary>
public class RandomResItem
{
    public string Path = "";
    public int Weight = 1;

    public static int GetSumWeight(RandomResItem[] ary) => ary.Sum(item => item.Weight);

    /// <summary>For looks only: never with the battle's own random numbers.</summary>
    public static string? GetPath(RandomResItem[] ary, IRandom random) => GetPath(ary, random.NextInt(GetSumWeight(ary)));

    /// <summary>None for a number that is not below the sum of the weights.</summary>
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
