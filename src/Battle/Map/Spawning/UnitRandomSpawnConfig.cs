namespace Skirmish.Battle;

public class UnitRandomSpawnConfig
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public uint CampId;
    public int InitCount;

    /// <summary>0 for no limit.</summary>
    public int MaxCount;
    public int SpawnCdMs = 10_000;
    public EntityDynMeta DynMetas = new();
}
