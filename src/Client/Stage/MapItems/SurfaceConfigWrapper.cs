// Unreachable: only map editors use it
namespace Skirmish.Client;

/// <summary>The surface of one cell. The map editor reads and writes the values of the map.</summary>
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
