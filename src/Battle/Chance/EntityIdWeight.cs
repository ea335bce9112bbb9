namespace Skirmish.Battle;

public class EntityIdWeight : Weighted
{
    [ResId(typeof(EntityRes))] public uint Id;

    /// <summary>Id of a random entry. 0 if there is none.</summary>
    public static uint GetRandId(EntityIdWeight[] idWeights, IRandom rand) => Draw(idWeights, rand)?.Id ?? 0;
}
