namespace Skirmish.Battle;

public class SurvivalModeMapConfig
{
    public SurvivalAreaReduceCfg[] ReduceCfg = [];
    public TerrrainGridDensityItem[] GenItemDensities = [];
    public long GroundGenDensity = 10_000;
    public SupplySpawnBatchInfo[] Supplies = [];
    public SupplySpawnBatchInfo[] OtherSpawns = [];
}
