/*
 * Stores the target of a bullet and sorts contacts by it. OnInitialize clears the target and
 * InitBullet sets it; OnTouchEntity then filters each touched entity, applies the hit and lets
 * OnHit decide whether the bullet ends.
 */
namespace Skirmish.Battle;

/// <summary>A bullet that is fired at a unit.</summary>
[BulletType(BulletType.Unit)]
public abstract class ComUnitBullet : ComBullet
{
    protected PoolObjectHandle<ComGameUnit> Target { get; set; }

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        Target = data.Target;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        Target = null;
    }

    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos) => ProcessHitTerrain(collider);

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        if (!CheckTarget(touched))
            return;

        var unit = touched.Unit!;
        // A target that currently ignores collisions is treated like any other unit, so
        // OnlyHitTarget makes the bullet pass through it.
        var isTarget = unit == Target.Value && !touched.Abnormity.Check(EntityAbnormityType.IgnoreCollision);
        // IgnoreTarget only matters for other units; it does not protect the target itself.
        if (!isTarget && (CheckFlag(BulletFlag.OnlyHitTarget) || unit == IgnoreTarget.Value))
            return;

        ProcessHitUnit(unit);
        OnHit(touched, isTarget);
    }

    /// <summary>By default, hitting the target always ends the bullet.</summary>
    protected virtual void OnHit(Entity hitEnt, bool isTarget)
    {
        if (isTarget || !CheckFlag(BulletFlag.DontDestroyOnHit))
            ProcessExplode(hitEnt);
    }

    /// <summary>Height of the center of the entity's body.</summary>
    protected static long GetBodyCenterHeight(ComTransform2D transform) => transform.HeightPos + transform.Height / 2;
}
