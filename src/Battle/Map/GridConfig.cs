namespace Skirmish.Battle;

/// <summary>What covers one cell of the map; surface 0 is nothing.</summary>
public struct GridConfig
{
    [ResId(typeof(SurfaceDefine))] public uint SId;
    public int SIndex;
    public RotateFlipFlag Flag;
}
