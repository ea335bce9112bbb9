namespace Skirmish.Foundation;

// Pushes from collisions. They are summed up, and applied to the owner at the end of the frame.
public sealed partial class SimCollider
{
    private const long MinLever = 255;

    private bool _moved;
    private Vector2d _totalMove;
    private long _totalRot;

    public bool IsStatic => (Flag & ColliderFlag.Static) != 0;

    internal void Push(Vector2d move)
    {
        _moved = true;
        _totalMove += move;
    }

    /// <summary>Applies a push at a contact point. If the collider is rotatable, this also rotates it.</summary>
    internal void Push(Vector2d move, Vector2d contact)
    {
        if ((Flag & ColliderFlag.Rotatable) == 0)
        {
            Push(move);
            return;
        }

        var lever = contact - Pos;
        var length = lever.Normalize();
        if (length <= MinLever)
        {
            Push(move);
            return;
        }

        // The component along the lever moves the collider, the perpendicular one rotates it.
        var parallel = lever.Dot(move);
        var perpendicular = FixedMath.FixSqrt(move.SqrMagnitude() - FixedMath.FixSquare(parallel));
        var rotation = FixedMath.FixDiv(perpendicular, length);
        _totalRot += lever.Cross(move) > 0 ? rotation : -rotation;
        Push(lever.FixMul(parallel));
    }

    /// <summary>
    /// Applies this frame's pushes to the owner, then raises an event for every contact on a detected layer, the newest first.
    /// </summary>
    internal void ApplyAndDispatchEvent()
    {
        if (_moved && Transform != null)
            ApplyPush(Transform);

        if (EventHandler == null)
            return;

        foreach (var contact in CollisionList)
        {
            if (contact.Pair.Status != CollisionStatus.None && (TargetMask & contact.Other.Mask) != 0)
                EventHandler?.Invoke(this, contact.Other, contact.Pair);
        }
    }

    private void ApplyPush(ISimTransform transform)
    {
        transform.Pos += _totalMove;
        transform.Angle += _totalRot;
        _moved = false;
        _totalMove = Vector2d.Zero;
        _totalRot = 0;
    }
}
