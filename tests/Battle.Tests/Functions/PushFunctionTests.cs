namespace Skirmish.Battle.Tests;

public sealed class PushFunctionTests : FunctionFixture
{
    private static readonly Vector2d Right = Vector2d.Right;

    public static TheoryData<HitBackDir, long, long> Directions => new()
    {
        { HitBackDir.Default, One, 0 },
        { HitBackDir.SourceDir, One, 0 },
        { HitBackDir.TargetBackDir, 0, -One },
        { HitBackDir.CollisionDir, One, 0 },
        { (HitBackDir)9, 0, 0 },
    };

    [Theory]
    [MemberData(nameof(Directions))]
    public void A_push_goes_its_way(HitBackDir dir, long x, long y)
    {
        Target.Transform2D.SetDirection(Vector2d.Up, null);
        var start = Target.Transform2D.Pos;
        Assert.True(Exec<FnHitBack>(new FnHitBackMeta { Dir = dir, HitDistance = 2 * One }));

        // Two units at eight a second are six frames of even steps.
        Run(3);
        AssertNear(start + new Vector2d(x, y), Target.Transform2D.Pos);
        Assert.True(Target.Abnormity.Check(EntityAbnormityType.ForbidMove));
        Run(5);
        AssertNear(start + new Vector2d(x, y) * 2, Target.Transform2D.Pos);
        Assert.False(Target.Abnormity.Check(EntityAbnormityType.ForbidMove));
    }

    [Fact]
    public void Whoever_stands_on_the_same_place_is_pushed_ahead()
    {
        Target.Transform2D.Pos = Executor.Transform2D.Pos;
        Exec<FnHitBack>();
        Context.FrameSynchr.Advance(float.MaxValue, 1);
        Assert.True(Target.Transform2D.Pos.x > Executor.Transform2D.Pos.x);
    }

    [Fact]
    public void A_glancing_hit_pushes_from_the_point_of_contact()
    {
        Target.Transform2D.Pos = Executor.Transform2D.Pos + new Vector2d(300_000, 300_000);
        var start = Target.Transform2D.Pos;
        Exec<FnHitBack>(new FnHitBackMeta { Dir = HitBackDir.CollisionDir, HitDistance = One, HitSpeed = 1000 * One });
        Run(1);

        // The circles of 0.25 touched when the executor was 0.4 further back: 0.4 ahead and 0.3 beside it.
        AssertNear(start + new Vector2d(800_000, 600_000), Target.Transform2D.Pos);
    }

    [Fact]
    public void Nothing_moves_what_is_beyond_control_or_has_no_speed()
    {
        var start = Target.Transform2D.Pos;
        Assert.True(Exec<FnHitBack>(new FnHitBackMeta { HitSpeed = 0 }));
        Target.Abnormity.Add(EntityAbnormityType.IgnoreCtrl);
        foreach (var push in (FunctionRes[])[Fn<FnHitBack>(), Fn<FnHitFly>(), Fn<FnBlowUp>(), Fn<FnExchangePos>()])
            Assert.False(Exec(push));

        Target.Abnormity.Remove(EntityAbnormityType.IgnoreCtrl);
        Target.Physics2D!.MainCollider.Flag |= ColliderFlag.Static;
        Assert.False(Exec<FnHitBack>());
        Run(5);
        Assert.Equal((start, 0L), (Target.Transform2D.Pos, Target.Transform2D.HeightPos));
    }

    [Fact]
    public void Who_is_thrown_up_comes_down_again()
    {
        Exec<FnHitFly>(new FnHitFlyMeta { HitDistance = 2 * One });
        Run(5);
        Assert.True(Target.Transform2D.HeightPos > One);
        Run(100);
        Assert.Equal(0, Target.Transform2D.HeightPos);
        Assert.InRange(Target.Transform2D.Pos.x, 95 * One / 10, 105 * One / 10);
    }

    [Fact]
    public void A_whirl_holds_its_victim_until_it_ends()
    {
        Exec<FnBlowUp>(new FnBlowUpMeta { MaxHeight = 2 * One });
        Run(50);
        Assert.Equal(2 * One, Target.Transform2D.HeightPos);
        Assert.InRange(Target.Transform2D.Pos.Distance(Executor.Transform2D.Pos), 480_000, 520_000);
        Executor.DestroySelf();
        Run(100);
        Assert.Equal(0, Target.Transform2D.HeightPos);
    }

    [Fact]
    public void Entities_change_places_unless_one_is_dead()
    {
        var (first, second) = (Executor.Transform2D.Pos, Target.Transform2D.Pos);
        Assert.True(Exec<FnExchangePos>());
        Assert.Equal((second, first), (Executor.Transform2D.Pos, Target.Transform2D.Pos));

        Assert.True(Exec<FnChangePos>());
        Assert.Equal(first, Executor.Transform2D.Pos);

        Executor.Transform2D.Pos = second;
        Target.Unit!.GoDie(DeathReason.Logic, null);
        Run(2);
        Assert.False(Exec<FnChangePos>());
        Assert.False(Exec<FnExchangePos>());
        Assert.Equal(second, Executor.Transform2D.Pos);
    }

    [Fact]
    public void Who_follows_is_where_the_other_one_is()
    {
        Exec<FnFollow>(new FnFollowMeta { TimeMs = 400 });
        Target.Transform2D.Pos += Right * 3;
        Run(2);
        Assert.Equal(Target.Transform2D.Pos, Executor.Transform2D.Pos);
        Run(10);
        Target.Transform2D.Pos += Right;
        Run(1);
        Assert.NotEqual(Target.Transform2D.Pos, Executor.Transform2D.Pos);
    }

    private static void AssertNear(Vector2d expected, Vector2d actual) => Assert.InRange(expected.Distance(actual), 0, 5000);
}
