namespace Skirmish.Client;

/// <summary>The particles of a beam, with a lifetime that matches the beam's length. The template points up.</summary>
public sealed class RayCasterVisual : IVisual
{
    private readonly FcRayCaster _clip;
    private readonly SceneNode? _node;

    public RayCasterVisual(FcRayCaster clip)
    {
        _clip = clip;
        _node = SkinUtility.AllocPrefab(clip.Meta.PsRes, clip.Sequnece.SkinId, GameStuff.DynRoot);
        if (!_node)
            return;

        _node.Position = SceneUtility.LogicToScenePos(clip.Meta.Pos.GetPos(clip.Sequnece.Param));
        _node.AlignUpTo(Vector2d.CreateRotation(clip.Meta.Angle).ToVector2());
        Changed();
    }

    public void Changed()
    {
        if (_node && _node.GetBelow<ParticleSystem>() is { } particles)
            particles.SetRange(FixedMath.FixToFloat(_clip.BeamLength));
    }

    public void Release() => GameObjectPoolMgr.Recycle(_node);
}
