namespace Skirmish.Battle;

/// <summary>Adds or removes layers that the owner's body detects.</summary>
[ResMeta(typeof(BaPhysicsModifyMeta))]
public sealed class BaPhysicsModify : BuffAction<BaPhysicsModifyMeta>
{
    protected override void OnStart() => Owner.Physics2D?.ModifyTargetMask(Meta.Add, Meta.Mask);
    protected override void OnStop() => Owner.Physics2D?.RevertTargetMask(Meta.Add, Meta.Mask);
}

public class BaPhysicsModifyMeta
{
    public bool Add;
    public PhysicsLayer Mask;
}
