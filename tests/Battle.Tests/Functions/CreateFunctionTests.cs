namespace Skirmish.Battle.Tests;

public sealed class CreateFunctionTests : FunctionFixture
{
    private const uint Thing = 900311;
    private const uint Bullet = 900312;

    public CreateFunctionTests()
    {
        Define(Thing, Com<ComTransform2D>());
        Define(
            Bullet, Com<ComTransform2D>(), Com<ComPhysics2D>(Round(PhysicsLayer.Bullet)),
            Com<ComMovement>(new ResMetaMovement { Speed = One }), Com<ComDirBullet>(new ResDirBullet()));
    }

    // Angles in degrees.
    public static TheoryData<FnCreateBulletMeta, int[]> Volleys => new()
    {
        { new() { BulletCount = 0 }, [] },
        { new() { BulletCount = 1 }, [0] },
        { new() { BulletCount = 3, Dir = CreateBulletDir.FixedDir, Angle = FixedMath.PiOver2 }, [315, 0, 45] },
        { new() { BulletCount = 4 }, [225, 315, 45, 135] },
        { new() { BulletCount = 2, Dir = CreateBulletDir.FixedDir, DirAngle = FixedMath.PiOver2, Angle = FixedMath.PiOver2 }, [45, 135] },
        { new() { BulletCount = 1, Dir = CreateBulletDir.FixedDir, Target = EntitySelection.Target }, [0] },
    };

    [Theory]
    [MemberData(nameof(Volleys))]
    public void Bullets_spread_evenly(FnCreateBulletMeta volley, int[] angles)
    {
        volley.BulletResId = Bullet;
        Assert.True(Exec<FnCreateBullet>(volley));
        Assert.Equal(angles, Find(Bullet).Select(bullet => ToDegrees(bullet.Transform2D.Angle)));
    }

    [Fact]
    public void A_new_entity_belongs_to_whom_the_record_says()
    {
        Assert.True(Exec<FnCreateEntity>(new FnCreateEntityMeta
        {
            EntityResId = Thing,
            CampType = EntitySelection.Target,
            Fns = Note("new"),
        }));

        var thing = Assert.Single(Find(Thing));
        Assert.Equal((Executor, 2u, Target.Transform2D.Pos), (thing.DirectOwner, thing.CampId, thing.Transform2D.Pos));
        Assert.Equal(("new", thing), Assert.Single(FnNote.Notes));
        Assert.False(Exec<FnCreateEntity>());
    }

    [Fact]
    public void Drops_fly_to_the_ground_around()
    {
        Exec<FnDropEntity>(new FnDropEntityMeta { DropCnt = 5, Radius = 3 * One, RandList = [new() { Id = Thing }] });
        Run(3);
        Assert.All(Find(Thing), thing => Assert.True(thing.Transform2D.HeightPos > 0));
        Run(60);
        Assert.Equal(5, Find(Thing).Count());
        Assert.All(Find(Thing), thing =>
        {
            Assert.Equal(0, thing.Transform2D.HeightPos);
            Assert.InRange(thing.Transform2D.Pos.Distance(Executor.Transform2D.Pos), 1, 33 * One / 10);
        });
    }

    [Fact]
    public void A_list_without_drops_draws_no_place()
    {
        Exec<FnDropEntity>(new FnDropEntityMeta { Radius = One });

        var untouched = new FastRandom();
        untouched.InitSeed(Context.BattleId);
        Assert.Equal(untouched.NextRandom(), Context.Random.NextRandom());
    }

    [Fact]
    public void A_unit_dies_or_only_goes()
    {
        Exec<FnDestroy>(new FnDestroyMeta { Ent = EntitySelection.Target, Immediate = false });
        Assert.False(Target.Unit!.IsAlive);
        Assert.False(Target.Destroyed);
        Exec<FnDestroy>();
        Assert.True(Executor.Destroyed);
    }

    private static int ToDegrees(long angle) => (int)Math.Round(angle * 180.0 / FixedMath.Pi) % 360;

    private IEnumerable<Entity> Find(uint kind) => Context.EntityMgr.EntityList.Where(entity => entity.ResID == kind);
}
