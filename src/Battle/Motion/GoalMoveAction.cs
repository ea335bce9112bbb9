namespace Skirmish.Battle;

/// <summary>A move action for the sake of a place or an entity. It plans a way there, and another when there is reason to.</summary>
public abstract class GoalMoveAction<T> : MoveAction<T>
    where T : GoalMoveAction<T>, new()
{
    /// <summary>Where the present way leads.</summary>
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

        if (_needRepath || WantsRepath())
            Repath();

        FollowWatchfully(_goal, CheckDangerous);
    }

    /// <summary>The old way serves a target that has hardly moved, unless the action is to begin anew.</summary>
    protected void Retarget(Entity target, bool anew)
    {
        if (anew || Target.CheckNeedRepath(target, Pos))
            Restart();

        Target.Set(target);
    }

    protected void Retarget(Vector2d target, bool anew)
    {
        if (anew || Target.CheckNeedRepath(target, Pos))
            Restart();

        Target.Set(target);
    }

    protected override void Forget()
    {
        base.Forget();
        Target.Reset();
    }

    protected override void Repath()
    {
        _goal = ChooseGoal(Target.CurrentPos);
        _needRepath = false;
        Way.Plan(Map, Pos, _goal);
    }

    protected virtual Vector2d ChooseGoal(Vector2d target) => target;

    /// <summary>Asked in each frame whether the present way will no longer do.</summary>
    protected abstract bool WantsRepath();

    private void Restart()
    {
        _needRepath = true;
        Finished = false;
    }
}
