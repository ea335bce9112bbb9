namespace Skirmish.Battle;

/// <content>The way back: the hook returns alone or with its target, or pulls the owner to the target.</content>
public partial class ComHook
{
    private static readonly MovementLock TargetLock = new(
        PhysicsLayer.Hole, EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill);

    private static readonly MovementLock OwnerLock = new(
        PhysicsLayer.Hole, EntityAbnormityType.PauseMove, EntityAbnormityType.PauseAttack, EntityAbnormityType.PauseSkill);

    // Null if the hook has hit nothing.
    private HookAction? _action;
    private PoolObjectHandle<Entity> _hookTarget;

    // The entity that is held until the pull ends: the target or the owner.
    private PoolObjectHandle<Entity> _pulled;

    private HookActionType ActionType => _action?.Type ?? HookActionType.HookBack;
    private MovementLock PullLock => ActionType == HookActionType.PullOwner ? OwnerLock : TargetLock;

    /// <summary>Starts the way back from a position, with the entity that was hit there.</summary>
    public void StartHookBack(HookAction? action, Entity? ent, Vector2d pos)
    {
        _state = HookState.Backward;
        _action = action;
        _hookTarget = ent;
        Transform.Pos = pos;
        if (ActionType == HookActionType.PullTarget && ent != null && !ent.Physics2D!.MainCollider.IsStatic && !CollidesWithUnits(ent))
            AttachToHook(ent, Transform.BodyCenterPos);

        _pulled = ActionType switch
        {
            HookActionType.PullTarget => ent,
            HookActionType.PullOwner => Owner,
            _ => null,
        };
        if (_pulled.Value is { } pulled)
            PullLock.Apply(pulled);

        // Timeout: 1.5 times the frames that the way back should take.
        _leftFrame = Owner is { } owner
            ? (3 * GetFrames(Transform.Pos.Distance(owner.Transform2D.Pos), Meta.PullSpeed) + 3) / 2
            : 0;
        FunctionManager.ExecFunction(action?.Fn, Entity.GameContext, Entity, ent);
        if (ent != null)
            HookEntityCallback.Raise(this, ent);
    }

    /// <summary>Releases all entities and destroys the hook.</summary>
    public void EndHookBack()
    {
        if (_pulled.Value is { } pulled)
            ReleasePulled(pulled);

        FunctionManager.ExecFunction(_action?.FnEnd, Entity.GameContext, Entity, _hookTarget.Value);
        _action = null;
        _hookTarget = _pulled = default;
        _state = HookState.Finish;
        Entity.DestroySelf();
    }

    private void UpdateBackward()
    {
        if (Owner is not { } owner || --_leftFrame <= 0)
        {
            EndHookBack();
            return;
        }

        var caught = _hookTarget.Value;
        if (caught != null && ActionType != HookActionType.HookBack)
            Transform.SetPosition(caught.Transform2D.BodyCenterPos, TransformType.Lock, Entity);

        var offset = Transform.Pos - owner.Transform2D.BodyCenterPos;
        var distance = offset.Magnitude();
        var stopDistance = GetStopDistance(owner, caught);

        // Speed up if necessary, to arrive before the timeout.
        var speed = Math.Max(Meta.PullSpeed, FixedMath.FixDiv(distance, _leftFrame * FrameSeconds));
        var step = FixedMath.FixMul(speed, FrameSeconds);
        if (distance > stopDistance)
            Pull(owner, caught, offset.GetNormalizeTo(Math.Min(step, distance - stopDistance)));

        if (distance <= stopDistance + step)
            EndHookBack();
    }

    /// <summary>The distance at which the pull ends. Entities that collide with the hook stop where they touch the owner.</summary>
    private long GetStopDistance(Entity owner, Entity? caught)
    {
        if (caught == null)
            return owner.Physics2D!.Radius;

        var body = caught.Physics2D!.MainCollider;
        var collides = (body.CMask & Collider.TargetCMask) != 0 || (body.TargetCMask & Collider.CMask) != 0;
        return collides ? owner.Physics2D!.Radius + caught.Physics2D.Radius : 0;
    }

    private void Pull(Entity owner, Entity? caught, Vector2d step)
    {
        if (ActionType == HookActionType.PullOwner)
        {
            if (!owner.Abnormity.Check(EntityAbnormityType.IgnoreCtrl))
                owner.Transform2D.ChangePosition(step, TransformType.Lock, Entity);

            return;
        }

        var pulled = ActionType == HookActionType.PullTarget ? caught : null;
        if (pulled != null && !CanPull(pulled))
            return;

        Transform.ChangePosition(-step, TransformType.Move, null);
        if (pulled != null)
            AttachToHook(pulled, Transform.Pos);
    }

    private void ReleasePulled(Entity pulled)
    {
        if (ActionType == HookActionType.PullTarget && !CollidesWithUnits(pulled) && Owner is { } owner)
            pulled.Transform2D.SetPosition(owner.Transform2D.Pos, TransformType.Lock, Entity);

        if (_action!.Drop)
            PullLock.ReleaseAndFall(pulled, Entity);
        else
            PullLock.Release(pulled);
    }

    /// <summary>Moves the entity so that the hook is at the centre of its body.</summary>
    private void AttachToHook(Entity entity, Vector2d hook) =>
        entity.Transform2D.SetPosition(hook - entity.Transform2D.BodyCenterOffset, TransformType.Lock, Entity);

    private static bool CollidesWithUnits(Entity entity) =>
        PhysicsUtility.Check((PhysicsLayer)entity.Physics2D!.MainCollider.TargetCMask, PhysicsLayer.Unit);
}
