namespace Skirmish.Battle;

/// <summary>Something in a list from which one is drawn: the larger its weight beside the others', the more often.</summary>
public abstract class Weighted
{
    public int Weight = 100;

    /// <summary>Nothing when no entry has a weight.</summary>
    protected static T? Draw<T>(T[] items, IRandom rand)
        where T : Weighted
    {
        var sum = 0;
        foreach (var item in items)
            sum += item.Weight;

        var left = rand.NextInt(sum);
        foreach (var item in items)
        {
            left -= item.Weight;
            if (left < 0)
                return item;
        }

        return null;
    }
}
