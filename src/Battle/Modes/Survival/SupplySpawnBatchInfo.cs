namespace Skirmish.Battle;

public class SupplySpawnBatchInfo
{
    public int TimeMs;
    public EntitySpawnInfo[] Ents = [];
}
