/*
 * Gets contacts in two ways: from the collision event when a contact begins, and from a scan of
 * the main collider in OnUpdate if an interval is set. Both lead to RunAction, which checks the
 * other entity, executes the functions on it and then runs the action.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action for each entity that starts to touch the observed one, and optionally at an interval while it does.</summary>
[ResMeta(typeof(FcMonitorEntityCollisionMeta))]
public sealed class FcMonitorEntityCollision : ListenerClip<FcMonitorEntityCollision, FcMonitorEntityCollisionMeta>
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public FcMonitorEntityCollision() => _onContact = OnContact;

    public override void OnUpdate(int timeMs)
    {
        // An interval below 1 switches the scan off before HasTicked gets it as an argument.
        if (Meta.ItvlMs < 1 || !Context.FrameSynchr.HasTicked(timeMs, Meta.ItvlMs) || Entity?.Physics2D is not { } body)
            return;

        foreach (var contact in body.MainCollider.CollisionList)
        {
            // A pair in the Enter state is left to OnContact. Colliders whose user data is not an
            // entity are skipped.
            if (contact.Pair.Status == CollisionStatus.Stay && contact.Other.UserData is Entity other)
                RunAction(other);
        }
    }

    protected override void Subscribe(Entity entity) => entity.Physics2D?.EntityCollisionEvent += _onContact;
    protected override void Unsubscribe(Entity entity) => entity.Physics2D?.EntityCollisionEvent -= _onContact;

    protected override void Warmup(FcMonitorEntityCollisionMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Fn, skinId);
        meta.Act.Warmup(skinId);
    }

    private void OnContact(Entity other, CollisionPair pair)
    {
        if (pair.Status == CollisionStatus.Enter)
            RunAction(other);
    }

    private void RunAction(Entity other)
    {
        // Checked for each contact, because the action of an earlier contact in the same scan can
        // have stopped the clip.
        if (!IsRunning || Entity is not { } entity || !Matches(entity, other))
            return;

        // The functions get the other entity as an argument, so they can run before it is stored.
        // The action needs it in the parameter.
        FunctionManager.ExecFunction(Meta.Fn, Context, entity, other);
        Param.SetEntity((int)Meta.StoreIndex, other);
        Meta.Act.DoAction(this);
    }

    /// <summary>
    /// The ignored entity is looked up for each contact, so a change of its parameter takes effect
    /// while the clip runs.
    /// </summary>
    private bool Matches(Entity entity, Entity other) =>
        other != Meta.Ignore.GetEntity(Param)
        && !other.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && TargetFilter.Check(Meta.Filter, Context, entity, other);
}

public class FcMonitorEntityCollisionMeta : ListenerClipMeta
{
    public FsParamIndex Ignore = FsParamIndex.Invalid;
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Fn = [];

    /// <summary>The interval in which the action is repeated while the entities touch. 0 for never.</summary>
    public int ItvlMs;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public FsAction Act = new();
}
