/*
 * Simulates the fall with a horizontal velocity, _vel, and a vertical speed, _dropVel, which
 * gravity lowers each frame. A touching entity may catch the item before it lands. Landing
 * switches to the Default state, and OnEndDrop restores the collision mask and clears the motion.
 */
namespace Skirmish.Battle;

/// <content>The state in which the item falls. It flies over holes, and slides along obstacles.</content>
public partial class ComCarryItem
{
    private Vector2d _vel;
    private long _dropVel;

    private void OnStartDrop() => Entity.Physics2D!.ModifyTargetMask(false, PhysicsLayer.Hole);

    private void OnUpdateDrop()
    {
        if (TryAutoCarry())
            return;

        var transform = Entity.Transform2D;
        var seconds = FrameSynchr.FixedSecondPerFrame();
        _dropVel -= FixedMath.FixMul(FixedMath.FixMul(GameConfig.Instance.Gravity, Meta.GravityRatio), seconds);
        // Both conditions are needed: an item thrown upwards from height 0 has a positive speed
        // and must not land at once.
        if (_dropVel <= 0 && transform.HeightPos <= 0)
        {
            SetState(CarryItemState.Default);
            return;
        }

        transform.HeightPos += FixedMath.FixMul(_dropVel, seconds);
        transform.ChangePosition(_vel.FixMul(seconds), TransformType.Move, Dropper);
    }

    private void OnEndDrop()
    {
        Entity.Physics2D!.RevertTargetMask(false, PhysicsLayer.Hole);
        // TryAutoCarry skips the dropper, so it is forgotten here and may pick the item up again.
        _dropper = null;
        _vel = Vector2d.Zero;
        _dropVel = 0;
        Entity.Transform2D.HeightPos = 0;
    }

    private void OnCollision(SimCollider other, CollisionPair pair)
    {
        if (State != CarryItemState.Dropping || pair.Status != CollisionStatus.Enter || (other.Flag & ColliderFlag.Static) == 0)
            return;

        // Removes only the part of the velocity that points at the obstacle. With _vel (3, 4) and
        // towards (1, 0), speed is 3 and (0, 4) remains. An item already moving away keeps its
        // velocity.
        var towards = (other.Pos - Entity.Transform2D.Pos).Normalized;
        var speed = _vel.Dot(towards);
        if (speed > 0)
            _vel -= towards.FixMul(speed);
    }
}
