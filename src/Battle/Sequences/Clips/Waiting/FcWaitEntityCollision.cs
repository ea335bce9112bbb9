namespace Skirmish.Battle;

/// <summary>Waits until an entity touches another one that matches the filter.</summary>
[ResMeta(typeof(FcWaitEntityCollisionMeta))]
public sealed class FcWaitEntityCollision : EntityWaitClip<FcWaitEntityCollision, FcWaitEntityCollisionMeta>
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public FcWaitEntityCollision() => _onContact = OnContact;

    protected override void Subscribe(Entity entity)
    {
        if (entity.Physics2D is not { } body)
            return;

        body.EntityCollisionEvent += _onContact;
        foreach (var contact in body.MainCollider.CollisionList)
        {
            if (contact.Other.UserData is Entity other)
                OnContact(other, contact.Pair);
        }
    }

    protected override void Unsubscribe(Entity entity) => entity.Physics2D?.EntityCollisionEvent -= _onContact;

    private void OnContact(Entity other, CollisionPair pair)
    {
        if (!IsWaiting || pair.Status != CollisionStatus.Enter || !Matches(other))
            return;

        Param.SetEntity((int)Meta.StoreIdx, other);
        Succeed();
    }

    private bool Matches(Entity other) =>
        other != Meta.Ignore.GetEntity(Param)
        && !other.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && TargetFilter.Check(Meta.Filter, Context, Entity, other);
}

public class FcWaitEntityCollisionMeta : EntityWaitClipMeta
{
    public FsParamIndex Ignore = FsParamIndex.Invalid;
    public TargetFilterRes[] Filter = [];
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
}
