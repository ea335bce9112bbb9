namespace Skirmish.Battle;

/// <summary>The target's body is on one of these layers.</summary>
[ResMeta(typeof(TfPhysicsMaskMeta))]
public sealed class TfPhysicsMask : TargetFilter<TfPhysicsMaskMeta>
{
    protected override bool Check(TfPhysicsMaskMeta meta, GameContext context, Entity? source, Entity? target) =>
        target?.Physics2D is { } body && ((PhysicsLayer)body.MainCollider.Mask & meta.Mask) != 0;
}

public class TfPhysicsMaskMeta
{
    public PhysicsLayer Mask;
}
