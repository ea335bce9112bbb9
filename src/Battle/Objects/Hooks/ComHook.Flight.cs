/*
 * Moves the hook outwards each frame until its frames run out or it hits something that has a
 * matching action. UpdateForward steers and moves it, while OnCollision receives the contacts.
 * Both end the flight through StartHookBack, which sets _state to Backward, so that further hits
 * are ignored. From then on, only contact with the owner matters here, and it ends the hook.
 */
namespace Skirmish.Battle;

/// <content>The flight outwards, and the events that end it.</content>
public partial class ComHook
{
    private Vector2d _dir;
    private PoolObjectHandle<Entity> _lockTarget;

    private void UpdateForward()
    {
        // Example: a distance of 10 at speed 20 and 50 ms per frame takes 10 frames. OnInitialize
        // adds one, so the twelfth update turns the hook back.
        if (_leftFrame < 1)
        {
            StartHookBack(null, null, Transform.Pos);
            return;
        }

        _leftFrame--;
        // Follows a moving target. Once the target is gone, the hook keeps its last direction.
        if (_lockTarget.Value is { } target)
            _dir = (target.Transform2D.Pos - Transform.Pos).Normalized;

        Transform.ChangePosition(_dir.FixMul(FixedMath.FixMul(Meta.PushSpeed, FrameSeconds)), TransformType.Move, null);
        if (Owner is { } owner)
            Transform.SetDirection(Transform.Pos - owner.Transform2D.Pos, null);
    }

    private void OnCollision(SimCollider collider, CollisionPair pair)
    {
        // Colliders that do not belong to an entity give null here and are treated as terrain.
        var entity = collider.UserData as Entity;
        if (_state == HookState.Backward && entity != null && entity == Owner)
            EndHookBack();
        else if (_state == HookState.Forward && pair.Status == CollisionStatus.Enter)
            HandleHit(collider, entity, pair.CollisionPos);
    }

    private void HandleHit(SimCollider collider, Entity? entity, Vector2d position)
    {
        if (entity != null)
        {
            // Without a matching action, the hook flies on through the entity.
            if (FindAction(entity) is { } action)
                StartHookBack(action, entity, entity.Transform2D.Pos);
        }
        else if (IsHit(collider, position) && FindAction((PhysicsLayer)collider.Mask) is { } action)
        {
            StartHookBack(action, null, position);
        }
    }

    private HookAction? FindAction(Entity entity)
    {
        if (entity == Owner || entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
            return null;

        foreach (var item in Meta.EntActions)
        {
            // An entity that cannot be pulled skips PullTarget actions, so a later entry can still
            // match. Example: with PullTarget before PullOwner and filters that both match, a
            // static target gives PullOwner.
            if (TargetFilter.Check(item.Filter, Entity.GameContext, Entity, entity)
                && (item.Action.Type != HookActionType.PullTarget || CanPull(entity)))
            {
                return item.Action;
            }
        }

        return null;
    }

    private HookAction? FindAction(PhysicsLayer terrain)
    {
        foreach (var item in Meta.TerrainActions)
        {
            if (PhysicsUtility.Check(item.Mask, terrain))
                return item.Action;
        }

        return null;
    }

    /// <summary>Close to its owner, the hook only hits walls that it flies towards.</summary>
    private bool IsHit(SimCollider wall, Vector2d position) =>
        Entity.DirectOwner is { } owner
        && (owner.Transform2D.Pos.SqrDistance(Transform.Pos) >= FixedMath.One || _dir.Dot(wall.Shape!.GetNormalizeDir(position)) < 0);

    /// <summary>
    /// Pull checks this again in each step, since the entity can gain IgnoreCtrl on the way.
    /// </summary>
    private static bool CanPull(Entity entity) =>
        !entity.Physics2D!.MainCollider.IsStatic && !entity.Abnormity.Check(EntityAbnormityType.IgnoreCtrl);
}
