/*
 * Checks the functions that create, drop and destroy entities. The constructor defines an item and
 * a bullet on top of the two units that FunctionFixture sets up, and the tests run a function
 * through Exec with the executor and the target of the fixture. They then look up the new entities
 * by resource id with Find, in the order of the entity list.
 */
namespace Skirmish.Battle.Tests;

public sealed class CreateFunctionTests : FunctionFixture
{
    private const uint Item = 900311;
    private const uint Bullet = 900312;

    public CreateFunctionTests()
    {
        Define(Item, Com<ComTransform2D>());
        Define(
            Bullet, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Bullet)),
            Com<ComMovement>(new ResMetaMovement { Speed = One }), Com<ComDirBullet>(new ResDirBullet()));
    }

    // The expected angles are in degrees.
    public static TheoryData<FnCreateBulletMeta, int[]> Volleys => new()
    {
        { new() { BulletCount = 0 }, [] },
        { new() { BulletCount = 1 }, [0] },
        { new() { BulletCount = 3, Dir = CreateBulletDir.FixedDir, Angle = FixedMath.PiOver2 }, [315, 0, 45] },
        { new() { BulletCount = 4 }, [225, 315, 45, 135] },
        { new() { BulletCount = 2, Dir = CreateBulletDir.FixedDir, DirAngle = FixedMath.PiOver2, Angle = FixedMath.PiOver2 }, [45, 135] },
        { new() { BulletCount = 1, Dir = CreateBulletDir.FixedDir, Target = EntitySelection.Target }, [0] },
    };

    /// <summary>
    /// The rows leave the bullet type open, so it is filled in here. Three bullets over 90 degrees
    /// are 45 degrees apart around the direction of 0: 315, 0 and 45. With a DirAngle of 90, two
    /// bullets lie at 45 and 135. A volley of zero bullets still succeeds.
    /// </summary>
    [Theory]
    [MemberData(nameof(Volleys))]
    public void Bullets_are_spread_evenly(FnCreateBulletMeta volley, int[] angles)
    {
        volley.BulletResId = Bullet;
        Assert.True(Exec<FnCreateBullet>(volley));
        Assert.Equal(angles, Find(Bullet).Select(bullet => ToDegrees(bullet.Transform2D.Angle)));
    }

    [Fact]
    public void The_record_determines_the_owner_and_the_camp_of_a_new_entity()
    {
        Assert.True(Exec<FnCreateEntity>(new FnCreateEntityMeta
        {
            EntityResId = Item,
            CampType = EntitySelection.Target,
            Fns = LogCall("new"),
        }));

        // CampType selects the target, so the item gets camp 2, while its owner remains the
        // executor. The nested functions receive the new item as their target.
        var item = Assert.Single(Find(Item));
        Assert.Equal((Executor, 2u, Target.Transform2D.Pos), (item.DirectOwner, item.CampId, item.Transform2D.Pos));
        Assert.Equal(("new", item), Assert.Single(FnLog.Entries));
        Assert.False(Exec<FnCreateEntity>());
    }

    [Fact]
    public void Dropped_entities_land_near_the_executor()
    {
        Exec<FnDropEntity>(new FnDropEntityMeta { DropCnt = 5, Radius = 3 * One, RandList = [new() { Id = Item }] });
        Run(3);
        // After three frames the items are still in the air, and 60 frames later they must lie on
        // the ground.
        Assert.All(Find(Item), item => Assert.True(item.Transform2D.HeightPos > 0));
        Run(60);
        Assert.Equal(5, Find(Item).Count());
        Assert.All(Find(Item), item =>
        {
            Assert.Equal(0, item.Transform2D.HeightPos);
            // The lower bound of 1 is the smallest fixed-point step, so no item may land exactly
            // on the executor. The upper bound is 3.3 units for a radius of 3.
            Assert.InRange(item.Transform2D.Pos.Distance(Executor.Transform2D.Pos), 1, 33 * One / 10);
        });
    }

    [Fact]
    public void Dropping_nothing_draws_no_random_numbers()
    {
        Exec<FnDropEntity>(new FnDropEntityMeta { Radius = One });

        // A fresh generator with the same seed yields the same next number only if the battle has
        // not drawn any so far.
        var untouched = new FastRandom();
        untouched.InitSeed(Context.BattleId);
        Assert.Equal(untouched.NextRandom(), Context.Random.NextRandom());
    }

    [Fact]
    public void FnDestroy_kills_a_unit_or_destroys_it_immediately()
    {
        Exec<FnDestroy>(new FnDestroyMeta { Ent = EntitySelection.Target, Immediate = false });
        Assert.False(Target.Unit!.IsAlive);
        Assert.False(Target.Destroyed);
        // Without a record, the function selects the executor and destroys it at once.
        Exec<FnDestroy>();
        Assert.True(Executor.Destroyed);
    }

    /// <summary>
    /// The remainder turns 360 into 0 but would keep a negative sign, so the expected 315 needs
    /// angles that are not negative.
    /// </summary>
    private static int ToDegrees(long angle) => (int)Math.Round(angle * 180.0 / FixedMath.Pi) % 360;

    private IEnumerable<Entity> Find(uint resId) => Context.EntityMgr.EntityList.Where(entity => entity.ResID == resId);
}
