namespace Skirmish.Battle;

/// <summary>An item that takes effect on the first character that touches it, and then disappears.</summary>
[ResMeta(typeof(ResItem))]
[RequireCom(typeof(ComPhysics2D))]
public class ComItem : ComBase<ResItem>
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public ComItem() => _onContact = OnContact;

    protected override void Warmup(ResItem meta, uint skinId) => Warmupper.WarmupFunction(meta.Functions, skinId);
    protected override void OnInitialize(EntityCreateInfo createInfo) => Entity.Physics2D!.EntityCollisionEvent += _onContact;
    protected override void OnUninitialize() => Entity.Physics2D!.EntityCollisionEvent -= _onContact;

    private void OnContact(Entity taker, CollisionPair pair)
    {
        if (!pair.InCollision || !CanBeTakenBy(taker))
            return;

        FunctionManager.ExecFunction(Meta.Functions, Entity.GameContext, Entity, taker);
        taker.OwnerPlayer?.CollectItemCallback.Raise(Entity.ResID);
        Entity.DestroySelf();
    }

    /// <summary>Checks whether the item is available to the character's team.</summary>
    public bool IsAvailableTo(Entity taker) => GameCommon.Check(Meta.Camp, Entity, taker);

    private bool CanBeTakenBy(Entity taker) =>
        !Entity.Destroyed
        && IsAvailableTo(taker)
        && taker.Unit is ComPlayerUnit { IsAlive: true }
        && !Entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision);
}
