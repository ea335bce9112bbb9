/*
 * Creates bullets at the position of the executor and initializes each one. Exec takes the first
 * angle and the step from BulletFan.Spread, adds the center angle selected by Dir, and turns one
 * direction vector from bullet to bullet. CreateData then decides by the type of the bullet
 * whether this direction, a unit or a position is used. It needs the bullet component, so the
 * entity must be created before its data.
 */
namespace Skirmish.Battle;

/// <summary>Fires bullets from the executor, spread over an angle. If there is a target, all of them fly to it.</summary>
[ResMeta(typeof(FnCreateBulletMeta))]
public sealed class FnCreateBullet : Function<FnCreateBulletMeta>
{
    protected override bool Exec(FnCreateBulletMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null)
            return false;

        var owner = GameCommon.GetEntity(meta.Owner, executor, target);
        // One info serves all bullets of the call. The camp is that of the executor, even if the
        // owner is another entity.
        var info = new EntityCreateInfo
        {
            OwnerPlayer = owner?.OwnerPlayer,
            Owner = owner,
            ResId = meta.BulletResId,
            CampId = executor.CampId,
            Pos = executor.Transform2D.Pos,
            SkinId = executor.SkinId,
        };
        var ignored = GameCommon.GetEntity(meta.Ignore, executor, target)?.Unit;
        var aimTarget = GameCommon.GetEntity(meta.Target, executor, target);
        var (firstAngle, angleStep) = BulletFan.Spread(meta.Angle, meta.BulletCount);
        // The center angle is found once before the loop, so RandomDir turns the whole spread and
        // does not scatter single bullets.
        var dir = Vector2d.CreateRotation(firstAngle + GetCenterAngle(meta, context, executor, aimTarget));
        var stepRotation = Vector2d.CreateRotation(angleStep);
        for (var i = 0; i < meta.BulletCount; i++)
        {
            // The first bullet keeps the first angle. If that is -30 degrees from the center and
            // the step is 30, three bullets get -30, 0 and 30. A bullet that could not be created
            // still uses up its step.
            if (i > 0)
                dir = dir.Rotated(stepRotation);

            if (context.EntityMgr.CreateEntity(info)?.Bullet is { } bullet)
                bullet.InitBullet(CreateData(bullet, executor, aimTarget, dir) with { IgnoreTarget = ignored });
        }

        return true;
    }

    protected override void Warmup(FnCreateBulletMeta meta, uint skinId) => Warmupper.WarmupEntity(meta.BulletResId, skinId);

    private static long GetCenterAngle(FnCreateBulletMeta meta, GameContext context, Entity executor, Entity? aimTarget) => meta.Dir switch
    {
        CreateBulletDir.TargetDir when aimTarget != null => GetDirection(executor, aimTarget).ToAngle(),
        CreateBulletDir.TargetDir or CreateBulletDir.ExecutorDir => executor.Transform2D.Angle,
        CreateBulletDir.RandomDir => context.Random.NextLong(FixedMath.TwoPi),
        CreateBulletDir.FixedDir => meta.DirAngle,
        _ => 0,
    };

    /// <summary>
    /// A Unit bullet whose target is missing or not a unit falls to the last arm and gets data from
    /// the executor alone. For Pos, + binds tighter than ??, so dir is added just to the executor's
    /// position, never to the target's.
    /// </summary>
    private static BulletDynamicData CreateData(ComBullet bullet, Entity executor, Entity? aimTarget, Vector2d dir) =>
        BulletTypeAttribute.Get(bullet.GetType()) switch
        {
            BulletType.Unit when aimTarget?.Unit is { } unit => BulletDynamicData.CreateBulletData(executor, unit),
            BulletType.Pos => BulletDynamicData.CreateBulletData(
                executor, aimTarget?.Transform2D.Pos ?? executor.Transform2D.Pos + dir),
            BulletType.Direction => BulletDynamicData.CreateBulletData(
                executor, aimTarget == null ? dir : GetDirection(executor, aimTarget)),
            _ => BulletDynamicData.CreateBulletData(executor),
        };

    private static Vector2d GetDirection(Entity executor, Entity aimTarget) =>
        (aimTarget.Transform2D.Pos - executor.Transform2D.Pos).Normalized;
}

public class FnCreateBulletMeta
{
    public EntitySelection Owner = EntitySelection.ExecuterOwner;
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount;

    /// <summary>Direction of the center of the spread.</summary>
    public CreateBulletDir Dir;
    [FixedRad] public long DirAngle;
    [FixedRad] public long Angle = 6_283_184;
    public EntitySelection Target;

    /// <summary>A unit that the bullets cannot hit.</summary>
    public EntitySelection Ignore;
}

public enum CreateBulletDir
{
    /// <summary>Uses the direction of the executor if there is no target.</summary>
    TargetDir,
    ExecutorDir,
    RandomDir,
    FixedDir,
}
