namespace Skirmish.Battle.Tests;

/// <summary>A range with targets of 100 points that stand still.</summary>
public abstract class BulletFixture : BattleFixture
{
    protected const long One = FixedMath.One;
    private const uint Target = 900121;
    private const uint Bullet = 900122;

    protected BulletFixture() => Define(
        Target,
        Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
        Com<ComPhysics2D>(Round(PhysicsLayer.Unit, addBody: true)),
        Com<ComMovement>(),
        Com<ComGameUnit>(new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Device, MaxHp = 100 * One }));

    protected Entity Stand(long x, long y = 5, uint camp = 2) => Create(Target, x * One, y * One, camp);

    /// <summary>Fires at 10 units a second from (1, 5).</summary>
    protected Entity Fire<T>(ResMetaBullet meta, in BulletDynamicData data, PhysicsLayer layers = PhysicsLayer.Unit)
        where T : ComBullet
    {
        var body = Round(PhysicsLayer.Bullet);
        body.TargetMask = layers;
        Define(
            Bullet,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(body),
            Com<ComMovement>(new ResMetaMovement { Speed = 10 * One }),
            Com<T>(meta));
        var bullet = Create(Bullet, One, 5 * One);
        bullet.Bullet!.InitBullet(data);
        return bullet;
    }

    /// <summary>One unit thick, with its middle so far from the shooter.</summary>
    protected void BuildWall(double distance)
    {
        var wall = Context.CollisionMgr.AddCollider();
        wall.Mask = (uint)PhysicsLayer.BulletBlock;
        wall.SetCamp(0);
        wall.SetRect(Vector2d.One);
        wall.UpdateTransform(new Vector2d(One + (long)(distance * One), 5 * One), One, 0);
        wall.IsEnable = true;
        wall.Ready();
    }

    protected static long Hp(Entity target) => target.Unit!.HpAttr.Value / One;
}
