namespace Skirmish.Battle;

/// <summary>A weather in a weighted random selection.</summary>
public class IdWeight : Weighted
{
    [EntryId(typeof(WeatherRes))] public uint Id;

    /// <summary>Id of a random entry. 0 if there is none.</summary>
    public static uint GetRandId(IdWeight[] idWeights, IRandom rand) => Draw(idWeights, rand)?.Id ?? 0;
}
