namespace Skirmish.Battle.Tests;

public sealed class ComPhysics2DTests : BattleFixture
{
    private const uint Unit = 900021;
    private const uint Wall = 900022;
    private const long One = FixedMath.One;

    public ComPhysics2DTests()
    {
        var unit = new ResMetaPhysics2D
        {
            Mask = PhysicsLayer.Unit,
            TargetMask = PhysicsLayer.Bush,
            TargetCMask = PhysicsLayer.Block | PhysicsLayer.Hole,
            AddBody = true,
            BodyScale = 800_000,
            ExtraShapes = [new Physics2DExtraShape { Mask = PhysicsLayer.Shield }],
        };
        unit.Def.SetType((int)ShapeType.Circle);
        Define(Unit, Com<ComTransform2D>(new ResMetaTransform2D { Height = 2 * One }), Com<ComPhysics2D>(unit));

        var wall = new ResMetaPhysics2D { CMask = PhysicsLayer.Block, Flag = ColliderFlag.Static };
        wall.Def.SetType((int)ShapeType.Rect);
        Define(Wall, Com<ComTransform2D>(), Com<ComPhysics2D>(wall));
    }

    [Fact]
    public void The_colliders_of_a_body_are_created_from_its_record()
    {
        var body = Create(Unit, 5 * One, 5 * One).Physics2D!;
        var (main, upright, extra) = (body.MainCollider, body.GetCollider(1)!, body.GetCollider(2)!);

        Assert.Equal((uint)(PhysicsLayer.Bush | PhysicsLayer.Block | PhysicsLayer.Hole), main.TargetMask);
        Assert.Equal((uint)PhysicsLayer.Body, upright.CMask);
        Assert.Equal(new Vector2d(One, 1_600_000), upright.Aabb.Size);
        Assert.Equal(new Vector2d(5 * One, 6 * One), upright.Pos);
        Assert.Equal((main.Mask, main.TargetCMask), (extra.Mask, extra.TargetCMask));
        Assert.Null(body.GetCollider(3));
        Assert.Equal(One / 2, ComPhysics2D.GetPhysicsRadius(Unit));
    }

    [Fact]
    public void A_layer_is_detected_again_after_all_of_its_removals_were_reverted()
    {
        var body = Create(Unit).Physics2D!;
        const PhysicsLayer hole = PhysicsLayer.Hole;
        bool Detects() => (body.MainCollider.TargetMask & body.MainCollider.TargetCMask & (uint)hole) != 0;

        body.ModifyTargetMask(false, hole);
        body.ModifyTargetMask(true, hole);
        body.ModifyTargetMask(false, hole);
        body.RevertTargetMask(false, hole);
        Assert.False(Detects());
        Assert.Equal(1, body.GetCategoryCount(hole));

        body.RevertTargetMask(false, hole);
        Assert.True(Detects());
    }

    [Fact]
    public void A_unit_that_moves_into_a_wall_is_pushed_out_in_the_next_frame()
    {
        Create(Wall, 5 * One, 5 * One);
        var unit = Create(Unit, 3 * One, 5 * One);
        Run(1);

        unit.Transform2D.ChangePosition(new Vector2d(1_200_000, 0), TransformType.Move, null);
        Run(1);
        Assert.Equal(4_200_000, unit.Transform2D.Pos.x);

        var touched = new List<Entity>();
        unit.Physics2D!.EntityCollisionEvent += (other, _) => touched.Add(other);
        Run(1);
        Assert.InRange(unit.Transform2D.Pos.x, 4_000_000, 4_199_999);
        Assert.All(touched, other => Assert.Equal(Wall, other.ResID));
        Assert.NotEmpty(touched);
    }

    [Fact]
    public void All_colliders_are_enabled_and_change_camps_with_their_entity()
    {
        var unit = Create(Unit, One, One);
        var body = unit.Physics2D!;
        unit.Enabled = false;
        var sensor = body.AddSensor(One, PhysicsLayer.Unit, CampCheckType.EnemyCamp, false);
        Assert.False(sensor.IsEnable);

        unit.Enabled = true;
        unit.CampId = 2;
        Assert.True(sensor.IsEnable);
        Assert.All(Enumerable.Range(0, 4), i => Assert.Equal(1u << 2, body.GetCollider(i)!.CampMask));

        body.RemoveSensor(sensor);
        Assert.Null(body.GetCollider(3));
    }
}
