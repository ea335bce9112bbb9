namespace Skirmish.Battle;

/// <summary>Waits until an entity touches something on the given layers: a wall, a hole or another entity.</summary>
[ResMeta(typeof(FcWaitCollisionMeta))]
public sealed class FcWaitCollision : EntityWaitClip<FcWaitCollision, FcWaitCollisionMeta>
{
    private readonly Action<SimCollider, CollisionPair> _onContact;

    public FcWaitCollision() => _onContact = OnContact;

    protected override void Subscribe(Entity entity)
    {
        if (entity.Physics2D is not { } body)
            return;

        body.CollisionEvent += _onContact;
        foreach (var contact in body.MainCollider.CollisionList)
            OnContact(contact.Other, contact.Pair);
    }

    protected override void Unsubscribe(Entity entity) => entity.Physics2D?.CollisionEvent -= _onContact;

    private void OnContact(SimCollider other, CollisionPair pair)
    {
        if (!IsWaiting || !Matches(other, pair))
            return;

        Param.SetEntity((int)Meta.StoreIdx, other.UserData as Entity);
        Succeed();
    }

    private bool Matches(SimCollider other, CollisionPair pair)
    {
        var entity = other.UserData as Entity;
        return (pair.Status == CollisionStatus.Enter || Meta.StayTriggerTag && pair.Status == CollisionStatus.Stay)
            && PhysicsUtility.Check((PhysicsLayer)other.Mask, Meta.Mask)
            && !(Meta.IgnoreEnt && entity != null)
            && TargetFilter.Check(Meta.Cond, Context, Meta.CondSrc.GetEntity(Param), entity);
    }
}

public class FcWaitCollisionMeta : EntityWaitClipMeta
{
    /// <summary>Existing contacts count too.</summary>
    public bool StayTriggerTag;
    public PhysicsLayer Mask;
    public bool IgnoreEnt;

    /// <summary>Checked with the other entity as the target, which is null if the collider has none.</summary>
    public TargetFilterRes[] Cond = [];
    public FsParamIndex CondSrc;
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
}
