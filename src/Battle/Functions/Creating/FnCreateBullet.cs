namespace Skirmish.Battle;

/// <summary>Fires bullets from the executor, spread over an angle.</summary>
[ResMeta(typeof(FnCreateBulletMeta))]
public sealed class FnCreateBullet : Function<FnCreateBulletMeta>
{
    protected override bool Exec(FnCreateBulletMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null)
            return false;

        var owner = GameCommon.GetEntity(meta.Owner, executor, target);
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
        var aim = GameCommon.GetEntity(meta.Target, executor, target);
        var (first, step) = BulletFan.Spread(meta.Angle, meta.BulletCount);
        var dir = Vector2d.CreateRotation(first + GetCenterAngle(meta, context, executor, aim));
        var turn = Vector2d.CreateRotation(step);
        for (var i = 0; i < meta.BulletCount; i++)
        {
            if (i > 0)
                dir = dir.Rotated(turn);

            if (context.EntityMgr.CreateEntity(info)?.Bullet is { } bullet)
                bullet.InitBullet(Aim(bullet, executor, aim, dir) with { IgnoreTarget = ignored });
        }

        return true;
    }

    protected override void Warmup(FnCreateBulletMeta meta, uint skinId) => Warmupper.WarmupEntity(meta.BulletResId, skinId);

    private static long GetCenterAngle(FnCreateBulletMeta meta, GameContext context, Entity executor, Entity? aim) => meta.Dir switch
    {
        CreateBulletDir.TargetDir when aim != null => GetDirection(executor, aim).ToAngle(),
        CreateBulletDir.TargetDir or CreateBulletDir.ExecutorDir => executor.Transform2D.Angle,
        CreateBulletDir.RandomDir => context.Random.NextLong(FixedMath.TwoPi),
        CreateBulletDir.FixedDir => meta.DirAngle,
        _ => 0,
    };

    private static BulletDynamicData Aim(ComBullet bullet, Entity executor, Entity? aim, Vector2d dir) =>
        BulletTypeAttribute.Get(bullet.GetType()) switch
        {
            BulletType.Unit when aim?.Unit is { } unit => BulletDynamicData.CreateBulletData(executor, unit),
            BulletType.Pos => BulletDynamicData.CreateBulletData(
                executor, aim?.Transform2D.Pos ?? executor.Transform2D.Pos + dir),
            BulletType.Direction => BulletDynamicData.CreateBulletData(executor, aim == null ? dir : GetDirection(executor, aim)),
            _ => BulletDynamicData.CreateBulletData(executor),
        };

    private static Vector2d GetDirection(Entity executor, Entity aim) =>
        (aim.Transform2D.Pos - executor.Transform2D.Pos).Normalized;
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
