namespace Skirmish.Battle.Tests;

/// <summary>An open map with targets that have 100 hit points and do not move.</summary>
public abstract class BulletFixture : BattleFixture
{
    protected const long One = FixedMath.One;
    private const uint Target = 900121;
    private const uint Bullet = 900122;

    protected BulletFixture() => Define(
        Target,
        Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
        Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit, addBody: true)),
        Com<ComMovement>(),
        Com<ComGameUnit>(new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Device, MaxHp = 100 * One }));

    protected Entity CreateUnit(long x, long y = 5, uint camp = 2) => Create(Target, x * One, y * One, camp);

    /// <summary>Fires a bullet from (1, 5) with a speed of 10 units per second.</summary>
    protected Entity Fire<T>(ResMetaBullet meta, in BulletDynamicData data, PhysicsLayer layers = PhysicsLayer.Unit)
        where T : ComBullet
    {
        var body = CircleBody(PhysicsLayer.Bullet);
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

    /// <summary>Adds a wall with a side of one unit. The distance is measured from (1, 5) to its center.</summary>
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
