namespace Skirmish.Battle;

/// <summary>An entry of a weighted random selection.</summary>
public abstract class Weighted
{
    public int Weight = 100;

    /// <summary>Returns a random entry that the filter accepts. Null if their total weight is 0.</summary>
    protected static T? Draw<T>(T[] items, IRandom rand, Predicate<T>? filter = null)
        where T : Weighted
    {
        var sum = 0;
        foreach (var item in items)
        {
            if (filter?.Invoke(item) != false)
                sum += item.Weight;
        }

        var remaining = rand.NextInt(sum);
        foreach (var item in items)
        {
            if (filter?.Invoke(item) != false && (remaining -= item.Weight) < 0)
                return item;
        }

        return null;
    }
}
