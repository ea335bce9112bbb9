namespace Skirmish.Battle;

public class EntityIdWeight : Weighted
{
    [ResId(typeof(EntityRes))] public uint Id;

    /// <summary>The id of the entry that was drawn, 0 for none.</summary>
    public static uint GetRandId(EntityIdWeight[] idWeights, IRandom rand) => Draw(idWeights, rand)?.Id ?? 0;
}
