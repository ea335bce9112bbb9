namespace Skirmish.Battle;

/// <summary>Changes the layers with which an entity collides while the clip runs.</summary>
[ResMeta(typeof(FcDisablePhysicsLayerMeta))]
public sealed class FcDisablePhysicsLayer : FunctionClip<FcDisablePhysicsLayer, FcDisablePhysicsLayerMeta>
{
    private ComPhysics2D? Body => Meta.OwnerIndex.GetEntity(Param)?.Physics2D;

    public override void OnStart() => Body?.ModifyTargetMask(Meta.Enable, Meta.Layer);
    public override void OnStop() => Body?.RevertTargetMask(Meta.Enable, Meta.Layer);
}

public class FcDisablePhysicsLayerMeta
{
    public FsParamIndex OwnerIndex;
    public PhysicsLayer Layer;

    /// <summary>Adds the layers instead of removing them.</summary>
    public bool Enable;
}
