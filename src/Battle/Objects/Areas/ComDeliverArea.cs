/*
 * Passes each touching entity that matches the filter to a function sequence. The collision event
 * of the entity's ComPhysics2D drives it, and the component listens only while enabled. It keeps
 * no list of entities, so each event is judged on its own.
 */
namespace Skirmish.Battle;

/// <summary>Runs a sequence on each matching entity that touches its entity, repeatedly while they touch.</summary>
[ResMeta(typeof(ResDeliverArea))]
[RequireCom(typeof(ComPhysics2D))]
public class ComDeliverArea : ComBase<ResDeliverArea>
{
    private readonly Action<Entity, CollisionPair> _onCollision;

    public ComDeliverArea() => _onCollision = OnEntityCollisionEvent;

    protected override void Warmup(ResDeliverArea meta, uint skinId) => Warmupper.WarmupFunctionSeq(meta.SeqId, skinId);

    protected override void OnEnable() => Entity.Physics2D!.EntityCollisionEvent += _onCollision;
    protected override void OnDisable() => Entity.Physics2D!.EntityCollisionEvent -= _onCollision;

    private void OnEntityCollisionEvent(Entity other, CollisionPair pair)
    {
        var context = Entity.GameContext;
        // Statuses below Enter are dropped before the filter is checked. Enter itself passes, so
        // the sequence already starts on first contact.
        if (pair.Status < CollisionStatus.Enter || !TargetFilter.Check(Meta.Filter, context, Entity, other))
            return;

        // The touching entity travels in slot 0 of the parameter; the area's own entity only
        // supplies the skin id.
        var param = FsParam.Alloc();
        param.SetEntity(0, other);
        context.FuncSeqMgr.ExecFunctionSeq(Meta.SeqId, param, Entity.SkinId);
    }
}
