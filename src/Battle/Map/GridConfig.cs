namespace Skirmish.Battle;

/// <summary>The surface of one cell. SId is 0 for no surface.</summary>
public struct GridConfig
{
    [ResId(typeof(SurfaceDefine))] public uint SId;
    public int SIndex;
    public RotateFlipFlag Flag;
}
