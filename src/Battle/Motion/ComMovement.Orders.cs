namespace Skirmish.Battle;

/// <content>Movement orders. They end the running action. Actions call the <c>Internal…</c> methods, which do not.</content>
public partial class ComMovement
{
    public void StopMove()
    {
        RecycleAction();
        InternalStopMove();
    }

    public void MoveDirection(Vector2d dir)
    {
        RecycleAction();
        InternalMoveDirection(dir);
    }

    public void MoveToPosition(Vector2d pos)
    {
        RecycleAction();
        InternalMoveToPosition(pos);
    }

    public void MoveToTarget(Entity entity)
    {
        RecycleAction();
        InternalMoveToTarget(entity);
    }

    /// <summary>Starts to walk in a random direction.</summary>
    public void AiRandomMove() =>
        MoveDirection(Vector2d.CreateRotation(Entity.GameContext.Random.NextLong(FixedMath.TwoPi)));

    public void InternalStopMove()
    {
        MoveMode = MoveMode.None;
        _dir = Vector2d.Zero;
    }

    /// <summary>A zero direction stops the entity and ends the action.</summary>
    public void InternalMoveDirection(Vector2d dir)
    {
        if (dir.IsZero())
        {
            StopMove();
            return;
        }

        MoveMode = MoveMode.Direction;
        _targetDir = _dir = dir.Normalized;
    }

    public void InternalMoveToPosition(Vector2d pos)
    {
        MoveMode = MoveMode.Position;
        _targetPos = pos;
        _targetDir = _dir = (pos - Entity.Transform2D.Pos).Normalized;
    }

    public void InternalMoveToTarget(Entity entity)
    {
        MoveMode = MoveMode.Entity;
        _target = entity;
        _dir = entity.Transform2D.Pos - Entity.Transform2D.Pos;
        _dir.Normalize();
    }
}
