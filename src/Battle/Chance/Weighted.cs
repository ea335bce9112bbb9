namespace Skirmish.Battle;

/// <summary>Something in a list from which one is drawn: the larger its weight beside the others', the more often.</summary>
public abstract class Weighted
{
    public int Weight = 100;

    /// <summary>Only entries that the filter accepts take part. Nothing when none of them has a weight.</summary>
    protected static T? Draw<T>(T[] items, IRandom rand, Predicate<T>? filter = null)
        where T : Weighted
    {
        var sum = 0;
        foreach (var item in items)
        {
            if (filter?.Invoke(item) != false)
                sum += item.Weight;
        }

        var left = rand.NextInt(sum);
        foreach (var item in items)
        {
            if (filter?.Invoke(item) != false && (left -= item.Weight) < 0)
                return item;
        }

        return null;
    }
}
