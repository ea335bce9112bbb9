/*
 * Checks clips that search an area for entities, with single casts and with clips that keep acting
 * over many frames. The fixture's constructor sets up the two units in slots 0 and 1, and this
 * constructor adds the obstacle and a third unit. Each test builds a clip and passes it to Play,
 * which already executes a single cast. Clips with a duration need Run, one call argument per
 * frame of 40 ms. Results are read from the blackboard or from the health of the units.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// Beams and areas. The owner is at (0, 0), the target at (5, 0), a wall at (8, 3), and another unit at (12, 1).
/// </summary>
public sealed class CastClipTests : ClipFixture
{
    private const FsParamIndex Store = FsParamIndex.Param4;
    private const int Slot = (int)Store;
    private const uint Wall = 900192;

    private readonly Entity _far;

    public CastClipTests()
    {
        Define(Wall, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Block)));
        Create(Wall, 8 * One, 3 * One);
        _far = Create(Unit, 12 * One, One, camp: 2);
        Run(2);
    }

    /// <summary>
    /// The rays start at x = 1 and are spread over the whole width, edges included. With 3 rays and
    /// width 4 they run at y = -2, 0 and 2 and pass the unit at y = 1, but with width 2 one runs at
    /// y = 1 and hits it. A distance of 3 ends at x = 4, before the target.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 20, 1)]
    [InlineData(3, 4, 20, 1)]
    [InlineData(3, 2, 20, 2)]
    [InlineData(3, 4, 3, 0)]
    public void FcRayCast_finds_each_entity_once(int rays, int width, int distance, int found)
    {
        Play(Clip<FcRayCast>(Beam(rays, width, distance)));
        Assert.Equal(found, Param.GetLong(Slot));
    }

    [Fact]
    public void An_obstacle_limits_the_length_of_all_rays()
    {
        var beam = Beam(3, 6, 20);
        beam.Block = PhysicsLayer.Block;
        beam.DistStoreIdx = Store;
        beam.CntStoreIndex = FsParamIndex.Param5;
        beam.Fn = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = 10 * One })];
        Play(Clip<FcRayCast>(beam));
        // The outer ray at y = 3 meets the wall just before x = 8, about 6.75 from the start at x
        // = 1, and that length is stored.
        Assert.InRange(Param.GetLong(Slot), 6_700_000, 6_800_000);
        Assert.Equal((1L, 90L, 100L), (Param.GetLong(5), Hp(Target), Hp(_far)));
    }

    /// <summary>
    /// At 180 degrees the sector contains the owner, but the filter for camp 2 drops it, so 0 are
    /// found.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(180, 0)]
    public void FcSectorCast_finds_the_entities_in_the_sector(int degrees, int found)
    {
        Play(Clip<FcSectorCast>(new FcSectorCastMeta
        {
            Pos = new() { Type = PosParamType.FixedPos, Pos = new(One, 0L) },
            Dir = new() { Type = DirParamType.FixedDir, Angle = degrees * FixedMath.Pi / 180 },
            Angle = new() { Rad = FixedMath.PiOver2 },
            Radius = Length(6 * One),
            Mask = PhysicsLayer.Unit,
            Filters = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })],
            CntStoreIndex = Store,
        }));
        Assert.Equal(found, Param.GetLong(Slot));
    }

    [Fact]
    public void FcRayCaster_hits_at_its_interval()
    {
        Play(Clip<FcRayCaster>(new FcRayCastorMeta
        {
            Dist = 8 * One,
            IgnoreStart = true,
            Pos = new() { Type = PosParamType.FixedPos, Pos = new(One, 0L) },
            Target = PhysicsLayer.Unit,
            RayCount = 3,
            StayFunc = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = One })],
        }), 10_000);
        // Each step compares the health around a single frame. The expected frames fit an interval
        // of 500 ms without drift: 500 ms is reached in frame 13 (520 ms), 1000 in 25, 1500 in 38
        // and 2000 in 50.
        int[] hits = [.. Enumerable.Range(1, 50).Where(_ =>
        {
            var before = Hp(Target);
            Run(1);
            return Hp(Target) < before;
        })];
        Assert.Equal([13, 25, 38, 50], hits);
    }

    [Fact]
    public void FcCreateCollider_runs_functions_on_entities_that_enter_stay_and_leave()
    {
        var area = new FcCreateColliderMeta
        {
            Pos = new() { Type = PosParamType.FixedPos, Pos = new(15 * One, 15 * One) },
            TargetMask = PhysicsLayer.Unit,
            EnterFunc = ReduceHp(1),
            StayFunc = ReduceHp(10),
            StayItvMs = 200,
            ExitFunc = ReduceHp(50),
        };
        area.Shape.SetType((int)ShapeType.Circle);
        ((ShapeCircleDefine)area.Shape.Meta!).Radius = One;
        Play(Clip<FcCreateCollider>(area), 10_000);
        Run(3);
        Assert.Equal(100, Hp(Target));

        Target.Transform2D.Pos = new(15 * One, 15 * One);
        Run(2);
        Assert.Equal(99, Hp(Target));
        // The three amounts differ so that the health shows which function ran. 200 ms are 5
        // frames, so StayFunc runs once in these 8 frames: 100 - 1 - 10 = 89, and leaving takes 50
        // more.
        Run(6);
        Assert.Equal(89, Hp(Target));
        Target.Transform2D.Pos = new(5 * One, 5 * One);
        Run(3);
        Assert.Equal(39, Hp(Target));
    }

    [Fact]
    public void FcDisablePhysicsLayer_disables_the_layer_until_the_last_clip_ends()
    {
        var disableLayer = Clip<FcDisablePhysicsLayer>(new FcDisablePhysicsLayerMeta { Layer = PhysicsLayer.Unit });
        Play(disableLayer, 80);
        Play(disableLayer, 200);
        Assert.Equal(0u, Owner.Physics2D!.MainCollider.TargetMask);
        Run(4);
        Assert.Equal(0u, Owner.Physics2D.MainCollider.TargetMask);
        Run(4);
        Assert.Equal((uint)PhysicsLayer.Unit, Owner.Physics2D.MainCollider.TargetMask);
    }

    private static FunctionRes[] ReduceHp(long hp) => [Fn<FnReduceHp>(new FnReduceHpMeta { Value = hp * One })];

    private static FcRayCastMeta Beam(int rays, int width, int distance) => new()
    {
        Pos = new() { Type = PosParamType.FixedPos, Pos = new(One, 0L) },
        Dir = new() { Type = DirParamType.FixedDir },
        RayCount = rays,
        Width = Length(width * One),
        Dist = Length(distance * One),
        Mask = PhysicsLayer.Unit,
        CntStoreIndex = Store,
    };
}
