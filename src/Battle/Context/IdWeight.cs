namespace Skirmish.Battle;

/// <summary>An id and how often it is drawn, compared with the others of its list.</summary>
public class IdWeight
{
    public uint Id;
    public int Weight = 100;

    /// <summary>Draws one entry and answers its id; 0 when no entry has a weight.</summary>
    public static uint GetRandId(IdWeight[] idWeights, IRandom rand)
    {
        var sum = 0;
        foreach (var item in idWeights)
            sum += item.Weight;

        var left = rand.NextInt(sum);
        foreach (var item in idWeights)
        {
            left -= item.Weight;
            if (left < 0)
                return item.Id;
        }

        return 0;
    }
}
