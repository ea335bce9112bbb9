namespace Skirmish.Battle;

/// <summary>A terrain placed on the map; X and Y are the lower left cell of its footprint.</summary>
public class TerrainConfig
{
    public int X;
    public int Y;
    [ResId(typeof(TerrainDefine))] public uint Id;
    public RotateFlipFlag Flag;
}
