namespace Skirmish.Battle;

/// <summary>A thing that works on the first character that touches it, and is gone.</summary>
[ResMeta(typeof(ResItem))]
[RequireCom(typeof(ComPhysics2D))]
public class ComItem : ComBase
{
    private readonly Action<Entity, CollisionPair> _onContact;
    private ResItem _meta = null!;

    public ComItem() => _onContact = OnContact;

    public override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is ResItem meta)
            Warmupper.WarmupFunction(meta.Functions, skinId);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _meta = (ResItem)resMeta!;
        Entity.Physics2D!.EntityCollisionEvent += _onContact;
    }

    protected override void OnUninitialize()
    {
        Entity.Physics2D!.EntityCollisionEvent -= _onContact;
        _meta = null!;
    }

    private void OnContact(Entity taker, CollisionPair pair)
    {
        if (!pair.InCollision || !CanBeTakenBy(taker))
            return;

        FunctionManager.ExecFunction(_meta.Functions, Entity.GameContext, Entity, taker);
        taker.OwnerPlayer?.CollectItemCallback.Raise(Entity.ResID);
        Entity.DestroySelf();
    }

    /// <summary>Some things are for one side only.</summary>
    public bool IsFor(Entity taker) => GameCommon.Check(_meta.Camp, Entity, taker);

    private bool CanBeTakenBy(Entity taker) =>
        !Entity.Destroyed
        && IsFor(taker)
        && taker.Unit is ComPlayerUnit { IsAlive: true }
        && !Entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision);
}
