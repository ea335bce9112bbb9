namespace Skirmish.Battle;

/// <summary>A weather that may be drawn.</summary>
public class IdWeight : Weighted
{
    [EntryId(typeof(WeatherRes))] public uint Id;

    /// <summary>The id of the entry that was drawn, 0 for none.</summary>
    public static uint GetRandId(IdWeight[] idWeights, IRandom rand) => Draw(idWeights, rand)?.Id ?? 0;
}
