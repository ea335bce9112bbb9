namespace Skirmish.Battle;

public class TerrrainGridDensityItem
{
    public TerrainType Tt = TerrainType.None;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long Density = 10_000;
}
