namespace Skirmish.Foundation;

// Pushes: those of a step add up, and reach the owner at its end.
public sealed partial class SimCollider
{
    private const long ShortestLever = 255;

    private bool _moved;
    private Vector2d _totalMove;
    private long _totalRot;

    public bool IsStatic => (Flag & ColliderFlag.Static) != 0;

    internal void Push(Vector2d move)
    {
        _moved = true;
        _totalMove += move;
    }

    /// <summary>Pushes at a point of contact, which also turns a rotatable body.</summary>
    internal void Push(Vector2d move, Vector2d contact)
    {
        if ((Flag & ColliderFlag.Rotatable) == 0)
        {
            Push(move);
            return;
        }

        var lever = contact - Pos;
        var length = lever.Normalize();
        if (length <= ShortestLever)
        {
            Push(move);
            return;
        }

        // The part of the push along the lever moves the body, the part across it turns it.
        var along = lever.Dot(move);
        var across = FixedMath.FixSqrt(move.SqrMagnitude() - FixedMath.FixSquare(along));
        var turn = FixedMath.FixDiv(across, length);
        _totalRot += lever.Cross(move) > 0 ? turn : -turn;
        Push(lever.FixMul(along));
    }

    /// <summary>Moves the owner by the pushes of this step, then tells it of every contact, the newest pair first.</summary>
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
