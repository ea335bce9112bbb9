/*
 * Keeps the item on its carrier, copying position, angle and visibility every frame. OnStartCarry
 * applies the camp, buff and disabled physics, and OnEndCarry takes them back. DirectOwner must be
 * set before the state starts.
 */
namespace Skirmish.Battle;

/// <content>The state in which the item is carried.</content>
public partial class ComCarryItem
{
    private void OnStartCarry()
    {
        var carrier = Entity.DirectOwner!;
        if (CheckFlag(CarryItemFlag.AdjustToOwnerCamp))
            Entity.CampId = carrier.CampId;

        Follow(carrier);
        if (BuffId != 0)
            carrier.Buff.AddBuff(BuffId, Entity.SkinId, Entity, 1, 0);
        Entity.Physics2D!.AddDisable();
        Exec(Meta.FnCarry, carrier);
    }

    private void OnUpdateCarry()
    {
        if (Entity.DirectOwner is not { } carrier)
        {
            // The carrier is gone, so the item is dropped from its present height with a zero
            // vector.
            Drop(null, Entity.Transform2D.HeightPos, Vector2d.Zero);
            return;
        }

        Follow(carrier);
        IsInvisable = carrier.Abnormity.Check(EntityAbnormityType.Invisable);
    }

    private void OnEndCarry()
    {
        IsInvisable = false;
        // The drop functions and the buff removal still need the carrier, so DirectOwner is
        // cleared only after them.
        Exec(Meta.FnDrop, Entity.DirectOwner);
        Entity.Physics2D!.RemoveDisable();
        Entity.DirectOwner?.Buff.RemoveBuff(BuffId, Entity);
        Entity.DirectOwner = null;
        if (CheckFlag(CarryItemFlag.AdjustToOwnerCamp))
            Entity.CampId = 0;

        // Starts the pickup delay that TryAutoCarry checks: after a drop in frame 100, touch works
        // again from frame 102.
        _lastDropFrame = FrameSynchr.CurrentFrame;
    }

    /// <summary>The item faces the opposite direction to its carrier.</summary>
    private void Follow(Entity carrier)
    {
        var transform = Entity.Transform2D;
        transform.SetPosition(carrier.Transform2D.Pos, TransformType.Move, null);
        transform.Angle = carrier.Transform2D.Angle + FixedMath.Pi;
        transform.HeightPos = GetCarryHeight(carrier);
    }
}
