namespace Skirmish.Battle;

/// <summary>Runs a sequence on whatever touches it and passes its filter, again and again while they touch.</summary>
[ResMeta(typeof(ResDeliverArea))]
[RequireCom(typeof(ComPhysics2D))]
public class ComDeliverArea : ComBase
{
    private readonly Action<Entity, CollisionPair> _onCollision;
    private ResDeliverArea _meta = null!;

    public ComDeliverArea() => _onCollision = OnEntityCollisionEvent;

    public override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is ResDeliverArea meta)
            Warmupper.WarmupFunctionSeq(meta.SeqId, skinId);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => _meta = resMeta as ResDeliverArea ?? new();

    protected override void OnUninitialize()
    {
    }

    protected override void OnEnable() => Entity.Physics2D!.EntityCollisionEvent += _onCollision;
    protected override void OnDisable() => Entity.Physics2D!.EntityCollisionEvent -= _onCollision;

    private void OnEntityCollisionEvent(Entity other, CollisionPair pair)
    {
        var context = Entity.GameContext;
        if (pair.Status < CollisionStatus.Enter || !TargetFilter.Check(_meta.Filter, context, Entity, other))
            return;

        var param = FsParam.Alloc();
        param.SetEntity(0, other);
        context.FuncSeqMgr.ExecFunctionSeq(_meta.SeqId, param, Entity.SkinId);
    }
}
