namespace Skirmish.Battle;

/// <summary>Moves to a point or an entity. Finds a path, and a new one when <see cref="NeedsNewPath"/> returns true.</summary>
public abstract class GoalMoveAction<T> : MoveAction<T>
    where T : GoalMoveAction<T>, new()
{
    /// <summary>The destination of the current path.</summary>
    private Vector2d _goal;
    private bool _needRepath;

    protected PosTarget Target { get; } = new();
    protected bool CheckDangerous { get; set; }

    protected virtual bool HasArrived => false;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _needRepath = true;
    }

    public override void UpdateFrame()
    {
        if (Finished)
            return;

        if (!Target.Valid || HasArrived)
        {
            StopAction();
            return;
        }

        if (_needRepath || NeedsNewPath())
            Repath();

        FollowWithChecks(_goal, CheckDangerous);
    }

    /// <summary>Keeps the current path if the new target is close to the old one, unless <paramref name="restart"/> is set.</summary>
    protected void Retarget(Entity target, bool restart)
    {
        if (restart || Target.CheckNeedRepath(target, Pos))
            Restart();

        Target.Set(target);
    }

    protected void Retarget(Vector2d target, bool restart)
    {
        if (restart || Target.CheckNeedRepath(target, Pos))
            Restart();

        Target.Set(target);
    }

    protected override void Clear()
    {
        base.Clear();
        Target.Reset();
    }

    protected override void Repath()
    {
        _goal = ChooseGoal(Target.CurrentPos);
        _needRepath = false;
        Route.Plan(Map, Pos, _goal);
    }

    protected virtual Vector2d ChooseGoal(Vector2d target) => target;

    /// <summary>Called once per frame. Returns true if a new path is needed.</summary>
    protected abstract bool NeedsNewPath();

    private void Restart()
    {
        _needRepath = true;
        Finished = false;
    }
}
