namespace Skirmish.Battle;

/// <summary>The number of skill items per cell with this terrain.</summary>
public class TerrrainGridDensityItem
{
    public TerrainType Tt = TerrainType.None;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long Density = 10_000;
}
