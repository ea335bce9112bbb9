/*
 * Ties its entity to the direct owner through the following logic of ComFollower. The buff is
 * added with this entity as its source, and removal names the same source. Without an owner at
 * creation, nothing is followed and no buff is given.
 */
namespace Skirmish.Battle;

/// <summary>Attaches its entity to the owner for its whole life, and gives the owner a buff meanwhile.</summary>
[ResMeta(typeof(ResMetaAttachOwner))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComAttachOwner : ComFollower<ResMetaAttachOwner>
{
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        if (Entity.DirectOwner is not { } owner)
            return;

        Follow(owner);
        if (Meta.BuffId != 0)
            owner.Buff.AddBuff(Meta.BuffId, Entity.SkinId, Entity, 1, 0);
    }

    protected override void OnUninitialize()
    {
        // This must precede Unfollow, which clears Leader and would leave the buff on the owner.
        if (Meta.BuffId != 0)
            Leader?.Buff.RemoveBuff(Meta.BuffId, Entity);

        Unfollow();
    }

    protected override TransformType GetMoveType(TransformType leaderType) => leaderType;

    protected override void OnLeaderDestroy(Entity leader)
    {
        // Nothing holds the entity up any more, so it returns to height 0, which matters if it
        // outlives the owner.
        Entity.Transform2D.HeightPos = 0;
        if (Meta.DestroyWithOwner)
            Entity.DestroySelf();
    }
}
