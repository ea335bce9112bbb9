// Unmet: tools that edit maps use it
namespace Skirmish.Client;

/// <summary>What covers one cell, as an author sets it. The tool that shows it reads and writes the map's cells.</summary>
public sealed class SurfaceConfigWrapper : MapConfigItemWrapper
{
    [Optional] public SpriteRenderer? Spr;
    public int X, Y;
    public uint SurfaceId;
    public int SubIndex;
    public RotateAngle Rotate;
    public bool FlipX, FlipY;

    public override MapConfigItemLayer Layer => MapConfigItemLayer.Surface;
    public SurfaceDefine? SurfaceDefine => ResMetaManager<SurfaceDefine>.Instance.GetRes(SurfaceId);

    protected override void OnCreate()
    {
        if (!Spr)
            Spr = SceneNode.Get<SpriteRenderer>();
    }
}
