/*
 * Listens to the bullet of the observed entity from the start of the clip to its stop, through the
 * hooks that the base class calls. An entity without a bullet is not subscribed, so the action
 * does not run for it.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action for each unit that a bullet hits.</summary>
[ResMeta(typeof(FcMonitorBulletHitMeta))]
public sealed class FcMonitorBulletHit : ListenerClip<FcMonitorBulletHit, FcMonitorBulletHitMeta>
{
    private readonly Action<Entity> _onHit;

    public FcMonitorBulletHit() => _onHit = OnHit;

    protected override void Subscribe(Entity entity) => entity.Bullet?.HitUnitCallback += _onHit;
    protected override void Unsubscribe(Entity entity) => entity.Bullet?.HitUnitCallback -= _onHit;
    protected override void Warmup(FcMonitorBulletHitMeta meta, uint skinId) => meta.Action.Warmup(skinId);

    private void OnHit(Entity target)
    {
        if (!IsRunning)
            return;

        // Stored before the action runs, so that the action can read the unit that was hit.
        Param.SetEntity((int)Meta.StoreIdx, target);
        Meta.Action.DoAction(this);
    }
}

public class FcMonitorBulletHitMeta : ListenerClipMeta
{
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
    public FsAction Action = new();
}
