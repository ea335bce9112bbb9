namespace Skirmish.Battle;

public class SurvivalModeMapConfig
{
    public SurvivalAreaReduceCfg[] ReduceCfg = [];
    public TerrrainGridDensityItem[] GenItemDensities = [];

    /// <summary>Number of skill items per cell of all other ground.</summary>
    public long GroundGenDensity = 10_000;
    public SupplySpawnBatchInfo[] Supplies = [];
    public SupplySpawnBatchInfo[] OtherSpawns = [];
}
