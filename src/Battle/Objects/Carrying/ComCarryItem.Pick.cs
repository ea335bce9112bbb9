namespace Skirmish.Battle;

/// <content>Picking the item up, by touch or by command.</content>
public partial class ComCarryItem
{
    /// <summary>Frames after a drop in which the item cannot be picked up by touch.</summary>
    private const int PickupDelayFrames = 2;

    private static readonly Predicate<Entity> CanBePicked = CheckItem;

    /// <summary>The entity for which <see cref="CheckItem"/> checks items.</summary>
    private static Entity _searcher = null!;

    private int _lastDropFrame;

    /// <summary>The nearest item that the entity touches and may carry.</summary>
    public static ComCarryItem? FindNearestItem(Entity entity)
    {
        _searcher = entity;
        return entity.Physics2D!.MainCollider
            .FindNearestInvertContactObject((uint)PhysicsLayer.MapObj, CanBePicked)?.GetComponent<ComCarryItem>();
    }

    public static void CarryItem(Entity entity)
    {
        if (FindNearestItem(entity) is { } item)
            entity.GetComponent<ComCarryPackage>()?.Carry(item);
    }

    private static bool CheckItem(Entity item) =>
        !item.Destroyed
        && !item.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && item.GetComponent<ComCarryItem>()?.CheckCanCarry(_searcher.CampId) == true;

    private void OnUpdateDefault()
    {
        if (!Entity.Physics2D!.IsColliderEnable || TryAutoCarry())
            return;

        // Push the item out of the spawn areas, so that no player has to fetch it from the enemy's area.
        Entity.GameContext.Map.ComputeBornPointRepulse(Entity, TransformType.Warp);
    }

    private bool TryAutoCarry()
    {
        if (FrameSynchr.CurrentFrame - _lastDropFrame < PickupDelayFrames || Entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
            return false;

        foreach (var toucher in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (toucher == Dropper || toucher.Unit is { IsAlive: false } || !CheckCanCarry(toucher.CampId))
                continue;

            if (toucher.GetComponent<ComCarryPackage>() is { CurItem: null } package)
            {
                package.Carry(this);
                return true;
            }
        }

        return false;
    }
}
